// The part of `TeamServices` that keeps the chat.
#include "backend/halcyra_sdk.h"
#include "features/teams/names.h"
#include "features/teams/team_services.h"
#include "frame/messages/message_center.h"
#include "kit/vip/vip_services.h"

namespace game {

constexpr double kPollSeconds = 5;
constexpr int kNoMember = 1005;

void TeamServices::PollingQueryMsg() {
  poll.After(kPollSeconds, [this] {
    if (!IsTeam()) return PollingQueryMsg();
    TeamQueryMsg([this](const auto&) { PollingQueryMsg(); });
  });
}

// What was asked as a member of another team no longer counts. A reply without `isUpdate` has no list: if the held
// digest was cleared meanwhile, taking that reply's would leave the chat empty until somebody writes.
void TeamServices::TeamQueryMsg(OnReply<Res_TeamQueryMsg> action) {
  const std::string userId = SignedInUserId(context);
  if (userId.empty()) return action ? action(std::nullopt) : void();
  calls.Send(Sdk().TeamQueryMsg(userId, teamQueryMsgMd5), [this, action, asMemberOf = data.TeamID](const auto& reply) {
    const bool current = reply && data.TeamID == asMemberOf;
    if (current && reply->code == kNoMember) {
      SetTeamID("", /*kickOut=*/true);
      context.messages.SendMessage(ProConst::MESSAGE_UPDATE_TEAM_JOIN);
    } else if (current && Succeeded(reply) && reply->isUpdate && reply->teamMsgMd5 != teamQueryMsgMd5) {
      teamQueryMsgMd5 = reply->teamMsgMd5;
      InitTeamChatData(reply->teamMsgList);
    }
    if (action) action(reply);
  });
}

void TeamServices::TeamChat(const std::string& content, OnDone action) {
  const std::string userId = SignedInUserId(context);
  if (userId.empty()) return action(false);
  if (content.empty()) return;
  const std::string param = context.Get<VipServices>().GetVip() ? VipParam() : "";
  calls.Send(Sdk().TeamChat(userId, content, param), [this, action](const auto& reply) {
    if (Succeeded(reply)) InitTeamChatData(reply->teamMsgList);
    action(Succeeded(reply));
  });
}

void TeamServices::InitTeamChatData(std::vector<TeamMsg> list) {
  const std::string me = OwnPublicId(context);
  const TeamChatData change = MergeChat(teamMsgDic, std::move(list), me);
  SetRedDotNum(CountTips(teamMsgDic, me));
  context.messages.SendMessage(ProConst::MESSAGE_UPDATE_TEAM_CHAT_RCTH, change);
}

void TeamServices::RefreshTeamMsgDic() {
  std::vector<TeamMsg> held = std::exchange(teamMsgDic, {});
  context.messages.SendMessage(ProConst::MESSAGE_CLEAR_TEAM_CHAT_RCTH);
  InitTeamChatData(std::move(held));
}

void TeamServices::ClearChatRcth() {
  teamMsgDic.clear();
  teamQueryMsgMd5.clear();
}

TeamChatData TeamServices::RamoveAskLivesItem(const TeamMsg& request) {
  std::erase_if(teamMsgDic, [&](const TeamMsg& held) { return held.id == request.id; });
  return {.Remove = {request}};
}

void TeamServices::SetRedDotNum(TeamTips counts) {
  tips = counts;
  context.messages.SendMessage(ProConst::MESSAGE_UPDATE_TEAM_RED_DOT, tips);
}

}  // namespace game
