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

// Call it after a reply without standings that this version can read. Returns whether none will come any more, since
// the contest ended more than a day ago. Then what the phone holds settles it.
template <class Reply>
bool IsGone(const Context& context, const std::optional<Reply>& reply, engine::UtcTime end) {
  return reply && context.time.IsConfirmed(engine::AddDays(end, 1));
}

// Returns the members, the best first. The player gets at least `points`, since the server hears late of what was won
// without a connection. Once the contest has ended, the server takes no more points. Then its list decides the places,
// so that no teammate gets the same gift, and `points` only show whether the player took part.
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
