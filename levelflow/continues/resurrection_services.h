#pragma once

#include "frame/context.h"
#include "frame/messages/message_center.h"

namespace game {

struct EliminateData;
struct EliminateFailData;

struct ResurrectionData {
  int fail = 0;  // how often the newest level was lost without moves left

  void Fields(auto& f) { f("fail", fail); }
};

// Makes the bought continues of a player who is stuck a little larger.
class ResurrectionServices {
 public:
  explicit ResurrectionServices(Context& context) : context(context), subscriptions(context.messages) {}

  void Init();
  // 0 unless the newest level is played.
  int GetExtraSteps();

 private:
  void Victory(const EliminateData& content);
  void Fail(const EliminateFailData& content);
  void SetFail(int fail);

  Context& context;
  ResurrectionData data;
  Subscriptions subscriptions;
};

}  // namespace game
