#pragma once

#include <map>
#include <string>

#include "tests/pilot/mistreatment/ledger.h"
#include "tests/pilot/pilot.h"

namespace pilot {

// The server settles a mail once and forgets it, whether or not its reply gets through. From then on the player is owed
// what the mail brings, and the save has to hold a note of it until that is handed out.
class MailAudit {
 public:
  MailAudit(Pilot& pilot, Ledger& ledger) : pilot(pilot), ledger(ledger) {}

  // Call it before the request reaches the server.
  void Sending(const standins::Traffic& traffic);
  void ServerCommitted();
  void StepEnded() { isSettling = false; }

  // Both throw a `Discrepancy`. `Redeem` gets the save's list of paid mails before and after a grant, and returns
  // whether the grant has paid for any.
  bool Redeem(const std::string& paidBefore, const std::string& paidAfter);
  void Compare() const;
  // Call it before the server deletes the user and their mails.
  void ServerForgets();

 private:
  std::map<std::string, int> OnServer() const;  // ids and categories

  Pilot& pilot;
  Ledger& ledger;
  bool isSettling = false;
  std::map<std::string, int> before;
};

}  // namespace pilot
