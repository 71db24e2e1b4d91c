#pragma once

#include <string>

#include "engine/core/date_time.h"
#include "frame/context.h"

namespace game {

// The weekly chain of treasures. Not open yet.
class EndlessTreasureServices {
 public:
  explicit EndlessTreasureServices(Context& context) : context(context) {}
  virtual ~EndlessTreasureServices() = default;

  virtual void Init() {}

  virtual bool IsOpen() { return false; }
  virtual bool IsOpenActivity() { return false; }
  virtual bool IsRemainingRewards() { return false; }
  virtual bool IsPopUp() { return false; }
  virtual void OpenActivity() {}
  virtual void SetPopUpTime(engine::LocalTime /*time*/) {}
  virtual void ShowUIFrom(const std::string& /*showMethod*/) {}

 protected:
  Context& context;
};

}  // namespace game
