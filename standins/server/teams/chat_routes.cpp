#include "standins/server/population.h"
#include "standins/server/routes.h"
#include "standins/server/teams/chat.h"
#include "standins/server/teams/current_team.h"

namespace standins {
namespace {

constexpr int kMaxLivesAsked = 100;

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

Reply QueryChat(World& world, Values& values) {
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
  Require(limit >= 1 && limit <= kMaxLivesAsked);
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
  Visit visit(world, order.LastUser(world).id);
  const std::vector<Member> mates = visit.team.MadeUpMembers();
  const Member stranger{world.population.players.back().publicId};
  const int category = order.Number();
  visit.chat.Post(mates.empty() ? stranger : mates[visit.team.revision % mates.size()], category, order.Rest());
  visit.chat.Save();
  return "";
}

}  // namespace

void AddChatRoutes(Routes& routes) {
  routes.operations["v3/queryTeamMsg"] = QueryChat;
  routes.operations["v2/chatInTeam"] = Write;
  routes.operations["v3/applyHelpInTeam"] = AskForLives;
  routes.operations["v1/givingLifeInTeam"] = GiveLife;
  routes.operations["v1/sendTeamWelfareMsg"] = SendGift;
  routes.operations["v1/receiveWelfareTeamMsg"] = ClaimGift;
  routes.commands["say"] = SayByOrder;
}

}  // namespace standins
