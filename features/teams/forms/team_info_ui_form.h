#pragma once

#include <functional>
#include <vector>

#include "features/teams/team_members.h"
#include "features/teams/widgets/social_row.h"
#include "frame/forms/base_ui_form.h"
#include "kit/events/ranking_list.h"

namespace game {

// A team with its figures and its members: to be joined, or the player's own.
class TeamInfoUIForm : public BaseUIForm {
 public:
  using Action = std::function<void()>;
  using BaseUIForm::BaseUIForm;
  void Fields(auto& f) { BaseUIForm::Fields(f), entrance.Fields(f); }
  void Create() override;
  void OnClose() override { CloseUIForm(); }

  // These ask the server for a team and show it in the view that fits. The second also renews the saved team.
  static void Visit(Context& context, const std::string& teamId, Action joined = {});
  static void VisitOwn(Context& context);

  // `action`, which may be empty, runs after a join.
  void JoinInit(const Team& other, Action action);
  void TeamInfoInit(const Team& own);

  const Team& GetTeam() const { return team; }
  const std::vector<TeamQueryInfoData>& Members() const { return members; }

 private:
  static void Ask(Context& context, const std::string& teamId, bool myTeam, Action joined);
  void UpdateContent();
  void Draw(const Team& shown, RankingList::Scroll scroll = RankingList::Scroll::ToTop);
  void EntranceAnimation();
  int JoinObstacle() const;
  void OnJoin();
  void OnLeave();
  void Leave();

  TeamInfoEntranceData entrance;
  Team team;
  std::vector<TeamQueryInfoData> members;
  Action joinAction;
};

// A member. The captain and the deputies can tap those whom they outrank.
class TeamInfoItem : public SocialRow {
 public:
  using SocialRow::SocialRow;
  void Create() override;
  void RefreshData() override;

 private:
  const TeamInfoUIForm& Form() const { return *object.Above<TeamInfoUIForm>(); }
  const TeamQueryInfoData& Member() const { return Form().Members().at(std::any_cast<int>(obj)); }
  void OnButton();
};

}  // namespace game
