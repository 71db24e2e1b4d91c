#pragma once

#include <functional>
#include <string>

#include "data/level_kind.h"
#include "frame/context.h"
#include "frame/time/end_timer.h"

namespace game {

// The points that were won since the last upload, whose reply may have been lost. An older save lacks both numbers, and
// may have sent all its points.
struct UnsentTeamPoints {
  int points = 0;
  int foreign = 0;  // points that the server had at that time from the player's other phones
  void Fields(auto& f) { f("points", points), f("foreign", foreign); }
};

// The player's points in the team's race or war: how many a win brings, and how they get to the server. The server adds
// up all that it receives, also from the player's other phones. So the standings are asked for before each upload: they
// tell how many points the server has, and whether the previous upload has arrived.
class TeamEventPoints {
 public:
  // The counters of a saved record: all points, those that the server has not confirmed, and those of them that were
  // never sent.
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
  // Counts `CrownNum` and saves. The points are sent when the next standings come.
  void Add();
  // Asks for the standings now and then while the server lacks points, also those that an earlier run has left.
  void AskUntilSent();
  // Call it when you ask for the standings. When they come, call the returned function with the points that they show:
  // it sends what is missing.
  std::function<void(int confirmed)> Comparison();
  // Sets the counters to 0; the caller must save them. An upload that is still under way no longer confirms anything.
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
  int uploads = 0;  // how many have ended
};

}  // namespace game
