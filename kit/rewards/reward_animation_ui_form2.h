#pragma once

#include <functional>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "data/gift_data.h"
#include "engine/motion/curve.h"
#include "frame/forms/base_ui_form.h"

namespace engine {
class Sequence;
}

namespace game {

class ItemShow;

// One item to fly.
struct RewardAnimationData {
  GiftItemType giftItemType;
  engine::Ref<engine::Object> itemShow;  // where it starts; none: the middle of the screen
  int sequence = 1;                      // steps that it waits first
};

// Doubles the amounts of records that start from cells, and makes the cells show it.
void ShowTwice(std::span<RewardAnimationData> shown);

// How rewards fly; the form's template has the values.
struct RewardFlightSettings {
  float LifeScale = 1, LifeScaleTime = 0, LifeFlyTime = 0;
  engine::Ease LifeScaleCurve{}, LifeFlyTimeCurve{};

  float CoinScale = 1, CoinScaleTime = 0;
  engine::Vec2 CoinRandom;  // how far coins are strewn
  float CoinAppearScale = 1, CoinAppearScaleRandomTime = 0, CoinAppearScaleTime = 0;
  float CoinDropDistance = 0, CoinDropDistanceShadow = 0, CoinFlyTime1 = 0, CoinFlyTime2 = 0;
  engine::Ease CoinFlyTimeCurve1{}, CoinFlyTimeCurve2{};

  float FallbackDistance = 0, PropFlyTime1 = 0, PropFlyTime2 = 0;
  engine::Ease PropFlyCurve1{}, PropFlyCurve2{};

  float SequentialExitWaitingTime = 0;
  std::string EffectName;
  float TargetScale = 0.1f, TargetZoomInOut = 0.1f, TargetReduction = 0.1f;  // a counter's pulse

  void Fields(auto& f) {
    f("lifeScale", LifeScale), f("lifeScaleTime", LifeScaleTime), f("lifeScaleCurve", LifeScaleCurve);
    f("lifeFlyTime", LifeFlyTime), f("lifeFlyCurve", LifeFlyTimeCurve);
    f("coinScale", CoinScale), f("coinScaleTime", CoinScaleTime), f("coinRandom", CoinRandom);
    f("coinAppearScale", CoinAppearScale), f("coinAppearRandomTime", CoinAppearScaleRandomTime);
    f("coinAppearTime", CoinAppearScaleTime), f("coinDrop", CoinDropDistance), f("shadowDrop", CoinDropDistanceShadow);
    f("coinDropTime", CoinFlyTime1), f("coinDropCurve", CoinFlyTimeCurve1);
    f("coinFlyTime", CoinFlyTime2), f("coinFlyCurve", CoinFlyTimeCurve2);
    f("propRecoil", FallbackDistance), f("propRecoilTime", PropFlyTime1), f("propRecoilCurve", PropFlyCurve1);
    f("propFlyTime", PropFlyTime2), f("propFlyCurve", PropFlyCurve2);
    f("step", SequentialExitWaitingTime), f("effect", EffectName);
    f("pulse", TargetScale), f("pulseTime", TargetZoomInOut), f("pulseBackTime", TargetReduction);
  }
};

// Carries items that have been granted to the objects tagged "coin", "life" and "prop", which learn of their new
// amounts at each arrival. Flights may overlap; the form closes after the last, and hiding it earlier stops none.
class RewardAnimationUIForm2 : public BaseUIForm {
 public:
  static constexpr int kCoinShower = 10;

  using BaseUIForm::BaseUIForm;
  void Fields(auto& f) { BaseUIForm::Fields(f), settings.Fields(f); }
  void Create() override;

  // Show the form and call `Init`, with everything in sight and a full shower of coins.
  static void Fly(Context& context, std::span<const RewardAnimationData> items, std::function<void()> action = {});
  static void Fly(Context& context, const GiftContent& items, std::function<void()> action = {});

  // `action`, which may be empty, runs once, after the last arrival; without items, that is at once. The starting
  // positions are read before the call returns. Without `display` only coins are seen.
  void Init(std::span<const RewardAnimationData> giftItemTypeLise, std::function<void()> action, bool display,
            int coinShowNum);

 private:
  struct Flight;
  using FlightRef = std::shared_ptr<Flight>;
  struct Pulse {
    engine::Ref<engine::Object> counter;
    engine::Vec2 restScale;
    engine::Handle motion;
  };

  void StartItem(const FlightRef& flight, ItemShow& copy);
  void FlyCoins(const FlightRef& flight, ItemShow& copy, engine::Object& counter);
  void FlyCoin(const FlightRef& flight, engine::Vec2 from, engine::Object& counter);
  void FlyLife(const FlightRef& flight, ItemShow& copy, engine::Object& counter);
  void FlyProp(const FlightRef& flight, ItemShow& copy, engine::Object& counter);
  void Linger(const FlightRef& flight, ItemShow& copy);

  std::function<void()> Landing(const FlightRef& flight, ItemShow& copy, engine::Object& counter);
  void Arrive(Flight& flight, GameDataEnum kind, engine::Ref<engine::Object> counter);
  void DisplayCompleted(Flight& flight);
  void PulseCounter(engine::Object& counter);
  engine::Vec2 PositionOf(const engine::Object& thing) const;

  RewardFlightSettings settings;
  engine::Ref<engine::Object> BG;
  int flights = 0;
  std::vector<Pulse> pulses;
  std::vector<engine::Ref<engine::Object>> ListEffectName;
};

}  // namespace game
