#pragma once

#include <string_view>
#include <vector>

#include "features/collection/collect_stages.h"
#include "frame/forms/base_item.h"

namespace game {

class CollectBar;

// The collect event's bar on the map. On the way back from a win it plays what that win has collected, and then lets
// the entrances animate: once for each request, even while it is hidden.
class MainCollect : public BaseItem {
 public:
  using BaseItem::BaseItem;
  void Create() override;

  void Init() override;

 private:
  using Steps = std::vector<CollectStep>;

  void OnDestroy() override { answers.StopAll(); }
  engine::Routine Answer();
  engine::Routine CollectAnimation(Steps steps);
  engine::Routine FlyPiecesIn(int count);
  engine::Routine ShowOneStage(Steps steps);
  engine::Routine ShowSeveralStages(Steps steps);
  engine::Routine ProgressBarMovement(CollectStep step);
  engine::Routine FlyNextRewardIn(int giftId);

  int GiftOf(const CollectStep& step) const;
  void Rest();

  engine::Ref<CollectBar> bar;
  engine::Handle playing;
  engine::Routines answers{scene, &object};
};

}  // namespace game
