// Running events keep copies of these rows in their saves, so the names of the columns must not change.
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace game {

namespace PassCheck {
// The stages with which a new pass begins. A running one follows this sheet too, from its player's stage on.
struct Sheet1 {
  static constexpr std::string_view kSheet = "PassCheck_Sheet1";
  int id = 0;
  std::vector<int> reward;  // free gift, paid gift; the first paid one comes only at the season's end
  int badge = 0;            // needed for this stage alone
  std::string boxSkin;

  void Fields(auto& f) {
    f("id", id);
    f("reward", reward);
    f("badge", badge);
    f("boxSkin", boxSkin);
  }
};
}  // namespace PassCheck

namespace PassCheck2 {
// The stages of a running pass whose save has none.
struct Sheet1 : PassCheck::Sheet1 {
  static constexpr std::string_view kSheet = "PassCheck2_Sheet1";
};
}  // namespace PassCheck2

}  // namespace game
