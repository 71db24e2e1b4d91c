#include "kit/rewards/reveal_form.h"

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/core/scene.h"
#include "engine/motion/sequence.h"
#include "engine/motion/skeleton.h"
#include "engine/ui/rect.h"
#include "frame/sound_mgr.h"
#include "kit/rewards/item_show.h"

namespace game {
namespace {

using engine::Object;
using engine::Routine;
using engine::Seconds;
using engine::Vec2;

constexpr float kChestTime = 1, kFadeIn = 0.1f, kPromptDelay = 0.5f;
constexpr Vec2 kMouth{0, 100};

}  // namespace

void RevealForm::Create() {
  BG = Bind("_BG");
  RewardList = Bind("_RewardList");
  SkeletonGraphicGiftbox = Bind<engine::Skeleton>("_SkeletonGraphicGiftbox");
  bg = Bind("_bg");
  CloseText = Bind("_CloseText");
  Item = Bind("_Item");
  Particle = Bind("_Particle");
}

// Drops a reward that was interrupted when all forms were closed.
void RevealForm::Display() {
  BaseUIForm::Display();
  if (!greeting.empty()) context.sound.PlayAudioEffect(greeting);
  Box().object.SetActive(false);
  gift.clear();
  endAction = nullptr;
}

void RevealForm::Hiding() {
  BaseUIForm::Hiding();
  GiveBackCells();
}

void RevealForm::Redisplay() {
  const bool wasHidden = !object.Active();
  BaseUIForm::Redisplay();
  if (wasHidden && !gift.empty()) Run(ItemAnimation());
}

void RevealForm::Reveal(Routine opening, GiftContent items, std::function<void()> action) {
  if (!gift.empty()) FlyRewards();
  const bool tooMany = std::ssize(items) > RewardList->ChildCount();
  if (tooMany) scene.log.Error(engine::Format("{0} has no room for {1} items", Name(), items.size()));
  if (tooMany || items.empty()) {
    CloseUIForm();
    return RewardAnimationUIForm2::Fly(context, items, std::move(action));
  }
  gift = std::move(items);
  endAction = std::move(action);
  for (Object* part : {CloseText.Get(), bg.Get(), Particle.Get()}) part->SetActive(false);
  RemoveButtonObjectEvent(BG);
  Box().object.SetActive(true);
  Run(Present(std::move(opening)));
}

Routine RevealForm::DropChest(std::string down, std::string open) {
  Box().Play(0, down, /*loop=*/false);
  Box().Queue(0, open, /*loop=*/false);
  co_await Seconds(kChestTime);
}

Routine RevealForm::OpenBox() {
  static constexpr const char* kClips[] = {"appear", "idle", "open"};
  for (const char* clip : kClips) co_await Seconds(Box().Play(0, clip, /*loop=*/false));
}

Routine RevealForm::Present(Routine opening) {
  co_await opening;
  Particle->SetActive(true);
  OnOpened();
  co_await ItemAnimation();
}

Routine RevealForm::ItemAnimation() {
  bg->SetActive(true);
  const Object& layout = RewardList->Child(static_cast<int>(gift.size()) - 1);
  for (int slot = 0; const auto& [id, item] : gift) Throw(item, layout.Child(slot++));
  co_await Seconds(settings.WaitingAppears * static_cast<float>(gift.size()));
  RigisterButtonObjectEvent(BG, {this, &RevealForm::Continue});
  OnLaidOut();
  co_await Seconds(kPromptDelay);
  CloseText->SetActive(true);
}

void RevealForm::Throw(const GiftItemType& item, const Object& slot) {
  const auto& orders = slot.Need<RewardItemData>();
  const float delay = settings.WaitingAppears * static_cast<float>(orders.GetSequentialOrderOfOccurrence());
  const Vec2 from = engine::PointIn(*Item, Box().object) + kMouth, to = engine::PointIn(*Item, slot);
  ItemShow& cell = ItemShow::Take(context, *Item, item, from);
  cell.FadeIn(delay, kFadeIn);
  Object& thrown = cell.object;
  thrown.SetScale(settings.InitialSize);
  engine::Sequence(thrown)
      .Wait(delay)
      .Move(thrown, to + engine::Normalized(to - from) * settings.FallbackDistance, settings.FlyTime1,
            settings.FlyCurve1)
      .With()
      .Scale(thrown, slot.Scale() * settings.Size1, settings.FlyTime1, settings.FlyCurve1)
      .Move(thrown, to, settings.FlyTime2, settings.FlyCurve2)
      .With()
      .Scale(thrown, slot.Scale() * settings.Size2, settings.FlyTime2, settings.FlyCurve2)
      .Go();
  RewardAnimationDataLise.push_back({item, thrown, orders.GetFlyOutInSequence()});
}

void RevealForm::Continue() {
  Click();
  FlyRewards();
  CloseUIForm();
}

void RevealForm::FlyRewards() {
  StopRoutines();
  const GiftContent items = std::exchange(gift, {});
  if (RewardAnimationDataLise.empty()) {
    RewardAnimationUIForm2::Fly(context, items, std::exchange(endAction, nullptr));
  } else {
    RewardAnimationUIForm2::Fly(context, RewardAnimationDataLise, std::exchange(endAction, nullptr));
  }
  GiveBackCells();
}

void RevealForm::GiveBackCells() {
  OnGone();
  for (const RewardAnimationData& record : std::exchange(RewardAnimationDataLise, {})) {
    if (record.itemShow) record.itemShow->Need<ItemShow>().GiveBack();
  }
}

}  // namespace game
