#pragma once

#include <functional>
#include <string>

#include "data/level_kind.h"
#include "frame/context.h"
#include "frame/time/end_timer.h"

namespace game {

// Since the last upload, whose reply may have been lost. An older save lacks both, and may have sent all that it has.
struct UnsentTeamPoints {
  int points = 0;
  int foreign = 0;  // that the server had then from the player's other phones
  void Fields(auto& f) { f("points", points), f("foreign", foreign); }
};

// The player's points in the team's race or war: what a win is worth, and its way to the server, which adds up what it
// gets, also from the player's other phones. So the standings are asked for before each upload: they tell how many it
// has, and whether the upload before has arrived.
class TeamEventPoints {
 public:
  // Of a saved record: all points, those that the server has not confirmed, and the part of these that it can't have.
  struct Counters {
    int &total, &notUploaded;
    UnsentTeamPoints& unsent;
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
  // Counts `CrownNum` and saves. The next standings send it.
  void Add();
  // Asks for the standings now and then while the server lacks points, also those that an earlier run has left.
  void AskUntilSent();
  // Call it as the standings are asked for, and the result with the points that they show: it sends what is missing.
  std::function<void(int confirmed)> Comparison();
  // Back to 0, for the caller to save. An upload that is still under way no longer confirms anything.
  void Reset();

  int CrownNum = 0;  // what the last win has brought
  bool ItemCollectNumDouble = false;
  int GMCrownNum = 0;  // from the test tools: what every win brings, unless it is 0

 private:
  void Upload();

  Context& context;
  const std::string field;
  const Counters counters;
  const std::function<void()> save, query;
  EndTimer later;
  bool uploading = false;
  int uploads = 0;  // that have ended
};

}  // namespace game
