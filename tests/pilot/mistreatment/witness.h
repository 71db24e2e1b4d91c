#pragma once

#include <map>

#include "frame/messages/message_center.h"
#include "tests/pilot/mistreatment/grant_audit.h"
#include "tests/pilot/mistreatment/saves_audit.h"
#include "tests/pilot/mistreatment/team_points_audit.h"

namespace pilot {

// Watches the game from before its start: writes into the ledger which wins the screen has shown, what the store was
// paid for and what was granted, and compares the save with it. A discrepancy ends the process at once, with exit code
// 1, since it may be found in the middle of a commit.
class Witness {
 public:
  // Goes on with the ledger in `file`, and from its date unless the pilot was given a later one. If there is no such
  // file, the ledger begins empty, and the save must be new.
  Witness(Pilot& pilot, std::string file);
  ~Witness() { Write(); }

  // Call these before the game starts. The player has set the phone's date, or has flown to another time zone.
  void SetDate(double aheadBy);
  void SetZone(float hours);

  // Call it between two steps. After the first step, the witness does this by itself.
  void Compare();
  void Write() const;

  Ledger ledger;
  MailAudit mails;
  // Raised when the game has learnt of something that it must not lose or repeat.
  engine::Event<> stakeRaised;
  // Raised after the ledger has been brought up to date.
  engine::Event<> committed, stepped;

 private:
  void Examine(const std::function<void()>& examination) const;
  void ListenToMessages();
  void OnCommit(std::string_view file);
  void OnStep();

  void NoteOrders();
  void NoteReplies();
  void SettleUnseenWin();
  void NoteRewardsOnShow();

  void CompareWins();
  void CompareHolds() const;
  void CompareOrders() const;
  void CompareBoosters() const;

  Pilot& pilot;
  game::Context& context;
  const std::string file;
  SavesAudit saves{pilot, ledger};
  GrantAudit grants{context, ledger, mails};
  TeamPointsAudit teamPoints{pilot, ledger};

  bool hasCompared = false, isBuying = false;
  std::vector<std::shared_ptr<const standins::Traffic>> requests;  // that the server pays for, unanswered
  std::vector<engine::Ref<engine::Object>> flying;
  game::Subscription changes, victories, entries;
  std::vector<engine::Hold> listening;
};

}  // namespace pilot
