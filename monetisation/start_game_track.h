#pragma once

#include "frame/context.h"

namespace game {

// The analytics of starting, playing and paying.
class StartGameTrack {
 public:
  explicit StartGameTrack(Context& context) : context(context) {}
  virtual ~StartGameTrack() = default;

  // Counts the launch and dates the first one, which difficulty rules and test groups go by.
  virtual void InitTrack();
  virtual void InitTrackAddMsgListener() {}
  virtual void InitTrack2() {}
  virtual void InitTrack3() {}

 protected:
  Context& context;
};

}  // namespace game
