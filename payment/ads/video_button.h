#pragma once

#include <string>

#include "engine/core/hold.h"
#include "engine/core/ref.h"
#include "frame/context.h"
#include "frame/messages/message_center.h"

namespace game {

// A button that plays a video is grey while there is none to see. It can still be tapped; a notice then says so.
class VideoButton {
 public:
  explicit VideoButton(Context& context) : context(context) {}

  // Keeps this button's look up to date from now on, and no longer that of the one before.
  void Follow(engine::Object& button, std::string placement);
  void Stop();

 private:
  void Look();

  Context& context;
  engine::Ref<engine::Object> shown;
  std::string page;
  Subscription loaded;
  engine::Hold cooldown;
};

}  // namespace game
