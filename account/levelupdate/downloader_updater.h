#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "engine/core/routines.h"
#include "engine/system/platform.h"

namespace game {

class Downloader;

// Looks at the network twice a second and tells when it has changed.
class NetworkMonitor {
 public:
  explicit NetworkMonitor(engine::Scene& scene) : scene(scene) {}

  // Begins with the current network, without reporting it.
  void Start();
  void Update();
  void Pause() { paused = true; }
  void UnPause();

  std::function<void(engine::Reachability)> onReachabilityChanged;
  engine::Reachability reachability = engine::Reachability::None;

 private:
  engine::Scene& scene;
  double sampled = 0;
  bool paused = false;
};

// Drives every group of downloads until it is done or its owner drops it, and restarts them when the network changes.
class DownloaderUpdater {
 public:
  explicit DownloaderUpdater(engine::Scene& scene);

  void AddDownloader(const std::shared_ptr<Downloader>& downloader);
  void Pause();
  void UnPause();

 private:
  engine::Routine Pump();
  void UpdateDownloaders();

  engine::Scene& scene;
  std::vector<std::weak_ptr<Downloader>> downloaders;
  NetworkMonitor monitor;
  engine::Handle pumping;
  engine::Routines routines;
};

}  // namespace game
