#include "features/teams/forms/team_edit_ui_form.h"

#include "engine/ui/text.h"
#include "features/teams/forms/team_panel.h"
#include "features/teams/names.h"
#include "features/teams/team_services.h"
#include "kit/people/awaiting.h"
#include "kit/people/fitted_text.h"
#include "kit/pop_ups/event_steps.h"

namespace game {

void TeamEditUIForm::Create() {
  OnButton("_Close", [this] { OnClose(); });
  OnButton("_CreateTeamBtn", [this] { CreateTeam(); });
}

void TeamEditUIForm::Init(const Team& team) {
  auto& panel = Bind<TeamPanel>("Panel");
  panel.ShowBadge(team.logo);
  panel.ShowDescription(team.description);
  panel.ShowTerms(team.minJoinLevel,
                  team.status == Constants::team_status_open ? TeamTypeEnum::OPEN : TeamTypeEnum::CLOSED);
  ShowOneLine(Bind<engine::Text>("_CreateTeamName"), team.name);
}

void TeamEditUIForm::CreateTeam() {
  const auto& panel = Bind<TeamPanel>("Panel");
  if (!panel.CheckDescription()) return;
  context.Get<TeamServices>().TeamEdit(panel.Choices(), Awaiting(*this, [this](const auto& reply) {
                                         if (!Succeeded(reply)) return PromptFailure(context);
                                         SendMessage(ProConst::MESSAGE_UPDATE_TEAM_INFO_INIT);
                                         CloseUIForm();
                                       }));
}

}  // namespace game
