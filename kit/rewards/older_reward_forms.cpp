#include "kit/rewards/older_reward_forms.h"

#include "data/gift_configure_data.h"
#include "engine/motion/sequence.h"
#include "engine/motion/skeleton.h"
#include "engine/ui/rect.h"
#include "frame/constants/asset_names.h"
#include "frame/sound_mgr.h"
#include "kit/rewards/item_cell.h"

namespace game {
namespace {

using engine::Object;
using engine::Routine;
using engine::Seconds;

constexpr const char* kHint = "_TapToContinue";
constexpr const char* kBox = "_SkeletonGraphicGiftbox";
constexpr float kThrowGap = 0.1f, kThrowTime = 0.3f, kThrowScale = 0.3f, kDeclineDelay = 0.5f;
constexpr engine::Vec2 kToMouth{0, 100};

Seconds Play(engine::Skeleton& box, std::string_view clip) { return Seconds(box.Play(0, clip, /*loop=*/false)); }

}  // namespace

void OlderRewardForm::Create() {
  RigisterButtonObjectEvent(Bind("_BG"), [this] {
    if (Bind(kHint).Active()) OnClose();
  });
  RigisterButtonObjectEvent(Bind("_NoThanks"), [this] { OnClose(); });
}

void OlderRewardForm::Display() {
  BaseUIForm::Display();
  context.sound.PlayAudioEffect("UI_BuyProps");
  Reset();
}

void OlderRewardForm::Hiding() {
  BaseUIForm::Hiding();
  Reset();
}

void OlderRewardForm::Reset() {
  StopRoutines();
  doublingVideo.Leave();
  for (Object* part : Bind("Parts").Children()) part->SetActive(false);
  for (const engine::Ref<ItemCell>& cell : std::exchange(cells, {})) {
    if (cell) cell->GiveBack();
  }
}

engine::Skeleton& OlderRewardForm::ShowBox(std::string_view name) {
  Switch(name, /*on=*/true);
  return Bind<engine::Skeleton>(name);
}

GiftContent OlderRewardForm::GiftOf(int id) const { return context.Get<GiftConfigureData>().ContentOf(id); }

const Object* OlderRewardForm::LayoutFor(const GiftContent& items) const {
  const Object& layouts = Bind("_RewardList");
  const int count = static_cast<int>(items.size());
  return count >= 1 && count <= layouts.ChildCount() ? &layouts.Child(count - 1) : nullptr;
}

void OlderRewardForm::PlaceCells(const GiftContent& items) {
  const Object* layout = LayoutFor(items);
  if (layout == nullptr) return;
  Object& layer = Bind("_Item");
  for (int slot = 0; const auto& [id, item] : items) {
    cells.emplace_back(
        ItemCell::Take(context, ProConst::Reward_Item, layer, engine::PointIn(layer, layout->Child(slot++))));
    cells.back()->ShowReward(item);
  }
}

Routine OlderRewardForm::ThrowCells(GiftContent items, engine::Ref<Object> box) {
  PlaceCells(items);
  const engine::Vec2 mouth = engine::PointIn(Bind("_Item"), *box) + kToMouth;
  float delay = 0;
  for (const engine::Ref<ItemCell>& thrown : cells) {
    Object& cell = thrown->object;
    engine::Sequence(cell)
        .Wait(delay)
        .Move(cell, cell.Position().XY(), kThrowTime, engine::Ease::Linear)
        .With()
        .Scale(cell, {1, 1}, kThrowTime, engine::Ease::Linear)
        .Go();
    cell.SetPosition(mouth);
    cell.SetScale(kThrowScale);
    delay += kThrowGap;
  }
  co_await Seconds(delay + kThrowTime);
}

void OlderRewardForm::OfferVideo(const GiftContent& items, const std::string& placement) {
  gift = items;
  doublingVideo.Offer(items, placement);
  doublingVideo.ReportButton();
  doublingVideo.Follow(Bind("_ADBtn"));
  OnButton("_ADBtn", [this] {
    doublingVideo.ReportClick();
    doublingVideo.Watch();
  });
}

void OlderRewardForm::ShowDoubled() {
  for (auto item = gift.begin(); const engine::Ref<ItemCell>& cell : cells) {
    GiftItemType twice = (item++)->second;
    twice.num *= 2;
    cell->ShowReward(twice);
  }
  StopRoutines();
  Switch("_ADBtn", /*on=*/false);
  Switch("_NoThanks", /*on=*/false);
  Switch(kHint, /*on=*/true);
}

void RewardUIForm::Lihe(int id, std::string_view skin) {
  Reset();
  Run(OpenSkinnedBox(id, std::string(skin)));
}

void RewardUIForm::Giftbox(int id) {
  Reset();
  Run(OpenPlainBox(id));
}

void RewardUIForm::Init(int id, std::string AD) {
  Reset();
  Run(ShowReward(GiftOf(id), std::move(AD)));
}

void RewardUIForm::Init(const GiftData& giftData, std::string AD) {
  Reset();
  Run(ShowReward(giftData.Content, std::move(AD)));
}

Routine RewardUIForm::OpenSkinnedBox(int id, std::string skin) {
  engine::Skeleton& box = ShowBox("_SkeletonGraphic");
  box.SetSkin(skin);
  co_await Play(box, "appear");
  co_await Play(box, "appear2");
  Switch("_BackgroundEffects", /*on=*/true);
  co_await Play(box, "open");
  co_await ShowReward(GiftOf(id), "");
}

Routine RewardUIForm::OpenPlainBox(int id) {
  co_await Play(ShowBox(kBox), "open");
  Switch(kBox, /*on=*/false);
  co_await ShowReward(GiftOf(id), "");
}

Routine RewardUIForm::ShowReward(GiftContent items, std::string AD) {
  PlaceCells(items);
  if (AD.empty()) co_return Switch(kHint, /*on=*/true);
  Switch("_ADBtn", /*on=*/true);
  OfferVideo(items, AD);
  co_await Seconds(kDeclineDelay);
  Switch("_NoThanks", /*on=*/true);
}

void RewardChestUIForm::Giftbox(int id, std::string ad) {
  Reset();
  Run(Open(kBox, id, std::move(ad)));
}

void RewardChestUIForm::Starbox(int id, std::string ad) {
  Reset();
  Run(Open("_SkeletonGraphicStarbox", id, std::move(ad)));
}

Routine RewardChestUIForm::Open(std::string chestName, int id, std::string ad) {
  engine::Skeleton& chest = ShowBox(chestName);
  co_await Play(chest, "effect_ui_starreward_down");
  co_await Play(chest, "effect_ui_starreward_open");
  Switch("_BackgroundEffects", /*on=*/true);
  OfferVideo(GiftOf(id), ad);
  co_await ThrowCells(GiftOf(id), chest.object);
  Switch("_ADBtn", /*on=*/true);
  co_await Seconds(kDeclineDelay);
  Switch(kHint, /*on=*/true);
}

void RewardOptimizationUIForm::Giftbox(int id) {
  Reset();
  Run(ShowReward(GiftOf(id), /*opensBox=*/true));
}

void RewardOptimizationUIForm::Init(int id) {
  Reset();
  Run(ShowReward(GiftOf(id), /*opensBox=*/false));
}

void RewardOptimizationUIForm::Init(const GiftData& giftData) {
  Reset();
  Run(ShowReward(giftData.Content, /*opensBox=*/false));
}

Routine RewardOptimizationUIForm::ShowReward(GiftContent items, bool opensBox) {
  if (opensBox) co_await Play(ShowBox(kBox), "open");
  co_await ThrowCells(std::move(items), Bind(kBox));
  Switch(kHint, /*on=*/true);
}

}  // namespace game
