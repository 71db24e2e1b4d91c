#pragma once

#include <string_view>

#include "levelflow/level_entry.h"
#include "levelflow/level_form.h"

namespace game {

class CollegeDoubleLabel;
class DifficultyPanel;
class LevelFrontThirdOrderActivity;
class PropSlots;

// A form on which the player chooses props and starts a level: before the first attempt, and after a lost one.
class PlayForm : public LevelForm {
 public:
  using LevelForm::LevelForm;
  void Create() override;

 protected:
  // The two buttons.
  virtual void Play() = 0;
  virtual void PlayWithVideo() = 0;
  virtual void OnVideoRewarded() = 0;
  // Ends in `OnVideoRewarded`, unless the player has entered the level or left the form meanwhile.
  void WatchVideo(const char* placement);

  // For `Display`: plays the opening sound and clears the last choice of props.
  void Open() const;
  // Notes in `TemporaryData` which stage the competition has reached. Returns the level that it plays, or 0.
  int NoteStage() const;
  // The win ladder, while it runs, takes the place of the child "_Target". Returns whether it does.
  bool ShowLadder(bool animated) const;
  // Lays the form out for a kind of level. Returns false, and changes nothing, if it can't be played.
  bool Difficulty(LevelBtnEnum btnEnum, int lv, int titleID) const;
  void OfferPlayWithVideo(const char* placement, bool allowed = true) const;
  LevelProps TakeChosenProps(bool watchedVideo, std::string_view reason) const;

  int Lv = 0;  // what Play enters
  deriz::LevelDifficulty levelEnum = deriz::LevelDifficulty::Normal;
  engine::Ref<engine::Object> closeButton;
  engine::Ref<CollegeDoubleLabel> doubleLabel;

 private:
  engine::Ref<engine::Object> playButton, ADPlay, Target, SweepingCoins;
  engine::Ref<DifficultyPanel> window;
  engine::Ref<PropSlots> PropList;
  engine::Ref<LevelFrontThirdOrderActivity> ladder;
};

}  // namespace game
