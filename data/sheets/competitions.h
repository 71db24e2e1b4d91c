// Trophy road, balloon race, streak challenge and the two crown competitions.
#pragma once

#include <string>
#include <string_view>

namespace game {

namespace CompetitionLevel {
// The stages of the trophy road, from 1 without gaps. The build writes this sheet.
struct Sheet1 {
  static constexpr std::string_view kSheet = "CompetitionLevel_Sheet1";
  int id = 0;
  int Type = 0;   // a LevelBtnEnum
  int level = 0;  // the level that is played

  void Fields(auto& f) {
    f("id", id);
    f("Type", Type);
    f("level", level);
  }
};

struct Sheet2 {
  static constexpr std::string_view kSheet = "CompetitionLevel_Sheet2";
  int id = 0;  // rank
  int reward = 0;

  void Fields(auto& f) {
    f("id", id);
    f("reward", reward);
  }
};
}  // namespace CompetitionLevel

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

namespace MagmaActivity {
struct common : HotAirBalloonActivity::common {
  static constexpr std::string_view kSheet = "MagmaActivity_common";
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

namespace IndividualCompetition {
struct Common {
  static constexpr std::string_view kSheet = "IndividualCompetition_Common";
  std::string id;
  std::string Describe;
  int Consume = 0;

  void Fields(auto& f) {
    f("id", id);
    f("Describe", Describe);
    f("Consume", Consume);
  }
};

// Weekly windows in seconds from Monday 00:00 UTC.
struct Time {
  static constexpr std::string_view kSheet = "IndividualCompetition_Time";
  int id = 0;
  int Start = 0;
  int End = 0;  // not included; may lie in the next week

  void Fields(auto& f) {
    f("id", id);
    f("Start", Start);
    f("End", End);
  }
};

// Nothing reads this sheet.
struct Sheet1 {
  static constexpr std::string_view kSheet = "IndividualCompetition_Sheet1";
  int id = 0;
  int Probability = 0;
  std::string Describe;

  void Fields(auto& f) {
    f("id", id);
    f("Probability", Probability);
    f("Describe", Describe);
  }
};

// Nothing reads this sheet.
struct Sheet2 {
  static constexpr std::string_view kSheet = "IndividualCompetition_Sheet2";
  int id = 0;
  int Probability = 0;
  int Crown = 0;
  std::string Describe;

  void Fields(auto& f) {
    f("id", id);
    f("Probability", Probability);
    f("Crown", Crown);
    f("Describe", Describe);
  }
};

// The rewards of both crown competitions.
struct Sheet3 {
  static constexpr std::string_view kSheet = "IndividualCompetition_Sheet3";
  int id = 0;  // rank
  std::string Describe;
  int reward = 0;
  std::string skin;

  void Fields(auto& f) {
    f("id", id);
    f("Describe", Describe);
    f("reward", reward);
    f("skin", skin);
  }
};
}  // namespace IndividualCompetition

namespace DoublingIndividualCompetition {
struct Common : IndividualCompetition::Common {
  static constexpr std::string_view kSheet = "DoublingIndividualCompetition_Common";
};

struct Time : IndividualCompetition::Time {
  static constexpr std::string_view kSheet = "DoublingIndividualCompetition_Time";
};

// Nothing reads this sheet.
struct Sheet3 : IndividualCompetition::Sheet3 {
  static constexpr std::string_view kSheet = "DoublingIndividualCompetition_Sheet3";
};

struct Doubling {
  static constexpr std::string_view kSheet = "DoublingIndividualCompetition_Doubling";
  int id = 0;        // wins in a row
  int Multiple = 0;  // crowns for that win

  void Fields(auto& f) {
    f("id", id);
    f("Multiple", Multiple);
  }
};
}  // namespace DoublingIndividualCompetition

namespace IndividualCompetitionName {
// This and the next two lists of names are empty.
struct Sheet1 {
  static constexpr std::string_view kSheet = "IndividualCompetitionName_Sheet1";
  int id = 0;
  std::string name;

  void Fields(auto& f) {
    f("id", id);
    f("name", name);
  }
};
}  // namespace IndividualCompetitionName

namespace IndividualCompetitionNmae {
struct Sheet1 : IndividualCompetitionName::Sheet1 {
  static constexpr std::string_view kSheet = "IndividualCompetitionNmae_Sheet1";
};
}  // namespace IndividualCompetitionNmae

namespace IndividualNmae {
struct Sheet1 : IndividualCompetitionName::Sheet1 {
  static constexpr std::string_view kSheet = "IndividualNmae_Sheet1";
};
}  // namespace IndividualNmae

}  // namespace game
