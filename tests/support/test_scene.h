#pragma once

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/object.h"
#include "engine/host/headless.h"
#include "engine/system/files.h"

namespace tests {

// A folder for assets that a test writes; declare it before the scene that reads it.
struct OwnAssets {
  // The test's files are used instead of the game's own. Write a file before it is first asked for.
  void WriteAsset(std::string_view file, std::string_view text) const;

  engine::TemporaryFolder ownAssets;
};

// A headless scene over the game's content that keeps what is logged. Set VERBOSE=1 to see the log.
class TestScene : public OwnAssets, public engine::Headless {
 public:
  explicit TestScene(engine::HeadlessSettings settings = {});

  std::vector<std::string> logged, errors;  // all lines; the errors among them

 private:
  engine::Hold listening;
};

// Adds the dates of the events that ran in that winter.
engine::HeadlessSettings InWinter2026(engine::HeadlessSettings settings);

// The path of a file below tests/.
std::string Fixture(std::string_view path);

}  // namespace tests
