#include "features/collection/collect_bar.h"

#include <algorithm>

#include "data/gift_configure_data.h"
#include "engine/core/format.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "features/collection/collect_activity_services.h"
#include "features/collection/sheets.h"
#include "kit/rewards/item_cell.h"

namespace game {

void CollectBar::Init() {
  const auto& collect = context.Get<CollectActivityServices>();
  const CollectActivityDate& event = collect.GetCollectActivityDate();
  const CollectActivity::Sheet1 stage = collect.StageAt(event.index);
  Bind<engine::Image>("_element").SetPicture(event.Picture());
  Show(event.Num, stage.Collect);
  ShowReward(stage.Gift);
}

void CollectBar::Show(int count, int target) {
  ShowCount(count, target);
  SetFill(static_cast<float>(count) / static_cast<float>(std::max(target, 1)));
}

void CollectBar::ShowCount(int count, int target) {
  Bind<engine::Text>("_progressText").SetText(engine::Format("{0}/{1}", count, target));
}

void CollectBar::SetFill(float share) { Bind<engine::Image>("_progress").fill = share; }

bool CollectBar::ShowReward(int giftId) {
  return ShowItemOrChest(context.Get<GiftConfigureData>().ContentOf(giftId), Bind<ItemCell>("_Prop"), Bind("_Chest"),
                         UnitEnum::Collect);
}

}  // namespace game
