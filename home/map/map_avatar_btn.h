#pragma once

#include "frame/forms/base_item.h"

namespace game {

// The player's pin on the map, or one of the two that point to it from the screen's edges.
class MapAvatarBtn : public BaseItem {
 public:
  using BaseItem::BaseItem;

  // From now on a tap scrolls the map back to the newest level, or opens that level.
  void Init() override;
  void OpenLevel();

  void SetLocalPosition(engine::Vec2 place) { object.SetPosition(place); }
  // It bobs above the place where it stands now.
  void DriftAnimation();
  void KliiDriftAnimation() { sequenceAnimation.Stop(); }

 private:
  void OpenNewestLevel();

  engine::Handle sequenceAnimation;
  engine::Hold tap;
};

}  // namespace game
