#include "features/teams/forms/team_panel.h"

#include "backend/constants.h"
#include "data/all_level_data.h"
#include "engine/ui/image.h"
#include "engine/ui/input_field.h"
#include "engine/ui/text.h"
#include "features/teams/dfa_algorithm.h"
#include "features/teams/forms/select_badge_ui_form.h"
#include "features/teams/names.h"
#include "frame/dialogs/error_prompt_ui_form.h"
#include "frame/forms/show_form.h"
#include "frame/language/lauguage.h"
#include "kit/people/pictures.h"
#include "kit/people/prompts.h"

namespace game {

constexpr int kLevelStep = 50;

void TeamPanel::Create() {
  OnRowButton("_CreateTeamLogoBtn", [this] { ShowForm<SelectBadgeUIForm>(context); });
  OnRowButton("_CreateLevelLeftBtn", [this] { StepLevel(-kLevelStep); });
  OnRowButton("_CreateLevelRightBtn", [this] { StepLevel(kLevelStep); });
  for (const char* arrow : {"_CreateTeamTypeLeftBtn", "_CreateTeamTypeRightBtn"}) {
    OnRowButton(arrow,
                [this] { ShowTerms(level, type == TeamTypeEnum::OPEN ? TeamTypeEnum::CLOSED : TeamTypeEnum::OPEN); });
  }
  ReceiveMessage(ProConst::MESSAGE_UPDATE_TEAM_SELECT_BADGE, [this](const std::string& name) { ShowBadge(name); });
  ShowBadge("");
}

void TeamPanel::ShowBadge(std::string_view name) {
  badge = KnownBadge(name);
  Bind<engine::Image>("_CreateTeamLogoImage").SetPicture(BadgePicture(badge));
}

void TeamPanel::ShowDescription(std::string_view description) {
  Bind<engine::InputField>(descriptionName).SetText(description);
}

void TeamPanel::ShowTerms(int minJoinLevel, TeamTypeEnum teamType) {
  level = minJoinLevel;
  type = teamType;
  Bind<engine::Text>("_CreateLevel").SetText(engine::ToText(level));
  Bind<Lauguage>("_CreateTeamType")
      .SetLauguageID(type == TeamTypeEnum::OPEN ? Prompts::kOpenTeam : Prompts::kClosedTeam);
}

void TeamPanel::StepLevel(int step) {
  const int64_t wanted = int64_t{level} + step;
  if (step > 0 && wanted > context.Get<AllLevelData>().CurrentMaxLevel()) {
    return ErrorPromptUIForm::Prompt(context, Prompts::kLevelNotReached, engine::ToText(wanted));
  }
  if (wanted >= 0) ShowTerms(static_cast<int>(wanted), type);
}

EditTeamParams TeamPanel::Choices() const {
  return {.logo = badge,
          .description = Bind<engine::InputField>(descriptionName).GetText(),
          .minJoinLevel = level,
          .status = type == TeamTypeEnum::OPEN ? Constants::team_status_open : Constants::team_status_close};
}

bool TeamPanel::CheckDescription() const {
  const bool forbidden = context.Get<DFAAlgorithm>().IsSensitiveWords(Choices().description);
  if (forbidden) ErrorPromptUIForm::Prompt(context, Prompts::kBadWords);
  return !forbidden;
}

}  // namespace game
