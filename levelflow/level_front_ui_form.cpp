#include "levelflow/level_front_ui_form.h"

#include "data/all_level_data.h"
#include "data/excel_mgr.h"
#include "data/sheets/competitions.h"
#include "data/sheets/levels.h"
#include "data/temporary_data.h"
#include "deriz/eliminate.h"
#include "engine/core/log.h"
#include "engine/core/scene.h"
#include "events/competition_services.h"
#include "events/hot_air_balloon_level_front_item.h"
#include "frame/forms/ui_mgr.h"
#include "frame/pro_const.h"
#include "frame/sound_mgr.h"
#include "home/guide_mrg.h"
#include "levelflow/collection_target.h"
#include "levelflow/difficulty_panel.h"
#include "levelflow/eliminate_services.h"
#include "levelflow/level_front_prop.h"
#include "monetisation/advertising_services.h"
#include "rewards/college_double_label.h"
#include "rewards/level_front_third_order_activity.h"

namespace game {
namespace {

constexpr std::string_view kReason = "LevelFrontUIForm";
constexpr float kLiftAboveBalloons = 100;

}  // namespace

void LevelFrontUIForm::Create() {
  OnTap(Bind("Close"), [this] { OnClose(); });
  OnTap(Bind("_Play"), [this] { Play(false); });
  OnTap(Bind("_ADPlay"), [this] { PlayWithVideo(); });
}

void LevelFrontUIForm::Display() {
  LevelForm::Display();
  context.sound.PlayAudioEffect("UI_PopUp");
  Bind<PropSlots>("PropSlots").Init();
}

void LevelFrontUIForm::OnClose() {
  Click();
  if (const Action action = endAction) action();
  if (!context.inventory.InMandatoryLevels()) CloseUIForm();
}

void LevelFrontUIForm::Init(int lv, Action action) {
  // The sheet's last row is the trophy.
  if (lv >= context.tables.GetCount<Level::Sheet1>()) return Refuse(lv, action);
  endAction = std::move(action);
  context.Get<GuideMrg>().IsStartGuide(ProConst::LEVEL_FRONT_UI_FROMS);

  Lv = lv;
  NameLevel(lv, TemporaryData::kMapLevel, KindOfMapLevel(context, lv));
  Fill(lv, kLevelTitle);
  Bind("Close").SetActive(!context.inventory.InMandatoryLevels());
}

void LevelFrontUIForm::CompetitionInit(int lv, Action action) {
  CompetitionServices& competition = context.Get<CompetitionServices>();
  TemporaryData& run = context.temporary;
  run.RecordInClearanceLevel = competition.competitionServicesData.level;
  run.InClearanceLevel = competition.GetLevel();
  const auto* stage = context.tables.Get<CompetitionLevel::Sheet1>(run.InClearanceLevel);
  if (stage == nullptr) return Refuse(lv, action);
  endAction = std::move(action);

  Lv = stage->level;
  NameLevel(lv, TemporaryData::kCompetitionLevel, static_cast<LevelBtnEnum>(stage->Type));
  Fill(run.RecordInClearanceLevel, kCompetitionTitle);
  Bind("Close").SetActive(true);
}

void LevelFrontUIForm::Refuse(int lv, const Action& action) {
  scene.log.Error(engine::Format("level {0} lies beyond its sheet", lv));
  if (action) action();
  CloseUIForm();
}

void LevelFrontUIForm::NameLevel(int lv, int mode, LevelBtnEnum kind) {
  TemporaryData& run = context.temporary;
  run.InLevel = lv;
  run.InLevelType = mode;
  run.InNewLevel = lv == context.Get<AllLevelData>().CurrentMaxLevel();
  run.LevelEnum = kind;
  levelEnum = DifficultyOf(kind, levelEnum);
}

void LevelFrontUIForm::Fill(int shownNumber, int titleID) {
  const LevelBtnEnum kind = context.temporary.LevelEnum;
  ThirdOrderActivityServices& ladder = context.Get<ThirdOrderActivityServices>();
  const bool climbing = ladder.IsStart();
  Bind("Goals").SetActive(!climbing);
  Bind("Ladder").SetActive(climbing);
  if (climbing) {
    Bind<LevelFrontThirdOrderActivity>("Ladder").Stage(ladder.GetStage(), true);
  } else {
    InitElements(Lv);
  }
  Difficulty(kind, shownNumber, titleID);

  const bool video = context.Get<AdvertisingServices>().HasVideo(ProConst::AD_PAGE_PLAY);
  OfferVideo(Bind("_ADPlay"), Bind("_Play"), ProConst::AD_PAGE_PLAY, video && kind != LevelBtnEnum::GoldLevels);
  InitEvents(kind);
}

void LevelFrontUIForm::InitElements(int lv) {
  const auto targets = context.eliminate.GetPreShowInfo(lv, 0);
  Bind<TargetRow>("Targets").ShowTargets(targets.value_or(std::vector<deriz::TargetInfo>()));
}

void LevelFrontUIForm::Difficulty(LevelBtnEnum btnEnum, int lv, int titleID) {
  DifficultyPanel& window = Bind<DifficultyPanel>("Window");
  window.SetDifficultyPopup(btnEnum);
  if (btnEnum < LevelBtnEnum::Normal || btnEnum > LevelBtnEnum::GoldLevels) return;

  const bool coins = btnEnum == LevelBtnEnum::GoldLevels;
  Bind("NormalLevel").SetActive(!coins);
  Bind("CoinLevel").SetActive(coins);
  Bind("SweepingCoins").SetActive(coins);
  Bind("HardLabel").SetActive(btnEnum == LevelBtnEnum::Hard);
  Bind("SuperHardLabel").SetActive(btnEnum == LevelBtnEnum::SuperHard);
  Bind<PropSlots>("PropSlots").SetCaption(btnEnum);
  window.SetTitle(titleID, lv);
}

void LevelFrontUIForm::InitEvents(LevelBtnEnum kind) {
  Bind<CollegeDoubleLabel>("DoubleLabel").Init(Lv, kind);
  auto& balloons = Bind<HotAirBalloonLevelFrontItem>("Balloons");
  balloons.Init([this] { OnClose(); });
  Bind("Panel").SetPosition({0, balloons.object.Active() ? kLiftAboveBalloons : 0, 0});
}

void LevelFrontUIForm::PlayWithVideo() {
  if (context.temporary.InLevelType == TemporaryData::kMapLevel && !RequireLife(context)) return;
  ShowVideo(ProConst::AD_PAGE_PLAY, [this] { OnVideoRewarded(); });
}

// The player may have entered the level, or left the form, while the video was on its way.
void LevelFrontUIForm::OnVideoRewarded() {
  if (IsShown()) Play(true);
}

void LevelFrontUIForm::Play(bool watchedVideo) {
  if (!DepositLife(context, kReason)) return;
  context.ui.ShowUIForms(ProConst::LEVEL_LEVEL_LOAGING_UI_FROMS);
  context.Get<EliminateServices>().WhenLoaded(WhileAlive([this, watchedVideo] {
    CloseUIForm();
    CloseALLUIForms();
    ShowLevel(watchedVideo);
  }));
}

void LevelFrontUIForm::ShowLevel(bool watchedVideo) {
  LevelProps props = TakeProps(context, Bind<PropSlots>("PropSlots").Chosen(), watchedVideo, kReason);
  SendMessage(ProConst::MESSAGE_UPDATE_ENTER_GAME, context.temporary.InNewLevel);
  context.Get<EliminateServices>().EnterGame(Lv, levelEnum, std::move(props));
}

}  // namespace game
