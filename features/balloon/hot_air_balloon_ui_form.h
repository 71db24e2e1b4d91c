#pragma once

#include <vector>

#include "kit/events/event_form.h"

namespace game {

class HotAirBalloonItem;
class HotAirBalloonScervices;

// The balloon race. It opens on what the player saw last, and `Animation` moves on to what is known now.
class HotAirBalloonUIForm : public EventForm {
 public:
  using EventForm::EventForm;
  void Create() override;
  void Display() override;
  void Hiding() override;
  void OnClose() override;

  // `action`, which may be empty, runs if the player closes the form. After a stage that ends here, the next race is
  // offered instead.
  void Init(Action action);
  void Animation();
  static void ShowAndAnimate(Context& context, Action action);

 private:
  HotAirBalloonScervices& Race() const;
  void DrawTexts();
  void DrawTime();
  void DrawHeights();
  void FillLanes();
  bool MustClaim() const;
  engine::Routine LoseOnArrival();

  std::vector<HotAirBalloonItem*> lanes;
  EndTimer windowEnd{context.time};
};

}  // namespace game
