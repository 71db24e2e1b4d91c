#include "deriz/elements/looks/whack_a_mole_show.h"

#include <algorithm>

#include "engine/core/scene.h"
#include "engine/motion/skeleton.h"

namespace deriz {

void EliminateWhackAMole::Create() {
  moles = object.All<engine::Skeleton>();
  shownCount = static_cast<int>(moles.size());
}

void EliminateWhackAMole::Enabled() {
  for (int index = 0; index < std::ssize(moles); ++index) Run(LookRound(index));
}

void EliminateWhackAMole::ChangeLife(int life) {
  const int count = std::clamp(life + 1, 0, static_cast<int>(moles.size()));
  for (; shownCount > count; --shownCount) moles[shownCount - 1]->Play(0, hideName, /*loop=*/false);
  for (; shownCount < count; ++shownCount)
    busyUntil = scene.clock.Stepped() + moles[shownCount]->Play(0, showName, /*loop=*/false);
}

engine::Vec3 EliminateWhackAMole::MolePosition(int index) const { return moles.at(index)->object.World(); }

engine::Routine EliminateWhackAMole::LookRound(int index) {
  while (true) {
    co_await engine::Seconds(std::max(scene.looks.Real(variedIdleCircle.x, variedIdleCircle.y), engine::kStep));
    if (index < shownCount && scene.clock.Stepped() >= busyUntil) moles[index]->Play(0, variedIdleName, /*loop=*/false);
  }
}

}  // namespace deriz
