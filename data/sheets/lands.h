// The lands that the map leads through.
#pragma once

#include <string>
#include <string_view>

namespace game {

namespace MapLand {
// What the map and the levels look like from this level on. A land has a template for each segment of the map that it
// covers, as templates/home/lands/coast/Map1, and the picture places/border_coast, which is shown where it begins.
struct Sheet1 {
  static constexpr std::string_view kSheet = "MapLand_Sheet1";
  int Level = 1;
  std::string Land = "meadow";
  std::string Backdrop = "normal";  // a picture "places/level_*"

  void Fields(auto& f) {
    f("Level", Level);
    f("Land", Land);
    f("Backdrop", Backdrop);
  }
};
}  // namespace MapLand

}  // namespace game
