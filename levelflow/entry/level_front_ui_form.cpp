#include "levelflow/entry/level_front_ui_form.h"

#include "data/all_level_data.h"
#include "data/excel_mgr.h"
#include "data/sheets/levels.h"
#include "deriz/eliminate.h"
#include "engine/core/log.h"
#include "engine/core/scene.h"
#include "features/balloon/hot_air_balloon_level_front_item.h"
#include "features/collection/college_double_label.h"
#include "features/trophy/competition_services.h"
#include "frame/constants/ad_placements.h"
#include "frame/constants/asset_names.h"
#include "frame/constants/topics.h"
#include "frame/forms/awning.h"
#include "frame/forms/ui_mgr.h"
#include "kit/guide/guide_mrg.h"
#include "levelflow/collection_target.h"
#include "levelflow/difficulty_panel.h"
#include "levelflow/eliminate_services.h"
#include "levelflow/entry/level_loaging_ui_form.h"
#include "levelflow/level_in_play.h"
#include "levelflow/lives/life_to_play.h"

namespace game {
namespace {

constexpr std::string_view kFrontForm = "LevelFrontUIForm";
constexpr float kLiftAboveBalloons = 100;

}  // namespace

// Beyond the last level of the map it offers the trophy's stage, if one can be played.
void LevelFrontUIForm::ShowFrontUI(Context& context, Action endAction) {
  const int newest = context.Get<AllLevelData>().CurrentMaxLevel();
  const auto* row = context.tables.Get<Level::Sheet1>(newest);
  const bool onTheMap = row && static_cast<LevelBtnEnum>(row->Type) != LevelBtnEnum::Trophy;
  const bool stage = context.Get<CompetitionServices>().GetGroupType() == GroupType::Active;
  if (onTheMap || stage) {
    auto* form = context.ui.ShowUIForms<LevelFrontUIForm>();
    if (form && onTheMap) return form->Init(newest, std::move(endAction));
    if (form) return form->CompetitionInit(newest, std::move(endAction));
  }
  if (endAction) endAction();
}

void LevelFrontUIForm::Create() {
  PlayForm::Create();
  panel = Bind("Panel");
  normalLevel = Bind("NormalLevel");
  coinLevel = Bind("CoinLevel");
  hardLabel = Bind("HardLabel");
  superHardLabel = Bind("SuperHardLabel");
  targets = Bind<TargetRow>("Targets");
  balloons = Bind<HotAirBalloonLevelFrontItem>("Balloons");
  OnTap(*closeButton, [this] { OnClose(); });
}

void LevelFrontUIForm::Display() {
  PlayForm::Display();
  Open();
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
  NoteLevel(lv, TemporaryData::kMapLevel, KindOfMapLevel(context, lv));
  Fill(lv, kLevelTitle);
  closeButton->SetActive(!context.inventory.InMandatoryLevels());
}

void LevelFrontUIForm::CompetitionInit(int lv, Action action) {
  const int played = NoteStage();
  if (played == 0) return Refuse(lv, action);
  endAction = std::move(action);

  Lv = played;
  NoteLevel(lv, TemporaryData::kCompetitionLevel, KindOfStage(context));
  Fill(context.temporary.RecordInClearanceLevel, kCompetitionTitle);
  closeButton->SetActive(true);
}

void LevelFrontUIForm::Refuse(int lv, const Action& action) {
  scene.log.Error(engine::Format("level {0} lies beyond its sheet", lv));
  if (action) action();
  CloseUIForm();
}

void LevelFrontUIForm::NoteLevel(int lv, int mode, LevelBtnEnum kind) {
  TemporaryData& run = context.Get<LevelInPlay>().data;
  run.InLevel = lv;
  run.InLevelType = mode;
  run.InNewLevel = lv == context.Get<AllLevelData>().CurrentMaxLevel();
  run.LevelEnum = kind;
  levelEnum = DifficultyOf(kind, levelEnum);
}

void LevelFrontUIForm::Fill(int shownNumber, int titleID) {
  const LevelBtnEnum kind = context.temporary.LevelEnum;
  if (!ShowLadder(/*animated=*/true)) InitElements(Lv);
  if (Difficulty(kind, shownNumber, titleID)) Decorate(kind);
  OfferPlayWithVideo(ProConst::AD_PAGE_PLAY, kind != LevelBtnEnum::GoldLevels);
  InitEvents(kind);
}

void LevelFrontUIForm::InitElements(int lv) { targets->ShowTargets(context.eliminate.GetPreShowInfo(lv, 0)); }

void LevelFrontUIForm::Decorate(LevelBtnEnum kind) {
  normalLevel->SetActive(kind != LevelBtnEnum::GoldLevels);
  coinLevel->SetActive(kind == LevelBtnEnum::GoldLevels);
  hardLabel->SetActive(kind == LevelBtnEnum::Hard);
  superHardLabel->SetActive(kind == LevelBtnEnum::SuperHard);
}

void LevelFrontUIForm::InitEvents(LevelBtnEnum kind) {
  doubleLabel->Init(Lv, kind);
  balloons->Init([this] {
    CloseUIForm();
    return std::exchange(endAction, nullptr);
  });
  panel->SetPosition({0, balloons->object.Active() ? kLiftAboveBalloons : 0, 0});
}

void LevelFrontUIForm::PlayWithVideo() {
  if (RequireLife(context)) WatchVideo(ProConst::AD_PAGE_PLAY);
}

void LevelFrontUIForm::PayAndLoad(bool watchedVideo) {
  if (!DepositLife(context, kFrontForm)) return;
  Awning::Of(context).Change();
  context.ui.ShowUIForms<LevelLoagingUIForm>();
  context.Get<EliminateServices>().WhenLoaded(WhileAlive([this, watchedVideo] {
    CloseUIForm();
    CloseALLUIForms();
    ShowLevel(watchedVideo);
  }));
}

void LevelFrontUIForm::ShowLevel(bool watchedVideo) {
  auto entry = context.store.Transaction();
  LevelProps props = TakeChosenProps(watchedVideo, kFrontForm);
  SendMessage(ProConst::MESSAGE_UPDATE_ENTER_GAME, context.temporary.InNewLevel);
  context.Get<EliminateServices>().EnterGame(Lv, levelEnum, std::move(props));
  entry.Commit();
}

}  // namespace game
