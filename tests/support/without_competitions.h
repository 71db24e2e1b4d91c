#pragma once

#include <filesystem>

#include "tests/support/test_scene.h"

namespace tests {

// Call it before the start. Crowns, balloons and the streak challenge will never be offered.
inline void WithoutCompetitions(const OwnAssets& game) {
  using std::filesystem::copy_options;
  std::filesystem::copy(Fixture("pilot/without_competitions"), game.ownAssets.path,
                        copy_options::recursive | copy_options::overwrite_existing);
}

}  // namespace tests
