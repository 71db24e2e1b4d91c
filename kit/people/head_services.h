#pragma once

#include <string>

#include "frame/context.h"

namespace game {

struct HeadDate {
  std::string head;  // empty until the player has chosen
  void Fields(auto& f) { f("head", head); }
};

// The player's choice of avatar. The server gets a copy, for the rows in which others see the player.
class HeadServices {
 public:
  explicit HeadServices(Context& context) : context(context) {}

  void Init();

  const std::string& GetName() const { return headDate.head; }
  void SetName(std::string head);

 private:
  void Upload() const;

  Context& context;
  HeadDate headDate;
};

}  // namespace game
