#pragma once

#include "events/common/event_entrance.h"

namespace game {

class RemoveAdsEntrance : public EventEntrance {
 public:
  using EventEntrance::EventEntrance;
  void Init() override;

 private:
  void Refresh() override;
  void OnEntrance() override;
};

}  // namespace game
