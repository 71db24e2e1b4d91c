// The way into a level. What the board reports back is in eliminate_callbacks.cpp.
#include "levelflow/eliminate_services.h"

#include "data/all_level_data.h"
#include "data/boosters.h"
#include "data/eliminate_data.h"
#include "data/excel_mgr.h"
#include "data/sheets/levels.h"
#include "deriz/eliminate.h"
#include "engine/core/log.h"
#include "engine/core/scene.h"
#include "engine/system/platform.h"
#include "features/collection/collect_activity_services.h"
#include "features/trophy/competition_services.h"
#include "features/win_streak/win_streak_services.h"
#include "frame/constants/storage_keys.h"
#include "frame/constants/topics.h"
#include "frame/dialogs/occlude_ui_form.h"
#include "frame/forms/awning.h"
#include "frame/forms/ui_mgr.h"
#include "frame/hooks.h"
#include "frame/language/language_mgr.h"
#include "frame/sound_mgr.h"
#include "frame/store/data_mgr.h"
#include "kit/pop_ups/pop_up_services.h"
#include "levelflow/board_lock.h"
#include "levelflow/continues/level_resurrecl_services.h"
#include "levelflow/eliminate_extension.h"
#include "levelflow/level_in_play.h"
#include "levelflow/strategy/low_difficulty_level_optimization_services.h"

namespace game {
namespace {

using deriz::LevelDifficulty;
using deriz::LoadingState;

constexpr int kLastLevelWithSkipPrompt = 5;

// New players are graded by the moves that they have left over the first levels.
constexpr int kLastGradedLevel = 10;
constexpr std::array<int, 2> kMovesOfGrades{102, 113};

}  // namespace

EliminateServices::EliminateServices(Context& context)
    : context(context), subscriptions(context.messages), routines(context.scene) {}

void EliminateServices::Init() {
  deriz::Eliminate& eliminate = context.eliminate;
  eliminate.InitialEliminate(nullptr);
  ReviseLanguage();
  newPlayerTracker.emplace(context, 1, kLastGradedLevel, kMovesOfGrades);
  AddMsgListener();
  levelLoader.Initialize(context.scene.devices.platform.DataFolder());
  eliminate.SetLoadLevelABData([this](const std::string& path) { return levelLoader.Load(path); });
  eliminate.AddGetLocalizationTextEvent([this](int id) { return GetLocalizationTextByID(id); });
  ListenToBoard();
}

void EliminateServices::AddMsgListener() {
  subscriptions.Add(ProConst::MESSAGE_UPDATE_LAUGUAGE, this, &EliminateServices::ReviseLanguage);
}

void EliminateServices::ReviseLanguage() {
  const std::string font(context.language.GetFont());
  context.eliminate.SetFont(font, font);
}

std::string EliminateServices::GetLocalizationTextByID(int id) const { return context.language.GetLanguageStr(id); }

void EliminateServices::EnterGame(int lv, LevelDifficulty levelDifficulty, LevelProps props) {
  replay = game::ReopenGame{lv, levelDifficulty, props, {}};

  // Ends the map's pop-ups if they aren't over yet, and lifts their block on touches.
  context.Get<PopUpServices>().ClearPopUp();
  OccludeUIForm::ResetUIForm(context);
  context.sound.StopSound();
  const int wins = CountEntry(lv);
  ResetContinues();
  SetCollectTarget(lv);
  const int lowDifficultyMoves = ChooseVariant(lv);
  ReviseLanguage();  // A restart has ended the subscription.
  // Comes before the level opens, which may make a sound: the end of the last one has muted them all.
  context.eliminate.SetMusicAndSound(context.sound.GetVoice(), context.sound.GetMusic());

  const LoadingState result = EliminateExtension::ShowDidorEzir(context, lv, wins + 1, levelDifficulty);
  if (result == LoadingState::OK) {
    playing = true;
    context.Get<BoardLock>().Renew();
    AddMoves(lv, lowDifficultyMoves);
    Equip(props);
  } else if (result != LoadingState::AREADY_SHOWING) {
    context.scene.log.Error(engine::Format("level {0} cannot be loaded; its life and props are given back", lv));
    RefundEntry(context);
    routines.Run(ReturnHome());
  }
  context.Get<LevelInPlay>().data.DepositProps.clear();

  context.eliminate.SetTapToContinue(/*enable=*/true, lv <= kLastLevelWithSkipPrompt);
  context.scene.log.Info(engine::Format("player type {0}", context.eliminate.GetPlayerType()));
}

// Returns how often the level has been won. A level of the competition may lie beyond the player's progress.
int EliminateServices::CountEntry(int lv) {
  AllLevelData& progress = context.Get<AllLevelData>();
  LevelData* data = progress.GetLevelDic(lv);
  if (data == nullptr) return 0;
  ++data->EnterNum;
  progress.SetLevel(lv, *data);
  return data->WinNum;
}

void EliminateServices::SetCollectTarget(int lv) {
  const CollectActivityDate& event = context.Get<CollectActivityServices>().GetCollectActivityDate();
  std::vector<deriz::EliminateItemType> collected;
  if (event.collectActivityEnum == CollectActivityEnum::Open && lv == context.Get<AllLevelData>().CurrentMaxLevel()) {
    collected.push_back(static_cast<deriz::EliminateItemType>(event.id));
  }
  context.eliminate.SetPopShow(std::move(collected));
}

// Returns the moves that go with the variant. Only Android plays variants.
int EliminateServices::ChooseVariant(int lv) {
  const auto [moves, playerType] = context.Get<LowDifficultyLevelOptimizationServices>().GetStep(lv);
  const bool android = context.scene.devices.platform.kind == engine::PlatformKind::Android;
  context.eliminate.SetPlayerType(android ? playerType : deriz::PlayerType::None);
  return moves;
}

// Call it after the difficulty rule has run, which may set the saved adjustment.
void EliminateServices::AddMoves(int lv, int lowDifficultyMoves) {
  const auto* row = context.tables.Get<Level::Sheet1>(lv);
  const int sheetMoves = row && context.temporary.InLevelType == TemporaryData::kMapLevel ? row->reduceStep : 0;
  context.scene.log.Info(engine::Format("the sheet adds {0} moves to level {1}", sheetMoves, lv));
  context.eliminate.AddSteps(context.Get<AllLevelData>().GetSteps(lv) + lowDifficultyMoves + sheetMoves,
                             /*silent=*/false);
}

void EliminateServices::Equip(const LevelProps& props) {
  EliminateExtension::SetDidorEzirPreProps(context, props, /*watched=*/false);
  const auto unlocked = [this](const char* key) { return context.store.GetObjectData(key, /*defaultValue=*/false); };
  context.eliminate.SetUIPropUsable(unlocked(ProConst::HAMMER_UNLOCK), unlocked(ProConst::HORIZR_UNLOCK),
                                    unlocked(ProConst::VERT_UNLOCK), unlocked(ProConst::DICER_UNLOCK));
  context.eliminate.SetMusicAndSound(context.sound.GetVoice(), context.sound.GetMusic());
  FollowStock();
  context.Get<WinStreakServices>().OnEnterGame(context.temporary.InNewLevel);
}

// Waits a step, since the retry form closes all forms once it has entered.
engine::Routine EliminateServices::ReturnHome() {
  co_await engine::NextStep{};
  context.hooks.showHome();
}

void EliminateServices::Retry(int lv, LevelDifficulty levelDifficulty, LevelProps props) {
  CloseLevel();
  context.messages.SendMessage(ProConst::MESSAGE_UPDATE_ENTER_GAME, context.temporary.InNewLevel);
  EnterGame(lv, levelDifficulty, std::move(props));
}

void EliminateServices::ReopenGame() {
  if (!replay) return;
  auto refund = context.store.Transaction();
  for (const auto& [kind, count] : replay->spent)
    context.inventory.AddData(kind, count, "ReopenGame", /*sendMessage=*/true);
  context.Get<LevelResurreclServices>().GiveBack();
  refund.Commit();
  CloseLevel();
  EnterGame(replay->lv, replay->levelDifficulty, replay->props);
}

void EliminateServices::NoteSpent(GameDataEnum kind, int count) {
  if (replay) replay->spent[kind] += count;
}

void EliminateServices::EnterMandatoryLevel() {
  const int level = context.Get<AllLevelData>().CurrentMaxLevel();
  TemporaryData& run = context.Get<LevelInPlay>().data;
  run.InLevel = level;
  run.InLevelType = TemporaryData::kMapLevel;
  run.InNewLevel = true;
  run.LevelEnum = LevelBtnEnum::Normal;
  run.DepositLife = 0;

  WhenLoaded([this, level] {
    context.ui.CloseALLUIForms(/*closeDelete=*/false);
    context.messages.SendMessage(ProConst::MESSAGE_UPDATE_ENTER_GAME, context.temporary.InNewLevel);
    EnterGame(level, LevelDifficulty::Normal, {});
  });
}

void EliminateServices::WhenLoaded(std::function<void()> action) {
  const bool loading = context.eliminate.LoadLastHalfResource([action](float, bool complete) {
    if (complete) action();
  });
  if (!loading) action();
}

void EliminateServices::CloseLevel() {
  if (context.eliminate.HasLevel()) Awning::Of(context).Change();
  playing = false;
  context.Get<LevelInPlay>().data.IsInLevel = false;
  context.eliminate.Close();
}

void EliminateServices::LeaveLevel(const EliminateGameFinishData& end) {
  if (end.IsWin || end.UtterFailed) context.Get<LevelInPlay>().data.IsInLevel = false;
}

bool EliminateServices::EndLevel() { return std::exchange(playing, false); }

// Shows on the boosters' buttons what is bought, given or used while the board is there. It subscribes at each entry,
// since a restart ends the subscription.
void EliminateServices::FollowStock() {
  for (const Booster& booster : kBoosters) ShowBoosterCount(booster.type);
  stock =
      context.messages.AddMsgListener(ProConst::MESSAGE_UPDATE_DATA_PROP, [this](const GameDataChangedData& change) {
        const Booster* booster = std::ranges::find(kBoosters, change.Enum, &Booster::kind);
        if (context.eliminate.HasLevel() && booster != std::end(kBoosters)) ShowBoosterCount(booster->type);
      });
}

void EliminateServices::ShowBoosterCount(deriz::PropType booster) {
  context.eliminate.ChangePropCount(booster, context.inventory.GetData(InventoryKindOf(booster)), 0);
}

void EliminateServices::ResetContinues() {
  TemporaryData& run = context.Get<LevelInPlay>().data;
  run.CoinResurrec = 1;
  run.ADResurrec = 0;
}

}  // namespace game
