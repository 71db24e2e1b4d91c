// The part of `TeamServices` that keeps the chat.
#include <algorithm>

#include "backend/halcyra_sdk.h"
#include "engine/core/scene.h"
#include "engine/system/platform.h"
#include "features/teams/chat/team_messages.h"
#include "features/teams/names.h"
#include "features/teams/team_services.h"
#include "frame/messages/message_center.h"
#include "frame/time/time_mgr.h"
#include "kit/vip/vip_services.h"

namespace game {

constexpr double kPollSeconds = 5;
constexpr int kNoMember = 1005;

void TeamServices::PollingQueryMsg() {
  poll.After(kPollSeconds, [this] {
    if (joining) return ResolveJoin([this](const auto&) { PollingQueryMsg(); });
    if (!IsTeam()) return PollingQueryMsg();
    TeamQueryMsg([this](const auto&) { PollingQueryMsg(); });
  });
}

// A reply counts only if the player is still in the same team. Its digest is taken over only with a list (`isUpdate`):
// with the digest alone, the chat would stay empty until somebody writes.
void TeamServices::TeamQueryMsg(OnReply<Res_TeamQueryMsg> action) {
  const std::string userId = SignedInUserId(context);
  if (userId.empty() || joining) {
    if (action) action(std::nullopt);
    return;
  }
  const auto answered = [this, action, asMemberOf = data.TeamID, posts = std::exchange(unansweredPosts, {}),
                         take = TakingList()](const std::optional<Res_TeamQueryMsg>& reply) {
    const bool current = reply && data.TeamID == asMemberOf && !joining;
    if (current && reply->code == kNoMember) {
      SetTeamID("", /*kickOut=*/true);
      context.messages.SendMessage(ProConst::MESSAGE_UPDATE_TEAM_JOIN);
    } else if (current && Succeeded(reply) && reply->isUpdate && reply->teamMsgMd5 != teamQueryMsgMd5) {
      take(reply->teamMsgList, reply->teamMsgMd5);
    }
    if (current && Succeeded(reply) && reply->teamMsgMd5 == teamQueryMsgMd5) {
      SettlePosts(posts);
      SettleClaims();
    } else if (data.TeamID == asMemberOf) {
      unansweredPosts.insert(unansweredPosts.begin(), posts.begin(), posts.end());
    }
    if (action) action(reply);
  };
  calls.Send(Sdk().TeamQueryMsg(userId, teamQueryMsgMd5), answered);
}

// Returns what takes the list from the reply to a request that is about to be sent. It refuses a list that is older
// than what is known by then: the newer messages would go, and with the held digest the server wouldn't send them
// again. The next poll brings what is missing.
TeamServices::TakesList TeamServices::TakingList() {
  return [this, asMemberOf = data.TeamID, before = chatVersion](const std::vector<TeamMsg>& list,
                                                                const std::string& digest) {
    if (data.TeamID != asMemberOf || chatVersion != before) return false;
    ++chatVersion;
    if (!digest.empty()) teamQueryMsgMd5 = digest;
    InitTeamChatData(list);
    return true;
  };
}

void TeamServices::TeamChat(const std::string& content, OnDone action) {
  const std::string userId = SignedInUserId(context);
  if (userId.empty()) return action(false);
  if (content.empty()) return;
  const bool isOnline = context.scene.devices.platform.IsOnline();
  if (joining || !isOnline) return action(false);
  const std::string param = context.Get<VipServices>().GetVip() ? VipParam() : "";
  const UnansweredPost post{content, OwnPosts(content), action};
  const auto answered = [this, post, asMemberOf = data.TeamID, take = TakingList()](const auto& reply) {
    if (data.TeamID != asMemberOf) return;
    if (!reply) return unansweredPosts.push_back(post);
    if (Succeeded(reply) && !take(reply->teamMsgList, "")) {
      return TeamQueryMsg([post](const auto&) { post.action(true); });
    }
    post.action(Succeeded(reply));
  };
  calls.Send(Sdk().TeamChat(userId, content, param), answered);
}

std::vector<std::string> TeamServices::OwnPosts(const std::string& text) const {
  std::vector<std::string> ids;
  for (const TeamMsg& message : teamMsgDic) {
    if (message.md5SenderId != OwnPublicId(context)) continue;
    const auto post = ReadText(message);
    if (post && post->chatContent == text) ids.push_back(message.id);
  }
  return ids;
}

void TeamServices::SettlePosts(const std::vector<UnansweredPost>& posts) {
  for (const UnansweredPost& post : posts) {
    const auto isOld = [&](const std::string& id) { return IsAmong(post.before, id); };
    post.action(!std::ranges::all_of(OwnPosts(post.text), isOld));
  }
}

void TeamServices::InitTeamChatData(std::vector<TeamMsg> list) {
  const std::string me = OwnPublicId(context);
  const TeamChatData change = MergeChat(teamMsgDic, std::move(list), me);
  // Notes the player's own requests for lives, also those from another phone and those whose reply was lost.
  for (const TeamMsg& message : change.Add) {
    if (message.md5SenderId != me || !ReadRequest(message)) continue;
    const double age = TimeMgr::GetSubSeconds(ServerNow(context), FromUnixMilliseconds(message.createTime));
    NoteRequest(engine::AddSeconds(context.time.GetDateTime(), -age));
  }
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
