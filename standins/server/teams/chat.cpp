#include "standins/server/teams/chat.h"

#include <algorithm>

#include "standins/server/mail_box.h"

namespace standins {
namespace {

constexpr size_t kMaxMessages = 100;
constexpr int kLifeMail = 6;

Json AnswersIn(const Json& content) {
  const Json answers = content.value("curProgress", Json::array());
  Require(answers.is_array());
  return answers;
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
    : messages(world.store.LoadOrNew<std::vector<Message>>(ChatKey(team.id))), world(world), team(team) {}

std::string Chat::DigestOf(const Team& team) { return Md5(team.id + '/' + engine::ToText(team.revision)); }

Message& Chat::Post(const Member& sender, int category, std::string content) {
  if (messages.size() >= kMaxMessages) messages.erase(messages.begin());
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
  ++giver.helps;
  ++team.helps;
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
  world.store.Save(ChatKey(team.id), messages);
  team.Save(world);
}

}  // namespace standins
