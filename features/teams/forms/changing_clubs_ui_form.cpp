#include "features/teams/forms/changing_clubs_ui_form.h"

#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "features/teams/names.h"
#include "features/teams/team_services.h"
#include "frame/dialogs/error_prompt_ui_form.h"
#include "frame/hooks.h"
#include "frame/language/lauguage.h"
#include "kit/people/awaiting.h"
#include "kit/people/fitted_text.h"
#include "kit/people/pictures.h"
#include "kit/people/prompts.h"
#include "kit/pop_ups/event_steps.h"

namespace game {
namespace {

int PromptForRefusal(int code) {
  constexpr int kFull = 1006, kClosed = 1008;
  if (code == kFull) return Prompts::kTeamFull;
  return code == kClosed ? Prompts::kTeamClosed : Prompts::kFailed;
}

}  // namespace

void ChangingClubsUIForm::Create() {
  for (const char* button : {"_Close", "_No"}) OnButton(button, [this] { OnClose(); });
  Keep(Bind<engine::Button>("_Yes").tapped.On([this] { JoinFrom(*this, "Leaderboard", teamId, changed); }));
  WhileShown(ProConst::MESSAGE_UPDATE_TEAM_ID, [this] { CloseUIForm(); });
}

void ChangingClubsUIForm::Init(const Team& other, std::function<void()> action) {
  teamId = other.id;
  changed = std::move(action);
  ShowTeam("1", context.Get<TeamServices>().GetMyTeam().value_or(SavedTeam{}));
  ShowTeam("2", other);
  const int warning = context.hooks.leavingTeamCosts();
  Bind("Warning").SetActive(warning != 0);
  if (warning != 0) Bind<Lauguage>("_Prompt").SetLauguageID(warning);
}

void ChangingClubsUIForm::ShowTeam(std::string_view side, const Team& team) {
  Bind<engine::Image>("_TeamImage" + std::string(side)).SetPicture(BadgePicture(team.logo));
  ShowOneLine(Bind<engine::Text>("_TeamName" + std::string(side)), team.name);
}

void JoinFrom(BaseUIForm& form, std::string entry, const std::string& teamId, std::function<void()> joined) {
  Context& context = ContextOf(form.object);
  const auto answered = [&context, &form, joined](const std::optional<Res_TeamJoin>& reply) {
    if (!reply) return PromptFailure(context);
    if (Succeeded(reply)) {
      if (joined) joined();
      context.messages.SendMessage(ProConst::MESSAGE_UPDATE_TEAM_JOIN);
    } else {
      ErrorPromptUIForm::Prompt(context, PromptForRefusal(reply->code));
    }
    form.CloseUIForm();
  };
  context.Get<TeamServices>().TeamJoin(std::move(entry), teamId, Awaiting(form, answered));
}

}  // namespace game
