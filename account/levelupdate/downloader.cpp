#include "account/levelupdate/downloader.h"

#include <cmath>

#include "engine/core/format.h"
#include "engine/core/scene.h"
#include "engine/system/platform.h"

namespace game {
namespace {

constexpr int64_t kKilobyte = 1024, kMegabyte = kKilobyte * kKilobyte;

std::string InUnit(double amount, const char* unit) { return engine::ToFixed(amount, 1) + unit; }

}  // namespace

Download& Downloader::AddDownload(std::string url, std::string filename, std::string hash, int64_t len) {
  Download& added = downloads.emplace_back(scene, std::move(url), std::move(filename), std::move(hash), len);
  size += len - added.position;
  return added;
}

void Downloader::Start() {
  started = true;
  isDone = false;
  lastSize = 0;
  lastTime = scene.clock.Real();
  for (Download& download : downloads) prepared.push_back(&download);
}

void Downloader::Pause() {
  if (std::exchange(paused, true)) return;
  for (Download* download : progressing) download->Pause();
}

void Downloader::UnPause() {
  if (!std::exchange(paused, false)) return;
  for (Download* download : progressing) download->UnPause();
}

void Downloader::Clear() {
  progressing.clear();
  prepared.clear();
  downloads.clear();
  size = position = lastSize = 0;
  started = false;
}

void Downloader::Update() {
  if (!IsDownloading() || paused) return;
  FillSlots();
  for (Download* download : std::vector(progressing)) {
    try {
      if (Advance(*download)) std::erase(progressing, download);
    } catch (const std::runtime_error& error) {
      Reject(*download, error.what());
    }
  }
  if (!progressing.empty() || !prepared.empty()) return Report();
  isDone = true;
  if (onFinished) onFinished();
}

void Downloader::FillSlots() {
  for (; progressing.size() < maxDownloads && !prepared.empty(); prepared.pop_front()) {
    Download& next = *progressing.emplace_back(prepared.front());
    next.Start();
    scene.log.Info("Start Download:" + next.url);
  }
}

bool Downloader::Advance(Download& download) {
  if (download.isCopying) {
    download.Copy();
    scene.log.Info("Finish Download：" + download.url);
    return true;
  }
  if (!download.isFinished) return false;
  if (!download.error.empty() || !download.IsValid()) throw std::runtime_error(download.error);
  download.isCopying = download.CopyAfterDownloadFinished;
  if (!download.isCopying) scene.log.Info("Finish Download without copy：" + download.url);
  return !download.isCopying;
}

void Downloader::Reject(Download& download, const std::string& error) {
  const std::string line = engine::Format("Download Error:{0}, {1}", download.url, error);
  download.lostConnection ? scene.log.Warning(line) : scene.log.Error(line);
  if (scene.devices.platform.IsOnline()) ++download.rejections;
  if (download.rejections >= maxRejections) {
    std::erase(progressing, &download);
    return;
  }
  download.Retry();
  scene.log.Info("Retry Download：" + download.url);
}

void Downloader::Report() {
  position = GetDownloadSize();
  const double interval = scene.clock.Real() - lastTime;
  if (!engine::Reached(interval, sampleTime)) return;
  speed = static_cast<float>(static_cast<double>(position - lastSize) / interval);
  lastTime = scene.clock.Real();
  lastSize = position;
  if (onUpdate) onUpdate(position, size, speed);
}

int64_t Downloader::GetDownloadSize() const {
  int64_t fetched = size;
  for (const Download& download : downloads) fetched -= download.len - download.position;
  return fetched;
}

std::string Downloader::GetDisplaySpeed(float downloadSpeed) {
  if (downloadSpeed >= kMegabyte) return InUnit(downloadSpeed / kMegabyte, "MB/s");
  return downloadSpeed >= kKilobyte ? InUnit(downloadSpeed / kKilobyte, "KB/s") : InUnit(downloadSpeed, "B/s");
}

std::string Downloader::GetDisplaySize(int64_t downloadSize) {
  const auto bytes = static_cast<double>(downloadSize);
  if (downloadSize >= kMegabyte) return InUnit(bytes / kMegabyte, "MB");
  return downloadSize >= kKilobyte ? InUnit(std::floor(bytes / kKilobyte), "KB") : InUnit(bytes, "B");
}

double Downloader::Bytes2MB(int64_t downloadSize) {
  return std::nearbyint(static_cast<double>(downloadSize) / kMegabyte * 100) / 100;
}

}  // namespace game
