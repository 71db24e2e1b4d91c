#include "devtools/harness/download_eliminate_levels_command.h"

#include "account/levelupdate/downloader.h"
#include "account/levelupdate/downloader_updater.h"
#include "account/levelupdate/file_combine.h"
#include "account/levelupdate/level_updater.h"
#include "engine/core/math.h"
#include "engine/core/scene.h"
#include "frame/native/sdk_utils.h"
#include "frame/settings.h"

namespace game::DidorEzir {
namespace {

constexpr int kMaxRejections = 3;

std::string PathOf(const LevelUpdateHeader& header) { return "/levels" + header.version; }

}  // namespace

void DownloadEliminateLevelsCommand::Start() {
  const auto list = context.Get<SdkUtils>().GetOnlineParameters(LevelUpdater::LevelUpdateKey);
  auto headers = LevelUpdateUtils::TryParseString(list.value_or(""));
  if (!headers) return;
  unpacking.End();
  levelUpdateHeaders = std::move(*headers);

  downloader = std::make_shared<Downloader>(context.scene);
  downloader->maxRejections = kMaxRejections;
  for (const LevelUpdateHeader& header : levelUpdateHeaders) {
    downloader->AddDownload(context.settings.developerHost + PathOf(header), FileOf(header), header.hash,
                            header.length);
  }
  downloader->onUpdate = [this](int64_t received, int64_t total, float) {
    if (total > 0) Report(static_cast<float>(received) / static_cast<float>(total) / 2);
  };
  downloader->onFinished = [this] {
    context.scene.log.Info("下载完成");
    OnDeCombineFileCompleted(0);
  };
  context.Get<DownloaderUpdater>().AddDownloader(downloader);
  downloader->Start();
}

void DownloadEliminateLevelsCommand::OnDeCombineFileCompleted(size_t index) {
  if (index == levelUpdateHeaders.size()) {
    context.scene.log.Info("拆分关卡完成！");
    Report(1);
    return Complete("");
  }
  const auto progressed = [this, index](float share) {
    Report(0.5f + (static_cast<float>(index) + share) / static_cast<float>(levelUpdateHeaders.size()) / 2);
  };
  const auto ended = [this, index](const std::string& error, const auto&) {
    if (error.empty()) return OnDeCombineFileCompleted(index + 1);
    context.scene.log.Error("拆分关卡失败！" + error);
    Complete(error);
  };
  unpacking = FileCombine::DeCombineFileAsync(context.scene, FileOf(levelUpdateHeaders[index]),
                                              context.Get<LevelUpdater>().LevelUpdatePath(), progressed, ended);
}

std::string DownloadEliminateLevelsCommand::FileOf(const LevelUpdateHeader& header) const {
  return context.scene.devices.platform.DataFolder() + PathOf(header);
}

void DownloadEliminateLevelsCommand::Report(float share) const {
  if (OnUpdate) OnUpdate(engine::Clamp01(share));
}

void DownloadEliminateLevelsCommand::Complete(const std::string& error) const {
  if (OnCompleted) OnCompleted(error);
}

}  // namespace game::DidorEzir
