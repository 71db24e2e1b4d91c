#pragma once

#include "features/free_rewards/free_advertising_services.h"
#include "kit/events/event_form.h"
#include "payment/ads/video_button.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace game {

class Lauguage;

// The day's free rewards. Each video pays one and closes the form.
class FreeAdvertisingUIForm : public EventForm {
 public:
  using EventForm::EventForm;
  void Fields(auto& f) { EventForm::Fields(f), f("takenOutline", takenOutline), f("openOutline", openOutline); }
  void Create() override;
  void OnClose() override { CloseUIForm(); }

  void Init();

 private:
  void Bar(int num);
  void WatchVideo();
  void Reward(const FreeAdvertisingServices::Reward& reward);

  engine::Color takenOutline, openOutline;
  engine::Ref<engine::Object> scheduleBox, scheduleNum;
  engine::Ref<engine::Image> fill;
  engine::Ref<engine::Text> TotalCoinText;
  engine::Ref<Lauguage> progress;

  FreeAdvertisingData seen;  // as it stood when the form opened
  VideoButton videoButton{context};
  bool paid = false;  // The reward is flying, and the form is about to close.
};

}  // namespace game
