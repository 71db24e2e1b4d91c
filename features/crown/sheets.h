#pragma once

#include <string>
#include <string_view>

namespace game {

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
