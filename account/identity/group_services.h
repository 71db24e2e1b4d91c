#pragma once

#include <functional>

#include "backend/records/groups.h"
#include "engine/core/date_time.h"
#include "engine/core/routines.h"
#include "frame/context.h"

namespace game {

// The server's groups of competing players. An action may be empty, and runs even if its caller is gone. Without a
// user, calls that need the player's id do nothing, and don't run the action either.
class GroupServices {
 public:
  using GroupAction = std::function<void(const std::optional<Res_GroupInfo>& reply)>;
  using SaveAction = std::function<void(const std::optional<Res_GroupSaveData>& reply)>;

  explicit GroupServices(Context& context) : context(context), routines(context.scene) {}

  // A reply that takes longer than `Delay` seconds is reported as code 100 once it arrives. Below 0 there is no limit.
  void GroupJoin(engine::DateTime startTime, engine::DateTime endTime, const std::string& data, int category,
                 GroupAction action, int level = 0, double Delay = -1);
  void GroupQuery(const std::string& groupId, int category, GroupAction action);
  // The times are milliseconds since 1970.
  void GroupQueryByCode(int64_t startTime, int64_t endTime, int category, GroupAction action);
  void GroupSaveData(const std::string& groupId, const std::string& data, int category, SaveAction action);
  void DelayTime(double delay, std::function<void()> action);

 private:
  Context& context;
  engine::Routines routines;
};

}  // namespace game
