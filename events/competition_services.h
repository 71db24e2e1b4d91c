#pragma once

#include "frame/context.h"

namespace game {

enum class GroupType { None = 0, OpenActivity = 1, Active = 2, EndActivity = 3 };

struct CompetitionServicesData {
  GroupType groupType = GroupType::None;
  int level = 1;
};

// The trophy competition. Not open yet.
class CompetitionServices {
 public:
  explicit CompetitionServices(Context& context) : context(context) {}
  virtual ~CompetitionServices() = default;

  virtual void Init() {}

  // Whether the player could join now; `Opne` joins.
  virtual bool IsOpen() { return false; }
  virtual void Opne() {}
  // Joined, but the start form has not been shown.
  virtual bool IsPopUp() { return false; }
  virtual void SetPopUp() {}
  virtual bool IsShow() { return false; }
  virtual bool IsEnd() { return false; }
  virtual bool TrophyDisplay() { return false; }

  // Seconds until the end.
  virtual float GetDateTime() { return 0; }
  // The row of CompetitionLevel::Sheet1 that is to be played.
  virtual int GetLevel() { return 1; }
  virtual int GetRank() { return 1; }

  CompetitionServicesData competitionServicesData;

 protected:
  Context& context;
};

}  // namespace game
