// Win streak, season pass, collect event and the two team events. Windows are seconds from Monday 00:00.
// Running events keep copies of these rows in their saves, so the names of the columns must not change.
#pragma once

#include <string>
#include <string_view>
#include <vector>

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

namespace PassCheck {
// The stages that a pass has not reached yet follow this sheet.
struct Sheet1 {
  static constexpr std::string_view kSheet = "PassCheck_Sheet1";
  int id = 0;
  std::vector<int> reward;  // free gift, paid gift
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
// The stages with which a new pass begins.
struct Sheet1 : PassCheck::Sheet1 {
  static constexpr std::string_view kSheet = "PassCheck2_Sheet1";
};
}  // namespace PassCheck2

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

namespace RacingActivity {
struct common {
  static constexpr std::string_view kSheet = "RacingActivity_common";
  std::string ID;
  int Start = 0;
  int End = 0;
  std::string Describe;

  void Fields(auto& f) {
    f("ID", ID);
    f("Start", Start);
    f("End", End);
    f("Describe", Describe);
  }
};

// The three chests of a race, by the size of the team.
struct level {
  static constexpr std::string_view kSheet = "RacingActivity_level";
  int ID = 0;
  int CollectionTarget1 = 0;
  int CollectionTarget2 = 0;
  int CollectionTarget3 = 0;
  int reward1 = 0;
  int reward2 = 0;
  int reward3 = 0;

  void Fields(auto& f) {
    f("ID", ID);
    f("CollectionTarget1", CollectionTarget1);
    f("CollectionTarget2", CollectionTarget2);
    f("CollectionTarget3", CollectionTarget3);
    f("reward1", reward1);
    f("reward2", reward2);
    f("reward3", reward3);
  }
};

struct reward {
  static constexpr std::string_view kSheet = "RacingActivity_reward";
  int ID = 0;  // rank
  int GiftPack = 0;

  void Fields(auto& f) {
    f("ID", ID);
    f("GiftPack", GiftPack);
  }
};
}  // namespace RacingActivity

namespace RegimentalWarfareActivity {
struct common {
  static constexpr std::string_view kSheet = "RegimentalWarfareActivity_common";
  std::string id;
  int Start = 0;
  int End = 0;
  std::string Describe;

  void Fields(auto& f) {
    f("id", id);
    f("Start", Start);
    f("End", End);
    f("Describe", Describe);
  }
};

struct level {
  static constexpr std::string_view kSheet = "RegimentalWarfareActivity_level";
  int id = 0;              // rank
  int personalReward = 0;  // for this rank in the own team
  int teamReward = 0;      // for this rank among the teams

  void Fields(auto& f) {
    f("id", id);
    f("personalReward", personalReward);
    f("teamReward", teamReward);
  }
};
}  // namespace RegimentalWarfareActivity

}  // namespace game
