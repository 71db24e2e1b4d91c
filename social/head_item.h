#pragma once

#include "frame/forms/base_item.h"

namespace game {

// The player's own picture in its frame.
class HeadItem : public BaseItem {
 public:
  using BaseItem::BaseItem;
  using BaseItem::Init;
  void Fields(auto& f) { f("frame", frame), f("vipFrame", vipFrame); }

  // With `redDot` it invites a player who has not chosen a picture yet to do so.
  void Init(bool redDot);

 private:
  void Refresh();

  std::string frame, vipFrame;
  bool invites = false;
};

}  // namespace game
