#pragma once

#include "frame/context.h"

namespace game {

// Keeps the leaderboards that the backend sent.
class LeaderboardInterfaceService {
 public:
  explicit LeaderboardInterfaceService(Context& context) : context(context) {}
  virtual ~LeaderboardInterfaceService() = default;

  virtual void Init() {}

  virtual void CacheQueryTopInfo() {}

 protected:
  Context& context;
};

}  // namespace game
