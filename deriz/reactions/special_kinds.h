#pragma once

#include <string_view>

#include "deriz/rules/react_info.h"
#include "deriz/words/effect_names.h"
#include "deriz/words/screen_shake_area.h"

namespace deriz {

// How a special piece comes onto the board, and what it does by itself.
struct SpecialKind {
  EliminateReactType alone;
  std::string_view synthesisEffect;  // made by a match
  ScreenShakeArea synthesisShake;
  std::string_view sendEffect;  // placed from outside
};

// For the five special types only.
constexpr SpecialKind KindOfSpecial(EliminateItemType type) {
  using namespace EliminateConstant;
  using enum EliminateReactType;
  using enum ScreenShakeArea;
  // In the order of their item types.
  constexpr SpecialKind kKinds[] = {
      {missle, PARTICLE_MISSLE_SYNTHETIC, MissileSynthetic, PARTICLE_MISSLE_SYNTHETIC_SEND},
      {vertical, PARTICLE_LINE_VERTICAL_SYNTHETIC, VerticalSynthetic, PARTICLE_LINE_VERTICAL_SYNTHETIC_SEND},
      {horizon, PARTICLE_LINE_HORIZON_SYNTHETIC, HorizonSynthetic, PARTICLE_LINE_HORIZON_SYNTHETIC_SEND},
      {bomb, PARTICLE_BOMB_SYNTHETIC, BombSynthetic, PARTICLE_BOMB_SYNTHETIC_SEND},
      {exchangeBall, PARTICLE_EXCHANGE_SYNTHETIC, ExchangeSynthetic, PARTICLE_EXCHANGE_SYNTHETIC_SEND},
  };
  return kKinds[ToInt(type) - ToInt(EliminateItemType::Missle)];
}

}  // namespace deriz
