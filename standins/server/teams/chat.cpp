#include "standins/server/teams/chat.h"

#include <algorithm>

#include "standins/server/mail.h"
#include "standins/server/population.h"

namespace standins {
namespace {

constexpr size_t kMostMessages = 100;
constexpr int kLargestRequest = 100, kLifeMail = 6;

Json AnswersIn(const Json& content) {
  const Json answers = content.value("curProgress", Json::array());
  Require(answers.is_array());
  return answers;
}

// The caller, the caller's team and its messages.
struct Visit {
  Visit(World& world, const std::string& userId)
      : team(NeedOwnTeam(world, NeedUser(world, userId))), caller(team.Need(Md5(userId))), chat(world, team) {}

  Team team;
  const Member caller;
  Chat chat;
};

Reply WholeList(World& world, Visit& visit) {
  visit.chat.Save();
  return Reply().Add(world.now, Chat::DigestOf(visit.team), visit.chat.Rows());
}

Reply Query(World& world, Values& values) {
  Team team = NeedOwnTeam(world, NeedUser(world, values.Text()));
  const std::string digest = Chat::DigestOf(team);
  const bool isUpdate = values.Text() != digest;
  Reply reply;
  reply.Add(world.now, digest, isUpdate);
  return isUpdate ? reply.Add(Chat(world, team).Rows()) : reply;
}

Reply Write(World& world, Values& values) {
  Visit visit(world, values.Text());
  const std::string text = values.Text();
  Require(!text.empty());
  visit.chat.PostText(visit.caller, text, values.Text());
  return WholeList(world, visit);
}

Reply AskForLives(World& world, Values& values) {
  Visit visit(world, values.Text());
  const int limit = values.Int();
  Require(limit >= 1 && limit <= kLargestRequest);
  visit.chat.PostRequest(visit.caller, limit, values.Text()).nextLife = world.now + kMinute;
  return WholeList(world, visit);
}

Reply GiveLife(World& world, Values& values) {
  Visit visit(world, values.Text());
  visit.chat.GiveLife(values.Text(), visit.caller.publicId);
  visit.chat.Save();
  return Reply();
}

Reply SendGift(World& world, Values& values) {
  Visit visit(world, values.Text());
  const std::string sent = OwnKey(visit.caller.userId, "gift/" + Md5(values.Text()));
  if (world.store.Has(sent)) return Reply().Add(world.now, Chat::DigestOf(visit.team), visit.chat.Rows());
  world.store.Set(sent, "");
  visit.chat.PostGift(visit.caller, values.Text());
  return WholeList(world, visit);
}

Reply ClaimGift(World& world, Values& values) {
  Visit visit(world, values.Text());
  visit.chat.Need(values.Text(), kGift).Answer(visit.caller.publicId);
  return WholeList(world, visit);
}

std::string SayByOrder(World& world, Order& order) {
  Visit visit(world, order.TheUser(world).id);
  const std::vector<Member> mates = visit.team.MadeUpMembers();
  const Member stranger{world.population.players.back().publicId};
  const int category = order.Number();
  visit.chat.Post(mates.empty() ? stranger : mates[visit.team.revision % mates.size()], category, order.Rest());
  visit.chat.Save();
  return "";
}

}  // namespace

bool Message::AnsweredBy(const std::string& publicId) const {
  const Json answers = AnswersIn(ObjectIn(content));
  return std::find(answers.begin(), answers.end(), publicId) != answers.end();
}

void Message::Answer(const std::string& publicId) {
  Require(publicId != sender && !AnsweredBy(publicId));
  Json changed = ObjectIn(content);
  changed["curProgress"].push_back(publicId);
  content = changed.dump();
}

Chat::Chat(World& world, Team& team)
    : messages(world.store.LoadOrNew<std::vector<Message>>(KeyOf(team.id))), world(world), team(team) {}

std::string Chat::DigestOf(const Team& team) { return Md5(team.id + '/' + engine::ToText(team.revision)); }

Message& Chat::Post(const Member& sender, int category, std::string content) {
  if (messages.size() >= kMostMessages) messages.erase(messages.begin());
  team.lastPost = std::max(world.now, team.lastPost + 1);
  messages.push_back(
      {world.NewId(), category, sender.publicId, sender.Nickname(world), std::move(content), team.lastPost});
  return messages.back();
}

Message& Chat::PostText(const Member& sender, const std::string& text, const std::string& param) {
  return Post(sender, kText, Json{{"param", param.empty() ? Json() : Json(param)}, {"chatContent", text}}.dump());
}

Message& Chat::PostRequest(const Member& sender, int limit, const std::string& param) {
  return Post(sender, kRequest, Json{{"sumProgress", limit}, {"curProgress", Json::array()}, {"param", param}}.dump());
}

Message& Chat::PostGift(const Member& sender, const std::string& param) {
  return Post(sender, kGift, Json{{"curProgress", Json::array()}, {"param", param}}.dump());
}

Message& Chat::Need(const std::string& id, int category) {
  const auto found = std::ranges::find(messages, id, &Message::id);
  Require(found != messages.end() && found->category == category);
  return *found;
}

void Chat::GiveLife(const std::string& requestId, const std::string& giverId) {
  Message& request = Need(requestId, kRequest);
  Member& giver = team.Need(giverId);
  request.Answer(giverId);
  ++giver.helps, ++team.helps;
  if (const Member* asker = team.Find(request.sender); asker && asker->IsReal()) {
    SendMail(world, asker->userId, kLifeMail, Json{{"nickname", giver.Nickname(world)}}.dump());
  }
  const Json content = ObjectIn(request.content);
  if (std::ssize(AnswersIn(content)) >= WholeOf(content, "sumProgress")) {
    messages.erase(messages.begin() + (&request - messages.data()));
  }
}

void Chat::DropRequestsOf(const std::string& publicId) {
  std::erase_if(messages, [&](const Message& m) { return m.category == kRequest && m.sender == publicId; });
}

Json Chat::Rows() const {
  Json rows = Json::array();
  for (const Message& m : messages)
    rows.push_back(Row(m.id, m.category, m.sender, m.nickname, m.content, m.createTime));
  return rows;
}

void Chat::Save() {
  ++team.revision;
  team.nextLife = 0;
  for (const Message& message : messages) {
    if (message.nextLife != 0 && (team.nextLife == 0 || message.nextLife < team.nextLife))
      team.nextLife = message.nextLife;
  }
  world.store.Save(KeyOf(team.id), messages);
  team.Save(world);
}

void AddChatRoutes(Routes& routes) {
  routes.operations["v3/queryTeamMsg"] = Query;
  routes.operations["v2/chatInTeam"] = Write;
  routes.operations["v3/applyHelpInTeam"] = AskForLives;
  routes.operations["v1/givingLifeInTeam"] = GiveLife;
  routes.operations["v1/sendTeamWelfareMsg"] = SendGift;
  routes.operations["v1/receiveWelfareTeamMsg"] = ClaimGift;
  routes.acts["say"] = SayByOrder;
}

}  // namespace standins
