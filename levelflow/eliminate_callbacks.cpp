// What the board reports while a level is on show.
#include "analytics/level_report.h"
#include "data/all_level_data.h"
#include "data/boosters.h"
#include "deriz/eliminate.h"
#include "engine/core/log.h"
#include "engine/core/scene.h"
#include "features/mail/email_services.h"
#include "frame/constants/ad_placements.h"
#include "frame/constants/analytics_names.h"
#include "frame/constants/asset_names.h"
#include "frame/dialogs/confirm_ui_form.h"
#include "frame/dialogs/room_to_save.h"
#include "frame/forms/ui_mgr.h"
#include "frame/sound_mgr.h"
#include "levelflow/continues/level_resurrecl_ui_form.h"
#include "levelflow/eliminate_services.h"
#include "levelflow/entry/level_arrow_ui_form.h"
#include "levelflow/give_up/level_quit_ui_form.h"
#include "levelflow/level_in_play.h"
#include "levelflow/win/level_win.h"
#include "payment/ads/advertising_services.h"

namespace game {
namespace {

constexpr int kStuckTitle = 173, kStuckInfo = 174, kPlayAgain = 175;

}  // namespace

void EliminateServices::ListenToBoard() {
  deriz::Eliminate& board = context.eliminate;
  board.AddGameWinnedEvent([this](int bonusCount) {
    if (context.temporary.InLevelType == TemporaryData::kMapLevel) {
      GameWinned(bonusCount, kEarnedStars);
    } else {
      CompetitionGameWinned(bonusCount, kEarnedStars);
    }
  });
  board.AddBonusTimeEvent([this] { BonusTime(); });
  board.AddGameLosedEvent([this](const auto&) { GameLosed(); });
  board.AddRefreshTooManyEvent([this](int) { RefreshTooMany(); });
  board.AddSetButtonClickedEvent([this] { SetButtonClicked(); });
  board.AddBackButtonClickEvent([this] { BackButtonClick(); });
  board.AddBuyPropEvent(std::bind_front(&EliminateServices::BuyProp, this));
  board.AddUsedPropEvent(std::bind_front(&EliminateServices::UsedProp, this));
  board.AddMusicAndSoundChangedEvent(std::bind_front(&EliminateServices::MusicAndSoundChanged, this));
  board.AddPropGroupTriggerListener(std::bind_front(&EliminateServices::AddPropGroupTriggerListener, this));
}

void EliminateServices::GameWinned(int bonusCount, int receiveStar) {
  if (!EndLevel()) return;
  CloseLevelForms();
  recording = routines.Run(WithRoomToSave(context, [=, this] {
    LevelWin(context, MakeWonLevel(bonusCount, receiveStar)).FinishOnTheMap();
    FinishWin();
  }));
}

void EliminateServices::CompetitionGameWinned(int bonusCount, int receiveStar) {
  if (!EndLevel()) return;
  CloseLevelForms();
  recording = routines.Run(WithRoomToSave(context, [=, this] {
    LevelWin(context, MakeWonLevel(bonusCount, receiveStar)).FinishInTheCompetition();
    FinishWin();
  }));
}

WonLevel EliminateServices::MakeWonLevel(int bonusCount, int receiveStar) const {
  WonLevel won = WonLevel::FromBoard(context);
  won.coins = bonusCount;
  if (receiveStar != kEarnedStars) won.stars = receiveStar;
  return won;
}

void EliminateServices::RecordSavedWin() {
  const auto won = context.store.GetObjectData<std::optional<WonLevel>>(WonLevel::kKey);
  if (!won || context.Get<AllLevelData>().GetLevelDic(won->level) == nullptr) return;
  context.scene.log.Info(engine::Format("level {0} was won when the game ended", won->level));
  LevelWin(context, *won).FinishUnseen();
  newPlayerTracker->OnGameWinned(won->level, won->movesLeft);
}

// These forms serve no purpose once the level is decided.
void EliminateServices::CloseLevelForms() {
  context.ui.CloseUIForms(ProConst::LEVEL_QUIT_UI_FROMS);
  context.ui.CloseUIForms(ProConst::LEVEL_ARROW_UI_FROMS);
  context.ui.CloseUIForms(ProConst::LEVEL_SHOP_UI_FROMS);
}

void EliminateServices::FinishWin() {
  ResetContinues();
  context.Get<EmailServices>().EmailQuery();
  newPlayerTracker->OnGameWinned(context.temporary.InLevel, context.eliminate.GetInteractionLeftCount());
}

// Saves that the level is won, in case the app ends before bonus time does, and the moves that are left: they tell
// later levels how easily this one was won.
void EliminateServices::BonusTime() {
  if (!playing) return;
  context.ui.CloseUIForms(ProConst::LEVEL_QUIT_UI_FROMS);
  // The win saves it all once more, and until then a full disk mustn't stop the board.
  context.scene.log.Guard("the won level's note", [this] {
    const TemporaryData& run = context.temporary;
    AllLevelData& progress = context.Get<AllLevelData>();
    auto together = context.store.Transaction();
    if (LevelData* data = run.InLevelType == TemporaryData::kMapLevel ? progress.GetLevelDic(run.InLevel) : nullptr) {
      data->RemainingSteps = context.eliminate.GetCurrentStepCount();
      progress.SetLevel(run.InLevel, *data);
    }
    LevelWin::Secure(context);
    together.Commit();
  });
}

// Not yet the level's end: the player may buy more moves.
void EliminateServices::GameLosed() {
  if (!playing) return;
  CloseLevelForms();
  if (auto* form = context.ui.ShowUIForms<LevelResurreclUIForm>()) form->ResurreclInit();
}

// A stuck board calls this in every step.
void EliminateServices::RefreshTooMany() {
  if (!playing || context.ui.GetCurrentShowUIForm<ConfirmUIForm>()) return;
  CloseLevelForms();
  if (auto* dialog = context.ui.ShowUIForms<ConfirmUIForm>()) {
    dialog->SetInfo(kStuckTitle, kStuckInfo, /*onClickMaskClose=*/false);
    dialog->SetGreenButton(kPlayAgain, [this] { ReopenGame(); });
  }
}

void EliminateServices::UsedProp(deriz::PropType propType) {
  if (const GameDataEnum kind = InventoryKindOf(propType); kind != GameDataEnum::NORMAL) {
    if (context.inventory.AddData(kind, -1, "Eliminate", /*sendMessage=*/false)) NoteSpent(kind, 1);
  } else {
    context.scene.log.Warning(engine::Format("booster {0} is not in the inventory", propType));
  }
  context.Get<LevelInPlay>().data.AddUseInProCount(propType);
}

void EliminateServices::BuyProp(deriz::PropType propType) {
  if (auto* form = context.ui.ShowUIForms<LevelArrowUIForm>()) form->Init(context.temporary.InLevel, propType);
}

void EliminateServices::BackButtonClick() {
  ResetContinues();
  if (auto* form = context.ui.ShowUIForms<LevelQuitUIForm>()) form->Init(context.temporary.InLevel);
}

void EliminateServices::SetButtonClicked() {
  AdvertisingServices& ads = context.Get<AdvertisingServices>();
  ads.OnAdvertisingWillDisplay(ProConst::AD_PAGE_PAUSE);
  if (ads.HasInterstitial(ProConst::AD_PAGE_PAUSE)) ads.ShowInterstitial(ProConst::AD_PAGE_PAUSE);
}

void EliminateServices::MusicAndSoundChanged(bool shouldPlaySound, bool shouldPlayMusic) {
  context.sound.SetMusic(shouldPlayMusic);
  context.sound.SetSound(shouldPlaySound);
}

void EliminateServices::AddPropGroupTriggerListener(deriz::EliminateItemType first, deriz::EliminateItemType second) {
  LevelReport(context)
      .Add(context.temporary.InLevel)
      .Strategy()
      .Add(deriz::ItemTypeName(first), deriz::ItemTypeName(second))
      .Moves()
      .Send(ProConst::EXCHANGE_PREITEM);
}

}  // namespace game
