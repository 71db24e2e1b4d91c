#include "account/levelupdate/eliminate_level_loader.h"

#include <filesystem>

#include "engine/core/log.h"
#include "engine/system/files.h"

namespace game {

std::string EliminateLevelLoader::Load(const std::string& path) const {
  const std::string file = LevelsFolder + '/' + path;
  if (std::error_code unreadable; LevelsFolder.empty() || !std::filesystem::exists(file, unreadable)) return "";
  const std::optional<std::string> text = engine::ReadFile(file);
  text ? log.Info("加载云更关卡成功" + file) : log.Error("加载云更关卡失败" + file);
  return text.value_or("");
}

}  // namespace game
