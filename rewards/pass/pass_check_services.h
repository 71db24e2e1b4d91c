#pragma once

#include "frame/context.h"

namespace game {

enum class PassCheckServicesEnum { None = 0, Tutorial = 1, ActivityStart = 2, ActivityEnd = 3 };

struct PassCheckServicesData {
  bool first = true;  // The player has not had a season yet.
  PassCheckServicesEnum passCheckServicesEnum = PassCheckServicesEnum::None;
};

// The season pass. Not open yet.
class PassCheckServices {
 public:
  explicit PassCheckServices(Context& context) : context(context) {}
  virtual ~PassCheckServices() = default;

  virtual void Init() {}

  virtual bool IsOpen() { return false; }
  virtual bool IsPopUp() { return false; }
  virtual bool IsEndPopUp() { return false; }
  // Whether the paid side is advertised.
  virtual bool IsVipShow() { return false; }
  virtual void OpenPopUp() {}
  virtual void TutorialEnd() {}

  PassCheckServicesData m_passCheckServicesData;

 protected:
  Context& context;
};

}  // namespace game
