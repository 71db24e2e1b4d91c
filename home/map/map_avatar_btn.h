#pragma once

#include "frame/forms/base_item.h"

namespace game {

// The player's pin on the map, or one of the two that point to it from the screen's edges.
class MapAvatarBtn : public BaseItem {
 public:
  using BaseItem::BaseItem;

  // These two set what a tap does: scroll the map back to the newest level, or open that level.
  void Init() override;
  void OpenLevel();

  void SetLocalPosition(engine::Vec2 position) { object.SetPosition(position); }
  // Makes it bob above its present position.
  void DriftAnimation();
  void KliiDriftAnimation() { sequenceAnimation.Stop(); }

 private:
  void OpenNewestLevel();

  engine::Handle sequenceAnimation;
  engine::Hold tap;
};

}  // namespace game
