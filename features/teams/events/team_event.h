// What the team's race and its war have in common, besides their points.
#pragma once

#include <string>
#include <vector>

namespace game {

struct Context;

// The device's clock may be a second ahead of the server's, which tells nobody the result before the end.
inline constexpr double kEndGraceSeconds = 1;

// Whether the player has been shown the teams and has reached this level.
bool MayTakePart(const Context& context, int startLevel);

// Sends an analytics event whose details begin with the player's level and the name of the event's service.
void TrackTeamEvent(Context& context, const char* event, const char* service, std::vector<std::string> details);

}  // namespace game
