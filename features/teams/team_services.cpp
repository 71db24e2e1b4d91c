#include "features/teams/team_services.h"

#include <algorithm>

#include "account/identity/account.h"
#include "account/identity/strategy_info_services.h"
#include "analytics/tracker_extension.h"
#include "backend/halcyra_sdk.h"
#include "data/all_level_data.h"
#include "engine/core/scene.h"
#include "features/teams/forms/enter_name_ui_form.h"
#include "features/teams/names.h"
#include "frame/constants/topics.h"
#include "frame/forms/ui_mgr.h"
#include "frame/store/data_mgr.h"
#include "frame/text/text_units.h"
#include "frame/time/time_mgr.h"

namespace game {

constexpr int kOpeningLevel = 20;

TeamServices::TeamServices(Context& context)
    : lives(context), context(context), calls(context), subscriptions(context.messages), poll(context.time) {}

void TeamServices::Init() {
  data = context.store.GetObjectData<TeamServicesData>(ProConst::DATA_TEAM, {.HelpTime = context.time.GetDateTime()});
  subscriptions.Add(ProConst::MESSAGE_DAY_CHANGED,
                    [this] { data = context.store.GetObjectData(ProConst::DATA_TEAM, data); });
  subscriptions.Add(ProConst::MESSAGE_USER_REPLACED, [this] { SetTeamID("", /*kickOut=*/false); });
  UploadUserField(context, "TeamId", data.TeamID);
  UploadUserField(context, "TeamName", data.team ? data.team->name : "");
  is_club_activity_skip = false;
  ForgetOtherUser();
  ClearChatRcth();
  context.Get<StrategyInfoServices>().Add(
      "PassCheck", [this](const UserStrategy& strategy, const auto&, auto) { teamSendWelfareMsgID = strategy.id; });
}

void TeamServices::ForgetOtherUser() {
  const std::string last = std::exchange(user, SignedInUserId(context));
  if (last.empty() || last == user) return;
  res_TeamQueryInfo.reset();
  members.clear();
  tips = {};
  lives.Forget();
  teamSendWelfareMsgID.clear();
  joining.reset();
  unansweredPosts.clear();
  claimsUnderWay.clear();
  claimsFoundPaid.clear();
  asksForTeams = false;
}

void TeamServices::SetTeamID(std::string teamId, bool kickOut) {
  ForgetOtherUser();
  const bool changed = std::exchange(data.TeamID, teamId) != teamId;
  if (changed) {
    changedInStep = context.scene.clock.Steps();
    unansweredPosts.clear();
    ClearChatRcth();
    RefreshTeamMsgDic();
  }
  UploadUserField(context, "TeamId", teamId);
  if (changed) context.messages.SendMessage(ProConst::MESSAGE_UPDATE_TEAM_ID, kickOut);
  TrackerExtension::TrackJoinTeam(context, teamId);
  Save();
}

void TeamServices::InitTeam() {
  const auto announce = [this] { context.messages.SendMessage(ProConst::MESSAGE_UPDATE_TEAM); };
  if (IsTeam()) TeamQueryInfo(data.TeamID, /*myTeam=*/true, [announce](const auto&) { announce(); });
  TeamQuery([this, announce](bool) {
    if (!IsTeam()) announce();
  });
  lives.Resume();
  PollingQueryMsg();
}

TeamUnlockEnum TeamServices::GetTeamUnlockEnum() {
  const bool reached = context.Get<AllLevelData>().CurrentMaxLevel() >= kOpeningLevel;
  if (reached && data.teamUnlockEnum == TeamUnlockEnum::NotUnlocked) data.teamUnlockEnum = TeamUnlockEnum::Unlock;
  Save();
  return data.teamUnlockEnum;
}

void TeamServices::Unlocked() {
  data.teamUnlockEnum = TeamUnlockEnum::Unlocked;
  Save();
}

void TeamServices::SetRedDotTime() {
  data.Reddot = engine::AddDays(engine::Midnight(context.time.GetDateTime()), 1);
  Save();
}

std::string TeamServices::GetName() const { return context.Get<Account>().GetUserNickName(/*base64DeCode=*/true); }

void TeamServices::SetName(std::string name) {
  data.name = std::move(name);
  Save();
}

void TeamServices::Join(std::function<void()> action) {
  if (!data.name.empty()) return action();
  if (auto* form = context.ui.ShowUIForms<EnterNameUIForm>()) form->Init(/*isForce=*/true, std::move(action));
}

bool TeamServices::IsEnterRegex(std::string_view text) {
  const auto allowed = [](char c) {
    return (c >= 'A' && c <= 'Z') || (c >= 'a' && c <= 'z') || (c >= '0' && c <= '9') || c == ' ';
  };
  return !text.empty() && std::ranges::all_of(text, allowed);
}

bool TeamServices::IsEnterLength(std::string_view text, int minimum, int maximum) {
  const int length = UnitCount(text);
  return length >= minimum && length <= maximum;
}

HalcyraSdk& TeamServices::Sdk() const { return context.Get<HalcyraSdk>(); }

void TeamServices::Save() const { context.store.SaveObjectData(ProConst::DATA_TEAM, data); }

}  // namespace game
