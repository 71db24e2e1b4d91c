#pragma once

#include <optional>
#include <string_view>

#include "engine/core/record.h"

namespace game {

// A record that another player's game wrote; none if it can't be read.
template <class Record>
std::optional<Record> ReadForeign(std::string_view json) {
  try {
    return engine::FromJson<Record>(json);
  } catch (const engine::JsonError&) {
    return std::nullopt;
  }
}

}  // namespace game
