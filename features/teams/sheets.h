#pragma once

#include <string>
#include <string_view>

namespace game {

namespace Censorship {
// Words that players may not write.
struct Sheet1 {
  static constexpr std::string_view kSheet = "Censorship_Sheet1";
  int id = 0;
  std::string content;

  void Fields(auto& f) {
    f("id", id);
    f("content", content);
  }
};
}  // namespace Censorship

}  // namespace game
