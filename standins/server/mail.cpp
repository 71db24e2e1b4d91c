#include "standins/server/mail.h"

#include <algorithm>

#include "standins/server/teams.h"

namespace standins {
namespace {

constexpr int kUnread = 0, kRead = 2;

// A completed mail is deleted.
struct Mail {
  std::string id;
  int category = 0;
  std::string content;
  int status = kUnread;
  int64_t createTime = 0;
  void Fields(auto& f) {
    f("id", id), f("category", category), f("content", content), f("status", status), f("createTime", createTime);
  }
};

class MailBox {
 public:
  MailBox(World& world, const std::string& userId)
      : store(world.store), key(OwnKey(userId, "mails")), mails(store.LoadOrNew<std::vector<Mail>>(key)) {}

  std::vector<Mail>::iterator Need(const std::string& id) {
    const auto mail = std::ranges::find(mails, id, &Mail::id);
    Require(mail != mails.end());
    return mail;
  }
  void Save() const { store.Save(key, mails); }

  Database& store;
  const std::string key;
  std::vector<Mail> mails;
};

Reply Query(World& world, Values& values) { return Reply().Add(MailRows(world, NeedUser(world, values.Text()))); }

Reply Read(World& world, Values& values) {
  MailBox box(world, NeedUser(world, values.Text()).id);
  box.Need(values.Text())->status = kRead;
  box.Save();
  return Reply();
}

Reply Complete(World& world, const User& user, const std::vector<std::string>& ids) {
  MailBox box(world, user.id);
  for (const std::string& id : ids) box.mails.erase(box.Need(id));
  box.Save();
  return Reply();
}

Reply CompleteOne(World& world, Values& values) {
  const User user = NeedUser(world, values.Text());
  return Complete(world, user, {values.Text()});
}

Reply CompleteMany(World& world, Values& values) {
  const User user = NeedUser(world, values.Text());
  return Complete(world, user, values.Texts());
}

std::string SendByOrder(World& world, Order& order) {
  const int category = order.Number();
  SendMail(world, order.TheUser(world).id, category, order.Rest());
  return "";
}

}  // namespace

void SendMail(World& world, const std::string& userId, int category, std::string content) {
  MailBox box(world, userId);
  const int64_t time = box.mails.empty() ? world.now : std::max(world.now, box.mails.back().createTime + 1);
  box.mails.push_back({world.NewId(), category, std::move(content), kUnread, time});
  box.Save();
}

Json MailRows(World& world, const User& user) {
  CatchUpWithTeam(world, user);
  const MailBox box(world, user.id);
  Json rows = Json::array();
  for (const Mail& m : box.mails) rows.push_back(Row(m.id, m.category, m.content, m.status, m.createTime));
  return rows;
}

void AddMailRoutes(Routes& routes) {
  routes.operations["v2/queryUserEmail"] = Query;
  routes.operations["v1/readUserEmail"] = Read;
  routes.operations["v1/completeUserEmail"] = CompleteOne;
  routes.operations["v1/multiCompleteUserEmail"] = CompleteMany;
  routes.acts["mail"] = SendByOrder;
}

}  // namespace standins
