#pragma once

#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

struct zip;

namespace engine {
class Log;
}

namespace game {

// A zip file of resources.
class AssetBundle {
 public:
  // None if the file is missing or isn't an archive.
  static std::optional<AssetBundle> Open(const std::string& path);

  // None for an entry that is missing, broken or implausibly large.
  std::optional<std::string> Read(const std::string& name) const;

 private:
  using Archive = std::unique_ptr<zip, void (*)(zip*)>;
  explicit AssetBundle(Archive archive) : archive(std::move(archive)) {}

  Archive archive;
};

// Opens archives of replacement resources. The game itself only reads the built-in ones.
class DataHotFix {
 public:
  explicit DataHotFix(const engine::Log& log) : log(log) {}

  // Each file is opened once; null if it cannot be.
  const AssetBundle* LoadHotFixAB(const std::string& path);
  // Closes all archives. What was read from them stays valid.
  void DisposeSheetAB() { loadedAssetBundles.clear(); }
  bool CheckHotFixPath(const std::string& filePath) const;

  // Tables are never replaced.
  template <class T>
  std::optional<T> TryLoadHotFixData(std::string_view /*ResPath*/) const {
    return std::nullopt;
  }

 private:
  const engine::Log& log;
  std::map<std::string, AssetBundle> loadedAssetBundles;
};

// Where such archives lie.
struct AssetBundleService {
  std::string m_ABPath = "Assets/StreamingAssets";
  std::string ABLoadPathPreName;
  std::map<std::string, bool> assetPathMap;
};

}  // namespace game
