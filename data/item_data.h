#pragma once

#include "engine/core/ref.h"

namespace engine {
class Image;
class Object;
class Text;
}  // namespace engine

namespace game {

// The widgets that show one item of a gift in a row of rewards.
struct ItemData {
  engine::Ref<engine::Image> image;
  engine::Ref<engine::Text> text;  // the amount
};

struct LevelItemData : ItemData {
  engine::Ref<engine::Object> hook;  // the check mark
};

}  // namespace game
