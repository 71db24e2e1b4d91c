#include "kit/rewards/reward_animation_ui_form.h"

#include <algorithm>
#include <set>

#include "engine/core/routines.h"
#include "engine/core/scene.h"
#include "engine/motion/sequence.h"
#include "engine/ui/image.h"
#include "engine/ui/rect.h"
#include "engine/ui/text.h"
#include "frame/constants/asset_names.h"
#include "frame/sound_mgr.h"
#include "kit/rewards/coin_burst.h"
#include "kit/rewards/counters.h"
#include "kit/rewards/item_cell.h"

namespace game {

struct RewardAnimationUIForm::Timing {
  float appearGap, growTime, waitGap, flyTime;
  const char* sound;
};

namespace {

using engine::Object;
using engine::Routine;
using engine::Seconds;
using engine::Sequence;
using engine::Vec2;
using enum GameDataEnum;
using Items = RewardAnimationUIForm::Items;

constexpr engine::Ease kLinear = engine::Ease::Linear;
constexpr Vec2 kSwell{0.2f, 0.2f};

Items Only(Items items, bool (*wanted)(GameDataEnum)) {
  std::erase_if(items, [wanted](const GiftItemType& item) { return !wanted(item.typeID); });
  return items;
}

void Pulse(Sequence& sequence, Object& counter, bool toNothing) {
  const Vec2 rest = counter.Scale();
  sequence.Scale(counter, rest + kSwell, 0.2f, kLinear)
      .Scale(counter, toNothing ? Vec2{} : rest - kSwell, 0.2f, kLinear)
      .Scale(counter, rest, 0.1f, kLinear);
}

Routine Wait(float seconds) { co_await Seconds(seconds); }

}  // namespace

void RewardAnimationUIForm::Init(std::span<const ItemCell* const> lisrtItem,
                                 std::span<const GameDataEnum> gameDataEnums, Action action) {
  const Counters counters = Counters::Find(scene);
  Object& layer = Bind("_BG");
  std::set<const Object*> pulsing;
  for (size_t i = 0; i < std::min(lisrtItem.size(), gameDataEnums.size()); ++i) {
    const GameDataEnum kind = gameDataEnums[i];
    ItemCell& copy =
        ItemCell::Take(context, ProConst::Reward_Item, layer, engine::PointIn(layer, lisrtItem[i]->object));
    copy.CopyFrom(*lisrtItem[i]);
    const bool flies = kind == CION || IsLife(kind) || (kind >= BOMB && kind <= DICE);
    Object* counter = flies ? counters.For(kind) : nullptr;
    if (counter == nullptr) {
      copy.ShrinkAway(kind);
      continue;
    }
    Sequence flight(object);
    flight.Move(copy.object, engine::PointIn(layer, *counter), 0.5f, kLinear).Then([&copy] { copy.GiveBack(); });
    if (pulsing.insert(counter).second) {
      Pulse(flight, *counter, IsLife(kind));
      flight.Then([this, kind] { context.inventory.UpdatMessage(kind); });
    }
    flight.Go();
  }
  Run(Finish(Wait(1), std::move(action)));
}

Routine RewardAnimationUIForm::Finish(Routine flight, Action action) {
  co_await flight;
  CloseUIForm();
  if (action) action();
}

Routine RewardAnimationUIForm::FlyProps(Items items) {
  static constexpr Timing kTiming{0.1f, 0.4f, 0.2f, 0.5f, "booster_appear"};
  const Items props = Only(items, [](GameDataEnum kind) { return kind >= BOMB && kind <= LINE; });
  const bool flying = Launch(props, Counters::Find(scene).PropObj.Get(), kTiming);
  if (flying) co_await Seconds(0.05 * static_cast<double>(props.size()) + 1.2);
  co_await FlyCoins(std::move(items));
}

Routine RewardAnimationUIForm::FlyCoins(Items items) {
  const Items coins = Only(items, [](GameDataEnum kind) { return kind == CION; });
  const engine::Ref<Object> counter = Counters::Find(scene).CoinObj;
  if (!coins.empty() && !counter) context.inventory.UpdatMessage(CION);
  if (!coins.empty() && counter) {
    scene.routines.Run(CoinBurst(Bind("_BG"), counter, coins.front().num, /*linger=*/0));
    co_await Seconds(1.1);
  }
  co_await FlyLives(std::move(items));
}

Routine RewardAnimationUIForm::FlyLives(Items items) {
  static constexpr Timing kTiming{0.2f, 0.2f, 0.5f, 0.3f, nullptr};
  const Items lives = Only(std::move(items), IsLife);
  const bool flying = Launch(lives, Counters::Find(scene).LifeObj.Get(), kTiming);
  if (flying) co_await Seconds(0.5 * static_cast<double>(lives.size()) + 2.2);
}

bool RewardAnimationUIForm::Launch(const Items& items, Object* counter, const Timing& timing) {
  if (counter == nullptr) {
    for (const GiftItemType& item : items) context.inventory.UpdatMessage(item.typeID);
    return false;
  }
  Object& layer = Bind("_BG");
  const auto count = static_cast<float>(items.size());
  for (int index = 0; const GiftItemType& item : items) {
    const auto i = static_cast<float>(index);
    const Vec2 position{index++ % 2 == 0 ? -35.f : 35.f, 80 * i - 40 * count};
    ItemCell& cell = ItemCell::Take(context, ProConst::Reward_Item, layer, position);
    cell.ShowReward(item, UnitEnum::None);
    cell.object.SetScale(0.8f);
    cell.object.SetActive(false);
    Sequence flight(object);
    flight.Wait(timing.appearGap * (i + 1))
        .Then([this, &cell, sound = timing.sound] {
          cell.object.SetActive(true);
          if (sound) context.sound.PlayAudioEffect(sound);
        })
        .Scale(cell.object, {1, 1}, timing.growTime, kLinear)
        .Wait(timing.waitGap * (count - i))
        .Move(cell.object, position + Vec2{0, 100}, 0.1f, kLinear)
        .Scale(cell.object, {0.4f, 0.4f}, 0.3f, kLinear)
        .With()
        .Move(cell.object, engine::PointIn(layer, *counter), timing.flyTime, kLinear)
        .Then([this, &cell, kind = item.typeID] {
          context.sound.PlayAudioEffect("sound_getlife");
          context.inventory.UpdatMessage(kind);
          cell.GiveBack();
        });
    Pulse(flight, *counter, /*toNothing=*/false);
    flight.Go();
  }
  return !items.empty();
}

}  // namespace game
