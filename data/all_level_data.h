#pragma once

#include "data/level_dict.h"

namespace game {

struct Context;

// The player's progress on the map: an entry for every level that can be entered. Every change is saved at once.
class AllLevelData {
 public:
  // Where a saved progress that could not be read is kept, for support to look at.
  static constexpr const char* kDamagedKey = "AllLevelDataNewDamaged";
  static constexpr const char* kReportedLevel = "PlayerLevel";

  explicit AllLevelData(Context& context) : context(context) {}

  void Init();

  // Never empty: a new player has level 1.
  const LevelDict& LevelDic() { return Loaded(); }
  // The newest level, which is the highest that can be entered.
  int CurrentMaxLevel() { return Loaded().Count(); }
  // Null if the level has no entry. Hand a changed entry to `SetLevel`, or it is not saved.
  LevelData* GetLevelDic(int num) { return Loaded().Find(num); }

  void SetLevel(int num, const LevelData& levelData);
  // Replaces the whole progress; `num` is ignored.
  void SetLevel(int num, LevelDict levels);
  // Adds or replaces these levels, and has their buttons on the map refreshed.
  void SetLevel(const LevelDict& levels);
  void RmoveLevel(int num);
  // Forgets what is in memory, not what is saved.
  void ClearAll() { levelDic = {}; }

  // Coin levels don't count.
  int GetTotalStars() const;

  // Both return 0 for a level without an entry.
  int GetRemainingSteps(int num);
  int GetSteps(int num);
  // Does nothing if the level has been adjusted before.
  void SetSteps(int num, int steps);

 private:
  LevelDict& Loaded();
  LevelDict LoadLevelDict();
  void SaveLevelDict(const LevelDict& levels);
  void KeepDamaged(const std::string& text, LevelDict& rescued);
  void CompatibleDataIfNeed();

  Context& context;
  LevelDict levelDic;
};

}  // namespace game
