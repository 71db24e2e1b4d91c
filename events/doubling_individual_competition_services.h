#pragma once

#include "events/individual_competition_services.h"
#include "frame/context.h"

namespace game {

struct DoublingIndividualCompetitionData : IndividualCompetitionData {
  int Doubling = 0;  // the step of the multiplier
};

// The crown competition in which a streak multiplies the crowns. Not open yet.
class DoublingIndividualCompetitionServices {
 public:
  explicit DoublingIndividualCompetitionServices(Context& context) : context(context) {}
  virtual ~DoublingIndividualCompetitionServices() = default;

  virtual void Init() {}

  virtual bool IsOpenActivity() { return false; }
  virtual void OpenActivity() {}
  virtual bool IsEndOfActivity() { return false; }
  // Whether the reward for joining is due; `OpenJoinRewards` marks it as granted.
  virtual bool JoinRewards() { return false; }
  virtual void OpenJoinRewards() {}

  DoublingIndividualCompetitionData IndividualCompetitionData;

 protected:
  Context& context;
};

}  // namespace game
