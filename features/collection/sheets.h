// Running events keep copies of these rows in their saves, so the names of the columns must not change.
#pragma once

#include <string_view>

namespace game {

namespace CollectActivity {
struct Sheet1 {
  static constexpr std::string_view kSheet = "CollectActivity_Sheet1";
  int ID = 0;
  int Collect = 0;  // pieces needed
  int Gift = 0;

  void Fields(auto& f) {
    f("ID", ID);
    f("Collect", Collect);
    f("Gift", Gift);
  }
};
}  // namespace CollectActivity

}  // namespace game
