#include "frame/resources/data_hot_fix.h"

#include <zip.h>

#include <filesystem>

#include "engine/core/log.h"

namespace game {

std::optional<AssetBundle> AssetBundle::Open(const std::string& path) {
  Archive archive(zip_open(path.c_str(), ZIP_RDONLY, nullptr), zip_discard);
  if (!archive) return std::nullopt;
  return AssetBundle(std::move(archive));
}

std::optional<std::string> AssetBundle::Read(const std::string& name) const {
  constexpr zip_uint64_t kMaxEntryBytes = 64 << 20;
  zip_stat_t entry;
  if (zip_stat(archive.get(), name.c_str(), 0, &entry) != 0 || entry.size > kMaxEntryBytes) return std::nullopt;

  const std::unique_ptr<zip_file_t, decltype(&zip_fclose)> file(zip_fopen_index(archive.get(), entry.index, 0),
                                                                zip_fclose);
  std::string bytes(entry.size, '\0');
  if (!file || zip_fread(file.get(), bytes.data(), bytes.size()) != std::ssize(bytes)) return std::nullopt;
  return bytes;
}

const AssetBundle* DataHotFix::LoadHotFixAB(const std::string& path) {
  if (const auto known = loadedAssetBundles.find(path); known != loadedAssetBundles.end()) return &known->second;
  std::optional<AssetBundle> bundle = AssetBundle::Open(path);
  return bundle ? &loadedAssetBundles.emplace(path, std::move(*bundle)).first->second : nullptr;
}

bool DataHotFix::CheckHotFixPath(const std::string& filePath) const {
  std::error_code ignored;
  if (std::filesystem::is_directory(filePath, ignored)) return true;
  log.Info("热更新的文件路径不存在，跳过更新");
  return false;
}

}  // namespace game
