// The part of `TeamServices` that pays for what the player does in the chat. The server acts first, so a claim is saved
// before it is sent. If no reply comes, the next list of the chat decides.
#include <algorithm>

#include "backend/halcyra_sdk.h"
#include "data/claim.h"
#include "features/teams/chat/team_messages.h"
#include "features/teams/names.h"
#include "features/teams/team_services.h"
#include "frame/store/data_mgr.h"

namespace game {

void TeamServices::TeamGivingLife(const std::string& teamMsgId, OnDone action) {
  const std::string userId = SignedInUserId(context);
  if (userId.empty()) return action(false);
  const auto ask = [this, userId, teamMsgId](auto answered) {
    calls.Send(Sdk().TeamGivingLife(userId, teamMsgId), [answered](const auto& reply) { answered(AnswerOf(reply)); });
  };
  ClaimInChat(teamMsgId, kGiverGift, ask, std::move(action));
}

void TeamServices::TeamReceiveWelfareMsg(const std::string& id, OnDone action) {
  const std::string userId = SignedInUserId(context);
  if (userId.empty() || teamSendWelfareMsgID.empty()) return action(false);
  const auto ask = [this, userId, id](auto answered) {
    calls.Send(Sdk().TeamReceiveWelfareMsg(userId, id), [answered, take = TakingList()](const auto& reply) {
      answered(AnswerOf(reply));
      if (Succeeded(reply)) take(reply->teamMsgList, "");
    });
  };
  ClaimInChat(id, kWelfareGift, ask, std::move(action));
}

TeamServices::ChatClaims TeamServices::OpenClaims() const {
  ChatClaims open = context.store.GetObjectData<ChatClaims>(ProConst::DATA_CLAIMED_IN_CHAT);
  for (const std::string& id : claimsUnderWay) open.Erase(id);
  return open;
}

// If an earlier request got no reply, the list is fetched first. It shows whether that request was carried out; a new
// one would then be refused, and the gift lost.
void TeamServices::ClaimInChat(const std::string& messageId, int gift, const AskServer& ask, OnDone action) {
  if (IsAmong(claimsUnderWay, messageId)) return action(false);
  if (OpenClaims().Contains(messageId)) {
    return ResolveClaim(messageId, [this, messageId, gift, ask, action](bool paid) {
      paid || OpenClaims().Contains(messageId) ? action(paid) : ClaimInChat(messageId, gift, ask, action);
    });
  }
  ChatClaims claims = context.store.GetObjectData<ChatClaims>(ProConst::DATA_CLAIMED_IN_CHAT);
  claims[messageId] = {data.TeamID, gift};
  context.store.SaveObjectData(ProConst::DATA_CLAIMED_IN_CHAT, claims);
  claimsUnderWay.push_back(messageId);
  ask([this, messageId, action](MailClaims::Answer answer) {
    std::erase(claimsUnderWay, messageId);
    if (answer == MailClaims::Answer::None) return ResolveClaim(messageId, action);
    EndClaim(messageId, answer == MailClaims::Answer::Settled, /*announce=*/false);
    action(answer == MailClaims::Answer::Settled);
  });
}

// Only a list that is requested from now on can tell. The new `chatVersion` and the empty digest make the game ignore
// those that are still on their way.
void TeamServices::ResolveClaim(const std::string& messageId, OnDone action) {
  ++chatVersion;
  teamQueryMsgMd5.clear();
  TeamQueryMsg([this, messageId, action](const auto&) { action(std::erase(claimsFoundPaid, messageId) > 0); });
}

void TeamServices::EndClaim(const std::string& messageId, bool pays, bool announce) {
  ChatClaims claims = context.store.GetObjectData<ChatClaims>(ProConst::DATA_CLAIMED_IN_CHAT);
  const ChatClaim* claim = claims.Find(messageId);
  if (!claim) return;
  const int gift = claim->gift;
  claims.Erase(messageId);
  if (!pays) return context.store.SaveObjectData(ProConst::DATA_CLAIMED_IN_CHAT, claims);
  Claim(context, gift, {gift == kGiverGift ? "TeamGivingLife" : "VipTeam", announce}, [&] {
    context.store.SaveObjectData(ProConst::DATA_CLAIMED_IN_CHAT, claims);
    if (gift == kGiverGift) data.Help = std::max(data.Help, 1) - 1;
    Save();
  });
}

// A message that has left the chat was answered. In another team's chat nothing can be found out any more.
void TeamServices::SettleClaims() {
  for (const auto& [id, claim] : OpenClaims()) {
    const auto held = std::ranges::find(teamMsgDic, id, &TeamMsg::id);
    const std::string me = OwnPublicId(context);
    const auto answeredBy = [&](const auto& content) { return content && IsAmong(content->curProgress, me); };
    const bool stands = held != teamMsgDic.end() && !answeredBy(ReadRequest(*held)) && !answeredBy(ReadGift(*held)) &&
                        !(ReadRequest(*held) && ReadRequest(*held)->IsFull());
    const bool pays = claim.team == data.TeamID && !stands;
    if (pays) claimsFoundPaid.push_back(id);
    EndClaim(id, pays, /*announce=*/true);
  }
}

}  // namespace game
