#pragma once

#include <array>
#include <string_view>

#include "engine/core/date_time.h"
#include "frame/context.h"
#include "frame/messages/message_center.h"

namespace game {

// The periods in which a pre-level prop costs nothing. The inventory saves their ends; this service tells how much is
// left, and tells the displays when a period that was running at `Init` is over.
class UnlimitedProps {
 public:
  explicit UnlimitedProps(Context& context) : context(context), subscriptions(context.messages) {}

  void Init();

  // Whole seconds until the date that is saved under `key`; 0 once it has passed.
  int GetTimeLeft(std::string_view key) const;

  // Moves the saved end of one of the three props, even if it has passed. Gifts go through the inventory instead.
  void AddUnlimitedProp(std::string_view key, int seconds);

 private:
  struct Period {
    engine::LocalTime end;
    int timer = 0;
  };

  void Read();
  void StartTimer(size_t prop);
  void EndUnlimited(size_t prop);

  Context& context;
  Subscriptions subscriptions;
  std::array<Period, 3> periods;
};

}  // namespace game
