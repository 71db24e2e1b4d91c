// What moves on the challenge's lake.
#pragma once

#include "frame/forms/base_item.h"

namespace game {

// An avatar's own motions. The form carries it from rock to rock.
class MagmaHeadItem : public BaseItem {
 public:
  using BaseItem::BaseItem;

  // After a win it hops; after a loss it hops, tips over and sinks.
  void Victory(float delay);
  void Failure(float delay);
};

class MagmaRock : public BaseItem {
 public:
  using BaseItem::BaseItem;
  void Create() override;

  void Display();
  void Hide();
  void Falling();

 private:
  engine::Ref<engine::Object> mask, rock, effect;
  engine::Vec2 maskSize, effectScale;
};

}  // namespace game
