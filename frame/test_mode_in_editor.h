#pragma once

namespace game {

// The switch that the developer tools obey. It starts as the setting says, and their hidden unlock turns it on.
struct TestModeInEditor {
  bool testModeInEditor = false;
};

}  // namespace game
