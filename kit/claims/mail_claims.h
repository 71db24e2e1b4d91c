#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "account/identity/server_calls.h"
#include "backend/records/mail.h"

namespace game {

struct ClaimedMail {
  std::string id;
  int category = 0;
  std::string content;
  std::string reason;  // for the inventory's records
  bool due = false;    // The server has settled it, so the save is owed what it brings.

  void Fields(auto& f) {
    f("id", id), f("category", category), f("content", content), f("reason", reason), f("due", due);
  }
};

// The server settles a mail once, and what the mail brings depends on its reply. So each claim is noted on this device
// before the server hears of it. A refusal ends the note. Without a reply the next list decides: a mail that is
// completed or gone is due, and any other may be claimed again.
class MailClaims {
 public:
  using Ids = std::vector<std::string>;
  enum class Answer { Settled, Refused, None };
  using Settle = std::function<void(const Ids& ids, std::function<void(Answer)> answered)>;
  using Listed = std::function<void(const std::optional<Res_EmailQuery>& reply, std::vector<ClaimedMail> standing)>;

  // `key` names the notes in the player's save; keep it out of the cloud archive.
  MailClaims(Context& context, std::string key, Settle settle)
      : context(context), calls(context), key(std::move(key)), settle(std::move(settle)) {}

  // `done` also runs if a claim fails, and has to look for what has become due.
  void Claim(std::vector<ClaimedMail> mails, std::function<void()> done);
  // Fetches the mails. `then` also gets the claims that have failed.
  void Query(Listed then);

  bool AreOpen() const { return !Load().empty(); }
  std::vector<ClaimedMail> Due() const;
  // Whether any have become due since this last returned false. Quick enough to be asked in every step.
  bool AreNewlyDue() { return changed = changed && !Due().empty(); }
  // Whether this claim has worked, be its goods still due or not.
  bool IsSettled(const std::string& id) const;
  // Call it in the transaction that hands the goods out. The notes stay: if another phone's save, which lacks these
  // goods, replaces this one, they are due again.
  void MarkHandedOut(const Ids& ids);
  void Forget(const Ids& ids);

 private:
  std::vector<ClaimedMail> Load() const;
  void Save(const std::vector<ClaimedMail>& notes);
  Ids Undecided() const;
  bool IsUnderWay(const std::string& id) const;
  void SetDue(const Ids& ids);
  // Unlike the notes, this goes into the cloud archive. So it also tells what the player's other phone has handed out.
  std::string PaidKey() const { return key + "_Paid"; }
  void Ask(const std::vector<ClaimedMail>& mails, std::function<void()> done);

  Context& context;
  ServerCalls calls;
  const std::string key;
  const Settle settle;
  std::vector<std::weak_ptr<const Ids>> underWay;  // Each expires with its reply, even a dropped one.
  int answers = 0;                                 // to claims; a missing reply counts, too
  bool changed = true;                             // The notes may have, since none were due.
};

template <class Record>
MailClaims::Answer AnswerOf(const std::optional<Record>& reply) {
  if (!reply) return MailClaims::Answer::None;
  return Succeeded(reply) ? MailClaims::Answer::Settled : MailClaims::Answer::Refused;
}

}  // namespace game
