#include "features/crown/crown_entrances.h"

#include "engine/core/format.h"
#include "engine/ui/text.h"
#include "features/crown/crown_ranking_forms.h"
#include "features/crown/crown_start_forms.h"
#include "features/crown/doubling_individual_competition_services.h"
#include "features/crown/individual_competition_services.h"
#include "features/crown/names.h"
#include "frame/animation/play_effect.h"
#include "frame/dialogs/error_prompt_ui_form.h"
#include "frame/forms/show_form.h"
#include "kit/people/prompts.h"

namespace game {
namespace {

using Doubling = DoublingIndividualCompetitionServices;
using State = IndividualCompetitionEnum;

bool HasNoResultYet(const CrownCompetition& competition) {
  return competition.GetState() == State::Reward && !competition.HasResult();
}

}  // namespace

void CrownEntrance::Draw(const CrownCompetition& competition) {
  SetShown(competition.GetState() != State::None);
  competition.IsRunning() ? countdown->Until(competition.Record().endDateTime) : countdown->Finish();
  Bind<engine::ClipPlayer>("Icon").Play("rest");
}

void CrownEntrance::PromptNotReady() { ErrorPromptUIForm::Prompt(context, Prompts::kNotReady); }

void IndividualCompetitionEntrance::Init() {
  RefreshOn(ProConst::MESSAGE_INDIVIDUAL_COMPETITION);
  AnswerAfter(ProConst::MESSAGE_INDIVIDUAL_COMPETITION_Collect, [this] {
    const auto& crowns = context.Get<IndividualCompetitionServices>();
    return FlyIcons(ProConst::MESSAGE_INDIVIDUAL_COMPETITION_Collect, crowns.CrownNum(), crowns.ItemCollectNumDouble());
  });
}

void IndividualCompetitionEntrance::Refresh() { Draw(context.Get<IndividualCompetitionServices>()); }

void IndividualCompetitionEntrance::OnEntrance() {
  const auto& crowns = context.Get<IndividualCompetitionServices>();
  if (crowns.GetState() == State::Introduce || HasNoResultYet(crowns)) {
    PromptNotReady();
  } else if (crowns.Record().crown < 1) {
    ShowForm<IndividualCompetitionStartUIForm>(context, /*first=*/false, nullptr);
  } else {
    ShowForm<IndividualCompetitionUIForm>(context);
  }
}

void DoublingIndividualCompetitionEntrance::Init() {
  RefreshOn(ProConst::MESSAGE_INDIVIDUAL_COMPETITION);
  AnswerAfter(ProConst::MESSAGE_INDIVIDUAL_COMPETITION_DOUBLING_Collect, [this] { return Collect(); });
  // Also refreshes with the map, since wins before the join and losses send no message of their own.
  ReceiveMessage(ProConst::MAIN_UI_FORM_DISPKAY, [this] {
    Refresh();
    if (context.Get<Doubling>().GetState() == State::Open) ShowScoredStep();
  });
}

void DoublingIndividualCompetitionEntrance::Refresh() {
  Draw(context.Get<Doubling>());
  UpdateDoublingText();
}

void DoublingIndividualCompetitionEntrance::OnEntrance() {
  const auto& crowns = context.Get<Doubling>();
  if (HasNoResultYet(crowns)) {
    PromptNotReady();
  } else if (crowns.GetState() == State::Introduce) {
    ShowForm<DoublingIndividualCompetitionStartUIForm>(context, /*first=*/false);
  } else {
    ShowForm<DoublingIndividualCompetitionUIForm>(context);
  }
}

engine::Routine DoublingIndividualCompetitionEntrance::Collect() {
  const auto& crowns = context.Get<Doubling>();
  const int count = crowns.CrownNum();
  ShowScoredStep();
  co_await FlyIcons(ProConst::MESSAGE_INDIVIDUAL_COMPETITION_DOUBLING_Collect, count, crowns.ItemCollectNumDouble());
  if (count != 0) co_await PlayEffect(object.Need<engine::ClipPlayer>(), "DoublingIndividualCompetitionEntranceShow");
}

void DoublingIndividualCompetitionEntrance::ClipEvent(std::string_view name) {
  if (name == "UpdateDoublingText") UpdateDoublingText();
}

void DoublingIndividualCompetitionEntrance::UpdateDoublingText() {
  const auto& crowns = context.Get<Doubling>();
  const int step = crowns.GetIndividualCompetitionData().doubling;
  ShowStep(step);
  Bind("_DoublingEffect").SetActive(step == crowns.LastStep());
}

void DoublingIndividualCompetitionEntrance::ShowScoredStep() {
  const auto& crowns = context.Get<Doubling>();
  if (crowns.CrownNum() == 0) return;
  Bind("_DoublingEffect").SetActive(false);
  ShowStep(crowns.GetDoubling());
}

void DoublingIndividualCompetitionEntrance::ShowStep(int step) {
  Bind<engine::Text>("_DoublingText").SetText("X" + engine::ToText(context.Get<Doubling>().MultipleAt(step)));
}

}  // namespace game
