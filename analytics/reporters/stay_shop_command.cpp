#include "analytics/reporters/stay_shop_command.h"

#include "analytics/tracker.h"
#include "engine/core/format.h"
#include "frame/constants/analytics_names.h"
#include "frame/time/time_mgr.h"

namespace game {

void StayShopCommand::Start() {
  seconds = 0;
  const auto tick = [this](int) {
    context.Get<Tracker>().TrackEvent(ProConst::TRACK_SHOP_STAY, {engine::ToText(++seconds)});
  };
  timer = context.time.HoldTimer(context.time.SetInterval(1, tick, /*times=*/-1));
}

}  // namespace game
