#pragma once

#include "levelflow/entry/play_form.h"

namespace game {

class LostLife;

// Lies over a lost level and offers to play it again. The back key does nothing here.
class LevelRestartUIForm : public PlayForm {
 public:
  using PlayForm::PlayForm;
  void Create() override;
  void Display() override;

  void Init(int lv, LevelBtnEnum levelBtnEnum);
  // The competition knows its stage; `lv` is not read.
  void CompetitionInit(int lv, LevelBtnEnum levelBtnEnum);

 private:
  void Fill(int lv, LevelBtnEnum levelBtnEnum);

  bool PayLife();
  void Play() override;
  void PlayWithVideo() override;
  void OnVideoRewarded() override { ShowLevel(true); }
  void ShowLevel(bool watchedVideo);
  void BackToMap();

  engine::Ref<LostLife> life;
  bool paid = false;  // for the next entry
};

}  // namespace game
