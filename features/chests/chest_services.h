#pragma once

#include <optional>
#include <string>

#include "engine/core/random.h"
#include "frame/context.h"

namespace game {

struct ChestData {
  int num = 0;
  int recordReward1 = 0, recordReward2 = 0;  // the rows drawn last and before that

  void Fields(auto& f) { f("num", num), f("recordReward1", recordReward1), f("recordReward2", recordReward2); }
};

// A chest that fills up and then pays one of five weighted gifts. What is beyond its capacity stays in it.
class ChestServices {
 public:
  struct Terms {
    const char* name;  // the prefix of its rows in the common sheet, and of its reason for grants
    const char* key;
    const char* placement;  // of the video that doubles its gift
    bool avoidsThirdRepeat;
  };

  ChestServices(Context& context, Terms terms);
  void Init();

  int GetLevelChestNum() const { return record.num; }
  int Capacity() const;
  bool IsFull() const { return record.num >= Capacity(); }
  const char* Placement() const { return terms.placement; }

  // Draws a row, from 1.
  int Random();
  // Opens a full chest, and returns the id of the gift that it has granted.
  std::optional<int> ReceiveReward();

 protected:
  void Save();

  Context& context;
  ChestData record;

 private:
  std::string RowName(int row) const;

  const Terms terms;
  engine::Random random;
};

// Collects stars. A win adds those by which it exceeds the best earlier result of its level.
class StarChestServices : public ChestServices {
 public:
  explicit StarChestServices(Context& context);

  bool IsOpen() const;
  // Call it when a level has been won with `stars`. `before` is its best earlier result.
  void AddLevelChestNum(int before, int stars);

  int initNum = 0, endNum = 0;  // `before` and `stars` of the last win
};

// Meant to fill with new levels, but switched off: it never opens, and wins leave it as it is.
class LevelChestServices : public ChestServices {
 public:
  explicit LevelChestServices(Context& context);

  bool IsOpen() const { return false; }
};

}  // namespace game
