#pragma once

#include "features/crown/crown_competition.h"

namespace game {

struct EliminateData;

// The weekly crown competition: a crown for each new level, more for hard ones. It joins a group as soon as it can and
// polls it until the end.
class IndividualCompetitionServices final : public CrownCompetition {
 public:
  explicit IndividualCompetitionServices(Context& context)
      : CrownCompetition(context, IndividualCompetitionData, GroupCategory::Crowns, "crowns") {}

  void Init();

  bool IsOpenActivity() const;
  void OpenActivity();
  const game::IndividualCompetitionData& GetIndividualCompetitionData() const { return IndividualCompetitionData; }

  game::IndividualCompetitionData IndividualCompetitionData;

 private:
  std::optional<EventWindow<>> ActivityPeriods() const;
  void FollowClock();
  void Timing();
  void UpDateGroup() override;
  void PollLater();
  void Join();
  void Poll();
  void MessageUpdateVictory(const EliminateData& win);
  void AddCrowns(const EliminateData& win);
  void Save() const override;
};

}  // namespace game
