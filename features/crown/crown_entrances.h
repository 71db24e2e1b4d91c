#pragma once

#include "kit/events/event_entrance.h"

namespace game {

class CrownCompetition;

// What the tiles of the two crown competitions share.
class CrownEntrance : public EventEntrance {
 public:
  using EventEntrance::EventEntrance;

 protected:
  void Draw(const CrownCompetition& competition);
  void PromptNotReady();
};

class IndividualCompetitionEntrance : public CrownEntrance {
 public:
  using CrownEntrance::CrownEntrance;
  void Init() override;

 private:
  void Refresh() override;
  void OnEntrance() override;
};

// Also shows the multiplier.
class DoublingIndividualCompetitionEntrance : public CrownEntrance {
 public:
  using CrownEntrance::CrownEntrance;
  void Init() override;
  void ClipEvent(std::string_view name) override;

  // Shows the multiplier of the next level.
  void UpdateDoublingText();

 private:
  void Refresh() override;
  void OnEntrance() override;
  engine::Routine Collect();
  // Shows the multiplier that the last win was worth, until its crowns have flown in.
  void ShowScoredStep();
  void ShowStep(int step);
};

}  // namespace game
