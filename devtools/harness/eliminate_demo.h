#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "deriz/eliminate_types.h"
#include "frame/forms/base_ui_form.h"

namespace deriz::autoplayer {
class AIMatching;
class Helper;
}  // namespace deriz::autoplayer

namespace game {

// The scene "match": the match game by itself, without lives, coins or a save. In auto mode it presses its own buttons
// and hosts the automatic player's series.
class EliminateDemo : public BaseUIForm {
 public:
  explicit EliminateDemo(engine::Object& object);
  ~EliminateDemo() override;
  void Fields(auto& f) {
    BaseUIForm::Fields(f);
    f("timeInterval", timeInterval), f("totalLevelNumber", totalLevelNumber), f("difficulty", difficulty);
    f("playerTag", playerTag), f("babyTargetTypes", babyTargetTypes), f("popTypes", popTypes), f("preProps", preProps);
    f("enableTargetFly", enableTargetFly), f("enableLog", enableLog), f("enablePropStrategy", enablePropStrategy);
    f("propStrategyNumber", propStrategyNumber), f("isSuperExchangeMode", isSuperExchangeMode);
    f("downSizeGrid", downSizeGrid), f("enableExchageChargeCountPop", enableExchageChargeCountPop);
    f("uiPropHammerFreeCount", uiPropHammerFreeCount), f("uiPropHorizonFreeCount", uiPropHorizonFreeCount);
    f("uiPropVerticalFreeCount", uiPropVerticalFreeCount), f("uiPropShuffleFreeCount", uiPropShuffleFreeCount);
    f("enableMusic", enableMusic), f("enableSound", enableSound);
  }
  void Start() override;
  void Update() override;

  // Choosing and starting a level.
  void MoveLevel(int offset) const;
  void ChangeSpeed() const;
  void SetPlayerType(int index) const;
  void ShowPreWindow();
  void PrePropButtonClicked(int index);
  void OnPreOKButtonClicked() { Show(); }
  void OnPreCancelButtonClicked();
  void Show();

  // During and after it.
  void ShowCurrentTargetInfo() const;
  // The position is in screen pixels.
  void OpenVideoPropChest(engine::Vec2 startPosition);
  void PresentVideoProp();
  void OnBuyStepButtonClicked();
  void OnBackButtonClicked() { Close(); }
  void OnLoseCancelButtonClicked() { Close(); }
  void Close();

  std::unique_ptr<deriz::autoplayer::AIMatching> player;  // from the first step on

 private:
  struct Choice {
    int level, times;
  };

  void OnDestroy() override;
  void ConnectControls();
  void ListenToGame();
  void CountFrame(float seconds);

  std::optional<Choice> ChosenLevel() const;
  void StartLevel(Choice choice);
  void Equip();
  std::vector<deriz::PrePropType> PreProps() const;

  void OnGameWinned(int bonusCount);
  void RecordAutoPlay();
  void OnLosed(const std::vector<deriz::TargetInfo>& missing);
  engine::Routine FlyToChest(engine::Vec2 startPosition);

  void HideAll() const;
  void ShowLevelSelectWindow();
  void ShowPrePropMarks() const;
  void ShowTargets(std::string_view window, const std::vector<deriz::TargetInfo>& targets) const;
  void ShowSpecialCounts(std::string_view suffix) const;
  void ShowChest(bool open) const;
  void Write(std::string_view label, std::string_view text) const;
  // Presses a button, after the moment that a person would need.
  void Press(void (EliminateDemo::*button)());

  float timeInterval = 0.5f;
  int totalLevelNumber = 1000;
  deriz::LevelDifficulty difficulty = deriz::LevelDifficulty::Normal;
  deriz::PlayerType playerTag = deriz::PlayerType::None;
  std::vector<deriz::EliminateItemType> babyTargetTypes, popTypes;
  std::vector<deriz::PrePropType> preProps;  // for every level, after the chosen ones
  bool enableTargetFly = true, enableLog = true, enablePropStrategy = true;
  int propStrategyNumber = 0;
  bool isSuperExchangeMode = false, downSizeGrid = false, enableExchageChargeCountPop = false;
  // Seconds for which a booster is free.
  int uiPropHammerFreeCount = 0, uiPropHorizonFreeCount = 0, uiPropVerticalFreeCount = 0, uiPropShuffleFreeCount = 0;
  bool enableMusic = true, enableSound = true;

  deriz::Eliminate& game;
  std::unique_ptr<deriz::autoplayer::Helper> helper;
  int frameCount = 0;
  float timeCount = 0;
  double scoreUpdatePeriod = 0.5;
  double videoTimeCountDown = -1;  // until the chest may come again
  bool usePreBomb = false, usePreExchange = false, usePreMissile = false;
};

}  // namespace game
