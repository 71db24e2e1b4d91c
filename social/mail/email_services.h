#pragma once

#include <string_view>

#include "frame/context.h"

namespace game {

// In-game mail. None arrives yet.
class EmailServices {
 public:
  explicit EmailServices(Context& context) : context(context) {}
  virtual ~EmailServices() = default;

  virtual void Init() {}

  virtual void EmailQuery() {}

  // Opens the device's mail app.
  void SendEmail(std::string_view address, std::string_view subject, std::string_view body);

 protected:
  Context& context;
};

}  // namespace game
