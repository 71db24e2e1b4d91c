#pragma once

#include <string>

#include "engine/core/json.h"
#include "engine/core/ordered_map.h"

namespace game {

// A player's whole set, in the order of its keys: what the cloud archive holds.
using UserData = engine::OrderedMap<std::string, engine::JsonValue>;

}  // namespace game
