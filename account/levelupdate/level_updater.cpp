#include "account/levelupdate/level_updater.h"

#include <algorithm>
#include <filesystem>
#include <fstream>

#include "account/levelupdate/downloader.h"
#include "account/levelupdate/downloader_updater.h"
#include "account/levelupdate/file_combine.h"
#include "data/all_level_data.h"
#include "deriz/eliminate.h"
#include "engine/content/assets.h"
#include "engine/core/scene.h"
#include "engine/system/files.h"
#include "engine/system/http.h"
#include "engine/system/preferences.h"
#include "frame/native/sdk_utils.h"
#include "frame/text/utility.h"

namespace game {
namespace {

using engine::Format;

constexpr const char* kUseDebugSettingsKey = "[LEVEL_UPDATER]-UseDebugSettings";
constexpr int kMaxRejections = 3;
constexpr int64_t kMaxListBytes = 1 << 20;

struct LevelUpdaterSettings {
  bool executeLevelUpdate = false;
  void Fields(auto& f) { f("executeLevelUpdate", executeLevelUpdate); }
};

std::string Joined(const std::string& left, const std::string& right) {
  return left + (left.ends_with('/') ? "" : "/") + right;
}

bool Remove(const std::string& path) {
  std::error_code failure;
  return std::filesystem::remove_all(path, failure) > 0 && !failure;
}

}  // namespace

void LevelUpdater::Init() {
  engine::Assets& assets = context.scene.assets;
  executeLevelUpdate = assets.Settings<LevelUpdaterSettings>("LevelUpdater").executeLevelUpdate;
  const auto settings = assets.Settings<LevelUpdateSettings>(UseDebugSettings() ? "DebugSettings" : "DefaultSettings");
  downloadUrl = settings.urlAppendChannel ? Joined(settings.downloadURL, "googleplay") : settings.downloadURL;
  Log(downloadUrl);
  OverlayInstallation(context.scene.devices.platform.appVersion);
  // A restored backup may hold the data without the levels.
  if (std::error_code unreadable; !std::filesystem::exists(LevelUpdatePath(), unreadable)) DeleteLevelUpdateData();
  levelUpdateData = GetLevelUpdateData().value_or(LevelUpdateData{});
}

// The version is stored last, so that a start that is cut short does it all again.
void LevelUpdater::OverlayInstallation(const std::string& version) {
  if (LevelUpdateUtils::SortVersion(version, GetLevelVersion()) >= 0) return;
  Log("覆盖安装case");
  DeleteLevelUpdateData();
  if (Remove(LevelUpdatePath())) Log("旧版本云更关卡删除成功");
  SetLevelVersion(version);
}

void LevelUpdater::DeleteAllLevelUpdateVersions() {
  DeleteLevelUpdateData();
  Remove(LevelUpdatePath());
  Log("删除云更关卡缓存成功");
}

// --- Asking what is new.

void LevelUpdater::CheckLevelUpdate(Checked onCheckCompleted, int timeOut) {
  if (!executeLevelUpdate) return onCheckCompleted(ERROR_SWITCHED_OFF, {});
  engine::Scene& scene = context.scene;
  isCheckingVersion = true;
  checkEnd = scene.clock.Real() + timeOut;
  const engine::HttpRequest request{
      .address = Joined(downloadUrl, Format("levelupdate/{0}/{1}", scene.devices.platform.appVersion, VersionFileName)),
      .timeOut = static_cast<double>(timeOut),
      .intoFile = Joined(scene.devices.platform.CacheFolder(), VersionFileName),
      .maxBytes = kMaxListBytes};
  Log("DownloadVersions:" + request.address);

  const auto arrived = [this, file = request.intoFile, onCheckCompleted](const engine::HttpReply& reply) {
    if (reply.status == 0) return onCheckCompleted(reply.failure, {});
    if (reply.status != 200) return onCheckCompleted(Format("HTTP {0}", reply.status), {});
    std::vector<LevelUpdateHeader> listed;
    try {
      listed = LevelUpdateUtils::ReadVersionList(engine::ReadFile(file).value_or(""));
    } catch (const engine::JsonError& error) {
      return onCheckCompleted(error.what(), {});
    }
    onCheckCompleted("", WithoutInstalled(std::move(listed)));
  };
  checking = scene.devices.http.Send(scene.jobs, request, arrived);
}

bool LevelUpdater::IsTimeOut() const { return context.scene.clock.Real() > checkEnd; }

void LevelUpdater::InternalCheckLevelUpdate(const Checked& onCheckCompleted) const {
  if (!isCheckingVersion || IsTimeOut()) return;
  const std::string list = context.Get<SdkUtils>().GetOnlineParameters(LevelUpdateKey).value_or("");
  if (list.empty()) return onCheckCompleted(ERROR_NO_UPDATE_CONTENT, {});
  const auto headers = LevelUpdateUtils::TryParseString(list);
  headers ? onCheckCompleted("", WithoutInstalled(*headers)) : onCheckCompleted(ERROR_PARSE_ERROR, {});
}

std::vector<LevelUpdateHeader> LevelUpdater::WithoutInstalled(std::vector<LevelUpdateHeader> headers) const {
  std::erase_if(headers, [this](const LevelUpdateHeader& header) { return HasVersion(header.version); });
  return headers;
}

// --- Downloading and installing.

void LevelUpdater::StartLevelUpdate(const std::vector<LevelUpdateHeader>& headers, Progress onUpdate,
                                    Finished onFinished) {
  DropUpdate();
  if (!std::ranges::all_of(headers, &LevelUpdateHeader::IsSafe)) return onFinished(ERROR_PARSE_ERROR);
  needDownloadHeaders = WithoutInstalled(headers);
  if (needDownloadHeaders.empty()) return onFinished(ERROR_NO_UPDATE_CONTENT);
  onDownloading = std::move(onUpdate);
  onDownloadFinished = std::move(onFinished);

  downloader = std::make_shared<Downloader>(context.scene);
  for (const LevelUpdateHeader& header : needDownloadHeaders) {
    if (IsFetched(header)) continue;
    downloader->AddDownload(Joined(downloadUrl, GetLevelFilePath(header.version)), GetDownloadFileName(header),
                            header.hash, header.length);
  }
  downloader->onUpdate = [this](int64_t position, int64_t size, float) { OnDownloadProgress(position, size); };
  downloader->onFinished = [this] { routines.Run(Install()); };
  // One wrong file on the server must not keep every player on the loading screen. The packs before it are installed.
  downloader->maxRejections = kMaxRejections;
  context.Get<DownloaderUpdater>().AddDownloader(downloader);
  downloader->Start();
}

// An earlier run may have ended before all packs were there.
bool LevelUpdater::IsFetched(const LevelUpdateHeader& header) const {
  std::ifstream pack(GetDownloadFileName(header), std::ios::binary);
  return pack && DidorEzir::Utility::VerifyCrc32Hash(DidorEzir::Utility::GetCRC32Hash(pack), header.hash);
}

// Without a network, the download stays paused until that is back.
void LevelUpdater::UnPauseDownload() {
  isPauseDownload = false;
  if (!downloader || !downloader->Paused() || !context.scene.devices.platform.IsOnline()) return;
  Log("云更关卡已重启。");
  downloader->UnPause();
}

void LevelUpdater::OnDownloadProgress(int64_t position, int64_t size) {
  if (isPauseDownload) {
    Log("云更关卡已暂停。");
    downloader->Pause();
  }
  const double share = size > 0 ? std::clamp(static_cast<double>(position) / static_cast<double>(size), 0.0, 1.0) : 1;
  if (onDownloading) onDownloading(static_cast<float>(share / 2));
}

engine::Routine LevelUpdater::Install() {
  for (size_t index = 0; index < needDownloadHeaders.size(); ++index) {
    const LevelUpdateHeader header = needDownloadHeaders[index];
    // A pack without a manifest must not be installed with the previous one's.
    Remove(Joined(LevelUpdatePath(), ManifestFileName));
    std::string error;
    co_await Split(index, error);
    if (!error.empty()) {
      LogError("拆分关卡失败！" + error);
      Remove(GetDownloadFileName(header));  // The next start fetches it again.
      co_return Finish(error);
    }
    Log(Format("关卡版本{0}拆分完成。", header.version));
    if (Remove(GetDownloadFileName(header))) Log(Format("关卡版本{0} combine文件已删除。", header.version));
    if (!AddVersion(header, ReadManifest())) co_return Finish(ERROR_ADD_VERSION_FAIL);
  }
  Log("关卡已全部拆分完成！");
  Finish("");
}

// Each pack starts the progress at 0.5 again, and only the last one takes it to 1.
engine::Routine LevelUpdater::Split(size_t index, std::string& error) {
  const float reach = static_cast<float>(index + 1) / static_cast<float>(needDownloadHeaders.size());
  const FileCombine::Progress progress = [this, reach](float share) {
    if (onDownloading) onDownloading(0.5f + 0.5f * share * reach);
  };
  engine::Signal over;
  const FileCombine::Completed completed = [&error, give = over.Callback()](const std::string& failure, const auto&) {
    error = failure;
    give();
  };
  const engine::Hold job = FileCombine::DeCombineFileAsync(
      context.scene, GetDownloadFileName(needDownloadHeaders[index]), LevelUpdatePath(), progress, completed);
  co_await over.Wait();
}

std::optional<LevelManifest> LevelUpdater::ReadManifest() const {
  const std::optional<std::string> text = engine::ReadFile(Joined(LevelUpdatePath(), ManifestFileName));
  std::optional<LevelManifest> manifest;
  if (text) context.scene.log.Guard(ManifestFileName, [&] { manifest = LevelManifest::Read(*text); });
  return manifest;
}

void LevelUpdater::Finish(std::string error) {
  const Finished onFinished = std::move(onDownloadFinished);
  DropUpdate();
  onFinished(error);
}

void LevelUpdater::DropUpdate() {
  routines.StopAll();
  if (downloader) std::exchange(downloader, nullptr)->Clear();
  needDownloadHeaders.clear();
  onDownloading = nullptr;
  onDownloadFinished = nullptr;
  isPauseDownload = false;
}

// --- What is installed.

bool LevelUpdater::HasVersion(const std::string& version) const {
  return std::ranges::count(levelUpdateData.historyVersions, version, &LevelUpdateHeader::version) > 0;
}

bool LevelUpdater::AddVersion(const LevelUpdateHeader& header, const std::optional<LevelManifest>& levelManifest) {
  if (!levelManifest) {
    LogError("Add Version失败，LevelManifest=null");
    return false;
  }
  LevelUpdateData merged = levelUpdateData;
  merged.Merge(header, *levelManifest);
  if (!context.scene.log.Guard("LevelUpdate", [&] { SaveLevelUpdateData(merged); })) return false;
  levelUpdateData = std::move(merged);
  Log("Add Version成功");
  return true;
}

std::vector<LevelInfo> LevelUpdater::GetLevelInfos() const {
  std::vector<LevelInfo> infos = levelUpdateData.levelInfos;
  std::erase_if(infos, [](const LevelInfo& info) { return info.branch != "main"; });
  return infos;
}

// Passed levels aren't checked: the map must not end at one, and reading hundreds takes a while.
bool LevelUpdater::IsPlayable(int level) const {
  if (level < context.Get<AllLevelData>().CurrentMaxLevel()) return true;
  const std::string file = Joined(LevelUpdatePath(), Format("main/{0}.txt", level));
  return context.scene.log.Guard(file,
                                 [&] { deriz::Eliminate::CheckDownloadedLevel(engine::ReadFile(file).value_or("")); });
}

std::optional<LevelUpdateData> LevelUpdater::GetLevelUpdateData() const {
  try {
    return engine::FromJson<LevelUpdateData>(context.scene.devices.preferences.Get(KEY_LEVEL_UPDATE_DATA).value_or(""));
  } catch (const engine::JsonError&) {
    return std::nullopt;
  }
}

void LevelUpdater::SaveLevelUpdateData(const LevelUpdateData& data) {
  context.scene.devices.preferences.Set(KEY_LEVEL_UPDATE_DATA, engine::ToJson(data));
}

void LevelUpdater::DeleteLevelUpdateData() { context.scene.devices.preferences.Delete(KEY_LEVEL_UPDATE_DATA); }

// The running game always has this data, so there is nothing to create. `overwrite` empties it.
void LevelUpdater::CreateLevelUpdateData(bool overwrite) {
  if (overwrite) levelUpdateData = {};
}

void LevelUpdater::SetLevelVersion(const std::string& ver) {
  context.scene.devices.preferences.Set(KEY_LEVEL_UPDATE_VERSION, ver);
}

std::string LevelUpdater::GetLevelVersion() const {
  return context.scene.devices.preferences.Get(KEY_LEVEL_UPDATE_VERSION).value_or("");
}

bool LevelUpdater::UseDebugSettings() const {
  return context.scene.devices.preferences.Get(kUseDebugSettingsKey).value_or("0") != "0";
}

void LevelUpdater::SetUseDebugSettings(bool use) {
  context.scene.devices.preferences.Set(kUseDebugSettingsKey, use ? "1" : "0");
}

std::string LevelUpdater::LevelUpdatePath() const {
  return Joined(context.scene.devices.platform.DataFolder(), "Level");
}

std::string LevelUpdater::GetDownloadFileName(const LevelUpdateHeader& header) const {
  return Joined(context.scene.devices.platform.DataFolder(), header.hash);
}

std::string LevelUpdater::GetLevelFilePath(const std::string& version) {
  return Format("levelupdate/{0}/{1}{2}", LevelUpdateUtils::SubVersionLastNum(version), version, LevelExtension);
}

void LevelUpdater::Log(const std::string& message) const { context.scene.log.Info("LevelUpdate:" + message); }

void LevelUpdater::LogError(const std::string& message) const { context.scene.log.Error("LevelUpdate:" + message); }

}  // namespace game
