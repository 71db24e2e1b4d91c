/*
 * Shows one chest of the team race and plays the handing out of its contents. Init stores the gift
 * and sets the look for a state; the preview button reads that gift later, so Init has to come
 * before a tap. ReceiveRaward first switches to the received look, then starts one timed animation
 * per item and waits for the last to end. It displays the items and does not add them to the
 * player's stock itself.
 */
#include "social/events/race/racing_box.h"

#include "data/gift_configure_data.h"
#include "engine/motion/clip_player.h"
#include "engine/motion/sequence.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "frame/sound_mgr.h"
#include "rewards/forms/preview_ui_form.h"

namespace game {
namespace {

constexpr float kSoundStep = 0.4f, kItemStep = 0.5f, kGrow = 0.2f, kFade = 0.5f, kRise = 0.4f;
constexpr float kItemScale = 0.5f, kRiseHeight = 100;

// Two abreast, from the top down.
engine::Vec2 PlaceOfItem(int turn, size_t count) {
  // Integer division puts two turns in a row: of three items, turn 0 is at (-50, 100), turn 1 at
  // (50, 100) and turn 2 at (-50, 50). A single item is centred at (0, 100).
  const float side = turn % 2 == 0 ? -50.0f : 50.0f;
  return {count == 1 ? 0 : side, 100 - 50 * static_cast<float>(turn / 2)};
}

}  // namespace

void RacingBox::Create() {
  OnButton("_Box", [this] { PreviewUIForm::Show(Bind("_Box"), PreviewDirection::Up, gift, kRacingPreview); });
  OnButton("_View", [this] { claimTapped.Raise(); });
}

void RacingBox::Init(RacingChest chest, RacingBoxEnum state, bool canNotDisplay) {
  gift = chest.gift;
  // With `canNotDisplay` the number, the claim button, the received mark and the waiting clip are
  // all off, whatever the state; the picture still follows the state.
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
  const GiftContent items = context.Get<GiftConfigureData>().ContentOf(chest.gift);
  for (int turn = 0; const auto& [id, item] : items) {
    const engine::Vec2 place = PlaceOfItem(turn, items.size());
    ItemCell& cell = ItemCell::Take(context, ProConst::EndlessTreasureRewardItem, object, place);
    cell.ShowReward(item);
    engine::Object& shown = cell.object;
    // Starts at nothing, so the item stays unseen until its own wait is over.
    shown.SetScale(0);
    context.sound.PlayAudioEffect("daily_calender_reward_2", kSoundStep * static_cast<float>(turn));
    // The sequences are started together and are staggered by their waits alone. `turn` moves on
    // here, after the place and the sound have used it.
    engine::Sequence(shown)
        .Wait(kItemStep * static_cast<float>(turn++))
        .Scale(shown, {kItemScale, kItemScale}, kGrow)
        .Number(1, 0, kFade, [&shown](float alpha) { shown.pose.alpha = alpha; })
        .With()
        .Move(shown, place + engine::Vec2{0, kRiseHeight}, kRise)
        .Then([&cell] { cell.GiveBack(); })
        .Go();
  }
  // Lasts until the final item has faded: three items take 0.5 * 2 + 0.2 + 0.5 = 1.7 seconds. The
  // signed size keeps an empty gift at 0.2 seconds instead of wrapping round.
  co_await engine::Seconds(kItemStep * static_cast<float>(std::ssize(items) - 1) + kGrow + kFade);
}

}  // namespace game
