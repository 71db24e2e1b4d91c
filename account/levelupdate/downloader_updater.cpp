#include "account/levelupdate/downloader_updater.h"

#include "account/levelupdate/downloader.h"
#include "engine/core/format.h"
#include "engine/core/scene.h"

namespace game {
namespace {

constexpr double kSampleTime = 0.5;

}  // namespace

void NetworkMonitor::Start() {
  reachability = scene.devices.platform.reachability;
  UnPause();
}

void NetworkMonitor::UnPause() {
  sampled = scene.clock.Real();
  paused = false;
}

void NetworkMonitor::Update() {
  if (paused || !engine::Reached(scene.clock.Real(), sampled + kSampleTime)) return;
  sampled = scene.clock.Real();
  const engine::Reachability now = scene.devices.platform.reachability;
  if (std::exchange(reachability, now) != now && onReachabilityChanged) onReachabilityChanged(now);
}

DownloaderUpdater::DownloaderUpdater(engine::Scene& scene) : scene(scene), monitor(scene), routines(scene) {
  monitor.onReachabilityChanged = [this](engine::Reachability now) {
    Pause();
    if (now != engine::Reachability::None) UnPause();
  };
}

void DownloaderUpdater::AddDownloader(const std::shared_ptr<Downloader>& downloader) {
  if (!downloader) return;
  downloaders.push_back(downloader);
  if (!pumping.Running()) pumping = routines.Run(Pump());
}

void DownloaderUpdater::Pause() {
  for (const auto& entry : downloaders) {
    if (const auto group = entry.lock()) group->Pause();
  }
}

void DownloaderUpdater::UnPause() {
  for (const auto& entry : downloaders) {
    if (const auto group = entry.lock()) group->UnPause();
  }
}

engine::Routine DownloaderUpdater::Pump() {
  monitor.Start();
  while (!downloaders.empty()) {
    co_await engine::NextStep{};
    monitor.Update();
    UpdateDownloaders();
  }
}

void DownloaderUpdater::UpdateDownloaders() {
  for (size_t i = 0; i < downloaders.size();) {
    const auto group = downloaders[i].lock();
    if (group) group->Update();
    if (group && !group->isDone) {
      ++i;
      continue;
    }
    scene.log.Info(engine::Format("[Downloader] RemoveDownloader {0}", i));
    downloaders.erase(downloaders.begin() + static_cast<ptrdiff_t>(i));
  }
}

}  // namespace game
