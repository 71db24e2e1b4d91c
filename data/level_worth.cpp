#include "data/level_worth.h"

#include "data/excel_mgr.h"
#include "data/game_data.h"
#include "frame/context.h"

namespace game {

bool CollectsDouble(const Context& context) { return context.inventory.GetData(GameDataEnum::COLLECT_DOUBLE) >= 1; }

LevelWorth WorthOf(const Context& context, LevelBtnEnum kind) {
  LevelWorth worth{.doubled = CollectsDouble(context)};
  if (kind == LevelBtnEnum::Hard) worth.multiple = context.tables.Tunable("HardMultiple").Consume;
  if (kind == LevelBtnEnum::SuperHard) worth.multiple = context.tables.Tunable("SuperHardMultiple").Consume;
  return worth;
}

}  // namespace game
