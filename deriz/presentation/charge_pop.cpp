#include "deriz/presentation/charge_pop.h"

#include <string>

#include "deriz/presentation/effect_parts.h"
#include "deriz/presentation/effects.h"
#include "deriz/words/effect_names.h"
#include "engine/core/object.h"

namespace deriz {

void ChargePop::Open(Effects& effects, engine::Vec3 position) {
  label = effects.GetEffect(EliminateConstant::PARTICLE_EXCHANGE_POP, /*shouldActive=*/true);
  label->SetWorld(position);
  PlayPart(*label, "anima", "start");
  Show(0);
}

void ChargePop::Show(int count) const {
  if (label) SetPartText(*label, "anima/count", "+" + std::to_string(count));
}

void ChargePop::Close(Effects& effects, float releaseDelay) const {
  if (!label) return;
  PlayPart(*label, "anima", "end");
  effects.ReleaseEffect(*label, releaseDelay);
}

}  // namespace deriz
