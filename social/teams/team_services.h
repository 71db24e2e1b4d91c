#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "backend/records/teams.h"
#include "engine/core/date_time.h"
#include "frame/context.h"

namespace game {

enum class TeamUnlockEnum { NotUnlocked = 0, Unlock = 1, Unlocked = 2 };

struct TeamServicesData {
  TeamUnlockEnum teamUnlockEnum = TeamUnlockEnum::NotUnlocked;
  std::string TeamID;        // empty without a team
  engine::LocalTime Reddot;  // from when the tab may show its "!"
};

// What waits for the player on the team page.
struct TeamTips {
  int askLivesNum = 0;
  int welfareNum = 0;
};

struct TeamQueryReply {
  std::vector<TeamBaseInfo> teamBaseInfoList;
};

// A life that a team mate has sent.
struct LifeEmail {};

// The player's team, its chat and its exchange of lives. Not open yet.
class TeamServices {
 public:
  explicit TeamServices(Context& context) : context(context) {}
  virtual ~TeamServices() = default;

  virtual void Init() {}

  // Whether a name has nothing but ASCII letters, digits and blanks, and at least one of them.
  static bool IsEnterRegex(std::string_view text);

  const std::string& GetTeamID() const { return TeamServicesData.TeamID; }
  virtual void RefreshTeamMsgDic() {}
  // Claims the first `num` lives of `userEmailList`.
  virtual void EmailComplete(int /*num*/, std::function<void(bool success)> action) { action(false); }

  game::TeamServicesData TeamServicesData;
  game::TeamTips TeamTips;
  std::optional<TeamQueryReply> Res_TeamQuery;  // none before the first reply
  std::vector<LifeEmail> userEmailList;
  bool is_club_activity_skip = false;  // A team event has sent the pager to the team page.

 protected:
  Context& context;
};

}  // namespace game
