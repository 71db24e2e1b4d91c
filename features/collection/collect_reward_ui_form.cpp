#include "features/collection/collect_reward_ui_form.h"

#include "data/gift_configure_data.h"
#include "data/gifts.h"
#include "engine/core/log.h"
#include "engine/core/scene.h"
#include "engine/motion/sequence.h"
#include "engine/ui/rect.h"
#include "frame/animation/play_effect.h"
#include "frame/animation/tools_animation.h"
#include "frame/constants/asset_names.h"
#include "frame/sound_mgr.h"
#include "kit/rewards/coin_burst.h"
#include "kit/rewards/counters.h"
#include "kit/rewards/item_cell.h"
#include "kit/rewards/play_particles.h"
#include "kit/rewards/reward_animation_ui_form2.h"

namespace game {
namespace {

using engine::ClipPlayer;
using engine::Object;
using engine::Ref;
using engine::Routine;
using engine::Vec2;
using enum GameDataEnum;

constexpr float kLiftTime = 0.45f, kLiftScale = 0.5f, kCellScale = 1.3f;
constexpr float kHover = 0.5f, kPullBack = 100, kPullTime = 0.25f, kFlyTime = 0.62f, kCoinLinger = 1;

bool Flies(GameDataEnum kind) { return kind != NORMAL && kind != STAR && kind != REMOVEADS; }

}  // namespace

void CollectRewardUIForm::Display() {
  BaseUIForm::Display();
  context.sound.PlayAudioEffect("UI_BuyProps");
  ShowPrompt(false);
  endAction = nullptr;
}

void CollectRewardUIForm::Hiding() {
  BaseUIForm::Hiding();
  GiveBackCells();
}

void CollectRewardUIForm::Init(std::span<const int> giftIds, std::function<void()> action) {
  const GiftContent items = MergeGifts(context, giftIds);
  if (!Begin(items, std::move(action))) return;
  const Object& layout = Bind("_RewardList").Child(static_cast<int>(items.size()) - 1);
  for (int slot = 0; const auto& [id, item] : items) AddCell(item, layout.Child(slot++));
  ShowPrompt(true);
  OnTap([this] { return rewardFly(); });
}

void CollectRewardUIForm::Init(Object& slot, std::vector<engine::Vec3> points, int giftId,
                               std::function<void()> action) {
  const GiftContent items = context.Get<GiftConfigureData>().ContentOf(giftId);
  if (!Begin(items, std::move(action))) return;
  slot.SetActive(false);
  Object& carrier = Bind("Carrier");
  carrier.SetActive(true);
  carrier.SetScale(kLiftScale);
  if (points.empty()) points.emplace_back();
  carrier.SetPosition(points.front());
  AddCell(items.begin()->second, carrier);
  Run(Lift(carrier, std::move(points)));
}

bool CollectRewardUIForm::Begin(const GiftContent& items, std::function<void()> action) {
  StopRoutines();
  GiveBackCells();
  RemoveButtonObjectEvent(Bind("_BG"));
  Bind("Carrier").SetActive(false);
  if (const auto earlier = std::exchange(endAction, nullptr)) earlier();
  if (items.empty() || std::ssize(items) > Bind("_RewardList").ChildCount()) {
    CloseUIForm();
    RewardAnimationUIForm2::Fly(context, items, std::move(action));
    return false;
  }
  endAction = std::move(action);
  return true;
}

void CollectRewardUIForm::AddCell(const GiftItemType& item, Object& parent) {
  ItemCell& cell = ItemCell::Take(context, ProConst::CollectRewardItem, parent);
  cell.object.SetScale(kCellScale);
  cell.ShowReward(item, UnitEnum::Collect);
  GiftItemTypeList.push_back({item, cell});
}

void CollectRewardUIForm::ShowPrompt(bool shown) {
  Bind("_reward").SetActive(shown);
  Bind("_TapToContinue").SetActive(shown);
  if (shown) Bind<ClipPlayer>("_Title").Play("An_RewardTitle");
}

void CollectRewardUIForm::OnTap(std::function<Routine()> leave) {
  RigisterButtonObjectEvent(Bind("_BG"), [this, leave = std::move(leave)](Object& backdrop) {
    RemoveButtonObjectEvent(backdrop);
    Click();
    Run(leave());
  });
}

Routine CollectRewardUIForm::Lift(Ref<Object> carrier, std::vector<engine::Vec3> points) {
  PlayParticles(*carrier);
  carrier->Need<ClipPlayer>().Play("reward_collect");
  const engine::Handle lift =
      context.animations.AddAnimation(ToolsAnimation::DOLocalCurveMove(*carrier, std::move(points), kLiftTime));
  co_await lift;
  PlayParticles(*carrier);
  carrier->Need<ClipPlayer>().Play("collect_reward");
  ShowPrompt(true);
  OnTap([this, carrier] { return Drop(carrier); });
}

Routine CollectRewardUIForm::Drop(Ref<Object> carrier) {
  co_await PlayEffect(carrier->Need<ClipPlayer>(), "collect_disappear");
  co_await rewardFly();
}

Routine CollectRewardUIForm::rewardFly() {
  ShowPrompt(false);
  const Counters counters = Counters::Find(scene);
  std::vector<Routine> flights;
  for (const Shown& shown : GiftItemTypeList) {
    flights.push_back(Fly(shown, Flies(shown.item.typeID) ? counters.For(shown.item.typeID) : nullptr));
  }
  co_await engine::AllOf(std::move(flights));
  const std::function<void()> action = std::exchange(endAction, nullptr);
  CloseUIForm();
  if (action) action();
}

Routine CollectRewardUIForm::Fly(Shown shown, Ref<Object> counter) {
  const GameDataEnum kind = shown.item.typeID;
  Object& cell = shown.cell->object;
  if (counter && kind == CION) {
    cell.SetActive(false);
    co_await CoinBurst(cell.Parent(), counter, shown.item.num, kCoinLinger);
    co_return;
  }
  if (counter) {
    const Vec2 to = engine::PointIn(*cell.Parent(), *counter);
    const engine::Handle flight = engine::Sequence(cell)
                                      .Wait(kHover)
                                      .Move(cell, engine::Normalized(to) * (IsLife(kind) ? 0 : -kPullBack), kPullTime)
                                      .Move(cell, to, kFlyTime, engine::Ease::InQuad)
                                      .Go();
    co_await flight;
    if (counter && !IsLife(kind)) SparkleOn(*counter, arrivalEffect);
    context.sound.PlayAudioEffect("sound_getlife");
  }
  context.inventory.UpdatMessage(kind);
  cell.SetActive(false);
}

void CollectRewardUIForm::GiveBackCells() {
  for (const Shown& shown : std::exchange(GiftItemTypeList, {})) {
    if (shown.cell) shown.cell->GiveBack();
  }
}

}  // namespace game
