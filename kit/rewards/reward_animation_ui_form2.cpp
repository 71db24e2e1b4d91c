#include "kit/rewards/reward_animation_ui_form2.h"

#include <algorithm>

#include "engine/core/log.h"
#include "engine/core/scene.h"
#include "engine/motion/clip_player.h"
#include "engine/motion/sequence.h"
#include "engine/ui/rect.h"
#include "frame/constants/asset_names.h"
#include "frame/constants/topics.h"
#include "frame/forms/ui_mgr.h"
#include "frame/resources/object_pool_mgr.h"
#include "frame/sound_mgr.h"
#include "kit/rewards/counters.h"
#include "kit/rewards/item_show.h"

namespace game {
namespace {

using engine::Object;
using engine::Ref;
using engine::Sequence;
using engine::Vec2;

constexpr float kEffectAfterlife = 1;

float WorldScale(const Object& thing) { return thing.Scale().x * (thing.Parent() ? WorldScale(*thing.Parent()) : 1); }

}  // namespace

struct RewardAnimationUIForm2::Flight {
  Counters counters;
  int coinShowNum = 0;
  int ShowNum = 0;  // arrivals still to come
  std::function<void()> action;
};

void ShowTwice(std::span<RewardAnimationData> shown) {
  for (RewardAnimationData& record : shown) {
    record.giftItemType.num *= 2;
    record.itemShow->Need<ItemShow>().Show(record.giftItemType);
  }
}

void RewardAnimationUIForm2::Create() { BG = Bind("_BG"); }

void RewardAnimationUIForm2::Fly(Context& context, std::span<const RewardAnimationData> items,
                                 std::function<void()> action) {
  if (auto* form = context.ui.ShowUIForms<RewardAnimationUIForm2>()) {
    form->Init(items, std::move(action), /*display=*/true, kCoinShower);
  } else if (action) {
    action();
  }
}

void RewardAnimationUIForm2::Fly(Context& context, const GiftContent& items, std::function<void()> action) {
  std::vector<RewardAnimationData> records;
  for (const auto& [id, item] : items) records.push_back({item, nullptr});
  Fly(context, records, std::move(action));
}

void RewardAnimationUIForm2::Init(std::span<const RewardAnimationData> giftItemTypeLise, std::function<void()> action,
                                  bool display, int coinShowNum) {
  if (flights++ > 0) context.ui.ReviseSortOrder(*this);
  const auto flight = std::make_shared<Flight>(Flight{.counters = Counters::Find(scene),
                                                      .coinShowNum = std::max(1, coinShowNum),
                                                      .ShowNum = std::max<int>(1, std::ssize(giftItemTypeLise)),
                                                      .action = std::move(action)});
  if (giftItemTypeLise.empty()) return DisplayCompleted(*flight);

  for (const RewardAnimationData& record : giftItemTypeLise) {
    const Vec2 start = record.itemShow ? PositionOf(*record.itemShow) : Vec2{};
    ItemShow& copy = ItemShow::Take(context, *BG, record.giftItemType, start);
    // It takes the place of what is shown there, so it begins as large as that.
    if (record.itemShow && record.itemShow->Get<ItemShow>()) {
      copy.object.SetScale(WorldScale(*record.itemShow) / WorldScale(*BG));
    }
    copy.object.SetActive(display);
    Sequence(copy.object)
        .Wait(settings.SequentialExitWaitingTime * static_cast<float>(record.sequence))
        .Then([this, flight, &copy] { StartItem(flight, copy); })
        .Go();
  }
}

void RewardAnimationUIForm2::StartItem(const FlightRef& flight, ItemShow& copy) {
  const GameDataEnum kind = copy.Item().typeID;
  Object* counter = flight->counters.For(kind);
  if (counter == nullptr) return Linger(flight, copy);
  if (kind == GameDataEnum::CION) return FlyCoins(flight, copy, *counter);
  if (IsLife(kind)) return FlyLife(flight, copy, *counter);
  FlyProp(flight, copy, *counter);
}

// The coins arrive instead of their item.
void RewardAnimationUIForm2::FlyCoins(const FlightRef& flight, ItemShow& copy, Object& counter) {
  flight->ShowNum += flight->coinShowNum - 1;
  Sequence(copy.object)
      .Scale(copy.object, {settings.CoinScale, settings.CoinScale}, settings.CoinScaleTime)
      .Then([&copy] { copy.GiveBack(); })
      .Go();
  for (int coin = 0; coin < flight->coinShowNum; ++coin) FlyCoin(flight, copy.object.Position().XY(), counter);
}

void RewardAnimationUIForm2::FlyCoin(const FlightRef& flight, Vec2 from, Object& counter) {
  engine::Random& random = scene.looks;
  from.x += random.Real(-settings.CoinRandom.x, settings.CoinRandom.x);
  from.y += random.Real(-settings.CoinRandom.y, settings.CoinRandom.y);
  const float phase = random.Real(0, 1);
  const float delay = random.Real(0, settings.CoinAppearScaleRandomTime);

  const auto launch = [&](const char* pool, float drop, std::function<void()> landed) {
    Object& thing = context.pools.TakePrefab(pool, *BG, {from, 0});
    thing.SetScale(settings.CoinAppearScale);
    auto& spin = thing.Need<engine::ClipPlayer>();
    spin.Play(ProConst::COIN_ROTATE_IMAGE, phase * spin.Length(ProConst::COIN_ROTATE_IMAGE));
    FadeIn(thing, delay, settings.CoinAppearScaleTime);
    Sequence(thing)
        .Wait(delay)
        .Scale(thing, {1, 1}, settings.CoinAppearScaleTime)
        .Move(thing, {from.x, from.y + drop}, settings.CoinFlyTime1, settings.CoinFlyTimeCurve1)
        .Move(thing, PositionOf(counter), settings.CoinFlyTime2, settings.CoinFlyTimeCurve2)
        .Then([this, pool, &thing, landed = std::move(landed)] {
          context.pools.SavePrefab(pool, thing);
          if (landed) landed();
        })
        .Go();
  };
  launch(ProConst::COIN_ROTATE_IMAGE_SHADOW, settings.CoinDropDistance + settings.CoinDropDistanceShadow, nullptr);
  launch(ProConst::COIN_ROTATE_IMAGE, settings.CoinDropDistance, [this, flight, counter = Ref(counter)] {
    context.sound.PlayAudioEffect("UI_Coin");
    Arrive(*flight, GameDataEnum::CION, counter);
  });
}

void RewardAnimationUIForm2::FlyLife(const FlightRef& flight, ItemShow& copy, Object& counter) {
  Object& life = copy.object;
  const Vec2 counterSize = life.Scale() * (WorldScale(counter) / WorldScale(copy.Icon()));
  Sequence(life)
      .Scale(life, {settings.LifeScale, settings.LifeScale}, settings.LifeScaleTime, settings.LifeScaleCurve)
      .Scale(life, counterSize, settings.LifeFlyTime)
      .With()
      .Move(life, PositionOf(counter), settings.LifeFlyTime, settings.LifeFlyTimeCurve)
      .Then(Landing(flight, copy, counter))
      .Go();
}

void RewardAnimationUIForm2::FlyProp(const FlightRef& flight, ItemShow& copy, Object& counter) {
  Object& prop = copy.object;
  const Vec2 from = prop.Position().XY(), to = PositionOf(counter);
  const Vec2 recoil = engine::Normalized(from - to) * settings.FallbackDistance;
  Sequence(prop)
      .Scale(prop, {1, 1}, settings.PropFlyTime1)
      .With()
      .Move(prop, from + recoil, settings.PropFlyTime1, settings.PropFlyCurve1)
      .Move(prop, to, settings.PropFlyTime2, settings.PropFlyCurve2)
      .Then(Landing(flight, copy, counter))
      .Go();
}

// For an item whose counter is not on the screen.
void RewardAnimationUIForm2::Linger(const FlightRef& flight, ItemShow& copy) {
  Sequence(copy.object)
      .Wait(settings.LifeScaleTime)
      .Scale(copy.object, {0, 0}, settings.CoinScaleTime)
      .Then([this, flight, &copy] {
        copy.GiveBack();
        Arrive(*flight, copy.Item().typeID, nullptr);
      })
      .Go();
}

std::function<void()> RewardAnimationUIForm2::Landing(const FlightRef& flight, ItemShow& copy, Object& counter) {
  return [this, flight, &copy, counter = Ref(counter)] {
    context.sound.PlayAudioEffect("sound_getlife");
    copy.GiveBack();
    Arrive(*flight, copy.Item().typeID, counter);
  };
}

void RewardAnimationUIForm2::Arrive(Flight& flight, GameDataEnum kind, Ref<Object> counter) {
  DisplayCompleted(flight);
  context.inventory.UpdatMessage(kind);
  SendMessage(ProConst::MESSAGE_REVISE_SORT_ORDER);
  if (counter) {
    PulseCounter(*counter);
    ListEffectName.emplace_back(SparkleOn(*counter, settings.EffectName));
  }
  if (flights > 0) return;
  for (const Ref<Object>& effect : std::exchange(ListEffectName, {})) {
    if (effect) effect->Destroy(kEffectAfterlife);
  }
}

void RewardAnimationUIForm2::DisplayCompleted(Flight& flight) {
  if (--flight.ShowNum > 0) return;
  // The form swallows touches, so it must close even if the action fails. The action may start another flight.
  if (flight.action) scene.log.Guard("the end of a reward's flight", flight.action);
  if (--flights == 0) CloseUIForm();
}

// A counter that is still swollen from the last arrival returns to the size that it had before that.
void RewardAnimationUIForm2::PulseCounter(Object& counter) {
  std::erase_if(pulses, [](const Pulse& pulse) { return !pulse.motion.Running(); });
  auto pulse = std::ranges::find_if(pulses, [&](const Pulse& running) { return running.counter == &counter; });
  if (pulse == pulses.end()) pulse = pulses.insert(pulse, {counter, counter.Scale(), {}});
  pulse->motion.Stop();
  pulse->motion =
      Sequence(counter)
          .Scale(counter, pulse->restScale + Vec2{settings.TargetScale, settings.TargetScale}, settings.TargetZoomInOut)
          .Scale(counter, pulse->restScale, settings.TargetReduction)
          .Go();
}

Vec2 RewardAnimationUIForm2::PositionOf(const Object& thing) const { return engine::PointIn(*BG, thing); }

}  // namespace game
