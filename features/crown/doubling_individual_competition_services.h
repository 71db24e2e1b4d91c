#pragma once

#include "data/gift_data.h"
#include "features/crown/crown_competition.h"

namespace game {

struct EliminateData;

struct DoublingIndividualCompetitionData : IndividualCompetitionData {
  int doubling = 0;          // The step of the next level. It is 0 during a level, so only a new win keeps the streak.
  bool joinRewards = false;  // The gift for joining is due.

  void Fields(auto& f) { IndividualCompetitionData::Fields(f), f("doubling", doubling), f("joinRewards", joinRewards); }
};

// The crown competition in which new levels won in a row bring ever more crowns. It joins with the first crown, and
// doesn't poll its group while it runs.
class DoublingIndividualCompetitionServices final : public CrownCompetition {
 public:
  explicit DoublingIndividualCompetitionServices(Context& context)
      : CrownCompetition(context, IndividualCompetitionData, GroupCategory::DoublingCrowns, "doublingCrowns") {}

  void Init();

  // Joins a group if two crowns or more were won without a connection. Does nothing until the server's time is known.
  void JoinAtStart();
  // Asks for the present ranking in the state `Open`.
  void UpDateGroup() override;

  bool IsOpenActivity() const;
  void OpenActivity();
  const DoublingIndividualCompetitionData& GetIndividualCompetitionData() const { return IndividualCompetitionData; }

  // The step, from 0, with which the level that is played, or was played last, began.
  int GetDoubling() const { return Doubling; }
  int LastStep() const;
  // The crowns of a win at a step.
  int MultipleAt(int step) const;

  bool JoinRewards() const { return IndividualCompetitionData.joinRewards; }
  // Pays the gift for joining, once, and returns its items.
  GiftContent OpenJoinRewards();

  DoublingIndividualCompetitionData IndividualCompetitionData;

 private:
  std::optional<EventWindow<>> ActivityPeriods() const;
  void FollowClock();
  void Timing();
  void GroupJoin();
  void UpdateReward();
  void EnterGame();
  void SecureLevel(bool newLevel);
  void MessageUpdateVictory(const EliminateData& win);
  void MessageUpdateFail();
  void AddCrown();
  void Save() const override;

  int Doubling = 0;
};

}  // namespace game
