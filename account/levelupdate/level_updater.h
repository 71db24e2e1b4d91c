#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "account/levelupdate/level_update_records.h"
#include "engine/core/hold.h"
#include "engine/core/routines.h"
#include "frame/context.h"

namespace game {

class Downloader;

// Fetches and installs the levels that came out after this version of the app. They belong to the device, not to a
// user, and are deleted when a higher version is installed.
class LevelUpdater {
 public:
  // An empty `error` means success.
  using Checked = std::function<void(const std::string& error, const std::vector<LevelUpdateHeader>& headers)>;
  using Finished = std::function<void(const std::string& error)>;
  using Progress = std::function<void(float share)>;

  static constexpr const char* ERROR_SWITCHED_OFF = "关卡云更功能已关闭";
  static constexpr const char* ERROR_PARSE_ERROR = "ERROR_PARSE_ERROR";
  static constexpr const char* ERROR_NO_UPDATE_CONTENT = "ERROR_NO_UPDATE_CONTENT";
  static constexpr const char* ERROR_ADD_VERSION_FAIL = "ERROR_ADD_VERSION_FAIL";
  static constexpr const char* KEY_LEVEL_UPDATE_VERSION = "[LEVEL_UPDATER]-LevelUpdateVersion";
  static constexpr const char* KEY_LEVEL_UPDATE_DATA = "[LEVEL_UPDATER]-LevelUpdateData";
  static constexpr const char* ManifestFileName = "LevelManifest.json";
  static constexpr const char* VersionFileName = "version.json";
  static constexpr const char* LevelExtension = ".levels";
  static constexpr const char* LevelUpdateKey = "level_update";

  explicit LevelUpdater(Context& context) : context(context), routines(context.scene) {}

  void Init();

  // Reports the packs that aren't installed. `timeOut` is in seconds.
  void CheckLevelUpdate(Checked onCheckCompleted, int timeOut);
  // Reports the packs of the remote parameter in the same way. Does nothing unless a check is running and still has
  // time.
  void InternalCheckLevelUpdate(const Checked& onCheckCompleted) const;
  void OnCheckVersionDone() { isCheckingVersion = false; }
  bool IsTimeOut() const;

  // Silently ends an earlier update. The first half of the progress is the download.
  void StartLevelUpdate(const std::vector<LevelUpdateHeader>& headers, Progress onUpdate, Finished onFinished);
  // Takes effect with the next report of progress.
  void PauseDownload() { isPauseDownload = true; }
  void UnPauseDownload();

  bool HasVersion(const std::string& version) const;
  bool AddVersion(const LevelUpdateHeader& header, const std::optional<LevelManifest>& levelManifest);
  // The installed levels of the map.
  std::vector<LevelInfo> GetLevelInfos() const;
  // Whether the match game accepts the installed text of a level that the player has not passed. Logs why not.
  bool IsPlayable(int level) const;
  int GetMaxLevelCount() const { return levelUpdateData.maxLevelCount; }
  bool IsOverrideMaxLevelCount() const { return GetMaxLevelCount() > 0; }
  // The running game still counts the deleted levels as installed.
  void DeleteAllLevelUpdateVersions();

  // A change takes effect at the next start.
  bool UseDebugSettings() const;
  void SetUseDebugSettings(bool use);
  void SetDownloadUrl(std::string url) { downloadUrl = std::move(url); }

  std::string LevelUpdatePath() const;
  std::string GetDownloadFileName(const LevelUpdateHeader& header) const;
  // The path on the server, below its base address.
  static std::string GetLevelFilePath(const std::string& version);
  // The version of the app that the installed levels are for.
  std::string GetLevelVersion() const;
  void SetLevelVersion(const std::string& ver);
  // The stored state. The running game keeps its own copy, which only `CreateLevelUpdateData` empties.
  std::optional<LevelUpdateData> GetLevelUpdateData() const;
  void SaveLevelUpdateData(const LevelUpdateData& data);
  void DeleteLevelUpdateData();
  void CreateLevelUpdateData(bool overwrite);

 private:
  void OverlayInstallation(const std::string& version);
  std::vector<LevelUpdateHeader> WithoutInstalled(std::vector<LevelUpdateHeader> headers) const;
  bool IsFetched(const LevelUpdateHeader& header) const;
  void OnDownloadProgress(int64_t position, int64_t size);
  engine::Routine Install();
  engine::Routine Split(size_t index, std::string& error);
  std::optional<LevelManifest> ReadManifest() const;
  void Finish(std::string error);
  void DropUpdate();
  void Log(const std::string& message) const;
  void LogError(const std::string& message) const;

  Context& context;
  bool executeLevelUpdate = false;
  std::string downloadUrl;
  LevelUpdateData levelUpdateData;

  bool isCheckingVersion = false;
  double checkEnd = 0;
  engine::Hold checking;

  std::vector<LevelUpdateHeader> needDownloadHeaders;  // in order of installation
  std::shared_ptr<Downloader> downloader;
  Progress onDownloading;
  Finished onDownloadFinished;
  bool isPauseDownload = false;
  engine::Routines routines;
};

}  // namespace game
