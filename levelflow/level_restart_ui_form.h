#pragma once

#include "data/level_kind.h"
#include "deriz/eliminate_types.h"
#include "levelflow/level_form.h"

namespace game {

class CollegeDoubleLabel;
class DifficultyPanel;
class LevelFrontThirdOrderActivity;
class LostLife;
class PropSlots;

// Lies over a lost level and offers to play it again. The back key does nothing here.
class LevelRestartUIForm : public LevelForm {
 public:
  using LevelForm::LevelForm;
  void Create() override;
  void Display() override;

  void Init(int lv, LevelBtnEnum levelBtnEnum);
  // The competition knows its stage; `lv` is not read.
  void CompetitionInit(int lv, LevelBtnEnum levelBtnEnum);

 private:
  void Fill(int lv, LevelBtnEnum levelBtnEnum);
  void Difficulty(LevelBtnEnum btnEnum, int lv, int titleID);

  bool PayLife();
  void Play();
  void PlayWithVideo();
  void OnVideoRewarded();
  void ShowLevel(bool watchedVideo);
  void BackToMap();

  engine::Ref<engine::Object> closeButton, playButton, ADPlay, Target, SweepingCoins;
  engine::Ref<DifficultyPanel> Panel;
  engine::Ref<PropSlots> PropList;
  engine::Ref<LostLife> life;
  engine::Ref<LevelFrontThirdOrderActivity> ladder;
  engine::Ref<CollegeDoubleLabel> doubleLabel;
  int Lv = 0;
  deriz::LevelDifficulty levelEnum = deriz::LevelDifficulty::Normal;
};

}  // namespace game
