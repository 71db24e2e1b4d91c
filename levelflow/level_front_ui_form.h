#pragma once

#include <functional>

#include "levelflow/level_entry.h"
#include "levelflow/level_form.h"

namespace game {

// Comes before a level: its goals, the props to take along, and Play.
class LevelFrontUIForm : public LevelForm {
 public:
  // May be empty. It runs if the player closes the form, not if the level is entered.
  using Action = std::function<void()>;

  using LevelForm::LevelForm;
  void Create() override;
  void Display() override;
  void OnClose() override;

  void Init(int lv, Action action);
  // `lv` counts the competition's stages.
  void CompetitionInit(int lv, Action action);

 private:
  void Refuse(int lv, const Action& action);
  void NameLevel(int lv, int mode, LevelBtnEnum kind);
  void Fill(int shownNumber, int titleID);
  void InitElements(int lv);
  void Difficulty(LevelBtnEnum btnEnum, int lv, int titleID);
  void InitEvents(LevelBtnEnum kind);

  void PlayWithVideo();
  void OnVideoRewarded();
  void Play(bool watchedVideo);
  void ShowLevel(bool watchedVideo);

  int Lv = 0;
  deriz::LevelDifficulty levelEnum = deriz::LevelDifficulty::Normal;
  Action endAction;
};

}  // namespace game
