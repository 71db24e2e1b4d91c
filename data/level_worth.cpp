#include "data/level_worth.h"

#include "data/excel_mgr.h"
#include "data/game_data.h"
#include "frame/context.h"

namespace game {

LevelWorth WorthOf(const Context& context, LevelBtnEnum kind) {
  LevelWorth worth{.doubled = context.inventory.GetData(GameDataEnum::COLLECT_DOUBLE) >= 1};
  if (kind == LevelBtnEnum::Hard) worth.multiple = context.tables.Tunable("HardMultiple").Consume;
  if (kind == LevelBtnEnum::SuperHard) worth.multiple = context.tables.Tunable("SuperHardMultiple").Consume;
  return worth;
}

}  // namespace game
