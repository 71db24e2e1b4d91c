#pragma once

#include <string_view>

#include "data/sheets/common.h"

namespace game {

namespace Turntable {
// Segments (weight, gift) and boxes of the wheel, and prices of spins, which nothing reads.
struct Sheet1 : Common::Sheet1 {
  static constexpr std::string_view kSheet = "Turntable_Sheet1";
};
}  // namespace Turntable

}  // namespace game
