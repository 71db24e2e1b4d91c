#include "features/race/racing_entrance.h"

#include <algorithm>

#include "engine/motion/skeleton.h"
#include "engine/ui/text.h"
#include "features/race/names.h"
#include "features/race/racing_activity_services.h"
#include "features/race/racing_ui_form.h"
#include "features/teams/team_services.h"
#include "frame/dialogs/error_prompt_ui_form.h"
#include "frame/forms/show_form.h"
#include "kit/people/prompts.h"

namespace game {
namespace {

constexpr double kSecondsBetweenGlints = 5;

const RacingActivityData& RaceOf(const Context& context) {
  return context.Get<RacingActivityServices>().GetRacingActivityData();
}

}  // namespace

void RacingEntrance::Init() {
  RefreshOn(ProConst::MESSAGE_RACING_COMPETITION);
  AnswerAfter(ProConst::MESSAGE_RACING_COMPETITION_COLLECT, [this] { return Collect(); });
}

void RacingEntrance::Refresh() {
  SetShown(RaceOf(context).racingActivityEnum != RacingActivityEnum::None);
  countdown->Until(RaceOf(context).endTime);
}

void RacingEntrance::Update() {
  if (!glinting.Running()) glinting = Run(CrownSpine());
  const RacingActivityData& race = RaceOf(context);
  const auto& teams = context.Get<TeamServices>();
  const bool shares = context.Get<RacingActivityServices>().HasPrizesWaiting() ||
                      (teams.IsTeam() && race.teamID == teams.GetTeamID() && race.racingActivityNum != 0);
  const int chests =
      shares ? static_cast<int>(std::ranges::count(race.racingBoxEnumList, RacingBoxEnum::canBeClaimed)) : 0;
  if (std::exchange(shownChests, chests) == chests) return;
  SetRedDot(chests > 0);
  Bind<engine::Text>("_RedDot/Count").SetText(engine::ToText(chests));
}

engine::Routine RacingEntrance::CrownSpine() {
  co_await engine::Seconds(kSecondsBetweenGlints);
  co_await engine::Seconds(Bind<engine::Skeleton>("_Entrance").Play(0, "light", /*loop=*/false));
}

engine::Routine RacingEntrance::Collect() {
  const auto& racing = context.Get<RacingActivityServices>();
  const RacingActivityData& race = RaceOf(context);
  const bool counts = race.racingActivityEnum == RacingActivityEnum::Open && !race.teamID.empty() &&
                      context.Get<TeamServices>().IsTeam();
  return FlyIcons(ProConst::MESSAGE_RACING_COMPETITION_COLLECT, counts ? racing.CrownNum() : 0,
                  racing.ItemCollectNumDouble());
}

void RacingEntrance::OnEntrance() {
  const RacingActivityData& race = RaceOf(context);
  if (!context.Get<TeamServices>().IsTeam() && !context.Get<RacingActivityServices>().HasPrizesWaiting()) {
    ShowForm<RacingStartUIForm>(context);
  } else if (race.teamMemberList.empty() || race.racingActivityEnum == RacingActivityEnum::PullStage) {
    if (race.teamMemberList.empty()) context.Get<RacingActivityServices>().QueryMessage();
    ErrorPromptUIForm::Prompt(context, Prompts::kNotReady);
  } else {
    ShowForm<RacingUIForm>(context, nullptr);
  }
}

void RacingStartUIForm::Create() {
  TeamEventStartForm::Create();
  WhileShown(ProConst::MESSAGE_RACING_COMPETITION, [this] {
    if (RaceOf(context).racingActivityEnum == RacingActivityEnum::None) OnClose();
  });
}

engine::UtcTime RacingStartUIForm::EndTime() const { return RaceOf(context).endTime; }

void RacingStartUIForm::PlayInTeam() {
  if (RaceOf(context).teamMemberList.empty()) {
    ErrorPromptUIForm::Prompt(context, Prompts::kNotReady);
    return CloseUIForm();
  }
  ShowForm<RacingUIForm>(context, HandOver());
}

}  // namespace game
