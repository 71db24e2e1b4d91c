#include "features/ranking/leaderboard_services.h"

#include <algorithm>
#include <tuple>

#include "account/identity/account.h"
#include "data/all_level_data.h"
#include "features/ranking/leaderboard_interface_service.h"
#include "features/teams/team_services.h"
#include "features/trophy/competition_services.h"
#include "kit/people/foreign_json.h"
#include "kit/people/head_services.h"

namespace game {
namespace {

int TopCategory(CategoryEnum category, LocalOrGlobalEnum scope) {
  using namespace Constants;
  const bool local = scope == LocalOrGlobalEnum::Local;
  if (category == CategoryEnum::friend_fb) return top_category_friend_fb;
  if (category == CategoryEnum::team) return local ? top_category_team_local : top_category_team;
  return local ? top_category_local : top_category_global;
}

LeaderboardData EntryOf(const TopInfo& row) {
  LeaderboardData entry = ReadForeign<LeaderboardData>(row.topData).value_or(LeaderboardData{});
  entry.encryptUserId = row.encryptUserId;
  return entry;
}

}  // namespace

std::vector<LeaderboardData> LeaderboardServices::SetCategory(CategoryEnum categoryEnum,
                                                              LocalOrGlobalEnum localOrGlobalEnum) {
  entries.clear();
  const auto* rows =
      context.Get<LeaderboardInterfaceService>().GetQueryTopInfo(TopCategory(categoryEnum, localOrGlobalEnum));
  const std::string me = OwnPublicId(context);
  if (me.empty() || rows == nullptr) return {};

  for (const TopInfo& row : *rows) entries.push_back(EntryOf(row));
  const bool listed = std::ranges::count(entries, me, &LeaderboardData::encryptUserId) > 0;
  if (!listed && entries.size() < kMaxEntries) entries.push_back({.encryptUserId = me});
  for (LeaderboardData& entry : entries) {
    if (entry.encryptUserId == me) ShowAsOnDevice(entry);
  }
  UpdateSelf();
  return entries;
}

void LeaderboardServices::ShowAsOnDevice(LeaderboardData& own) const {
  const auto& teams = context.Get<TeamServices>();
  own.own = true;
  own.UserNickName = context.Get<Account>().GetUserNickName(/*base64DeCode=*/false);
  own.HeadName = context.Get<HeadServices>().GetName();
  own.TeamId = teams.GetTeamID();
  own.TeamName = teams.IsTeam() && teams.GetMyTeam() ? teams.GetMyTeam()->name : "";
}

std::vector<LeaderboardData> LeaderboardServices::GetTeamTopInfo(LocalOrGlobalEnum localOrGlobalEnum) {
  const auto* rows =
      context.Get<LeaderboardInterfaceService>().GetTeamTopInfo(TopCategory(CategoryEnum::team, localOrGlobalEnum));
  if (rows == nullptr) return {};
  const std::string& ownTeam = context.Get<TeamServices>().GetTeamID();
  entries.clear();
  for (const TeamTopInfo& row : *rows) {
    entries.push_back({.own = !ownTeam.empty() && row.id == ownTeam,
                       .id = row.id,
                       .name = row.name,
                       .logo = row.logo,
                       .curMemberCount = row.curMemberCount,
                       .maxMemberCount = row.maxMemberCount,
                       .score = row.score});
  }
  return entries;
}

void LeaderboardServices::UpdateSelf() {
  for (LeaderboardData& entry : entries) {
    if (!entry.own || entry.encryptUserId.empty()) continue;
    const auto& competition = context.Get<CompetitionServices>().GetCompetitionServicesData();
    entry.PlayerLevel = context.Get<AllLevelData>().CurrentMaxLevel();
    entry.PlayerStars = context.Get<AllLevelData>().GetTotalStars();
    entry.Competitiontrophy = competition.trophy;
    entry.CompetitionEndTime = competition.endTime;
  }
  std::ranges::stable_sort(entries, std::greater{}, [](const LeaderboardData& entry) {
    return std::tuple(entry.PlayerLevel, entry.CompetitionEndTime.ticks, entry.Competitiontrophy, entry.PlayerStars);
  });
  MaxCompetitionEndTime();
}

void LeaderboardServices::MaxCompetitionEndTime() {
  if (SignedInUserId(context).empty()) return;
  for (const auto& [category, rows] : context.Get<LeaderboardInterfaceService>().GetTopInfos()) {
    if (rows.size() < 2) continue;
    for (const TopInfo& row : rows)
      latestCompetitionEnd = std::max(latestCompetitionEnd, EntryOf(row).CompetitionEndTime);
  }
  context.Get<CompetitionServices>().SetNewestRankedEnd(latestCompetitionEnd);
}

int LeaderboardServices::GetSelfRank() const {
  const auto last = std::find_if(entries.rbegin(), entries.rend(), std::mem_fn(&LeaderboardData::own));
  return static_cast<int>(entries.rend() - last) - 1;
}

const LeaderboardData* LeaderboardServices::GetTopInfo(int indx) const {
  return indx >= 0 && indx < std::ssize(entries) ? &entries[indx] : nullptr;
}

bool LeaderboardServices::IsTopInfo() const { return context.Get<LeaderboardInterfaceService>().IsTopInfo(); }

}  // namespace game
