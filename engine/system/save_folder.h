#pragma once

#include <stdexcept>
#include <string>

#include "engine/core/hold.h"

namespace engine {

struct SaveInUse : std::runtime_error {
  using runtime_error::runtime_error;
};

// Makes a data folder fit to play on, and keeps other games off it for as long as it lives.
class SaveFolder {
 public:
  // Throws an error in words for the player if another game is using the folder (`SaveInUse`), or if nothing can be
  // saved there.
  explicit SaveFolder(const std::string& path);

  // If the save was damaged: what became of it, in words for the player. The game then starts afresh.
  const std::string& Notice() const { return notice; }

 private:
  Hold lock;
  std::string notice;
};

// Where the preferences of a data folder are kept; empty for none.
std::string PreferencesFile(const std::string& dataFolder);

}  // namespace engine
