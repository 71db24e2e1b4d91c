#pragma once

#include <string>
#include <string_view>

namespace game {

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
  int personalReward = 0;  // for this rank in the player's team
  int teamReward = 0;      // for this rank among the teams

  void Fields(auto& f) {
    f("id", id);
    f("personalReward", personalReward);
    f("teamReward", teamReward);
  }
};
}  // namespace RegimentalWarfareActivity

}  // namespace game
