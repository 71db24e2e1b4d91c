#pragma once

#include <string>
#include <vector>

#include "data/level_kind.h"
#include "frame/constants/storage_keys.h"

namespace game {

struct Context;

// A level whose goals are met. It is saved when bonus time begins, so that a start can still record the win if the app
// ended before that was over, or if another phone's save has taken over.
struct WonLevel {
  static constexpr const char* kKey = ProConst::DATA_WON_LEVEL;

  // The level on show, with what it has brought so far.
  static WonLevel FromBoard(Context& context);

  // As in `TemporaryData`.
  int level = 0, mode = 0, lifeHeld = 0;
  bool newest = false;
  LevelBtnEnum kind = LevelBtnEnum::Normal;

  int score = 0, stars = 0, coins = 0;
  int movesLeft = 0;
  int collected = 0;                // for the collect event
  std::vector<std::string> report;  // the details of its analytics event; only in a saved one

  void Fields(auto& f) {
    f("level", level), f("mode", mode), f("lifeHeld", lifeHeld), f("newest", newest), f("kind", kind);
    f("score", score), f("stars", stars), f("coins", coins), f("movesLeft", movesLeft), f("collected", collected);
    f("report", report);
  }
};

}  // namespace game
