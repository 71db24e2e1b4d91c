#include "account/levelupdate/eliminate_level_loader.h"

#include <filesystem>

#include "deriz/eliminate.h"
#include "engine/core/log.h"
#include "engine/system/files.h"

namespace game {

std::string EliminateLevelLoader::Load(const std::string& path) const {
  const std::string file = LevelsFolder + '/' + path;
  if (std::error_code unreadable; LevelsFolder.empty() || !std::filesystem::exists(file, unreadable)) return "";
  const std::string text = engine::ReadFile(file).value_or("");
  if (!log.Guard("加载云更关卡失败" + file, [&] { deriz::Eliminate::CheckDownloadedLevel(text); })) return "";
  log.Info("加载云更关卡成功" + file);
  return text;
}

}  // namespace game
