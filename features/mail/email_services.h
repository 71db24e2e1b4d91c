#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "account/identity/server_calls.h"
#include "data/gift_data.h"
#include "engine/core/event.h"
#include "features/mail/email_details.h"

namespace game {

// The mails by which support makes good an order or changes the save. They are fetched, not polled, and never saved.
class EmailServices {
 public:
  using OnCode = std::function<void(int code)>;

  explicit EmailServices(Context& context) : context(context), calls(context) {}

  void Init();
  bool IsOpen() const;
  void EmailQuery();

  // The oldest. Null if there is none; good until the list changes.
  const EmailDetails* GetFirstEmail() const;
  const EmailDetails* GetEmailDetails(const std::string& emailId) const;
  GiftContent ItemsOf(const EmailDetails& mail) const;

  void EmailRead(std::string emailId, OnCode onReadCompleted);
  // Settles the mail on the server, and nothing more.
  void EmailCompleted(std::string emailId, OnCode onQueryCompleted);
  // Completes the mail and, after `action`, does what it says: grants and shows its items, or changes the save and
  // restarts the game.
  void Handle(EmailDetails mail, OnDone action);
  void RemoveEmail(const std::string& emailId);

  // Opens the device's mail app.
  void SendEmail(std::string_view address, std::string_view subject, std::string_view body);

  engine::Event<const std::vector<EmailDetails>&> OnEmailQuerySuccessEvent;
  engine::Event<int, const EmailDetails*> OnEmailQueryCompletedEvent;

 private:
  void OrderRecover(const EmailDetails& mail);
  void Archive(const EmailDetails& mail);
  void LogSuccess(const std::string& emailId, std::string_view what) const;
  int LogFailure(const std::optional<Res_OperationStatus>& reply, std::string_view what) const;

  Context& context;
  ServerCalls calls;
  int openLevel = 10;
  std::vector<EmailDetails> activeEmails;  // oldest first
  std::string owner;                       // the user whose mails they are
};

}  // namespace game
