#pragma once

#include "features/gift_bag/names.h"
#include "kit/events/event_entrance.h"

namespace game {

// The pack that is on sale, in the picture of its skin.
class SpecialGiftBagEntrance : public EventEntrance {
 public:
  using EventEntrance::EventEntrance;
  void Init() override { RefreshOn(ProConst::MESSAGE_UPDATE_SPECIAL_GIFT_BAG_ENTRANCE); }

 private:
  void Refresh() override;
  void OnEntrance() override;
};

}  // namespace game
