#include "features/crown/crown_start_forms.h"

#include "features/crown/doubling_individual_competition_services.h"
#include "features/crown/individual_competition_services.h"
#include "kit/pop_ups/event_steps.h"
#include "levelflow/eliminate_services.h"

namespace game {

void IndividualCompetitionStartUIForm::Init(bool first, Action action) {
  firstTime = first;
  beforePlaying = std::move(action);
  continuation = ThenNextPopUp(context);
  countdown->Until(context.Get<IndividualCompetitionServices>().Record().endDateTime);
}

void IndividualCompetitionStartUIForm::Play() {
  auto& levels = context.Get<EliminateServices>();
  if (firstTime) {
    levels.ShowFrontUI(nullptr);
    return Leave();  // Only the end of the pop-ups lifts the map's input block.
  }
  if (beforePlaying) beforePlaying();
  HandOver();
  levels.ShowFrontUI(nullptr);
}

void DoublingIndividualCompetitionStartUIForm::Init(bool first, Action action) {
  firstTime = first;
  continuation = std::move(action);
  countdown->Until(context.Get<DoublingIndividualCompetitionServices>().Record().endDateTime);
}

void DoublingIndividualCompetitionStartUIForm::Play() {
  auto& levels = context.Get<EliminateServices>();
  if (!firstTime) return levels.ShowFrontUI(HandOver());
  levels.ShowFrontUI(std::exchange(continuation, nullptr));
  CloseUIForm();
}

}  // namespace game
