#include "events/components.h"

#include "events/common/countdown.h"
#include "events/common/ranking_list.h"
#include "frame/components.h"

namespace game {

void RegisterEventComponents(engine::Assets& assets) { RegisterComponents<Countdown, RankingList>(assets); }

}  // namespace game
