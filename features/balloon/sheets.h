// Running events keep copies of these rows in their saves, so the names of the columns must not change.
#pragma once

#include <string>
#include <string_view>

namespace game {

namespace HotAirBalloonActivity {
struct common {
  static constexpr std::string_view kSheet = "HotAirBalloonActivity_common";
  std::string id;
  int Num = 0;
  std::string Describe;

  void Fields(auto& f) {
    f("id", id);
    f("Num", Num);
    f("Describe", Describe);
  }
};

struct reward {
  static constexpr std::string_view kSheet = "HotAirBalloonActivity_reward";
  int id = 0;  // stage
  int personalReward = 0;

  void Fields(auto& f) {
    f("id", id);
    f("personalReward", personalReward);
  }
};
}  // namespace HotAirBalloonActivity

}  // namespace game
