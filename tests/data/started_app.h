#pragma once

#include "tests/support/test_app.h"

namespace tests {

// A fixture whose own members may ask for services.
class StartedApp : public testing::Test, public TestApp {
 protected:
  StartedApp() { StartWithoutForms(); }
};

}  // namespace tests
