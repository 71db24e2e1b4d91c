#pragma once

#include "frame/context.h"

namespace game {

// The chest that stars fill. Not open yet.
class StarChestServices {
 public:
  explicit StarChestServices(Context& context) : context(context) {}
  virtual ~StarChestServices() = default;

  virtual void Init() {}

  virtual bool IsOpen() { return false; }
  // A level's best stars have risen from `initNum` to `endNum`.
  virtual void AddLevelChestNum(int /*initNum*/, int /*endNum*/) {}

 protected:
  Context& context;
};

}  // namespace game
