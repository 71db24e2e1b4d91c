#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "data/level_info.h"
#include "engine/core/ordered_map.h"

namespace game {

// assets/settings/DefaultSettings.json and DebugSettings.json
struct LevelUpdateSettings {
  std::string downloadURL;
  bool urlAppendChannel = false;
  void Fields(auto& f) { f("downloadURL", downloadURL), f("urlAppendChannel", urlAppendChannel); }
};

// A pack of levels that the download server offers.
struct LevelUpdateHeader {
  // "VERSION#HASH#LENGTH"
  static std::optional<LevelUpdateHeader> TryParseString(std::string_view data);
  // Below 0 if this version is the earlier one.
  int CompareTo(const LevelUpdateHeader& other) const;
  bool operator==(const LevelUpdateHeader& other) const { return version == other.version; }
  // Whether the length is allowed, and version and hash are safe in addresses and file names.
  bool IsSafe() const;

  void Fields(auto& f) { f("version", version), f("hash", hash), f("length", length); }

  std::string version;  // the app's version, and one more number
  std::string hash;     // CRC-32
  int64_t length = 0;
};

// What a pack says about itself.
struct LevelManifest {
  // Throws `JsonError`, also for a level that no map could hold.
  static LevelManifest Read(std::string_view text);
  void Save(const std::string& assetPath) const;

  std::string Version() const;
  const LevelInfo* GetLevelInfo(int level) const;
  void AddLevelInfo(LevelInfo levelInfo) { levelInfos.push_back(std::move(levelInfo)); }
  // The levels by branch.
  engine::OrderedMap<std::string, std::vector<LevelInfo>> GetDict() const;
  // A summary for developers.
  std::string ToString() const;

  void Fields(auto& f) {
    f("major", major), f("minor", minor), f("revision", revision), f("build", build), f("length", length);
    f("hash", hash), f("levelInfos", levelInfos), f("maxLevelCount", maxLevelCount);
    f("overrideMaxLevelCount", overrideMaxLevelCount), f("header", header);
    std::string version = Version();  // written, and ignored when read
    f("Version", version);
  }

  int major = 0, minor = 0, revision = 0, build = 0;
  int64_t length = 0;
  std::string hash;
  std::vector<LevelInfo> levelInfos;
  int maxLevelCount = 0;
  bool overrideMaxLevelCount = false;
  std::optional<LevelUpdateHeader> header;
};

// What is installed on this device.
struct LevelUpdateData {
  void Merge(const LevelUpdateHeader& header, const LevelManifest& manifest);

  void Fields(auto& f) {
    f("version", version), f("maxLevelCount", maxLevelCount), f("levelInfos", levelInfos);
    f("historyVersions", historyVersions);
  }

  std::string version;
  int maxLevelCount = 0;  // 0 for none
  std::vector<LevelInfo> levelInfos;
  std::vector<LevelUpdateHeader> historyVersions;
};

namespace LevelUpdateUtils {

inline constexpr const char* LevelUpdateHistory = "LevelUpdateHistory";

// Reads a JSON list. Throws `JsonError`, also if one of the packs isn't safe.
std::vector<LevelUpdateHeader> ReadVersionList(std::string_view text);
// Reads headers that are separated by dollar signs, as in a remote parameter. The result is sorted by version.
std::optional<std::vector<LevelUpdateHeader>> TryParseString(std::string_view levelUpdateDataStr);

// None unless it consists of numbers with dots between them.
std::optional<std::vector<int>> NumbersOf(std::string_view version);
std::string SubVersionLastNum(const std::string& version);
// For sorting the newest first: returns -1 if `v1` is the higher.
int SortVersion(std::string_view v1, std::string_view v2);

// For a release: the manifests in the working folder's history that belong to the same app version, in order.
std::vector<LevelManifest> GetManifestHistory(const std::string& version);
std::vector<LevelUpdateHeader> GetVersionHistoryList(const std::string& version);

}  // namespace LevelUpdateUtils
}  // namespace game
