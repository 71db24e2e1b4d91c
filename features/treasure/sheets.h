#pragma once

#include <string>
#include <string_view>

namespace game {

namespace EndlessTreasure {
// The steps of the treasure chain, in the order shown.
struct Sheet1 {
  static constexpr std::string_view kSheet = "EndlessTreasure_Sheet1";
  int id = 0;
  std::string Describe;
  std::string Line;  // "B"; no new chain has the line "A", of one list
  int Type = 0;      // 1 free, 2 for videos, 3 for money
  int ADNum = 0;
  int List = 0;
  int OpeningTime = 0;  // seconds from the last Sunday 23:59:59, local time
  int Reward = 0;

  void Fields(auto& f) {
    f("id", id);
    f("Describe", Describe);
    f("Line", Line);
    f("Type", Type);
    f("ADNum", ADNum);
    f("List", List);
    f("OpeningTime", OpeningTime);
    f("Reward", Reward);
  }
};
}  // namespace EndlessTreasure

}  // namespace game
