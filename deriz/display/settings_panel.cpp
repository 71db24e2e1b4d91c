#include "deriz/display/settings_panel.h"

#include "deriz/display/display_look.h"
#include "deriz/manager/boosters.h"
#include "deriz/manager/eliminate_manager.h"
#include "deriz/manager/level_run.h"
#include "deriz/manager/pages.h"
#include "engine/motion/clip_player.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"

namespace deriz {
namespace {

constexpr float settingShowSpeed = 2;
constexpr float settingHideSpeed = 3;

// By difficulty.
constexpr std::string_view kBackgrounds[] = {"background", "background_hard", "background_super_hard"};

void Dress(const engine::Object& button, LevelDifficulty difficulty) {
  if (difficulty == LevelDifficulty::NotSet) return;
  for (const std::string_view background : kBackgrounds) {
    button.Need(background).SetActive(background == kBackgrounds[static_cast<int>(difficulty)]);
  }
}

}  // namespace

SettingsPanel::SettingsPanel(LevelRun& run, engine::Object& root, engine::Object& settingUnfoldButton,
                             const DisplayLook& look)
    : DisplayPart(run, root),
      settingUnfoldButton(settingUnfoldButton),
      settingFoldPanel(root.Need<engine::Image>()),
      settingPanelAlpha(settingFoldPanel.Alpha()),
      buttons{{
          {root.Need("music"), root.Need("musicPosition"), look.settingMusicShowRateCurve,
           look.settingMusicHideRateCurve},
          {root.Need("sound"), root.Need("soundPosition"), look.settingSoundShowRateCurve,
           look.settingSoundHideRateCurve},
          {root.Need("exit"), root.Need("exitPosition"), look.settingExitShowRateCurve, look.settingExitHideRateCurve},
      }} {
  Dress(settingUnfoldButton, run.difficulty);
  Dress(root.Need("fold"), run.difficulty);
  for (const SlidingButton& sliding : buttons) Dress(sliding.button, run.difficulty);
  Show("exit", run.number > look.hideExitButtonLevel);
  SetMusicAndSoundState();

  Keep(settingUnfoldButton.Need<engine::Button>().tapped.On([this] { SettingButtonClicked(); }));
  OnTap("fold", [this] { SettingButtonClicked(); });
  OnTap("music", [this] { SetMusic(); });
  OnTap("sound", [this] { SetSound(); });
  OnTap("exit", [this] { BackButtonClicked(); });

  Keep(run.manager.muteChanged.On([this] { SetMusicAndSoundState(); }));
  Keep(run.outcome.won.On([this] { SettingPanelForceHide(); }));
  Keep(run.pages.leaving.On([this] { SettingPanelForceHide(); }));
  Keep(run.tutorial.waveShown.On([this](const TutoralWave&) { SettingPanelForceHide(); }));
  Keep(run.boosters.chosen.On([this](PropType) { SettingPanelForceHide(); }));
  Keep(run.wholeInteractionChanged.On([this](bool enabled) {
    if (!enabled) SettingPanelForceHide();
  }));
}

void SettingsPanel::SettingButtonClicked() {
  if (!run.IsWholeInteractionEnabled() || run.outcome.IsInWinState() || run.pages.IsPageMove()) return;
  if (run.tutorial.ShouldTutoral() || run.boosters.IsUIPropSelected()) return;
  run.PlaySound(EliminateSoundType::ButtonClicked);
  SetShowing(!SettingShowing());
  if (SettingShowing()) run.manager.SetButtonClicked();
}

void SettingsPanel::SettingPanelForceHide() {
  if (SettingShowing()) SetShowing(false);
}

void SettingsPanel::BackButtonClicked() {
  if (run.pages.IsPageMove() || run.boosters.IsUIPropSelected()) return;
  SettingButtonClicked();
  run.PlaySound(EliminateSoundType::ButtonClicked);
  if (!run.tutorial.ShouldTutoral() && !run.outcome.IsWin() && !run.outcome.IsLose()) run.manager.BackButtonClicked();
}

void SettingsPanel::SetShowing(bool showing) {
  boardBar = showing ? run.input.Bar() : engine::Hold();
  root.SetActive(true);
  settingUnfoldButton.SetActive(false);
  routines.StopAll();
  routines.Run(showing ? Open() : Close());
}

engine::Routine SettingsPanel::Open() {
  TurnGears("show");
  for (float rate = 0; rate < 1; rate += engine::kStep * settingShowSpeed) {
    Darken(rate);
    PlaceButtons([rate](const SlidingButton& sliding) { return sliding.showRateCurve(rate); });
    co_await engine::NextStep{};
  }
  PlaceButtons([](const SlidingButton&) { return 1.0f; });
}

engine::Routine SettingsPanel::Close() {
  TurnGears("hide");
  for (float rate = 0; rate < 1; rate += engine::kStep * settingHideSpeed) {
    Darken(1 - rate);
    PlaceButtons([rate](const SlidingButton& sliding) { return sliding.hideRateCurve(rate); });
    co_await engine::NextStep{};
  }
  PlaceButtons([](const SlidingButton&) { return 0.0f; });
  root.SetActive(false);
  settingUnfoldButton.SetActive(true);
}

// Reads the markers each time, so that the buttons stay right if the markers have moved.
void SettingsPanel::PlaceButtons(const std::function<float(const SlidingButton&)>& shareShown) const {
  const float settingHideX = root.Need("hidePosition").Position().x;
  const float settingShowX = root.Need("fold").Position().x;
  for (const SlidingButton& sliding : buttons) {
    sliding.button.SetPosition(
        {engine::Lerp(settingHideX, settingShowX, shareShown(sliding)), sliding.marker.Position().y});
  }
}

void SettingsPanel::Darken(float share) const {
  settingFoldPanel.SetColor({0, 0, 0, share * settingPanelAlpha});
  root.Need<engine::Image>("glaze").SetAlpha(share);
}

void SettingsPanel::TurnGears(std::string_view state) const {
  for (engine::ClipPlayer* gear : root.Need("fold").All<engine::ClipPlayer>()) gear->Play(state);
}

void SettingsPanel::SetMusic() { Switch(!run.settings.muteSound, run.settings.muteMusic); }
void SettingsPanel::SetSound() { Switch(run.settings.muteSound, !run.settings.muteMusic); }

void SettingsPanel::Switch(bool shouldPlaySound, bool shouldPlayMusic) {
  if (run.pages.IsPageMove()) return;
  run.manager.SetMusicAndSound(shouldPlaySound, shouldPlayMusic);
  run.manager.NotifyMusicAndSoundChanged();
  run.PlaySound(EliminateSoundType::ButtonClicked);
}

void SettingsPanel::SetMusicAndSoundState() const {
  Show("music/no", run.settings.muteMusic);
  Show("sound/no", run.settings.muteSound);
}

}  // namespace deriz
