#pragma once

#include <functional>
#include <string>
#include <vector>

#include "deriz/eliminate_types.h"
#include "engine/core/component.h"
#include "engine/core/math.h"

namespace deriz {

// The figure that brings a live event's props. Its clip says when they leave its hands (the event "OnAnimationDone")
// and when the show is over ("OnAnimationDone2").
class EliminateActivitySend : public engine::Component {
 public:
  using Component::Component;
  void Fields(auto& f) { f("showGOs", showGOs); }

  // Shows the style's figure after the delay, in place of a show that is still waiting. `OnSendProp` gets the figure's
  // world position.
  void StartMove(ActivityPropSendShowStyle showStyle, float delay, std::function<void(engine::Vec2)> OnSendProp,
                 std::function<void()> OnMoveEnd);

 private:
  std::vector<std::string> showGOs;  // by style
};

}  // namespace deriz
