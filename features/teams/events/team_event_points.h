#pragma once

#include <functional>
#include <string>

#include "data/level_kind.h"
#include "frame/context.h"
#include "frame/time/end_timer.h"

namespace game {

// The player's points in the team's race or war: what a win is worth, and its way to the server, which adds up what it
// gets. So only one upload is under way at a time, and what has come meanwhile follows it. What was won in a flight
// goes as soon as the server is back and lacks it.
class TeamEventPoints {
 public:
  // The two counters of a saved record: all points, and those that the server has not confirmed.
  struct Counters {
    int &total, &notUploaded;
  };

  // `query` asks the server for the standings, if the contest is running.
  TeamEventPoints(Context& context, std::string field, Counters counters, std::function<void()> save,
                  std::function<void()> query)
      : context(context),
        field(std::move(field)),
        counters(counters),
        save(std::move(save)),
        query(std::move(query)),
        later(context.time) {}

  // Sets `CrownNum` and `ItemCollectNumDouble`, and counts nothing yet.
  void Value(LevelBtnEnum kind);
  // Counts `CrownNum` and saves.
  void Add();
  void Upload();
  // Also for what an earlier run has left.
  void UploadLater();
  // The server has told how many it has counted.
  void Compare(int confirmed);
  // Back to 0, for the caller to save. An upload that is still under way no longer confirms anything.
  void Reset();

  int CrownNum = 0;  // what the last win has brought
  bool ItemCollectNumDouble = false;
  int GMCrownNum = 0;  // from the test tools: what every win brings, unless it is 0

 private:
  Context& context;
  const std::string field;
  const Counters counters;
  const std::function<void()> save, query;
  EndTimer later;
  int resets = 0;
  bool uploading = false, moreWaits = false;
};

}  // namespace game
