#include "features/calendar/daily_bonus_reward_animation_ui_form.h"

#include "engine/ui/rect.h"
#include "frame/animation/tools_animation.h"
#include "frame/constants/asset_names.h"
#include "frame/time/time_mgr.h"
#include "kit/rewards/counters.h"
#include "kit/rewards/item_cell.h"

namespace game {
namespace {

using namespace ToolsAnimation;
using enum GameDataEnum;

constexpr int kPitch = 100;
constexpr double kShowTime = 2;

bool Flies(GameDataEnum kind) { return kind == CION || IsLife(kind) || (kind >= BOMB && kind <= DICE) || kind == LINE; }

}  // namespace

void DailyBonusRewardAnimationUIForm::Init(std::span<const GiftItemType> giftItemTypeLise,
                                           std::function<void()> action) {
  const Counters counters = Counters::Find(scene);
  int x = static_cast<int>(giftItemTypeLise.size()) * kPitch / 2;
  for (const GiftItemType& item : giftItemTypeLise) {
    ItemCell& cell = ItemCell::Take(context, ProConst::Reward_Item, Bind("_BG"), {static_cast<float>(x), 0});
    x -= kPitch;
    cell.ShowReward(item);
    if (engine::Object* counter = Flies(item.typeID) ? counters.For(item.typeID) : nullptr) {
      Animation(cell, item.typeID, *counter);
    } else {
      cell.ShrinkAway(item.typeID);
    }
  }
  end = context.time.HoldTimer(context.time.SetTimeout(kShowTime, [this, action = std::move(action)] {
    CloseUIForm();
    if (action) action();
  }));
}

void DailyBonusRewardAnimationUIForm::Animation(ItemCell& cell, GameDataEnum kind, engine::Object& target) {
  const engine::Vec2 rest = target.Scale();
  context.animations.AddSequenceAnimation(
      SequenceAnimation()
          .Append(DOLocalScale(cell.object, {1.2f, 1.2f}, 0.5f))
          .AppendInterval(1)
          .Append(ToolsDOLocalMove(cell.object, engine::PointIn(Bind("_BG"), target), 0.2f))
          .AppendCallback([&cell] { cell.GiveBack(); })
          .Append(DOLocalScale(target, rest + engine::Vec2{0.2f, 0.2f}, 0.2f))
          .Append(DOLocalScale(target, rest, 0.1f))
          .OnComplete([&context = context, kind] { context.inventory.UpdatMessage(kind); }));
}

}  // namespace game
