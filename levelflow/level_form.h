#pragma once

#include <functional>

#include "engine/core/hold.h"
#include "frame/forms/base_ui_form.h"

namespace game {

// A form on the way into or out of a level. For as long as it is on screen, the board takes no input.
class LevelForm : public BaseUIForm {
 public:
  using BaseUIForm::BaseUIForm;

  void Enabled() final;
  void Disabled() final { boardLock.End(); }

 protected:
  bool IsShown() const { return object.Active() && !object.IsDestroyed(); }
  // Makes a tap on the button play the click sound and run `action`, instead of what it did before. While a video is on
  // its way, a tap does nothing: the player would go on for coins or leave, and then watch the video in vain.
  void OnTap(engine::Object& button, std::function<void()> action) const;
  // For a button that takes coins. A form may come up under a finger that is still busy elsewhere, so in its first half
  // second this does nothing.
  void OnPayingTap(engine::Object& button, std::function<void()> action) const;
  // Wraps `action` so that it does nothing once the form has been destroyed, as by a restart.
  std::function<void()> WhileAlive(std::function<void()> action);
  // Reports the tap on a video button and plays the video. `rewarded` runs only if it is watched to its end.
  void ShowVideo(const char* placement, std::function<void()> rewarded);
  // Shows the video button beside the main one, and reports it, or hides it; the main button gets the rest of the row.
  void OfferVideo(engine::Object& videoButton, engine::Object& mainButton, const char* placement, bool offered,
                  float narrowWidth) const;

 private:
  engine::Hold boardLock;
  double shownAt = 0;
};

}  // namespace game
