#pragma once

#include <string>
#include <string_view>

namespace game {

namespace MagmaActivity {
struct common {
  static constexpr std::string_view kSheet = "MagmaActivity_common";
  std::string id;
  int Num = 0;
  std::string Describe;

  void Fields(auto& f) {
    f("id", id);
    f("Num", Num);
    f("Describe", Describe);
  }
};

// Nothing reads this sheet.
struct Sheet1 {
  static constexpr std::string_view kSheet = "MagmaActivity_Sheet1";
  std::string id;
  int weight = 0;
  float ratio1 = 0;
  float ratio2 = 0;
  std::string Describe;

  void Fields(auto& f) {
    f("id", id);
    f("weight", weight);
    f("ratio1", ratio1);
    f("ratio2", ratio2);
    f("Describe", Describe);
  }
};

// Nothing reads this sheet.
struct Sheet2 {
  static constexpr std::string_view kSheet = "MagmaActivity_Sheet2";
  std::string id;
  float weight1 = 0;
  float weight2 = 0;
  float weight3 = 0;
  float weight4 = 0;
  float weight5 = 0;
  std::string Describe;

  void Fields(auto& f) {
    f("id", id);
    f("weight1", weight1);
    f("weight2", weight2);
    f("weight3", weight3);
    f("weight4", weight4);
    f("weight5", weight5);
    f("Describe", Describe);
  }
};

struct Sheet3 {
  static constexpr std::string_view kSheet = "MagmaActivity_Sheet3";
  std::string id;  // how many players are left at the end
  int weight = 0;
  std::string Describe;

  void Fields(auto& f) {
    f("id", id);
    f("weight", weight);
    f("Describe", Describe);
  }
};
}  // namespace MagmaActivity

}  // namespace game
