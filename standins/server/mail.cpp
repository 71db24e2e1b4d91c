#include "standins/server/mail.h"

#include "standins/server/mail_box.h"
#include "standins/server/teams.h"

namespace standins {
namespace {

Reply QueryMails(World& world, Values& values) { return Reply().Add(MailRows(world, NeedUser(world, values.Text()))); }

Reply Read(World& world, Values& values) {
  MailBox box(world, NeedUser(world, values.Text()).id);
  box.Need(values.Text())->status = Mail::kRead;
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
  SendMail(world, order.LastUser(world).id, category, order.Rest());
  return "";
}

}  // namespace

Json MailRows(World& world, const User& user) {
  CatchUpWithTeam(world, user);
  const MailBox box(world, user.id);
  Json rows = Json::array();
  for (const Mail& m : box.mails) rows.push_back(Row(m.id, m.category, m.content, m.status, m.createTime));
  return rows;
}

void AddMailRoutes(Routes& routes) {
  routes.operations["v2/queryUserEmail"] = QueryMails;
  routes.operations["v1/readUserEmail"] = Read;
  routes.operations["v1/completeUserEmail"] = CompleteOne;
  routes.operations["v1/multiCompleteUserEmail"] = CompleteMany;
  routes.commands["mail"] = SendByOrder;
}

}  // namespace standins
