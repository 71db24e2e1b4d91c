// What the race's form and its panel on the pre-level form share.
#pragma once

#include <string>
#include <vector>

#include "features/balloon/hot_air_balloon_scervices.h"

namespace engine {
class Object;
}

namespace game {

// Fills the children "_Head" and "_Name".
void ShowRacer(engine::Object& widget, bool own, const PersonHotAirBalloonData& racer);
int StageTitle(int stage);

// The keys of the members who get a lane: the first ones, and always the player.
std::vector<std::string> LaneKeys(const Racers& members, const std::string& own, size_t lanes);

// Pays a won stage, shows the gift, and then offers the next race.
void ClaimBalloonStage(Context& context);
// Shows the start form if a new race can begin, or else the map's next pop-up.
void OfferNextRace(Context& context);

}  // namespace game
