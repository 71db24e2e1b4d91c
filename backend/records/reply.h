#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/ordered_map.h"

// A reply record has a `code`, and names what follows the code in `Wire`, in the order of the wire. Without `Wire` it
// is the code alone. The payload is read at code 200, or where its `IsGate` says; `kUngated` reads it at any code.
// A row has a `Wire` too, and travels as a nested array. backend/wire/wire_reader.h does the reading.
namespace game {

// What stands in a list for a row that isn't there. A row type that has such gaps says so in `kGap`.
enum class WireGap { Nil, EmptyArray };

using TextMap = engine::OrderedMap<std::string, std::string>;

struct Res_OperationStatus {
  int code = 0;
};

}  // namespace game
