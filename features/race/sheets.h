// Running events keep copies of these rows in their saves, so the names of the columns must not change.
#pragma once

#include <string>
#include <string_view>

namespace game {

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

}  // namespace game
