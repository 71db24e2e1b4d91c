// The part of `TeamServices` by which mates give each other lives and gifts.
#include <algorithm>

#include "backend/halcyra_sdk.h"
#include "data/data_mgr.h"
#include "data/excel_mgr.h"
#include "data/game_data.h"
#include "data/gift_configure_data.h"
#include "engine/core/record.h"
#include "features/teams/chat/team_messages.h"
#include "features/teams/names.h"
#include "features/teams/team_services.h"
#include "frame/messages/message_center.h"
#include "frame/time/time_mgr.h"
#include "kit/lives/life_services.h"
#include "kit/vip/vip_services.h"

namespace game {
namespace {

constexpr double kSecondsPerCredit = TeamServicesData::kSecondsPerCredit, kSecondsBetweenRequests = 4 * 3600;
constexpr int kLivesAsked = 5, kLivesAskedWithPass = 8;

std::vector<UserEmail> WaitingLives(std::vector<UserEmail> mails) {
  std::erase_if(mails, [](const UserEmail& mail) {
    return mail.category != Constants::email_category_teamGiveLife || mail.status == Constants::email_status_completed;
  });
  return mails;
}

size_t LivesThatFit(const Context& context) {
  const auto& stock = context.Get<LifeServices>();
  return stock.AreUnlimited() ? 0 : stock.Missing();
}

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
  const auto asked = [this](bool success) {
    if (!success) return;
    data.chatAskLivesDateTime = context.time.GetDateTime();
    Save();
    context.messages.SendMessage(ProConst::MESSAGE_UPDATE_TEAM_ASK_LIVES_TIME_BTN);
  };
  const auto isRequest = [](const TeamMsg& message) { return ReadRequest(message).has_value(); };
  const UnansweredPost request{isRequest, OwnPosts(isRequest), asked};
  const auto answered = [this, action, request, take = TakingList()](const auto& reply) {
    action(Succeeded(reply));
    if (!reply) return unansweredPosts.push_back(request);
    if (Succeeded(reply)) take(reply->teamMsgList, "");
    request.action(Succeeded(reply));
  };
  calls.Send(Sdk().TeamApplyHelps(userId, helpLimit, VipParam()), answered);
}

int TeamServices::IsHelp() {
  const engine::LocalTime now = context.time.GetDateTime();
  const engine::LocalTime since = data.HelpTime;
  const double elapsed = TimeMgr::GetSubSeconds(now, since);
  const auto hours = static_cast<int64_t>(elapsed / kSecondsPerCredit);
  const int64_t credits = data.Help + hours;
  const bool overflows = credits > TeamServicesData::kMostHelp;
  data.Help = overflows ? TeamServicesData::kMostHelp : static_cast<int>(credits);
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
  SetRedDotNum(CountTips(teamMsgDic, OwnPublicId(context)));
  return *held;
}

void TeamServices::SetUserEmailsList(const std::vector<UserEmail>& userEmails) {
  if (!WaitingLives(userEmails).empty()) ListLives(userEmails);
  context.messages.SendMessage(ProConst::MESSAGE_UPDATE_TEAM_FREE_LIVES);
}

// A life that the server has let go, but that didn't fit yet, waits with the others.
void TeamServices::ListLives(const std::vector<UserEmail>& mails) {
  userEmailList = WaitingLives(mails);
  for (const ClaimedMail& life : lifeClaims.Due()) {
    std::erase_if(userEmailList, [&](const UserEmail& mail) { return mail.id == life.id; });
    userEmailList.push_back({.id = life.id, .category = life.category, .content = life.content});
  }
}

void TeamServices::EmailQuery() {
  lifeClaims.Query([this](const auto& reply, const auto& standing) {
    if (!Succeeded(reply)) return;
    ListLives(reply->userEmailsList.value_or(std::vector<UserEmail>{}));
    TakeOwedLives(standing);
    context.messages.SendMessage(ProConst::MESSAGE_UPDATE_TEAM_FREE_LIVES);
  });
}

// Those whose claim got no reply, as far as they fit. The others stay in the list.
void TeamServices::TakeOwedLives(std::vector<ClaimedMail> standing) {
  std::vector<ClaimedMail> lives = lifeClaims.Due();
  std::ranges::move(standing, std::back_inserter(lives));
  lives.resize(std::min(lives.size(), LivesThatFit(context)));
  if (lives.empty()) return;
  ClaimLives(lives, [this](int taken) {
    if (taken > 0) context.inventory.UpdatMessage(GameDataEnum::LIFE);
  });
}

void TeamServices::EmailComplete(int count, std::string reason, OnLives action) {
  std::vector<ClaimedMail> lives;
  for (const UserEmail& mail : userEmailList) {
    if (std::ssize(lives) < count) lives.push_back({mail.id, mail.category, mail.content, reason});
  }
  ClaimLives(lives, [this, action](int taken) {
    action(taken);
    if (taken == 0) EmailQuery();
  });
}

void TeamServices::EmailComplete(const std::string& emailId, std::string reason, OnLives action) {
  const auto first = std::ranges::find(userEmailList, emailId, &UserEmail::id);
  if (first == userEmailList.end()) return action(0);
  std::rotate(userEmailList.begin(), first, first + 1);
  EmailComplete(1, std::move(reason), std::move(action));
}

void TeamServices::ClaimLives(const std::vector<ClaimedMail>& lives, OnLives action) {
  if (SignedInUserId(context).empty()) return action(0);
  lifeClaims.Claim(lives, [this, lives, action] {
    const int taken = HandOutLives(lives);
    action(taken);
    if (taken > 0) context.messages.SendMessage(ProConst::MESSAGE_UPDATE_TEAM_FREE_LIVES);
  });
}

// Others may have come since they were claimed. What no longer fits stays in the list.
int TeamServices::HandOutLives(const std::vector<ClaimedMail>& lives) {
  const size_t room = LivesThatFit(context);
  std::vector<std::string> ids;
  auto transaction = context.store.Transaction();
  for (const ClaimedMail& due : lifeClaims.Due()) {
    if (ids.size() == room || std::ranges::count(lives, due.id, &ClaimedMail::id) == 0) continue;
    context.Get<GiftConfigureData>().ReceiveGift(FreeLifeGift(), due.reason, false);
    ids.push_back(due.id);
  }
  lifeClaims.HandedOut(ids);
  transaction.Commit();
  std::erase_if(userEmailList, [&](const UserEmail& mail) { return IsAmong(ids, mail.id); });
  return static_cast<int>(ids.size());
}

int TeamServices::FreeLifeGift() const { return context.tables.Tunable("ADLife").Reward; }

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
  const std::string end = context.Get<VipServices>().GetVipServicesDate().endDateTime.ToIso();
  return engine::ToJson(TeamParamDate{.PassCheckVip = end, .Type = std::move(type)});
}

}  // namespace game
