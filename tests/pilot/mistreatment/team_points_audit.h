#pragma once

#include <map>
#include <memory>

#include "tests/pilot/mistreatment/ledger.h"
#include "tests/pilot/pilot.h"

namespace pilot {

// The server adds up the points of race and war that it is sent. So it must have all that the game takes for confirmed,
// and may have more only by uploads whose replies never came.
class TeamPointsAudit {
 public:
  TeamPointsAudit(Pilot& pilot, Ledger& ledger) : pilot(pilot), ledger(ledger) {}

  // Before the server hears of it.
  void Sending(std::shared_ptr<const standins::Traffic> traffic);
  void ServerCommitted();
  void StepEnded();
  // Throws a `Discrepancy`.
  void Compare();

 private:
  using Points = std::map<std::string, int>;  // by race or war

  struct Upload {
    std::shared_ptr<const standins::Traffic> traffic;
    Points added;
  };

  Points OnServer() const;

  Pilot& pilot;
  Ledger& ledger;
  std::shared_ptr<const standins::Traffic> sending;
  Points before;
  std::vector<Upload> unanswered;
};

}  // namespace pilot
