#include "standins/server/teams/made_up_mates.h"

#include <algorithm>

#include "standins/server/population.h"
#include "standins/server/strategies.h"

namespace standins {
namespace {

constexpr size_t kFullEnough = 6;
constexpr int64_t kRequestEvery = 4 * kHour;
constexpr const char* kGreetings[] = {"Welcome to the team! Ask for lives whenever you need some.",
                                      "Hello and welcome! Nice to have you here.", "Hi! Good to see a new face."};

bool IsDue(const World& world, int64_t time) { return time != 0 && time <= world.now; }

// The next of the moments that lie `every` apart, counted from `due`.
int64_t NextAfterNow(const World& world, int64_t due, int64_t every) {
  return due + (PeriodOf(world.now, due, every) + 1) * every;
}

bool IsVip(const World& world, const Member& member) {
  const MadeUpPlayer* player = world.population.FindPlayer(member.publicId);
  return player && player->vip;
}

// Games read the end of the pass as a time of UTC+8.
std::string Param(const World& world, bool vip, Json type = nullptr) {
  const engine::DateTime end = vip ? DateOf(SeasonEnd(world.now) + 8 * kHour) : engine::DateTime{};
  return Json{{"PassCheckVip", end.ToIso()}, {"PassCheckVipTicks", 0}, {"Type", std::move(type)}}.dump();
}

// Lets a made-up player ask for lives. Earlier requests of made-up players count as filled by now, so they are removed.
void Ask(World& world, Team& team, Chat& chat) {
  const std::vector<Member> mates = team.MadeUpMembers();
  if (mates.empty()) return;
  for (const Member& mate : mates) chat.DropRequestsOf(mate.publicId);
  const Member& asker = mates[(team.revision + 2) % mates.size()];
  chat.PostRequest(asker, IsVip(world, asker) ? 8 : 5, Param(world, IsVip(world, asker)));
}

// Made-up players without a team take turns.
std::optional<Member> NextRecruit(World& world, Team& team) {
  const std::vector<MadeUpPlayer>& players = world.population.players;
  auto turn = world.store.LoadOrNew<size_t>("recruits");
  for (size_t tries = 0; tries < players.size(); ++tries) {
    const MadeUpPlayer& player = players[players.size() - 1 - turn++ % players.size()];
    if (!player.teamId.empty() || team.Find(player.publicId)) continue;
    world.store.Save("recruits", turn);
    return Member{player.publicId};
  }
  return std::nullopt;
}

void Recruit(World& world, Team& team, Chat& chat) {
  for (; IsDue(world, team.nextRecruit) && team.members.size() < kFullEnough; team.nextRecruit += kRecruitEvery) {
    const std::optional<Member> recruit = NextRecruit(world, team);
    if (!recruit) break;
    chat.Post(team.members.emplace_back(*recruit), kJoined);
    if (team.nextRequest == 0) team.nextRequest = team.nextRecruit + kRequestEvery;
  }
  if (team.members.size() >= kFullEnough || IsDue(world, team.nextRecruit)) team.nextRecruit = 0;
}

void Give(World& world, Team& team, Chat& chat) {
  const std::vector<Member> mates = team.MadeUpMembers();
  for (;;) {
    const auto request =
        std::ranges::find_if(chat.messages, [&](const Message& m) { return IsDue(world, m.nextLife); });
    if (request == chat.messages.end()) return;
    const auto giver =
        std::ranges::find_if(mates, [&](const Member& mate) { return !request->AnsweredBy(mate.publicId); });
    if (giver != mates.end()) {
      request->nextLife += kMinute;
      chat.GiveLife(std::string(request->id), giver->publicId);
    } else {
      request->nextLife = team.nextRecruit == 0 ? 0 : team.nextRecruit + kMinute;
    }
  }
}

void Rest(World& world, Team& team, Chat& chat) {
  if (IsDue(world, team.nextRecruit)) team.nextRecruit = NextAfterNow(world, team.nextRecruit, kRecruitEvery);
  for (Message& message : chat.messages) {
    if (IsDue(world, message.nextLife)) message.nextLife = NextAfterNow(world, message.nextLife, kMinute);
  }
}

}  // namespace

void Welcome(World& world, Team& team, Chat& chat, const User& player) {
  const std::vector<Member> mates = team.MadeUpMembers();
  if (mates.empty()) return;
  team.nextRequest = world.now + kRequestEvery;
  if (!world.OthersAct()) return;
  const Member& host = mates.front();
  chat.PostText(host, kGreetings[team.revision % std::size(kGreetings)],
                IsVip(world, host) ? Param(world, /*vip=*/true) : "");
  Ask(world, team, chat);

  const std::string welcomed = OwnKey(player.id, "welcomed");
  if (world.store.Has(welcomed)) return;
  world.store.Set(welcomed, "");
  const auto vip = std::ranges::find_if(mates, [&](const Member& mate) { return IsVip(world, mate); });
  chat.PostGift(vip == mates.end() ? mates.back() : *vip, Param(world, /*vip=*/true, "vip"));
}

bool LetMatesAct(World& world, Team& team) {
  if (!IsDue(world, team.nextRecruit) && !IsDue(world, team.nextRequest) && !IsDue(world, team.nextLife)) return false;
  Chat chat(world, team);
  const Json before = chat.Rows();
  if (world.OthersAct()) {
    Recruit(world, team, chat);
    Give(world, team, chat);
    if (IsDue(world, team.nextRequest)) Ask(world, team, chat);
  } else {
    Rest(world, team, chat);
  }
  if (IsDue(world, team.nextRequest)) team.nextRequest = NextAfterNow(world, team.nextRequest, kRequestEvery);
  if (chat.Rows() == before) --team.revision;  // Only their plans have changed, so the digest stays.
  chat.Save();
  return true;
}

}  // namespace standins
