#include "deriz/presentation/activity_send.h"

#include <algorithm>

#include "deriz/presentation/messager.h"
#include "engine/core/object.h"

namespace deriz {

void EliminateActivitySend::StartMove(ActivityPropSendShowStyle showStyle, float delay,
                                      std::function<void(engine::Vec2)> OnSendProp, std::function<void()> OnMoveEnd) {
  StopRoutines();
  for (const std::string& path : showGOs) object.Need(path).SetActive(false);

  engine::Object& moveRoot = object.Need(showGOs.at(static_cast<size_t>(showStyle)));
  auto& relay = moveRoot.Need<EliminateMessager>();
  relay.AddOnAnimationDoneEvent([&moveRoot, OnSendProp] {
    if (OnSendProp) OnSendProp(moveRoot.World().XY());
  });
  relay.AddOnAnimationDoneEvent2([OnMoveEnd] {
    if (OnMoveEnd) OnMoveEnd();
  });
  Run(engine::After(std::max(delay, engine::kStep), [&moveRoot] { moveRoot.SetActive(true); }));
}

}  // namespace deriz
