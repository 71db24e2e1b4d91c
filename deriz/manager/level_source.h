#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>

#include "deriz/board/level/level_data.h"
#include "deriz/eliminate_types.h"

namespace engine {
class Assets;
}

namespace deriz {

// Which variant of a level is wanted.
struct LevelKey {
  int level = 0;
  int times = 0;
  PlayerType playerType = PlayerType::None;

  bool operator==(const LevelKey&) const = default;
};

struct LoadedLevel {
  LevelKey key;
  EliminateLevelData data;
  int subLevelIndex = 0;
};

using LoadLevelABDataDelegate = std::function<std::string(const std::string& path)>;

// Finds levels: first among the host's downloads, then among those that are built in. In both places the text for the
// player's type comes before the main one.
class LevelSource {
 public:
  explicit LevelSource(engine::Assets& assets) : assets(assets) {}

  // Returns nothing, and logs it, if there is no valid text.
  std::optional<LoadedLevel> LoadLevelData(const LevelKey& key) const;

  LoadLevelABDataDelegate LoadLevelABData;

 private:
  std::optional<EliminateLevelCoverData> Read(std::string_view pattern, const LevelKey& key,
                                              const LoadLevelABDataDelegate& load) const;

  engine::Assets& assets;
};

}  // namespace deriz
