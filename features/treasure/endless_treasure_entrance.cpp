#include "features/treasure/endless_treasure_entrance.h"

#include "features/treasure/endless_treasure_services.h"
#include "features/treasure/names.h"

namespace game {

void EndlessTreasureEntrance::Init() {
  RefreshOn(ProConst::MESSAGE_ENDLESS_TREASURE_CHANGE_STATE);
  ReceiveMessage(ProConst::MESSAGE_ENDLESS_TREASURE_CHANGE_REDDOTG, this, &EndlessTreasureEntrance::RedDotg);
}

void EndlessTreasureEntrance::Refresh() {
  const auto& treasure = context.Get<EndlessTreasureServices>();
  SetShown(treasure.IsOpen() && !treasure.IsRemainingRewards());
  countdown->For(treasure.RemainingTime());
  RedDotg();
}

void EndlessTreasureEntrance::RedDotg() { SetRedDot(context.Get<EndlessTreasureServices>().RedDotg()); }

void EndlessTreasureEntrance::OnEntrance() { context.Get<EndlessTreasureServices>().ShowUIFrom("self"); }

}  // namespace game
