#pragma once

#include "kit/events/event_form.h"
#include "payment/ads/video_button.h"

namespace game {

// Offers the mystery box for a video.
class MysteryBoxUIForm : public EventForm {
 public:
  using EventForm::EventForm;
  void Create() override;
  void OnClose() override { CloseUIForm(); }

  void Init();

 private:
  void WatchVideo();

  VideoButton videoButton{context};
};

}  // namespace game
