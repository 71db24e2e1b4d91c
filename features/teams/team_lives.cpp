// The part of `TeamServices` by which mates give each other lives and gifts. Lives received wait in `MateLives`.
#include <algorithm>

#include "backend/halcyra_sdk.h"
#include "engine/core/record.h"
#include "features/teams/chat/team_messages.h"
#include "features/teams/names.h"
#include "features/teams/team_services.h"
#include "frame/messages/message_center.h"
#include "frame/time/time_mgr.h"
#include "kit/vip/vip_services.h"

namespace game {
namespace {

constexpr double kSecondsPerCredit = TeamServicesData::kSecondsPerCredit, kSecondsBetweenRequests = 4 * 3600;
constexpr int kLivesAsked = 5, kLivesAskedWithPass = 8;

}  // namespace

int TeamServices::IsChatAskLivesDateTime() const {
  const double left =
      SecondsUntil(context.time, engine::AddSeconds(data.chatAskLivesDateTime, kSecondsBetweenRequests));
  return static_cast<int>(std::min<double>(left, std::numeric_limits<int>::max()));
}

void TeamServices::TeamApplyHelps(OnDone action) {
  const std::string userId = SignedInUserId(context);
  if (userId.empty() || joining) return action(false);
  const int helpLimit = context.Get<VipServices>().GetVip() ? kLivesAskedWithPass : kLivesAsked;
  const auto answered = [this, action, take = TakingList()](const auto& reply) {
    if (!reply) return TeamQueryMsg([this, action](const auto&) { action(IsChatAskLivesDateTime() > 0); });
    action(Succeeded(reply));
    if (!Succeeded(reply)) return;
    take(reply->teamMsgList, "");
    NoteRequest(context.time.GetDateTime());
  };
  calls.Send(Sdk().TeamApplyHelps(userId, helpLimit, VipParam()), answered);
}

void TeamServices::NoteRequest(engine::LocalTime asked) {
  if (asked <= data.chatAskLivesDateTime) return;
  data.chatAskLivesDateTime = asked;
  Save();
  context.messages.SendMessage(ProConst::MESSAGE_UPDATE_TEAM_ASK_LIVES_TIME_BTN);
}

int TeamServices::IsHelp() {
  const engine::LocalTime now = context.time.GetDateTime();
  const engine::LocalTime since = data.HelpTime;
  const double elapsed = TimeMgr::GetSubSeconds(now, since);
  const auto hours = static_cast<int64_t>(elapsed / kSecondsPerCredit);
  const int64_t credits = data.Help + hours;
  const bool overflows = credits > TeamServicesData::kMaxHelp;
  data.Help = overflows ? TeamServicesData::kMaxHelp : static_cast<int>(credits);
  data.HelpTime = overflows ? now : engine::AddSeconds(data.HelpTime, static_cast<double>(hours) * kSecondsPerCredit);
  Save();
  const double wait = kSecondsPerCredit - elapsed + TimeMgr::GetSubSeconds(since, now);
  return data.Help > 0 ? 0 : std::max(1, static_cast<int>(wait));
}

// A poll may have brought the gift already.
std::optional<TeamMsg> TeamServices::AddTeamMsgAskLives(const std::string& id, const std::string& nameId) {
  const auto held = std::ranges::find(teamMsgDic, id, &TeamMsg::id);
  auto request = held == teamMsgDic.end() ? std::nullopt : ReadRequest(*held);
  if (!request) return std::nullopt;
  if (!IsAmong(request->curProgress, nameId)) request->curProgress.push_back(nameId);
  held->content = engine::ToJson(*request);
  ++chatVersion;
  SetRedDotNum(CountTips(teamMsgDic, OwnPublicId(context)));
  return *held;
}

void TeamServices::TeamSendWelfareMsg(OnReply<Res_TeamWelfareMsg> action) {
  const std::string userId = SignedInUserId(context);
  if (userId.empty() || teamSendWelfareMsgID.empty()) return;
  const std::string param = VipParam(TeamParamDate::kGiftType);
  const auto answered = [action, take = TakingList()](const auto& reply) {
    if (Succeeded(reply)) take(reply->teamMsgList, "");
    if (action) action(reply);
  };
  calls.Send(Sdk().TeamSendWelfareMsg(userId, teamSendWelfareMsgID, param), answered);
}

std::string TeamServices::VipParam(std::optional<std::string> type) const {
  const std::string end = context.Get<VipServices>().EndForOthers().ToIso();
  return engine::ToJson(TeamParamDate{.PassCheckVip = end, .Type = std::move(type)});
}

}  // namespace game
