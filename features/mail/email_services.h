#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "account/identity/server_calls.h"
#include "data/gift_data.h"
#include "engine/core/event.h"
#include "features/mail/email_details.h"
#include "kit/claims/mail_claims.h"

namespace game {

// The mails with which support makes up for a lost order or changes the save. They are fetched, not polled, and saved
// only when they are claimed.
class EmailServices {
 public:
  using OnCode = std::function<void(int code)>;

  explicit EmailServices(Context& context);

  void Init();
  bool IsOpen() const;
  void EmailQuery(std::function<void()> then = [] {});

  // The oldest mail; null if there is none. The pointer is valid until the list changes.
  const EmailDetails* GetFirstEmail() const;
  const EmailDetails* GetEmailDetails(const std::string& emailId) const;
  GiftContent ItemsOf(const EmailDetails& mail) const;

  void EmailRead(std::string emailId, OnCode onReadCompleted);
  // Settles the mail on the server, and nothing more.
  void EmailCompleted(std::string emailId, OnCode onQueryCompleted);
  // Completes the mail. What it says is due from then on, even if the game is killed.
  void Handle(const EmailDetails& mail, OnDone action);
  // Whether something is due. It is delivered on the map.
  bool IsDue() const;
  // Whether something has become due since this last returned false.
  bool IsNewlyDue() { return claims.AreNewlyDue(); }
  // Does what the mails that are due say: grants and shows their items, or changes the save and restarts the game.
  void Deliver(std::function<void()> then);
  void RemoveEmail(const std::string& emailId);

  // Opens the device's mail app.
  void SendEmail(std::string_view address, const std::string& subject, const std::string& body);

  engine::Event<const std::vector<EmailDetails>&> OnEmailQuerySuccessEvent;
  engine::Event<int, const EmailDetails*> OnEmailQueryCompletedEvent;

 private:
  // Empty if there is none. Claiming a mail with a mistake would use it up and pay nothing.
  std::string MistakeIn(const UserEmail& mail) const;
  GiftContent OrderRecover(const EmailDetails& mail);
  void LogSuccess(const std::string& emailId, std::string_view what) const;
  int LogFailure(const std::optional<Res_OperationStatus>& reply, std::string_view what) const;

  Context& context;
  ServerCalls calls;
  MailClaims claims;
  int openLevel = 10;
  std::vector<EmailDetails> activeEmails;  // oldest first
  std::string owner;                       // the user whose mails they are
};

}  // namespace game
