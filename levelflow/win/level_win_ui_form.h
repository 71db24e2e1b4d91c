#pragma once

#include <functional>

#include "engine/core/handle.h"
#include "levelflow/level_form.h"

namespace engine {
class Text;
}

namespace game {

class DifficultyPanel;
class TargetRow;
class WinStreakProgressBar;

// Celebrates a won level over its board, and leads on to the map or to the next mandatory level.
class LevelWinUIForm : public LevelForm {
 public:
  using LevelForm::LevelForm;
  void Fields(auto& f) {
    LevelForm::Fields(f);
    f("star", star), f("highstar", highstar);
  }
  void Create() override;
  void Display() override;
  void Hiding() override;
  void OnClose() override;

  // The buttons come once the stars have landed. Only a win that unlocked a level offers a video.
  void Init(int starNum, int Score, bool unlockLevel);
  // The competition shows neither stars nor score.
  void CompetitionInit(bool unlockLevel);

 private:
  void Fill(int titleID, int number, bool unlockLevel);
  int ShowBtn(bool unlockLevel);
  void TargetIcons();
  void ShowScore(int score, int starNum);
  void ShowStar(int starNum, std::function<void()> action);
  void ShowStarBackgrounds(bool shown);

  void ShowButtons();
  void WatchVideo();
  void Next();

  std::string star, highstar;  // pictures
  engine::Ref<engine::Object> mapPart, competitionPart, starSlots, buttons, nextButton, videoButton, closeButton;
  engine::Ref<engine::Text> scoreText, videoCoins;
  engine::Ref<DifficultyPanel> window;
  engine::Ref<TargetRow> targets;
  engine::Ref<WinStreakProgressBar> winStreak;
  bool Competition = false;
  int winCoinADS = 0;  // the gift for the video
  engine::Handle starsLanding, starsRising, scoreCounting;
};

}  // namespace game
