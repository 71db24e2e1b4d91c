#pragma once

#include <string>
#include <vector>

#include "deriz/eliminate_types.h"
#include "engine/core/format.h"

namespace game {

struct Context;

// The details of an analytics event, from left to right. It writes the fields that many events share, most of which
// are about the level on show:
//
//   LevelReport(context).Head().Blank(4).PreProps().BoosterUses().Add(price).Coins().Send(ProConst::TRACK_...);
class LevelReport {
 public:
  explicit LevelReport(Context& context) : context(context) {}

  template <class... Values>
  LevelReport& Add(const Values&... values) {
    (details.push_back(Detail(values)), ...);
    return *this;
  }
  LevelReport& AddEach(const std::vector<std::string>& values);
  LevelReport& Blank(int count = 1);

  // Adds five details: the level, its difficulty with the mode, two blanks, the strategy. Without arguments, it
  // describes the current level.
  LevelReport& Head();
  LevelReport& Head(int level, deriz::LevelDifficulty difficulty);
  // Two: moves used and left.
  LevelReport& Moves();
  // Three: whether a bomb, a missile and a colour ball were brought along.
  LevelReport& PreProps();
  // Four: hammer, row, column, shuffle.
  LevelReport& BoosterUses();
  // Seven: the three props and the four boosters that the player has.
  LevelReport& Inventory();

  // Each of these adds one detail.
  LevelReport& Strategy();
  LevelReport& Continues();
  LevelReport& PlayTimes();
  LevelReport& Retries();
  LevelReport& Coins();
  LevelReport& NewestLevel();
  LevelReport& SecondsSinceStart();
  LevelReport& Payer();      // blank for those who have never paid
  LevelReport& AlmostWon();  // "False" without a level
  LevelReport& Activity();

  const std::vector<std::string>& Details() const { return details; }
  void Send(const std::string& event) const;
  void SendToPublisherOnly(const std::string& event) const;

 private:
  static std::string Detail(bool value) { return value ? "True" : "False"; }
  template <class Value>
  static std::string Detail(const Value& value) {
    return engine::ToText(value);
  }

  Context& context;
  std::vector<std::string> details;
};

}  // namespace game
