#include "features/teams/team_members.h"

#include <algorithm>
#include <tuple>

#include "account/identity/server_calls.h"
#include "features/teams/chat/team_messages.h"
#include "features/trophy/competition_services.h"
#include "kit/people/foreign_json.h"

namespace game {
namespace {

// Base64 in the order of a dictionary: the case decides only between texts that are equal without it.
std::pair<std::vector<size_t>, std::vector<bool>> DictionaryKey(std::string_view text) {
  constexpr std::string_view kAlphabet = "/+=0123456789abcdefghijklmnopqrstuvwxyz";
  std::pair<std::vector<size_t>, std::vector<bool>> key;
  for (const char c : text) {
    const bool capital = c >= 'A' && c <= 'Z';
    key.first.push_back(kAlphabet.find(capital ? static_cast<char>(c - 'A' + 'a') : c));
    key.second.push_back(capital);
  }
  return key;
}

bool RanksAbove(const TeamQueryInfoData& a, const TeamQueryInfoData& b) {
  const auto figures = [](const TeamQueryInfoData& member) {
    return std::tuple(member.PlayerLevel, member.CompetitionEndTime.ticks, member.Competitiontrophy,
                      member.weeklyHelps);
  };
  if (figures(a) != figures(b)) return figures(a) > figures(b);
  return DictionaryKey(a.UserNickName) > DictionaryKey(b.UserNickName);
}

}  // namespace

int MemberCount(const Team& team) {
  return team.memberDictionary ? static_cast<int>(team.memberDictionary->size()) : 0;
}

Teamadmin RoleOf(const std::string& publicId, const Team& team) {
  if (publicId == team.leaderId) return Teamadmin::Captain;
  return team.adminList && IsAmong(*team.adminList, publicId) ? Teamadmin::DeputyCaptain : Teamadmin::None;
}

std::vector<TeamQueryInfoData> RankMembers(const Context& context, const Team& team) {
  std::vector<TeamQueryInfoData> members;
  if (!team.memberDictionary) return members;
  const std::string me = OwnPublicId(context);
  for (const auto& [id, text] : *team.memberDictionary) {
    TeamQueryInfoData& member =
        members.emplace_back(ReadForeign<TeamQueryInfoData>(text).value_or(TeamQueryInfoData{}));
    member.md5ID = id;
    if (id != me) continue;
    const auto& competition = context.Get<CompetitionServices>().GetCompetitionServicesData();
    member.CompetitionEndTime = competition.endTime;
    member.Competitiontrophy = competition.trophy;
  }
  std::ranges::stable_sort(members, RanksAbove);
  return members;
}

}  // namespace game
