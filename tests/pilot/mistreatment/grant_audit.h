#pragma once

#include <map>
#include <string>

#include "data/game_data.h"
#include "tests/pilot/mistreatment/entitlements.h"
#include "tests/pilot/mistreatment/ledger.h"
#include "tests/pilot/mistreatment/mail_audit.h"

namespace game {
struct Context;
}

namespace pilot {

// Books what the inventory gains and loses, commit by commit, and finds out for each grant why the player was entitled
// to it. Every function throws a `Discrepancy` for what it can't account for.
class GrantAudit {
 public:
  GrantAudit(game::Context& context, Ledger& ledger, MailAudit& mails)
      : context(context), ledger(ledger), mails(mails) {}

  // Call it before the game starts, and when another save has replaced this one.
  void Begin() { ReadMarks(); }

  bool HasNews() const { return !uncommitted.empty(); }
  // Notes a change that is not on disk yet.
  void Note(const game::GameDataChangedData& change);
  // Call it when all that was noted is on disk.
  void Committed();

  void VideoEarned(std::string_view placement);
  void ReplyArrived(std::string_view path);
  // A watched video, and a reply that uses up a gift on the server, must have been paid out by the end of their step.
  void StepEnded();

 private:
  // All changes for one reason in one commit.
  struct Changes {
    Goods gained;
    bool costCoins = false;
  };

  void Judge(const std::string& reason, const Changes& changes);
  bool Redeem(const Entitlement& entitlement, const std::string& reason, const Changes& changes);
  bool RedeemOrder(const std::string& reason, const Goods& gained);
  bool SpendOrder(const std::string& product);
  bool RedeemMark(const Mark& mark, std::string_view name);
  void NoticeBoughtPass();
  void ReadMarks();

  game::Context& context;
  Ledger& ledger;
  MailAudit& mails;
  std::vector<game::GameDataChangedData> uncommitted;
  std::map<std::string_view, std::string> marks;  // by key, as of the commit before
  int videos = 0;                                 // watched to their end, and not paid for
  std::map<std::string_view, int> replies;        // by path: arrived, and not paid for
};

}  // namespace pilot
