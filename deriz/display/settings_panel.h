#pragma once

#include <array>

#include "deriz/display/display_part.h"

namespace engine {
struct Curve;
class Image;
}  // namespace engine

namespace deriz {

struct DisplayLook;

// The panel behind the gear: music, sound and the way out of the level. The board takes no touches while it is open.
class SettingsPanel : public DisplayPart {
 public:
  // The gear that opens the panel belongs to the boosters' row, and slides with it.
  SettingsPanel(LevelRun& run, engine::Object& root, engine::Object& settingUnfoldButton, const DisplayLook& look);

  void SettingButtonClicked();
  void SettingPanelForceHide();
  void SetMusic();
  void SetSound();
  void BackButtonClicked();

  bool SettingShowing() const { return static_cast<bool>(boardBar); }

 private:
  struct SlidingButton {
    engine::Object& button;
    const engine::Object& marker;  // at the height where it rests
    const engine::Curve& showRateCurve;
    const engine::Curve& hideRateCurve;
  };

  void SetShowing(bool showing);
  engine::Routine Open();
  engine::Routine Close();
  void PlaceButtons(const std::function<float(const SlidingButton&)>& shareShown) const;
  void Darken(float share) const;
  void TurnGears(std::string_view state) const;
  void Switch(bool shouldPlaySound, bool shouldPlayMusic);
  void SetMusicAndSoundState() const;

  engine::Object& settingUnfoldButton;
  engine::Image& settingFoldPanel;
  const float settingPanelAlpha;
  const std::array<SlidingButton, 3> buttons;
  engine::Hold boardBar;
};

}  // namespace deriz
