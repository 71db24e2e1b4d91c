#include "levelflow/give_up/level_quit_ui_form.h"

#include "analytics/level_report.h"
#include "data/eliminate_data.h"
#include "deriz/eliminate.h"
#include "features/win_streak/win_streak_fail_tips.h"
#include "frame/constants/analytics_names.h"
#include "frame/language/lauguage.h"
#include "frame/sound_mgr.h"
#include "kit/lives/lost_life.h"
#include "levelflow/difficulty_panel.h"
#include "levelflow/level_entry.h"
#include "levelflow/level_in_play.h"

namespace game {

constexpr int kLifeLostText = 9213, kLevelLostText = 9217;

void LevelQuitUIForm::Create() {
  Panel = Bind<DifficultyPanel>("Window");
  life = Bind<LostLife>("LostLife");
  BindPages("_UI1", "_UI2");
  OnTap(Bind("_Play"), [this] { PressGiveUp(); });
  for (const char* button : {"_Close", "KeepPlaying"}) OnTap(Bind(button), [this] { OnClose(); });
}

void LevelQuitUIForm::Display() {
  GiveUpForm::Display();
  context.sound.PlayAudioEffect("UI_PopUp");
}

void LevelQuitUIForm::Init(int lv) {
  ResetGiveUp();
  Panel->SetDifficultyPopup(KindOfPlayedLevel(context, lv));
  life->Init();
  Bind<Lauguage>("Question").SetLauguageID(context.temporary.DepositLife > 0 ? kLifeLostText : kLevelLostText);
  winStreakFailTips->Init();
}

void LevelQuitUIForm::OnClose() {
  Click();
  CloseUIForm();
}

void LevelQuitUIForm::End() {
  if (ReportLoss(EliminateFailData::kGivenUp)) {
    context.Get<LevelInPlay>().data.IsInLevel = false;
    QuitGame();
  }
  CloseUIForm();
}

void LevelQuitUIForm::QuitGame() const {
  const int total = context.eliminate.GetTargetTotalCount();
  LevelReport report(context);
  report.Head().Blank(4).PreProps().BoosterUses().Add(total - context.eliminate.GetCurrentTargetCount());
  report.PlayTimes().Continues().Retries().Add(total).Coins().Payer().AlmostWon().Activity();
  report.Send(ProConst::TRACK_DUNGEON_QUIT);
}

}  // namespace game
