#include "standins/server/mail_box.h"

#include <algorithm>

namespace standins {

MailBox::MailBox(World& world, const std::string& userId)
    : store(world.store), key(OwnKey(userId, "mails")), mails(store.LoadOrNew<std::vector<Mail>>(key)) {}

std::vector<Mail>::iterator MailBox::Need(const std::string& id) {
  const auto mail = std::ranges::find(mails, id, &Mail::id);
  Require(mail != mails.end());
  return mail;
}

void SendMail(World& world, const std::string& userId, int category, std::string content) {
  MailBox box(world, userId);
  const int64_t time = box.mails.empty() ? world.now : std::max(world.now, box.mails.back().createTime + 1);
  box.mails.push_back({world.NewId(), category, std::move(content), Mail::kUnread, time});
  box.Save();
}

}  // namespace standins
