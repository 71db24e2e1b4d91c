#pragma once

#include <functional>
#include <string>
#include <vector>

#include "account/identity/server_calls.h"
#include "backend/records/mail.h"
#include "kit/claims/mail_claims.h"

namespace game {

// The lives that the player's mates have given. Each waits as a mail until the player takes it.
class MateLives {
 public:
  using OnLives = std::function<void(int lives)>;

  explicit MateLives(Context& context);

  const std::vector<UserEmail>& GetUserEmailsList() const { return waiting; }
  // Takes the lives from the launch's list of all mails.
  void SetUserEmailsList(const std::vector<UserEmail>& userEmails);
  void EmailQuery();
  // Finds out what has become of the claims that an earlier run has left open, and of the lives that were there before
  // the player used another phone.
  void Resume();
  // Call it when another user has signed in.
  void Forget() { waiting.clear(); }

  // These take the first `count` lives, or a certain one. The lives are granted before `action` gets their number. It
  // is up to the caller to show them flying.
  void EmailComplete(int count, std::string reason, OnLives action);
  void EmailComplete(const std::string& emailId, std::string reason, OnLives action);
  int FreeLifeGift() const;

 private:
  // `action` gets the number of lives that have been taken now, after an earlier claim got no reply.
  void EmailQuery(OnLives action);
  void ListLives(const std::vector<UserEmail>& mails);
  void ClaimLives(const std::vector<ClaimedMail>& lives, OnLives action);
  int HandOutLives(const std::vector<ClaimedMail>& lives);
  void TakeOwedLives(std::vector<ClaimedMail> standing, OnLives action);

  Context& context;
  ServerCalls calls;
  MailClaims claims;
  std::vector<UserEmail> waiting;
};

}  // namespace game
