#include "features/race/racing_box.h"

#include "data/gift_configure_data.h"
#include "engine/core/format.h"
#include "engine/motion/clip_player.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "kit/rewards/preview_ui_form.h"
#include "kit/rewards/rising_items.h"

namespace game {
namespace {

constexpr float kItemScale = 0.5f;

}  // namespace

void RacingBox::Create() {
  OnButton("_Box", [this] { PreviewUIForm::Show(Bind("_Box"), PreviewDirection::Up, gift, kRacingPreview); });
  OnButton("_View", [this] { claimTapped.Raise(); });
}

void RacingBox::Init(RacingChest chest, RacingBoxEnum state, bool canNotDisplay) {
  gift = chest.gift;
  const auto shows = [&](RacingBoxEnum look) { return state == look && !canNotDisplay; };
  Bind<engine::Image>("Picture").SetPicture(state == RacingBoxEnum::received ? openBox : closeBox);
  Bind<engine::Text>("_NumberText").SetText(engine::ToText(chest.target));
  Bind("_Number").SetActive(shows(RacingBoxEnum::incomplete));
  Bind("_View").SetActive(shows(RacingBoxEnum::canBeClaimed));
  Bind("_Cancel").SetActive(shows(RacingBoxEnum::received));
  object.Need<engine::ClipPlayer>().Set("waits", shows(RacingBoxEnum::canBeClaimed));
}

engine::Routine RacingBox::ReceiveRaward(RacingChest chest) {
  Init(chest, RacingBoxEnum::received, /*canNotDisplay=*/false);
  const RisingLook look{ProConst::EndlessTreasureRewardItem, kItemScale};
  co_await RaiseItems(context, context.Get<GiftConfigureData>().ContentOf(chest.gift), object, look);
}

}  // namespace game
