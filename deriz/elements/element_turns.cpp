#include "deriz/elements/element_turns.h"

#include "deriz/elements/page_elements.h"
#include "deriz/manager/level_run.h"
#include "deriz/reactions/react.h"
#include "deriz/reactions/spreading.h"

namespace deriz {

ElementTurns::ElementTurns(LevelRun& run) : run(run) {
  subscriptions.push_back(run.loop.moveEnding.On([this](const TurnState::TypeSet& destroyed) { Spread(destroyed); }));
  subscriptions.push_back(run.loop.moveDone.On([this] {
    this->run.elements.isSomePhonographDestroyed = false;
    this->run.elements.Current().Convey();
  }));
}

void ElementTurns::Update() {
  if (std::exchange(run.elements.shouldRefreshAreas, false)) run.elements.Current().overlays.Refresh();
}

void ElementTurns::Spread(const TurnState::TypeSet& destroyedTypes) {
  Spreading& spreading = run.reactions.spreading;
  PageOverlays& overlays = run.elements.Current().overlays;
  if (!destroyedTypes[ToInt(EliminateItemType::Virus)]) overlays.PlayVirusSpreadAnimation(spreading.VirusSpread());
  if (!destroyedTypes[ToInt(EliminateItemType::Plasticine)]) {
    overlays.PlayPlasticineSpreadAnimation(spreading.PlasticineSpread());
  }
}

}  // namespace deriz
