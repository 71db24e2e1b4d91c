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

  // Shows the player's own avatar, and keeps it up to date. With `redDot` it invites a player who has not chosen one
  // yet to do so.
  void Init(bool redDot);
  // Shows another player's avatar. `vip` is the end of the pass as that player sent it.
  void Init(std::string_view name, engine::DateTime vip);
  // Shows a simulated player's avatar, in the frame of that name, such as "headRect2".
  void Init(std::string_view spriteStr, std::string_view headRectSprite);
  // Shows the player's own avatar as it would look with the pass.
  void InitShowVip();
  // Shows one choice of the picker. Its object needs a button and the children "_Selected" and "_Tick".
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
