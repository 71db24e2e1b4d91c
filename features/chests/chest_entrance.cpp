#include "features/chests/chest_entrance.h"

#include <algorithm>

#include "engine/core/format.h"
#include "engine/motion/sequence.h"
#include "engine/motion/skeleton.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "features/chests/chest_services.h"
#include "features/chests/names.h"
#include "frame/animation/tools_animation.h"
#include "frame/forms/ui_mgr.h"
#include "frame/sound_mgr.h"
#include "kit/rewards/pass_check_icon_ani.h"
#include "kit/rewards/reward_chest_ui_form2.h"

namespace game {
namespace {

using engine::Format;
using engine::Routine;
using engine::Seconds;

constexpr float kGrowTime = 0.5f, kRestTime = 0.1f;
constexpr int kPlainStars = 3, kMaxStars = 6;
constexpr float kFirstChime = 0.8f, kNextChime = 0.1f;

}  // namespace

void ChestEntrance::Create() {
  EventEntrance::Create();
  Schedule = Bind<engine::Image>("_Schedule");
  SkeletonGraphicGiftbox = Bind<engine::Skeleton>("_SkeletonGraphicGiftbox");
}

float ChestEntrance::Fill() const {
  return engine::Clamp01(static_cast<float>(Chest().GetLevelChestNum()) / static_cast<float>(Chest().Capacity()));
}

void ChestEntrance::ShowCount() {
  Schedule->fill = Fill();
  SetText(Chest().GetLevelChestNum());
}

Routine ChestEntrance::GrowToCount() {
  const engine::Hold hold = Busy();
  const engine::Handle growth = engine::Sequence(object).Fill(*Schedule, Fill(), kGrowTime, engine::Ease::Linear).Go();
  co_await growth;
  ShowCount();
}

engine::Hold ChestEntrance::Busy() {
  ++busy;
  return engine::Hold([tile = engine::Ref(*this)] {
    if (tile) --tile->busy;
  });
}

void ChestEntrance::SetText(int num) {
  CrrNum = num;
  const int capacity = Chest().Capacity();
  Bind<engine::Text>("_Text").SetText(Format("{0}/{1}", std::min(num, capacity), capacity));
  SetRedDot(num >= capacity);
  if (num < capacity) return SkeletonGraphicGiftbox->FadeOut(0, kRestTime);
  Bind<engine::Text>("_DotText").SetText(engine::ToText(num / capacity));
  SkeletonGraphicGiftbox->Play(0, "effect_ui_star", /*loop=*/true);
}

void ChestEntrance::OnEntrance() {
  if (busy > 0) return;
  if (const std::optional<int> gift = Chest().ReceiveReward()) {
    if (auto* form = context.ui.ShowUIForms<RewardChestUIForm2>()) form->Giftbox(*gift, Chest().Placement(), nullptr);
    return ShowCount();
  }
  engine::Object& chest = Bind("_Image");
  context.animations.AddSequenceAnimation(SequenceAnimation()
                                              .Append(ToolsAnimation::DOLocalScale(chest, {1.2f, 1.2f}, 0.2f))
                                              .Append(ToolsAnimation::DOLocalScale(chest, {0.9f, 0.9f}, 0.2f))
                                              .Append(ToolsAnimation::DOLocalScale(chest, {1, 1}, 0.1f)));
}

ChestServices& StarChestEntrance::Chest() const { return context.Get<StarChestServices>(); }

void StarChestEntrance::Init() {
  ReceiveMessage(ProConst::MESSAGE_STRATR_STAR_CHEST, this, &StarChestEntrance::OnOpen);
  AnswerAfter(ProConst::MESSAGE_UPDATE_STAR_CHEST, [this] {
    OnOpen();  // The win that opens the chest is not counted, so nothing has told the tile yet.
    return MessageUpdate();
  });
}

void StarChestEntrance::Refresh() {
  ShowCount();
  OnOpen();
}

void StarChestEntrance::OnOpen() { SetShown(context.Get<StarChestServices>().IsOpen()); }

Routine StarChestEntrance::MessageUpdate() {
  const auto& chest = context.Get<StarChestServices>();
  if (chest.endNum <= chest.initNum || chest.GetLevelChestNum() == CrrNum) co_return ShowCount();
  const engine::Hold hold = Busy();
  if (chest.endNum <= kMaxStars) co_await DropStars(chest.initNum, chest.endNum);
  co_await GrowToCount();
}

Routine StarChestEntrance::DropStars(int initNum, int endNum) {
  const int plain = std::min(endNum, kPlainStars) - initNum, rainbow = endNum - std::max(initNum, kPlainStars);
  if (rainbow <= 0) context.sound.PlayAudioEffect("sound_getlife", kFirstChime, endNum, kNextChime);
  const std::string plainClip = Format("starcoin{0}", plain), rainbowClip = Format("starrainbow{0}", rainbow);
  const auto drop = [this](const std::string& clip, const char* picture, int count) {
    auto& flight = Bind<PassCheckIconAni>("_PassCheckIconAni");
    flight.SetPicture(picture);
    flight.CreatFly(ProConst::MESSAGE_UPDATE_STAR_CHEST.Name(), count, /*isDouble=*/false, nullptr,
                    /*playSoundEff=*/false);
    return Seconds(SkeletonGraphicGiftbox->Play(0, clip, /*loop=*/false));
  };
  if (plain > 0) co_await drop(plainClip, "icons/star", plain);
  if (rainbow > 0) co_await drop(rainbowClip, "icons/star_rainbow", rainbow);
}

ChestServices& LevelChestEntrance::Chest() const { return context.Get<LevelChestServices>(); }

void LevelChestEntrance::Init() {
  RefreshOn(ProConst::MESSAGE_STRATR_LEVEL_CHEST);
  ReceiveMessage(ProConst::MESSAGE_UPDATE_LEVEL_CHEST, [this] { Run(GrowToCount()); });
}

void LevelChestEntrance::Refresh() {
  ShowCount();
  SetShown(context.Get<LevelChestServices>().IsOpen());
}

}  // namespace game
