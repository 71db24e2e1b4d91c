#pragma once

#include <string>

#include "engine/core/hold.h"

namespace engine {

// Makes a data folder fit to play on, and keeps other games off it for as long as it lives.
class SaveFolder {
 public:
  // Throws, in words for the player, if another game has the folder or nothing can be saved there.
  explicit SaveFolder(const std::string& path);

  // If the save was damaged: what became of it, in words for the player. The game then begins anew.
  const std::string& Notice() const { return notice; }

 private:
  Hold lock;
  std::string notice;
};

}  // namespace engine
