#include "tests/pilot/mistreatment/mail_audit.h"

#include <algorithm>
#include <set>

#include "account/identity/account.h"
#include "app/app.h"
#include "engine/core/format.h"
#include "features/teams/names.h"
#include "standins/server/server.h"
#include "standins/server/users.h"
#include "tests/pilot/mistreatment/entitlements.h"
#include "tests/pilot/mistreatment/stored.h"

namespace pilot {
namespace {

std::set<std::string> IdsIn(const engine::Json& notes) {
  std::set<std::string> ids;
  for (const engine::Json& note : notes) ids.insert(note.at("id"));
  return ids;
}

}  // namespace

std::map<std::string, int> MailAudit::OnServer() const {
  const auto& user = pilot.app.context.Get<game::Account>().m_user;
  if (!user) return {};
  std::map<std::string, int> mails;
  for (const engine::Json& mail :
       Parsed(pilot.network.EmbeddedServer().store.Get(standins::OwnKey(user->Userid, "mails")))) {
    mails[mail.at("id")] = mail.at("category");
  }
  return mails;
}

void MailAudit::Sending(const standins::Traffic& traffic) {
  isSettling = traffic.path == "v1/completeUserEmail" || traffic.path == "v1/multiCompleteUserEmail";
  if (isSettling) before = OnServer();
}

void MailAudit::ServerCommitted() {
  if (!std::exchange(isSettling, false)) return;
  const std::map<std::string, int> left = OnServer();
  for (const auto& [id, category] : before) {
    if (left.contains(id)) continue;
    ledger.settledMails[id] = category;
    ledger.mailsOffTheServer.push_back(id);
    ++ledger.tally[engine::Format("mail of category {0}", category)];
  }
}

bool MailAudit::Redeem(const std::string& paidBefore, const std::string& paidAfter) {
  const engine::Json before = Parsed(paidBefore), after = Parsed(paidAfter);
  bool any = false;
  for (const engine::Json& paid : after) {
    if (std::ranges::count(before, paid) > 0) continue;
    const std::string id = paid;
    ledger.settledMails.Erase(id);
    const std::string claim = "mail " + id;
    if (std::ranges::count(ledger.claims, claim) > 0) throw Discrepancy("twice: the " + claim);
    ledger.claims.push_back(claim);
    if (std::ranges::count(ledger.mailsOffTheServer, id) == 0) throw Discrepancy("unearned: the unsettled " + claim);
    any = true;
  }
  return any;
}

void MailAudit::ServerForgets() {
  for (const auto& [id, category] : OnServer()) ledger.mailsOffTheServer.push_back(id);
  // The next user may answer the same messages in a team's chat.
  std::erase_if(ledger.claims, [](const std::string& claim) {
    return claim.find(game::ProConst::DATA_CLAIMED_IN_CHAT) != claim.npos;
  });
}

void MailAudit::Compare() const {
  std::set<std::string> noted;
  for (const std::string_view key : {kClaimedMails, kClaimedLives}) {
    noted.merge(IdsIn(Saved(pilot.app.context, key)));
  }
  for (const auto& [id, category] : ledger.settledMails) {
    if (!noted.contains(id)) throw Discrepancy(engine::Format("lost: the mail {0} of category {1}", id, category));
  }
}

}  // namespace pilot
