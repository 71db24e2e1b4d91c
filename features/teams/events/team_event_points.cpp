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
  for (int* counter : {&counters.total, &counters.notUploaded}) {
    *counter = static_cast<int>(std::min<int64_t>(int64_t{*counter} + CrownNum, std::numeric_limits<int>::max()));
  }
  save();
}

void TeamEventPoints::Upload() {
  moreWaits = std::exchange(uploading, true);
  if (moreWaits) return;
  UserData fields;
  engine::WriteJson(*fields[field], counters.notUploaded);
  const auto answered = [this, sent = counters.notUploaded, life = resets,
                         user = SignedInUserId(context)](bool success) {
    uploading = false;
    if (user != SignedInUserId(context)) return;
    if (!success) return UploadLater();
    if (life == resets) counters.notUploaded = std::max(counters.notUploaded - sent, 0);
    save();
    if (moreWaits && counters.notUploaded > 0) Upload();
  };
  context.Get<ServerService>().UserSaveData(fields, /*isUserData=*/true, /*SaveObjectData=*/false, answered);
}

void TeamEventPoints::UploadLater() {
  if (counters.notUploaded == 0) return;
  later.After(kSecondsBetweenTries, [this] {
    query();
    UploadLater();
  });
}

// One whose reply was lost has been counted.
void TeamEventPoints::Compare(int confirmed) {
  if (!uploading && counters.notUploaded > 0 && confirmed < counters.total) Upload();
}

void TeamEventPoints::Reset() {
  counters.total = counters.notUploaded = 0;
  ++resets;
}

}  // namespace game
