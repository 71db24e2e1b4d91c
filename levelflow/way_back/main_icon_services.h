#pragma once

#include <vector>

#include "frame/context.h"
#include "frame/messages/message_center.h"

namespace game {

// Asks the entrances on the map to play their animations, and announces when the last of them has answered.
class MainIconServices {
 public:
  explicit MainIconServices(Context& context) : context(context), subscriptions(context.messages) {}

  void Init();

  void InitIndex() { index = 0; }
  // Does nothing unless `pd` is true and the message has a listener, since otherwise no answer would come.
  void AddIcon(bool pd, const Topic<>& message);
  // The message that was added last goes out first.
  void StartIcon();
  // The number of answers that are still to come.
  int GetIcon() const { return index; }

 private:
  void RemoveIcon();

  Context& context;
  std::vector<Topic<>> sendMessageList;
  int index = 0;
  Subscriptions subscriptions;
};

}  // namespace game
