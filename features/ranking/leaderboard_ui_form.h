#pragma once

#include "features/ranking/leaderboard_services.h"
#include "features/teams/widgets/social_row.h"
#include "frame/forms/base_item.h"

namespace game {

// The leaderboard page of the home form: players or teams, of the world or the player's region.
class LeaderboardUIForm : public BaseItem {
 public:
  using BaseItem::BaseItem;
  using BaseItem::Init;
  void Create() override;
  void Start() override;

  void UpdateLeaderboardAsync() { Init(CategoryEnum::ordinary, LocalOrGlobalEnum::Global, /*restoreLocation=*/true); }
  // With `restoreLocation` the list goes back to its top.
  void Init(CategoryEnum categoryEnum, LocalOrGlobalEnum localOrGlobalEnum, bool restoreLocation);

 private:
  CategoryEnum type = CategoryEnum::ordinary;
  LocalOrGlobalEnum scope = LocalOrGlobalEnum::Global;
};

// A tap leads to the entry's team, once teams are open to the player.
class LeaderboardRow : public SocialRow {
 public:
  using SocialRow::SocialRow;
  void Create() override;
  void RefreshData() final;

 private:
  // Shows the entry, and returns the id of its team, which is empty for none.
  virtual std::string UpdateDate(int index, const LeaderboardData& entry) = 0;
  void OnButton();

  std::string teamId;
};

class LeaderboardItem : public LeaderboardRow {
 public:
  using LeaderboardRow::LeaderboardRow;

 private:
  std::string UpdateDate(int index, const LeaderboardData& entry) override;
};

class LeaderboardTeamItem : public LeaderboardRow {
 public:
  using LeaderboardRow::LeaderboardRow;

 private:
  std::string UpdateDate(int index, const LeaderboardData& entry) override;
};

}  // namespace game
