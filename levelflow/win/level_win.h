#pragma once

#include "data/eliminate_data.h"
#include "frame/hooks.h"

namespace game {

struct Context;

// Books the win of the level on show, from the counters and the progress to the result form and the analytics.
// All that the win saves is one transaction, and so is what the listeners of its messages save.
class LevelWin {
 public:
  // `receiveStar` replaces the earned stars, unless it is `EliminateServices::kEarnedStars`.
  LevelWin(Context& context, int bonusCount, int receiveStar);

  void OnTheMap();
  // The competition's levels leave no trace in the progress.
  void InTheCompetition();

 private:
  void Count();
  void Announce();
  void SaveProgress();
  void Tell(WinMoment moment);
  void SaveOnServer(bool withStars);
  void ReturnLife();
  void PayCoins();
  void ShowCoinForm();
  void Report();
  bool IsCoinLevel() const { return win.Type == LevelBtnEnum::GoldLevels; }

  Context& context;
  int bonusCount;
  int coinsBefore;
  EliminateData win;
  LevelWon gain;
};

}  // namespace game
