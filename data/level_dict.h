#pragma once

#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace game {

enum class LevelBtnType { Pass = 0, Unlock = 1, NotUnlock = 2 };

// How a player has done on one level.
struct LevelData {
  int Score = 0;  // the best
  int Star = 0;   // the best
  int EnterNum = 0;
  int WinNum = 0;
  int Steps = 0;  // moves added at every entry, or taken if negative
  LevelBtnType Type = LevelBtnType::NotUnlock;
  int RemainingSteps = -1;  // moves left at the last win

  bool operator==(const LevelData&) const = default;

  void Fields(auto& f) {
    f("Score", Score);
    f("Star", Star);
    f("EnterNum", EnterNum);
    f("WinNum", WinNum);
    f("Steps", Steps);
    f("Type", Type);
    f("RemainingSteps", RemainingSteps);
  }
};

// Progress by level number, in the order in which the levels were added. It may hold thousands. A pointer to an entry
// is valid until the entry is removed.
class LevelDict {
 public:
  const std::vector<int>& Levels() const { return order; }
  int Count() const { return static_cast<int>(order.size()); }

  LevelData* Find(int level);
  const LevelData* Find(int level) const;
  void Set(int level, const LevelData& data);
  void Remove(int level);

 private:
  std::vector<int> order;
  std::unordered_map<int, LevelData> entries;
};

// The saved form: "1#1200#3#0#0#2#-1#1;2#0#0#0#1#0#-1#0". An entry is level, Score, Star, Steps, Type, EnterNum,
// RemainingSteps and WinNum.
std::string Dictionary2String(const LevelDict& levels);

// Returns `known` with an entry for each level up to `newest`. Where it has none, `newest` counts as unlocked, and any
// other level as passed, without a score.
LevelDict WithAllUpTo(int newest, const LevelDict& known);

struct ParsedProgress {
  LevelDict levels;
  bool damaged = false;
};

// Reads what it can of a damaged text. A lost level below a later one comes back as passed, without a score: the newest
// level is found by counting entries, so a gap would stop the player for good.
ParsedProgress String2Dictionary(std::string_view text);

}  // namespace game
