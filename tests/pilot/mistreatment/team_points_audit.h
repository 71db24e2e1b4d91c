#pragma once

#include <map>

#include "tests/pilot/mistreatment/ledger.h"
#include "tests/pilot/pilot.h"

namespace pilot {

// The server adds up the points of race and war that it is sent. So it must have all that the game takes for confirmed,
// and never more than the game has counted.
class TeamPointsAudit {
 public:
  TeamPointsAudit(Pilot& pilot, Ledger& ledger) : pilot(pilot), ledger(ledger) {}

  // Call it before the request reaches the server.
  void Sending(const standins::Traffic& traffic);
  void ServerCommitted();
  void StepEnded() { uploading = false; }
  // Throws a `Discrepancy`.
  void Compare();

 private:
  using Points = std::map<std::string, int>;  // by race or war

  Points OnServer() const;

  Pilot& pilot;
  Ledger& ledger;
  bool uploading = false;
  Points before;
};

}  // namespace pilot
