#pragma once

#include "engine/core/hold.h"
#include "frame/context.h"
#include "frame/messages/message_center.h"
#include "frame/store/user_data.h"

namespace game {

// Mirrors the saved inventory into the player's data on the server, a few seconds behind.
class UserDataUpdateServices {
 public:
  explicit UserDataUpdateServices(Context& context) : context(context) {}

  // Drops the changes that still wait for their upload. After a restart, they may belong to another user.
  void Init();

 private:
  void OnSaveObjectDataMessage(const SavedObjectData& args);
  void OnUpdate();

  Context& context;
  UserData userDataDict;  // what waits for the next upload
  bool updateing = false;
  int starts = 0;  // identifies uploads from before a restart
  Subscription listening;
  engine::Hold timer;
};

}  // namespace game
