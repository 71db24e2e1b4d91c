#include "deriz/manager/level_source.h"

#include <vector>

#include "deriz/board/level/level_text.h"
#include "engine/content/assets.h"
#include "engine/core/format.h"
#include "engine/core/log.h"

namespace deriz {
namespace {

std::vector<std::string> VariantsFor(PlayerType playerType) {
  if (playerType < PlayerType::A || playerType > PlayerType::G) return {"main"};
  const char letter = static_cast<char>('a' + static_cast<int>(playerType) - static_cast<int>(PlayerType::A));
  return {std::string(1, letter), "main"};
}

}  // namespace

std::optional<LoadedLevel> LevelSource::LoadLevelData(const LevelKey& key) const {
  std::optional<EliminateLevelCoverData> cover;
  if (LoadLevelABData) cover = Read("Level/{0}/{1}.txt", key, LoadLevelABData);
  const auto builtIn = [&](const std::string& name) { return assets.Read(name + ".txt").value_or(""); };
  if (!cover) cover = Read("eliminate/level/{0}/{1}", key, builtIn);
  if (!cover) {
    assets.log.Warning(engine::Format("Level {0} has no text that can be played", key.level));
    return std::nullopt;
  }
  const int index = cover->SubLevelIndex(key.times);
  return LoadedLevel{key, std::move(cover->subLevels.at(index)), index};
}

// The variant and the level's number are inserted into `pattern`. Only the first text that exists is read.
std::optional<EliminateLevelCoverData> LevelSource::Read(std::string_view pattern, const LevelKey& key,
                                                         const LoadLevelABDataDelegate& load) const {
  for (const std::string& variant : VariantsFor(key.playerType)) {
    const std::string path = engine::Format(pattern, variant, key.level);
    const std::string text = load(path);
    if (text.empty()) continue;

    std::optional<EliminateLevelCoverData> cover;
    assets.log.Guard(path, [&] { cover = ToCoverData(text); });
    return cover;
  }
  return std::nullopt;
}

}  // namespace deriz
