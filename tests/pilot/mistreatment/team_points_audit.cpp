#include "tests/pilot/mistreatment/team_points_audit.h"

#include "account/identity/account.h"
#include "app/app.h"
#include "engine/core/format.h"
#include "features/race/names.h"
#include "features/war/names.h"
#include "standins/server/server.h"
#include "standins/server/users.h"
#include "tests/pilot/mistreatment/stored.h"

namespace pilot {
namespace {

using engine::Json;

constexpr std::string_view kUploadPath = "v2/userSaveData";

// Returns the game's record of that race or war. After a change of team whose reply was lost there is none until the
// next launch, since the record is still that of the old team.
std::optional<Json> RecordOf(const game::Context& context, const std::string& contest) {
  const bool isRace = contest.starts_with("race");
  const Json record =
      Saved(context, isRace ? game::ProConst::DATA_RACING_ACTIVITY_DATA : game::ProConst::DATA_REGIMENTAL_WARFARE_DATA);
  const bool isOfThatTeam = contest.find(record.value("teamID", "none")) != contest.npos;
  return isOfThatTeam ? std::optional(record) : std::nullopt;
}

}  // namespace

// Returns the player's points in the running contests of their team.
TeamPointsAudit::Points TeamPointsAudit::OnServer() const {
  const auto& user = pilot.app.context.Get<game::Account>().m_user;
  const standins::Database& server = pilot.network.EmbeddedServer().store;
  const std::optional<std::string> team = user ? server.Get(standins::OwnKey(user->Userid, "team")) : std::nullopt;
  if (!team) return {};

  Points points;
  const Json contests = Parsed(server.Get("team/" + *team)).value("contests", Json::object());
  for (const auto& [id, end] : contests.items()) {
    if (end.get<int64_t>() <= standins::Milliseconds(ledger.Truth(pilot.scene.clock))) continue;
    points[id] =
        Parsed(server.Get("contest/" + id)).value("points", Json::object()).value(standins::Md5(user->Userid), 0);
  }
  return points;
}

void TeamPointsAudit::Sending(const standins::Traffic& traffic) {
  uploading = traffic.path == kUploadPath;
  if (uploading) before = OnServer();
}

void TeamPointsAudit::ServerCommitted() {
  if (!std::exchange(uploading, false)) return;
  for (const auto& [contest, points] : OnServer()) {
    if (points <= before[contest]) continue;
    if (!RecordOf(pilot.app.context, contest)) ledger.foreignPoints[contest] += points - before[contest];
    ++ledger.tally["upload of team points"];
  }
}

void TeamPointsAudit::Compare() {
  const bool countsAnew = std::exchange(ledger.hasForeignPoints, false);
  for (const auto& [contest, points] : OnServer()) {
    const std::optional<Json> record = RecordOf(pilot.app.context, contest);
    const bool takesPart = record && record->value("treasureId", "") == contest;
    const int counted = takesPart ? record->value("racingActivityNum", 0) : 0;
    const int confirmed = takesPart ? counted - record->value("notUploaded", 0) : 0;
    int& foreign = ledger.foreignPoints[contest];
    if (countsAnew) foreign = points - confirmed;  // below 0 if another phone has left the team and joined it again
    const bool lost = points < confirmed + std::min(foreign, 0);
    const bool twice = points > counted + std::max(foreign, 0);
    if (!takesPart || (!lost && !twice)) continue;
    throw Discrepancy(engine::Format(
        "{0}: the server has {1} points in {2}; the game has counted {3}, {4} are confirmed, {5} foreign",
        lost ? "lost" : "twice", points, contest, counted, confirmed, foreign));
  }
}

}  // namespace pilot
