#pragma once

#include <string>
#include <string_view>

#include "engine/core/date_time.h"
#include "frame/forms/base_item.h"

namespace engine {
class Image;
}

namespace game {

// A player's avatar in its frame; the template is "social/Head". It may be set up again and again, in any of its ways.
class HeadItem : public BaseItem {
 public:
  using BaseItem::BaseItem;
  using BaseItem::Init;
  void Create() override;

  // The player's own, kept up to date. With `redDot` it invites a player who has not chosen one yet to do so.
  void Init(bool redDot);
  // Another player's. `vip` is the end of the pass as that player sent it, and is compared with the local clock.
  void Init(std::string_view name, engine::DateTime vip);
  // A simulated player's, in the frame of that name: "headRect2".
  void Init(std::string_view spriteStr, std::string_view headRectSprite);
  // The player's own, as it would look with the pass.
  void InitShowVip();
  // One choice of the picker; its object needs a button and the children "_Selected" and "_Tick".
  void Init(const std::string& name);
  void Init(const char*) = delete;  // It would be taken for a boolean.

 private:
  void Reset();
  void Draw(std::string_view name, std::string_view frameName);
  void HeadUpdate();
  void Selected(const std::string& obj);
  void Mark(bool chosen);
  const std::string& OwnName() const;

  engine::Ref<engine::Image> head, headRect;
  engine::Ref<engine::Object> dot, selected, tick;
  engine::Hold tap;
  bool invites = false;
  std::string choice;
};

}  // namespace game
