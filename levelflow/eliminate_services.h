#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>
#include <string_view>

#include "account/levelupdate/eliminate_level_loader.h"
#include "analytics/reporters/user_level_tracker.h"
#include "engine/core/hold.h"
#include "engine/core/ref.h"
#include "engine/core/routines.h"
#include "engine/core/scene.h"
#include "frame/context.h"
#include "frame/messages/message_center.h"
#include "levelflow/level_entry.h"
#include "levelflow/win/won_level.h"

namespace game {

struct EliminateGameFinishData;

// What the last entry started with, for a free replay.
struct ReopenGame {
  int lv = 0;
  deriz::LevelDifficulty levelDifficulty = deriz::LevelDifficulty::Normal;
  LevelProps props;
  std::map<GameDataEnum, int> spent;  // in this play; a replay gives it back
};

// Starts levels in the match game, and deals with their outcome.
class EliminateServices {
 public:
  // For `receiveStar`: the stars that the score has earned.
  static constexpr int kEarnedStars = -1;

  explicit EliminateServices(Context& context);

  void Init();
  void ReviseLanguage();
  std::string GetLocalizationTextByID(int id) const;

  // The caller must have named the level in `TemporaryData`, paid for it and sent MESSAGE_UPDATE_ENTER_GAME. If it
  // cannot be loaded, the payment comes back and the home form opens in the next step.
  void EnterGame(int lv, deriz::LevelDifficulty levelDifficulty, LevelProps props);
  // Closes the lost level, announces the entry and enters.
  void Retry(int lv, deriz::LevelDifficulty levelDifficulty, LevelProps props);
  // Repeats the last entry for free. What was spent in it comes back.
  void ReopenGame();
  void NoteSpent(GameDataEnum kind, int count);
  // Enters the newest level without a form or a life: names it, waits until the match game has loaded, and closes all
  // forms.
  void EnterMandatoryLevel();
  // Runs `action` once the match game has all its resources, which may be now.
  void WhenLoaded(std::function<void()> action);
  // Use this, not `Eliminate::Close`.
  void CloseLevel();
  // Call it at each won level, lost level and continue. After a continue the level goes on, so nothing changes.
  void LeaveLevel(const EliminateGameFinishData& end);

  // Ends the level, so that the board's further wins and losses are ignored. Returns false if it had ended already.
  bool EndLevel();
  void GameWinned(int bonusCount, int receiveStar);
  void CompetitionGameWinned(int bonusCount, int receiveStar);
  // Records a win that the last run had no time to record, as the app ended during bonus time. Call it when all
  // services listen.
  void RecordSavedWin();
  // Called when the moves have run out, and when the board is stuck. Both ask the player how to go on.
  void GameLosed();
  void RefreshTooMany();
  bool IsPlaying() const { return playing; }
  // Whether a win that couldn't be saved is still waiting for that.
  bool IsRecordingWin() const { return recording.Running(); }

 private:
  void AddMsgListener();
  void ListenToBoard();

  int CountEntry(int lv);
  void SetCollectTarget(int lv);
  int ChooseVariant(int lv);
  void AddMoves(int lv, int lowDifficultyMoves);
  void Equip(const LevelProps& props);
  engine::Routine ReturnHome();

  void CloseLevelForms();
  void ShowBoosterCount(deriz::PropType booster);
  void FollowStock();
  void BonusTime();
  WonLevel MakeWonLevel(int bonusCount, int receiveStar) const;
  void UsedProp(deriz::PropType propType);
  void BuyProp(deriz::PropType propType);
  void BackButtonClick();
  void SetButtonClicked();
  void MusicAndSoundChanged(bool shouldPlaySound, bool shouldPlayMusic);
  void AddPropGroupTriggerListener(deriz::EliminateItemType first, deriz::EliminateItemType second);
  void ResetContinues();
  void FinishWin();

  Context& context;
  Subscriptions subscriptions;
  Subscription stock;
  engine::Routines routines;
  EliminateLevelLoader levelLoader{context.scene.log};
  std::optional<UserLevelTracker> newPlayerTracker;
  std::optional<game::ReopenGame> replay;
  bool playing = false;  // A level was entered and has not ended.
  engine::Handle recording;
};

}  // namespace game
