#pragma once

#include <stdexcept>

namespace engine {

// What `Preferences` throws if a text can't be saved or read.
struct SaveFailure : std::runtime_error {
  using std::runtime_error::runtime_error;
};

}  // namespace engine
