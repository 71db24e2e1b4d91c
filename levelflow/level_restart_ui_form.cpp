#include "levelflow/level_restart_ui_form.h"

#include "data/excel_mgr.h"
#include "data/sheets/competitions.h"
#include "data/temporary_data.h"
#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/core/scene.h"
#include "events/competition_services.h"
#include "frame/forms/ui_mgr.h"
#include "frame/pro_const.h"
#include "frame/sound_mgr.h"
#include "home/pop_up_services.h"
#include "levelflow/difficulty_panel.h"
#include "levelflow/eliminate_services.h"
#include "levelflow/level_front_prop.h"
#include "levelflow/lost_life.h"
#include "monetisation/advertising_services.h"
#include "rewards/college_double_label.h"
#include "rewards/level_front_third_order_activity.h"

namespace game {
namespace {

constexpr const char* kReason = "LevelRestartUIForm";

}  // namespace

void LevelRestartUIForm::Create() {
  Panel = Bind<DifficultyPanel>("Window");
  PropList = Bind<PropSlots>("PropSlots");
  Target = Bind("_Target");
  life = Bind<LostLife>("LostLife");
  SweepingCoins = Bind("_SweepingCoins");
  ladder = Bind<LevelFrontThirdOrderActivity>("_LevelFrontThirdOrderActivity");
  doubleLabel = Bind<CollegeDoubleLabel>("_CollegeDoubleLabel");
  closeButton = Bind("Close");
  playButton = Bind("_Play");
  ADPlay = Bind("_ADPlay");
  OnTap(*closeButton, [this] { BackToMap(); });
  OnTap(*playButton, [this] { Play(); });
  OnTap(*ADPlay, [this] { PlayWithVideo(); });
}

void LevelRestartUIForm::Display() {
  LevelForm::Display();
  PopUpServices& popUps = context.Get<PopUpServices>();
  popUps.InitPopUp(ProConst::REPLAY);
  popUps.NextPopUp();
  context.sound.PlayAudioEffect("UI_PopUp");
  PropList->Init();
  const bool videoReady = context.Get<AdvertisingServices>().HasVideo(ProConst::AD_PAGE_LEVEL_RESTART);
  OfferVideo(*ADPlay, *playButton, ProConst::AD_PAGE_LEVEL_RESTART, videoReady);
  closeButton->SetActive(!context.inventory.InMandatoryLevels());
}

void LevelRestartUIForm::Init(int lv, LevelBtnEnum levelBtnEnum) {
  Fill(lv, levelBtnEnum);
  const LevelBtnEnum kind = KindOfMapLevel(context, lv);
  Difficulty(kind, lv, kLevelTitle);
  doubleLabel->Init(lv, kind);
}

void LevelRestartUIForm::CompetitionInit(int /*lv*/, LevelBtnEnum levelBtnEnum) {
  auto& competition = context.Get<CompetitionServices>();
  TemporaryData& run = context.temporary;
  run.RecordInClearanceLevel = competition.competitionServicesData.level;
  run.InClearanceLevel = competition.GetLevel();
  // Without its row the stage is a level that cannot be loaded, and the player gets the stake back.
  const auto* found = context.tables.Get<CompetitionLevel::Sheet1>(run.InClearanceLevel);
  const CompetitionLevel::Sheet1 row = found ? *found : CompetitionLevel::Sheet1{};
  const auto kind = static_cast<LevelBtnEnum>(row.Type);
  Fill(row.level, levelBtnEnum);
  Difficulty(kind, run.RecordInClearanceLevel, kCompetitionTitle);
  doubleLabel->Init(row.level, kind);
}

void LevelRestartUIForm::Fill(int lv, LevelBtnEnum levelBtnEnum) {
  Lv = lv;
  levelEnum = DifficultyOf(levelBtnEnum, levelEnum);
  SweepingCoins->SetActive(levelBtnEnum == LevelBtnEnum::GoldLevels);

  auto& winLadder = context.Get<ThirdOrderActivityServices>();
  const bool climbing = winLadder.IsStart();
  Target->SetActive(!climbing);
  ladder->object.SetActive(climbing);
  if (climbing) {
    ladder->Stage(winLadder.GetStage(), false);
  } else {
    life->Init();
  }
}

void LevelRestartUIForm::Difficulty(LevelBtnEnum btnEnum, int lv, int titleID) {
  Panel->SetDifficultyPopup(btnEnum);
  if (btnEnum < LevelBtnEnum::Normal || btnEnum > LevelBtnEnum::GoldLevels) return;
  Panel->SetTitle(titleID, lv);
  PropList->SetCaption(btnEnum);
}

bool LevelRestartUIForm::PayLife() {
  scene.log.Info("点击进入关卡 " + engine::ToText(Lv));
  return DepositLife(context, kReason);
}

void LevelRestartUIForm::Play() {
  if (PayLife()) ShowLevel(false);
}

// The life is gone even if the video is not watched to its end.
void LevelRestartUIForm::PlayWithVideo() {
  if (PayLife()) ShowVideo(ProConst::AD_PAGE_LEVEL_RESTART, [this] { OnVideoRewarded(); });
}

void LevelRestartUIForm::OnVideoRewarded() {
  if (IsShown()) ShowLevel(true);
}

void LevelRestartUIForm::ShowLevel(bool watchedVideo) {
  context.Get<EliminateServices>().Retry(Lv, levelEnum, TakeProps(context, PropList->Chosen(), watchedVideo, kReason));
  CloseUIForm();
  CloseALLUIForms();
}

void LevelRestartUIForm::BackToMap() {
  context.Get<EliminateServices>().CloseLevel();
  CloseUIForm();
  context.ui.ShowUIForms(ProConst::MAIN_UI_FROMS);
  SendMessage(ProConst::MESSAGE_LEVEL_FAIL_BACK_TO_MAIN_UI_FORM);
}

}  // namespace game
