#pragma once

#include "frame/forms/base_item.h"
#include "frame/time/end_timer.h"

namespace game {

// The mystery box on wings, which crosses the map again and again until it is tapped. Its service never starts it.
class MysteryBoxEntrance : public BaseItem {
 public:
  using BaseItem::BaseItem;
  void Fields(auto& f) { f("flightTime", flightTime); }
  void Create() override;

  void Fly();

 private:
  void Land();
  void OnTap();

  float flightTime = 20;
  engine::Ref<engine::Object> Entrance;
  engine::Handle flight;
  EndTimer pause{context.time};
};

}  // namespace game
