#pragma once

#include <string>
#include <vector>

namespace engine {
class Assets;
}

namespace game {

namespace UIFormsConfigInfo {
// Where the template of a form lies.
struct Sheet1 {
  std::string id;
  std::string files;
  std::string Describe;
};
}  // namespace UIFormsConfigInfo

// The table of forms: every template in the forms' folder is one, under its file's name.
std::vector<UIFormsConfigInfo::Sheet1> ListForms(const engine::Assets& assets);

}  // namespace game
