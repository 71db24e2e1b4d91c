#include "kit/claims/mail_claims.h"

#include <algorithm>

#include "backend/halcyra_sdk.h"
#include "frame/store/data_mgr.h"

namespace game {
namespace {

// Far fewer notes than ids are kept, so that no mail comes again only because its id has been dropped.
constexpr std::ptrdiff_t kRememberedMails = 100, kKeptNotes = 10;

template <class Mails>
bool Holds(const Mails& mails, const std::string& id) {
  return std::ranges::any_of(mails, [&](const auto& mail) { return mail.id == id; });
}

bool IsAmong(const MailClaims::Ids& ids, const std::string& id) { return std::ranges::count(ids, id) > 0; }

MailClaims::Ids IdsOf(const std::vector<ClaimedMail>& mails) {
  MailClaims::Ids ids;
  for (const ClaimedMail& mail : mails) ids.push_back(mail.id);
  return ids;
}

// The server may list a mail that it has completed for a while longer.
std::vector<UserEmail> Uncompleted(const Res_EmailQuery& reply) {
  std::vector<UserEmail> mails = reply.userEmailsList.value_or(std::vector<UserEmail>{});
  std::erase_if(mails, [](const UserEmail& mail) { return mail.status == Constants::email_status_completed; });
  return mails;
}

}  // namespace

std::vector<ClaimedMail> MailClaims::Load() const { return context.store.GetObjectData<std::vector<ClaimedMail>>(key); }

void MailClaims::Save(const std::vector<ClaimedMail>& notes) {
  context.store.SaveObjectData(key, notes);
  changed = true;
}

std::vector<ClaimedMail> MailClaims::Due() const {
  const Ids paid = context.store.GetObjectData<Ids>(PaidKey());
  std::vector<ClaimedMail> notes = Load();
  std::erase_if(notes, [&](const ClaimedMail& mail) { return !mail.due || IsAmong(paid, mail.id); });
  return notes;
}

bool MailClaims::IsSettled(const std::string& id) const {
  return std::ranges::any_of(Load(), [&](const ClaimedMail& mail) { return mail.due && mail.id == id; });
}

MailClaims::Ids MailClaims::Undecided() const {
  std::vector<ClaimedMail> notes = Load();
  std::erase_if(notes, [this](const ClaimedMail& mail) { return mail.due || IsUnderWay(mail.id); });
  return IdsOf(notes);
}

bool MailClaims::IsUnderWay(const std::string& id) const {
  return std::ranges::any_of(underWay, [&](const auto& request) {
    const auto ids = request.lock();
    return ids && IsAmong(*ids, id);
  });
}

void MailClaims::Forget(const Ids& ids) {
  std::vector<ClaimedMail> notes = Load();
  if (std::erase_if(notes, [&](const ClaimedMail& mail) { return IsAmong(ids, mail.id); })) Save(notes);
}

void MailClaims::MarkHandedOut(const Ids& ids) {
  Ids paid = context.store.GetObjectData<Ids>(PaidKey());
  paid.insert(paid.end(), ids.begin(), ids.end());
  if (std::ssize(paid) > kRememberedMails) paid.erase(paid.begin(), paid.end() - kRememberedMails);
  context.store.SaveObjectData(PaidKey(), paid);
  std::vector<ClaimedMail> notes = Load();
  while (std::ssize(notes) > kKeptNotes && IsAmong(paid, notes.front().id)) notes.erase(notes.begin());
  Save(notes);
}

void MailClaims::SetDue(const Ids& ids) {
  std::vector<ClaimedMail> notes = Load();
  for (ClaimedMail& mail : notes) mail.due = mail.due || IsAmong(ids, mail.id);
  Save(notes);
}

// If an earlier claim got no reply, the list is fetched first. It shows whether the mail is settled; a new claim would
// then be refused, and the goods lost.
void MailClaims::Claim(std::vector<ClaimedMail> mails, std::function<void()> done) {
  const Ids undecided = Undecided();
  if (std::ranges::none_of(mails, [&](const ClaimedMail& mail) { return IsAmong(undecided, mail.id); })) {
    return Ask(mails, std::move(done));
  }
  Query([this, mails, done](const auto& reply, const auto&) mutable {
    if (!Succeeded(reply)) return done();
    const std::vector<UserEmail> listed = Uncompleted(*reply);
    std::erase_if(mails, [&](const ClaimedMail& mail) { return !Holds(listed, mail.id); });
    Ask(mails, done);
  });
}

void MailClaims::Ask(const std::vector<ClaimedMail>& mails, std::function<void()> done) {
  std::vector<ClaimedMail> notes = Load();
  // A paid mail that is offered again, as by a server restored from a backup, is claimed as usual but pays nothing.
  const Ids paid = context.store.GetObjectData<Ids>(PaidKey());
  std::erase_if(notes, [&](const ClaimedMail& note) { return Holds(mails, note.id) && IsAmong(paid, note.id); });
  Ids ids;
  for (const ClaimedMail& mail : mails) {
    if (Holds(notes, mail.id)) continue;
    notes.push_back(mail);
    ids.push_back(mail.id);
  }
  if (ids.empty()) return done();
  Save(notes);
  const auto request = std::make_shared<Ids>(ids);
  std::erase_if(underWay, [](const auto& other) { return other.expired(); });
  underWay.emplace_back(request);
  settle(ids, [this, ids, request, done](Answer answer) {
    request->clear();
    ++answers;
    if (answer == Answer::Settled) SetDue(ids);
    if (answer == Answer::Refused) Forget(ids);
    done();
  });
}

void MailClaims::Query(Listed then) {
  const std::string userId = SignedInUserId(context);
  if (userId.empty()) return then(std::nullopt, {});
  calls.Send(context.Get<HalcyraSdk>().EmailQuery(userId), [this, then, before = answers](const auto& reply) {
    if (!Succeeded(reply)) return then(reply, {});
    if (before != answers) return Query(then);  // The list may be older than a claim that has ended meanwhile.
    const std::vector<UserEmail> listed = Uncompleted(*reply);
    const Ids paid = context.store.GetObjectData<Ids>(PaidKey());
    Ids gone, done;
    std::vector<ClaimedMail> standing;
    for (const ClaimedMail& mail : Load()) {
      if (IsUnderWay(mail.id) || mail.due) continue;
      if (Holds(listed, mail.id)) {
        standing.push_back(mail);
      } else {
        (IsAmong(paid, mail.id) ? done : gone).push_back(mail.id);
      }
    }
    if (!gone.empty()) SetDue(gone);
    Forget(IdsOf(standing));
    Forget(done);
    then(reply, standing);
  });
}

}  // namespace game
