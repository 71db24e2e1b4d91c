#include "features/teams/events/team_event_points.h"

#include <algorithm>
#include <limits>

#include "account/identity/server_calls.h"
#include "account/identity/server_service.h"
#include "data/level_worth.h"
#include "engine/core/record.h"

namespace game {
namespace {

constexpr double kSecondsBetweenTries = 60;

}  // namespace

void TeamEventPoints::Value(LevelBtnEnum kind) {
  const LevelWorth worth = WorthOf(context, kind);
  ItemCollectNumDouble = worth.doubled;
  CrownNum = GMCrownNum >= 1 ? GMCrownNum : worth.Total();
}

void TeamEventPoints::Add() {
  for (int* counter : {&counters.total, &counters.notUploaded, &counters.unsent.points}) {
    *counter = static_cast<int>(std::min<int64_t>(int64_t{*counter} + CrownNum, std::numeric_limits<int>::max()));
  }
  save();
  AskUntilSent();
}

void TeamEventPoints::AskUntilSent() {
  later.After(kSecondsBetweenTries, [this] {
    if (counters.notUploaded == 0) return;
    query();
    AskUntilSent();
  });
}

// Standings that were asked for before an upload has ended may not show it yet.
std::function<void(int)> TeamEventPoints::Comparison() {
  return [this, asked = uploads](int confirmed) {
    if (uploading || asked != uploads || counters.notUploaded == 0) return;
    const auto [unsent, foreign] = counters.unsent;
    const bool arrived = confirmed >= counters.total - unsent + foreign;
    if (arrived) counters.notUploaded = unsent;
    counters.unsent = {0, confirmed - (counters.total - counters.notUploaded)};
    save();
    if (counters.notUploaded > 0) Upload();
  };
}

void TeamEventPoints::Upload() {
  uploading = true;
  UserData fields;
  engine::WriteJson(*fields[field], counters.notUploaded);
  const auto answered = [this, user = SignedInUserId(context)](bool success) {
    uploading = false;
    ++uploads;
    if (!success || user != SignedInUserId(context)) return;
    counters.notUploaded = counters.unsent.points;
    save();
    query();  // The points count only once the standings show them.
  };
  context.Get<ServerService>().UserSaveData(fields, /*isUserData=*/true, /*SaveObjectData=*/false, answered);
}

void TeamEventPoints::Reset() {
  counters.total = counters.notUploaded = 0;
  counters.unsent = {};
}

}  // namespace game
