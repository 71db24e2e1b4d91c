// What the team's race and its war have in common, besides their points.
#pragma once

#include <algorithm>
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "account/identity/server_calls.h"
#include "frame/context.h"
#include "frame/time/end_timer.h"
#include "frame/time/time_mgr.h"

namespace game {

// The device's clock may be a second ahead of the server's, which tells nobody the result before the end.
inline constexpr double kEndGraceSeconds = 1;
// Seconds until the result of an ended contest is asked for again, if it isn't there yet.
inline constexpr double kUntilAskedAgain = 30;

// Whether the player has been shown the teams and has reached this level.
bool MayTakePart(const Context& context, int startLevel);

// The Monday of the week whose contest ends at `date`. `end` comes from the table, in seconds from that Monday; the
// server's date may differ a little from it.
engine::UtcTime WeekOfContest(engine::UtcTime date, int end);

// Call it if a contest's reply brought no standings. More than a day after the end, the server no longer has them, or
// only in a form for later versions of the game. Then what the phone holds settles it. A missing reply doesn't count.
template <class Reply>
bool IsGone(const Context& context, const std::optional<Reply>& reply, engine::UtcTime end) {
  return reply && context.time.IsConfirmed(engine::AddDays(end, 1));
}

// The members, the best first, with at least these points for the player. The server hears of points that were won
// without a connection only later. Once the contest has ended, it takes no more: then they only show that the player
// took part, and the server's list decides the place, so that no teammate gets the same gift.
template <class Member>
std::vector<Member> WithOwnPoints(std::vector<Member> members, std::string Member::*key, int Member::*score,
                                  const std::string& ownKey, int points, bool ended) {
  const auto own = std::ranges::find(members, ownKey, key);
  if (own != members.end()) (*own).*score = std::max((*own).*score, ended ? std::min(points, 1) : points);
  if (!ended) std::ranges::stable_sort(members, std::greater{}, score);
  return members;
}

// Sends an analytics event whose details begin with the player's level and the name of the event's service.
void TrackTeamEvent(Context& context, const char* event, const char* service, std::vector<std::string> details);

}  // namespace game
