#pragma once

#include <span>
#include <string_view>

namespace deriz {

// The moments at which the board may shake and the phone may vibrate.
enum class ScreenShakeArea {
  None,
  UI_Prop1,  // hammer
  UI_Prop2,  // row booster
  UI_Prop3,  // column booster
  UI_Prop4,  // shuffle booster
  Deriz,     // a plain match
  ExchangeSynthetic,
  BombSynthetic,
  HorizonSynthetic,
  VerticalSynthetic,
  MissileSynthetic,
  ExchangeReaction,
  BombReaction,
  HorizonReaction,
  VerticalReaction,
  MissileReaction,
  TwoExchangeReaction,
  TwoBombReaction,
  BombLineReaction,
  BombExchangeReaction,
  TrippleMissle,
  ExchangeHit,
  RocketReaction,
  UFOReaction,
  CollectorCollect,
  CollectRocketCollect,
};

enum class VibrateType { None, Short, Normal, Long, Custom };

std::span<const std::string_view> EnumNames(ScreenShakeArea);
std::span<const std::string_view> EnumNames(VibrateType);

}  // namespace deriz
