#pragma once

#include "features/teams/widgets/social_row.h"
#include "features/war/regimental_warfare_activity_services.h"
#include "kit/events/event_form.h"
#include "kit/events/ranking_list.h"

namespace game {

// The war: the teams of the battle, or the members of the player's own. At the end it is left only by claiming.
class RegimentalWarfareUIForm : public EventForm {
 public:
  using EventForm::EventForm;
  void Fields(auto& f) { EventForm::Fields(f), entrance.Fields(f); }
  void Create() override;

  // With `loading` it asks the server first. `action`, which may be empty, runs when the player is done with the form.
  void Init(bool loading, Action action);

 private:
  using List = RegimentalWarfareScrollViewEnum;

  void Select(List list, RankingList::Scroll scroll = RankingList::Scroll::ToTop);
  void Fill(RankingList::Scroll scroll);
  void ShowReward();
  void OnUpdate();
  void Close();
  void Claim();

  RegimentalWarfareActivityServices& War() const { return context.Get<RegimentalWarfareActivityServices>(); }

  TeamInfoEntranceData entrance;
  List shown = List::TeamRanking;
};

// A team, which a tap offers to look at, or a member.
class RegimentalWarfareItem : public SocialRow {
 public:
  using SocialRow::SocialRow;
  void Create() override;
  void RefreshData() override;

 private:
  void ShowPrize(RegimentalWarfareScrollViewEnum list, int index, int score);

  std::string teamId;  // empty for a member
};

}  // namespace game
