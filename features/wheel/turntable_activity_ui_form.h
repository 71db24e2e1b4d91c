#pragma once

#include "kit/events/event_form.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace game {

class TurntableActivityServices;
class TurntableDial;

// The wheel with its one button, the way to the chest and the wait for the next day. It closes at the end of each spin
// and comes back when the prize has been shown.
class TurntableActivityUIForm : public EventForm {
 public:
  using EventForm::EventForm;
  void Create() override;
  void Hiding() override;
  void OnClose() override;
  BaseUIForm* OnBack() override;

  void Init();

 private:
  enum class RollState { None, Speed };

  TurntableActivityServices& Wheel() const;
  bool IsSpinning() const { return CurState == RollState::Speed; }

  void TurntableActivityUpdate();
  void BtnADSpin();
  // Without a `tap` the button is grey.
  void SetButton(Action tap);
  void Schedule();
  void NextFreeSpin();
  void ShowChestPreview();

  void SpinForFree();
  void WatchVideo();
  engine::Routine SpinTheWheel(int itemNumber, bool ad);

  engine::Ref<TurntableDial> dial;
  engine::Ref<engine::Object> ADSpin, ADSpinImg, Point, scheduleNum, Gift, NextFreeSpinTiem;
  engine::Ref<engine::Text> ADSpinText, nextFreeSpinText;
  engine::Ref<engine::Image> scheduleFill;

  RollState CurState = RollState::None;
  engine::Hold cooldownTimer, nextDayTimer;
};

}  // namespace game
