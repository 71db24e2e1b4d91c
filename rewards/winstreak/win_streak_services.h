#pragma once

#include <vector>

#include "data/sheets/events.h"
#include "frame/context.h"

namespace game {

// What the streak's form plays when it opens.
enum class WinStreakAnimationType { Normal = 0, FirstEnter = 1, Reward = 2, Failure = 3 };

// The weekly win streak. Not open yet.
class WinStreakServices {
 public:
  explicit WinStreakServices(Context& context) : context(context) {}
  virtual ~WinStreakServices() = default;

  virtual void Init() {}

  virtual bool IsOpening() { return false; }
  virtual bool IsJoin() { return false; }
  // The rewards that were reached and not yet received.
  virtual std::vector<WinStreakConfig::Reward> GetCanRewardInfos() { return {}; }
  virtual bool NeedMainIconLevelUpAnima() { return false; }

  virtual void OnEnterGame(bool /*isNewLevel*/) {}
  virtual void OnGameWin(bool /*isNewLevel*/) {}
  virtual void OnGameLose(bool /*isNewLevel*/) {}

 protected:
  Context& context;
};

}  // namespace game
