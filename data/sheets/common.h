// The single numbers that designers tune, and small tables.
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace game {

namespace Common {
// Opening levels, prices, times and weights, each under a name.
struct Sheet1 {
  static constexpr std::string_view kSheet = "Common_Sheet1";
  std::string id;
  std::string Describe;
  int Consume = 0;  // a level, count, price, time or weight
  int Reward = 0;   // as a rule a gift id

  void Fields(auto& f) {
    f("id", id);
    f("Describe", Describe);
    f("Consume", Consume);
    f("Reward", Reward);
  }
};
}  // namespace Common

namespace Guide {
// The guides of the home screen. The form of a guide is "Guide" + id.
struct Sheet1 {
  static constexpr std::string_view kSheet = "Guide_Sheet1";
  int id = 0;
  std::string Desc;
  int trigger = 0;  // 1: starts by itself when WindowName opens
  int level = 0;    // -1: at any level
  std::string WindowName;
  int Gift = 0;         // granted at the start; 0: none
  std::string Unlock;   // the saved flag that the guide sets
  bool Action = false;  // run the form's completion action after the last step

  void Fields(auto& f) {
    f("id", id);
    f("Desc", Desc);
    f("trigger", trigger);
    f("level", level);
    f("WindowName", WindowName);
    f("Gift", Gift);
    f("Unlock", Unlock);
    f("Action", Action);
  }
};
}  // namespace Guide

namespace RateUs {
// Only row 1 is read.
struct Sheet1 {
  static constexpr std::string_view kSheet = "RateUs_Sheet1";
  int id = 0;
  std::string OpenLevels;  // levels, joined by ";", after which the player may be asked

  void Fields(auto& f) {
    f("id", id);
    f("OpenLevels", OpenLevels);
  }
};
}  // namespace RateUs

namespace MainBg {
// Nothing reads this sheet.
struct Sheet1 {
  static constexpr std::string_view kSheet = "MainBg_Sheet1";
  std::string Scene;
  std::vector<int> Level;
  std::vector<int> PlayAnimation;
  std::string animation;
  int Gift = 0;

  void Fields(auto& f) {
    f("Scene", Scene);
    f("Level", Level);
    f("PlayAnimation", PlayAnimation);
    f("animation", animation);
    f("Gift", Gift);
  }
};
}  // namespace MainBg

}  // namespace game
