// Running events keep copies of these rows in their saves, so the names of the columns must not change.
#pragma once

#include <string>
#include <string_view>

namespace game {

namespace WinStreakConfig {
struct Common {
  static constexpr std::string_view kSheet = "WinStreakConfig_Common";
  std::string ID;
  int StartTime = 0;  // local time
  int EndTime = 0;    // included; may lie in the next week
  int OpenLevel = 0;
  int LevelCount = 0;  // wins at the top of the ladder
  int Enable = 0;

  void Fields(auto& f) {
    f("ID", ID);
    f("StartTime", StartTime);
    f("EndTime", EndTime);
    f("OpenLevel", OpenLevel);
    f("LevelCount", LevelCount);
    f("Enable", Enable);
  }
};

struct Reward {
  static constexpr std::string_view kSheet = "WinStreakConfig_Reward";
  std::string Id;
  int Level = 0;  // wins in a row
  int RewardId = 0;
  int BoxSkin = 0;
  std::string CommonId;

  void Fields(auto& f) {
    f("Id", Id);
    f("Level", Level);
    f("RewardId", RewardId);
    f("BoxSkin", BoxSkin);
    f("CommonId", CommonId);
  }
};
}  // namespace WinStreakConfig

}  // namespace game
