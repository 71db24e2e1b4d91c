#include "features/crown/crown_start_forms.h"

#include "features/crown/doubling_individual_competition_services.h"
#include "features/crown/individual_competition_services.h"
#include "frame/hooks.h"

namespace game {

void CrownStartForm::Play() {
  if (!firstTime) return context.hooks.offerNewestLevel(HandOver());
  context.hooks.offerNewestLevel(std::exchange(continuation, nullptr));
  CloseUIForm();
}

void IndividualCompetitionStartUIForm::Init(bool first, std::function<Action()> leave) {
  firstTime = first;
  leaveRanking = std::move(leave);
  if (!first) continuation = nullptr;  // The other pop-ups wait for the ranking behind it.
  countdown->Until(context.Get<IndividualCompetitionServices>().Record().endDateTime);
}

void IndividualCompetitionStartUIForm::Play() {
  if (leaveRanking) continuation = leaveRanking();
  CrownStartForm::Play();
}

void DoublingIndividualCompetitionStartUIForm::Init(bool first) {
  firstTime = first;
  countdown->Until(context.Get<DoublingIndividualCompetitionServices>().Record().endDateTime);
}

}  // namespace game
