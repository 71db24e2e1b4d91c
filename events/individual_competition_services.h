#pragma once

#include "frame/context.h"

namespace game {

enum class IndividualCompetitionEnum { None = 0, Introduce = 1, Open = 2, Reward = 3 };

struct IndividualCompetitionData {
  IndividualCompetitionEnum individualCompetitionEnum = IndividualCompetitionEnum::None;
};

// The weekly crown competition. Not open yet.
class IndividualCompetitionServices {
 public:
  explicit IndividualCompetitionServices(Context& context) : context(context) {}
  virtual ~IndividualCompetitionServices() = default;

  virtual void Init() {}

  virtual bool IsOpenActivity() { return false; }
  virtual void OpenActivity() {}
  virtual bool IsEndOfActivity() { return false; }

  game::IndividualCompetitionData IndividualCompetitionData;

 protected:
  Context& context;
};

}  // namespace game
