#pragma once

#include <span>

#include "deriz/words/item_type.h"

namespace engine {
class Object;
}

namespace deriz {

// Makes an instance of the spawner's template show one or two types. The sign is turned; its icons stay upright.
void ShowSpawnTypes(engine::Object& sign, std::span<const EliminateItemType> types, float angle);

}  // namespace deriz
