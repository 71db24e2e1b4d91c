#pragma once

#include <vector>

#include "data/sheets/common.h"

namespace engine {
class Assets;
}

namespace game {

// The table of forms: every template in the forms' folder is one, under its file's name.
std::vector<UIFormsConfigInfo::Sheet1> ListForms(const engine::Assets& assets);

}  // namespace game
