#include "tools/levels/level_baker.h"

#include <filesystem>
#include <map>
#include <set>

#include "deriz/board/level/drawn_level.h"
#include "deriz/board/level/level_text.h"
#include "engine/core/format.h"
#include "engine/system/files.h"
#include "tools/levels/playability.h"

namespace tools {
namespace {

namespace fs = std::filesystem;

std::set<fs::path> FilesBelow(const fs::path& folder, std::string_view ending) {
  std::set<fs::path> files;
  if (!fs::is_directory(folder)) return files;
  for (const fs::path& path : fs::recursive_directory_iterator(folder)) {
    if (path.extension() == ending) files.insert(path);
  }
  return files;
}

// Beyond what the game can load, a shipped level must be one that can be found, played and won.
deriz::DrawnLevel CompileShipped(const fs::path& file) {
  deriz::DrawnLevel level = deriz::CompileDrawnLevel(engine::ReadFile(file).value_or(""));
  if (level.number == 0) throw deriz::LevelError("1:1: the level has no number");
  for (const deriz::EliminateLevelData& variant : level.cover.subLevels) {
    const std::vector<std::string> faults = PlayabilityFaults(variant);
    if (!faults.empty()) throw deriz::LevelError("1:1: " + engine::Join(faults, "; "));
  }
  return level;
}

}  // namespace

std::vector<std::string> BakeLevels(const std::string& assets, const std::string& content, bool anyName) {
  const fs::path sources = fs::path(assets) / "levels";
  const fs::path baked = fs::path(content) / "eliminate" / "level";
  std::vector<std::string> faults;
  std::map<fs::path, fs::path> sourceOf;

  for (const fs::path& file : FilesBelow(sources, ".level")) {
    try {
      const deriz::DrawnLevel level = CompileShipped(file);
      if (!anyName && file.stem() != std::to_string(level.number)) {
        throw deriz::LevelError("1:1: the number after \"level\" must be the file's name");
      }
      const fs::path variant = file.parent_path() == sources ? "main" : file.parent_path().filename();
      const fs::path target = baked / variant / (std::to_string(level.number) + ".txt");
      if (const auto [first, isNew] = sourceOf.emplace(target, file); !isNew) {
        throw deriz::LevelError("1:1: " + first->second.filename().string() + " has the same number");
      }
      const std::string text = deriz::ToCoverString(level.cover);
      if (engine::ReadFile(target) != text) engine::WriteFile(target, text);
    } catch (const deriz::LevelError& error) {
      faults.push_back(file.string() + ":" + error.what());
    }
  }
  // A drawing with a mistake keeps the level that was made of it.
  if (!faults.empty()) return faults;
  for (const fs::path& file : FilesBelow(baked, ".txt")) {
    if (!sourceOf.contains(file)) fs::remove(file);
  }
  return faults;
}

}  // namespace tools
