#include "standins/server/routes.h"
#include "standins/server/users.h"

namespace standins {
namespace {

constexpr int kPaid = 1, kWaiting = 2, kExpired = 5;

struct Transaction {
  int Status(int64_t now) const { return paid ? kPaid : now < createTime + kHour ? kWaiting : kExpired; }
  void Fields(auto& f) { f("id", id), f("productId", productId), f("createTime", createTime), f("paid", paid); }

  std::string id, productId;
  int64_t createTime = 0;
  bool paid = false;
};

std::string KeyOf(const User& user, const std::string& id) { return OwnKey(user.id, "transaction/" + id); }

Transaction NeedTransaction(World& world, const User& user, const std::string& id) {
  const auto transaction = world.store.Load<Transaction>(KeyOf(user, id));
  Require(transaction.has_value());
  return *transaction;
}

Reply CreateTransaction(World& world, Values& values) {
  const User user = NeedUser(world, values.Text());
  const Transaction made{world.NewId(), values.Text(), world.now};
  Require(!made.productId.empty());
  world.store.Save(KeyOf(user, made.id), made);
  return Reply().Add(Json{{"id", made.id}, {"productId", made.productId}, {"status", kWaiting}}.dump());
}

Reply QueryOne(World& world, Values& values) {
  const User user = NeedUser(world, values.Text());
  const Transaction transaction = NeedTransaction(world, user, values.Text());
  return Reply().Add(transaction.id, transaction.productId);
}

Reply QueryMany(World& world, Values& values) {
  const User user = NeedUser(world, values.Text());
  Json rows = Json::array();
  for (const std::string& id : values.Texts()) {
    const Transaction transaction = NeedTransaction(world, user, id);
    rows.push_back(Row(id, transaction.productId, transaction.Status(world.now)));
  }
  return Reply().Add(rows);
}

Reply QueryOpenId(World&, Values& values) {
  const std::string code = values.Text();
  Require(!code.empty());
  return Reply().Add("open-" + Md5(code));
}

std::string PayByOrder(World& world, Order& order) {
  const std::string key = KeyOf(order.LastUser(world), order.Word());
  auto transaction = world.store.Load<Transaction>(key);
  if (!transaction || transaction->Status(world.now) != kWaiting) throw std::runtime_error("no such transaction waits");
  transaction->paid = true;
  world.store.Save(key, *transaction);
  return "";
}

}  // namespace

void AddTransactionRoutes(Routes& routes) {
  routes.operations["v1/createTransaction"] = CreateTransaction;
  routes.operations["v1/queryTransaction"] = QueryOne;
  routes.operations["v1/queryMultiTransaction"] = QueryMany;
  routes.operations["v1/weChatQuerySession"] = QueryOpenId;
  routes.commands["pay"] = PayByOrder;
}

}  // namespace standins
