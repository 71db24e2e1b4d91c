#pragma once

#include <functional>

#include "levelflow/entry/play_form.h"

namespace game {

class HotAirBalloonLevelFrontItem;
class TargetRow;

// Comes before a level: its goals, the props to take along, and Play.
class LevelFrontUIForm : public PlayForm {
 public:
  // May be empty. It runs if the player closes the form, not if the level is entered.
  using Action = std::function<void()>;

  using PlayForm::PlayForm;
  void Create() override;
  void Display() override;
  void OnClose() override;

  // Opens it for the newest level, or for the competition's stage. `endAction` also runs if there is nothing to play.
  static void ShowFrontUI(Context& context, Action endAction);

  void Init(int lv, Action action);
  // `lv` is the map's newest level: the competition knows its stage.
  void CompetitionInit(int lv, Action action);

 private:
  void Refuse(int lv, const Action& action);
  void NoteLevel(int lv, int mode, LevelBtnEnum kind);
  void Fill(int shownNumber, int titleID);
  void InitElements(int lv);
  void Decorate(LevelBtnEnum kind);
  void InitEvents(LevelBtnEnum kind);

  void Play() override { PayAndLoad(false); }
  void PlayWithVideo() override;
  void OnVideoRewarded() override { PayAndLoad(true); }
  void PayAndLoad(bool watchedVideo);
  void ShowLevel(bool watchedVideo);

  engine::Ref<engine::Object> panel, normalLevel, coinLevel, hardLabel, superHardLabel;
  engine::Ref<TargetRow> targets;
  engine::Ref<HotAirBalloonLevelFrontItem> balloons;
  Action endAction;
};

}  // namespace game
