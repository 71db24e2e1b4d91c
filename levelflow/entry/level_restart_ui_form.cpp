#include "levelflow/entry/level_restart_ui_form.h"

#include "data/temporary_data.h"
#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/core/scene.h"
#include "features/collection/college_double_label.h"
#include "features/win_streak/names.h"
#include "frame/constants/ad_placements.h"
#include "frame/constants/pop_up_positions.h"
#include "frame/forms/ui_mgr.h"
#include "frame/hooks.h"
#include "kit/lives/lost_life.h"
#include "kit/pop_ups/pop_up_services.h"
#include "levelflow/difficulty_panel.h"
#include "levelflow/eliminate_services.h"
#include "levelflow/lives/life_to_play.h"
#include "payment/ads/advertising_services.h"

namespace game {
namespace {

constexpr const char* kRestartForm = "LevelRestartUIForm";

}  // namespace

void LevelRestartUIForm::Create() {
  PlayForm::Create();
  life = Bind<LostLife>("LostLife");
  OnTap(*closeButton, [this] { BackToMap(); });
  Keep(context.Get<AdvertisingServices>().videoCancelled.On([this] { paid = false; }));
}

void LevelRestartUIForm::Display() {
  PlayForm::Display();
  paid = false;
  PopUpServices& popUps = context.Get<PopUpServices>();
  popUps.InitPopUp(ProConst::REPLAY);
  popUps.NextPopUp();
  Open();
  OfferPlayWithVideo(ProConst::AD_PAGE_LEVEL_RESTART);
  closeButton->SetActive(!context.inventory.InMandatoryLevels());
}

void LevelRestartUIForm::Init(int lv, LevelBtnEnum levelBtnEnum) {
  Fill(lv, levelBtnEnum);
  const LevelBtnEnum kind = KindOfMapLevel(context, lv);
  Difficulty(kind, lv, kLevelTitle);
  doubleLabel->Init(lv, kind);
}

// A stage without a row plays a level that cannot be loaded, and the player gets the stake back.
void LevelRestartUIForm::CompetitionInit(int /*lv*/, LevelBtnEnum levelBtnEnum) {
  Fill(NoteStage(), levelBtnEnum);
  const LevelBtnEnum kind = KindOfStage(context);
  Difficulty(kind, context.temporary.RecordInClearanceLevel, kCompetitionTitle);
  doubleLabel->Init(Lv, kind);
}

void LevelRestartUIForm::Fill(int lv, LevelBtnEnum levelBtnEnum) {
  Lv = lv;
  levelEnum = DifficultyOf(levelBtnEnum, levelEnum);
  if (!ShowLadder(/*animated=*/false)) life->Init();
}

// If a life was paid for a video that never came, that life serves for this entry.
bool LevelRestartUIForm::PayLife() {
  scene.log.Info("点击进入关卡 " + engine::ToText(Lv));
  paid = paid || DepositLife(context, kRestartForm);
  if (!paid) scene.log.Info("没有足够的生命");
  return paid;
}

void LevelRestartUIForm::Play() {
  if (PayLife()) ShowLevel(/*watchedVideo=*/false);
}

// The life is gone even if the video is not watched to its end, but not for one that never begins.
void LevelRestartUIForm::PlayWithVideo() {
  const bool ready = context.Get<AdvertisingServices>().HasVideo(ProConst::AD_PAGE_LEVEL_RESTART);
  if (!ready || PayLife()) WatchVideo(ProConst::AD_PAGE_LEVEL_RESTART);
}

void LevelRestartUIForm::ShowLevel(bool watchedVideo) {
  auto entry = context.store.Transaction();
  context.Get<EliminateServices>().Retry(Lv, levelEnum, TakeChosenProps(watchedVideo, kRestartForm));
  entry.Commit();
  CloseUIForm();
  CloseALLUIForms();
}

// Also gives back a life that was paid for a video that never appeared.
void LevelRestartUIForm::BackToMap() {
  if (paid) ReturnLife(context);
  context.Get<EliminateServices>().CloseLevel();
  CloseUIForm();
  context.hooks.showHome();
  SendMessage(ProConst::MESSAGE_LEVEL_FAIL_BACK_TO_MAIN_UI_FORM);
}

}  // namespace game
