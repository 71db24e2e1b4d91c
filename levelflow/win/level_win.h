#pragma once

#include "data/eliminate_data.h"
#include "levelflow/win/won_level.h"

namespace game {

struct Context;
class LevelReport;

// Records a win, from the counters and the progress to the result form and the analytics. All that the win saves is one
// transaction, with what the events save when they hear MESSAGE_UPDATE_VICTORY.
class LevelWin {
 public:
  LevelWin(Context& context, WonLevel won);

  void FinishOnTheMap();
  // The competition's levels leave no trace in the progress.
  void FinishInTheCompetition();
  // Does one of these two without a form, for a level that is no longer on the screen.
  void FinishUnseen();

  // Saves that the level is won, while its bonus time still runs.
  static void Secure(Context& context);

 private:
  void RecordOnTheMap();
  void RecordInTheCompetition();
  void Count();
  void Announce();
  void SaveProgress();
  void UploadProgress(bool withStars);
  void ReturnLife();
  void PayCoins();
  void ForgetSaved();
  void ShowCoinForm();
  void Report();
  void ReportNewPlayer();
  bool IsCoinLevel() const { return win.Type == LevelBtnEnum::GoldLevels; }

  Context& context;
  WonLevel won;
  int coinsBefore;
  EliminateData win;
  bool opensNext = false;
};

}  // namespace game
