#include "features/ranking/leaderboard_ui_form.h"

#include "engine/core/format.h"
#include "features/teams/team_services.h"
#include "frame/constants/asset_names.h"
#include "frame/forms/afterimage.h"
#include "kit/events/ranking_list.h"
#include "kit/people/empty_list.h"
#include "kit/people/row_tap.h"
#include "kit/people/tab_button.h"

namespace game {

using enum CategoryEnum;
using enum LocalOrGlobalEnum;

void LeaderboardUIForm::Create() {
  OnRowButton("_Player1", [this] { UpdateLeaderboardAsync(); });
  OnRowButton("_Teams1", [this] { Init(team, Global, /*restoreLocation=*/true); });
  OnRowButton("_World", [this] { Init(type, Global, /*restoreLocation=*/true); });
  OnRowButton("_Region", [this] { Init(type, Local, /*restoreLocation=*/true); });
}

void LeaderboardUIForm::Start() {
  ReceiveMessage(ProConst::MESSAGE_UPDATE_LEADERBOARD, [this] { Init(type, scope, /*restoreLocation=*/false); });
  UpdateLeaderboardAsync();
}

void LeaderboardUIForm::Init(CategoryEnum categoryEnum, LocalOrGlobalEnum localOrGlobalEnum, bool restoreLocation) {
  auto& list = Bind<RankingList>("Ranking");
  if (categoryEnum != type || localOrGlobalEnum != scope) Turn(list.object);
  type = categoryEnum;
  scope = localOrGlobalEnum;
  Bind<TabButton>("_Player1").Select(type != team);
  Bind<TabButton>("_Teams1").Select(type == team);
  Bind<TabButton>("_World").Select(scope == Global);
  Bind<TabButton>("_Region").Select(scope == Local);

  auto& boards = context.Get<LeaderboardServices>();
  const auto entries =
      static_cast<int>((type == team ? boards.GetTeamTopInfo(scope) : boards.SetCategory(type, scope)).size());
  list.Fill(type == team ? ProConst::LeaderboardTeamItem : ProConst::LeaderboardItem,
            std::min(entries, LeaderboardServices::kMaxEntries),
            restoreLocation ? RankingList::Scroll::ToTop : RankingList::Scroll::Stay);
  list.Pin(boards.GetSelfRank());
  ShowWhyEmpty(list.object.Need("_NoNetwork"), boards.IsTopInfo() ? ListState::Received : ListState::Missing);
}

void LeaderboardRow::Create() {
  SocialRow::Create();
  Keep(object.Need<RowTap>().tapped.On([this] { OnButton(); }));
}

void LeaderboardRow::RefreshData() {
  const int index = std::any_cast<int>(obj);
  const LeaderboardData* entry = context.Get<LeaderboardServices>().GetTopInfo(index);
  teamId = entry ? UpdateDate(index, *entry) : "";
  if (entry == nullptr) ShowNothing();
}

void LeaderboardRow::OnButton() {
  if (teamId.empty() || context.Get<TeamServices>().GetTeamUnlockEnum() != TeamUnlockEnum::Unlocked) return;
  OfferTeam(teamId, [&messages = context.messages] { messages.SendMessage(ProConst::MESSAGE_MAP_TEAM); });
}

std::string LeaderboardItem::UpdateDate(int index, const LeaderboardData& entry) {
  ShowMember(index, entry.own, entry.UserNickName, entry.HeadName, entry.PassCheckVip);
  ShowTrophies(entry.CompetitionEndTime, entry.Competitiontrophy);
  ShowScore(entry.PlayerLevel);
  if (!entry.TeamId.empty()) ShowNote(entry.TeamName);
  return entry.TeamId;
}

std::string LeaderboardTeamItem::UpdateDate(int index, const LeaderboardData& entry) {
  ShowTeamAt(index, entry.own, entry.name, entry.logo);
  ShowNote(engine::Format("{0}/{1}", entry.curMemberCount, entry.maxMemberCount));
  ShowScore(entry.score);
  return entry.id;
}

}  // namespace game
