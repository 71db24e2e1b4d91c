#pragma once

#include "frame/context.h"
#include "tests/pilot/mistreatment/ledger.h"
#include "tests/pilot/pilot.h"

namespace pilot {

// A player has several saves: one on each phone for each account that was signed in there, and copies in the cloud.
// This keeps the ledger open at the books of the save that is in use, and sees to it that a copy from the cloud takes
// nothing away.
class SavesAudit {
 public:
  SavesAudit(Pilot& pilot, Ledger& ledger);

  // Call it before the game starts.
  void Open();
  // Puts the books back among the others.
  static void Close(Ledger& ledger);

  // Call it before the request reaches the server.
  void Sending(const std::shared_ptr<const standins::Traffic>& traffic);
  void ServerCommitted();
  void StepEnded() { uploading = false; }

  // Call it after each commit of the game's. Returns whether another save is in use now, or this one has other content.
  // Throws a `Discrepancy`.
  bool Follow();

  std::vector<std::string> SetsOfThisPhone() const;

 private:
  std::string InUse() const;
  bool Fit(const Books& books) const;
  void TurnTo(const std::string& save);
  bool TakeOverFromCloud();

  Pilot& pilot;
  game::Context& context;
  Ledger& ledger;
  std::string origin;
  bool uploading = false;
  std::shared_ptr<const standins::Traffic> download;  // unanswered
  Books onItsWay;                                     // the copy that it brings
};

}  // namespace pilot
