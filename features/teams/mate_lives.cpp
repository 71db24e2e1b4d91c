#include "features/teams/mate_lives.h"

#include <algorithm>

#include "backend/halcyra_sdk.h"
#include "data/excel_mgr.h"
#include "data/game_data.h"
#include "data/gift_configure_data.h"
#include "features/teams/names.h"
#include "frame/messages/message_center.h"
#include "frame/store/data_mgr.h"
#include "kit/lives/life_services.h"

namespace game {
namespace {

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

MateLives::MateLives(Context& context)
    : context(context),
      calls(context),
      claims(context, ProConst::DATA_CLAIMED_LIVES, [this](const auto& ids, auto answered) {
        const std::string userId = SignedInUserId(this->context);
        auto& sdk = this->context.Get<HalcyraSdk>();
        calls.Send(
            ids.size() == 1 ? sdk.EmailComplete(userId, ids.front(), "") : sdk.EmailMultiComplete(userId, ids, ""),
            [answered](const auto& reply) { answered(AnswerOf(reply)); });
      }) {}

void MateLives::Resume() {
  if (claims.AreOpen() || !waiting.empty()) EmailQuery();
}

void MateLives::SetUserEmailsList(const std::vector<UserEmail>& userEmails) {
  if (!WaitingLives(userEmails).empty()) ListLives(userEmails);
  context.messages.SendMessage(ProConst::MESSAGE_UPDATE_TEAM_FREE_LIVES);
}

// A life that has been claimed on the server, but didn't fit yet, waits with the others.
void MateLives::ListLives(const std::vector<UserEmail>& mails) {
  waiting = WaitingLives(mails);
  for (const ClaimedMail& life : claims.Due()) {
    std::erase_if(waiting, [&](const UserEmail& mail) { return mail.id == life.id; });
    waiting.push_back({.id = life.id, .category = life.category, .content = life.content});
  }
}

void MateLives::EmailQuery() {
  EmailQuery([this](int taken) {
    if (taken > 0) context.inventory.UpdatMessage(GameDataEnum::LIFE);
  });
}

void MateLives::EmailQuery(OnLives action) {
  claims.Query([this, action](const auto& reply, const auto& standing) {
    if (!Succeeded(reply)) return action(0);
    ListLives(reply->userEmailsList.value_or(std::vector<UserEmail>{}));
    TakeOwedLives(standing, action);
    context.messages.SendMessage(ProConst::MESSAGE_UPDATE_TEAM_FREE_LIVES);
  });
}

// Takes the lives whose claim got no reply, as far as they fit. The others stay in the list.
void MateLives::TakeOwedLives(std::vector<ClaimedMail> standing, OnLives action) {
  std::vector<ClaimedMail> lives = claims.Due();
  std::ranges::move(standing, std::back_inserter(lives));
  lives.resize(std::min(lives.size(), LivesThatFit(context)));
  lives.empty() ? action(0) : ClaimLives(lives, action);
}

void MateLives::EmailComplete(int count, std::string reason, OnLives action) {
  std::vector<ClaimedMail> lives;
  for (const UserEmail& mail : waiting) {
    if (std::ssize(lives) < count) lives.push_back({mail.id, mail.category, mail.content, reason});
  }
  ClaimLives(lives, [this, action](int taken) { taken > 0 ? action(taken) : EmailQuery(action); });
}

void MateLives::EmailComplete(const std::string& emailId, std::string reason, OnLives action) {
  const auto first = std::ranges::find(waiting, emailId, &UserEmail::id);
  if (first == waiting.end()) return action(0);
  std::rotate(waiting.begin(), first, first + 1);
  EmailComplete(1, std::move(reason), std::move(action));
}

void MateLives::ClaimLives(const std::vector<ClaimedMail>& lives, OnLives action) {
  if (SignedInUserId(context).empty()) return action(0);
  claims.Claim(lives, [this, lives, action] {
    const int taken = HandOutLives(lives);
    action(taken);
    if (taken > 0) context.messages.SendMessage(ProConst::MESSAGE_UPDATE_TEAM_FREE_LIVES);
  });
}

// Hands out those that still fit. The others stay in the list.
int MateLives::HandOutLives(const std::vector<ClaimedMail>& lives) {
  const size_t room = LivesThatFit(context);
  std::vector<std::string> ids;
  auto transaction = context.store.Transaction();
  for (const ClaimedMail& due : claims.Due()) {
    if (ids.size() == room || std::ranges::count(lives, due.id, &ClaimedMail::id) == 0) continue;
    context.Get<GiftConfigureData>().ReceiveGift(FreeLifeGift(), due.reason, /*sendMessage=*/false);
    ids.push_back(due.id);
  }
  claims.MarkHandedOut(ids);
  claims.Forget(ids);
  transaction.Commit();
  std::erase_if(waiting, [&](const UserEmail& mail) { return std::ranges::count(ids, mail.id) > 0; });
  return static_cast<int>(ids.size());
}

int MateLives::FreeLifeGift() const { return context.tables.Tunable("ADLife").Reward; }

}  // namespace game
