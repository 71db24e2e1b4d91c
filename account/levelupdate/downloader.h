#pragma once

#include <deque>
#include <functional>
#include <limits>
#include <vector>

#include "account/levelupdate/download.h"

namespace game {

// A group of downloads, a few at a time. A file that fails is fetched again from its start, without end unless
// `maxRejections` is set; then the group finishes without it.
// Add the files, set the callbacks, give the group to the `DownloaderUpdater`, and start it.
class Downloader {
 public:
  explicit Downloader(engine::Scene& scene) : scene(scene) {}

  Download& AddDownload(std::string url, std::string filename, std::string hash, int64_t len);
  void Start();
  // Keeps what has been fetched so far.
  void Pause();
  void UnPause();
  // Ends the group without any callback.
  void Clear();
  // Call it in every step.
  void Update();

  bool IsDownloading() const { return started && !isDone; }
  bool Paused() const { return paused; }
  // The bytes fetched in this run.
  int64_t GetDownloadSize() const;

  static std::string GetDisplaySpeed(float downloadSpeed);
  static std::string GetDisplaySize(int64_t downloadSize);
  static double Bytes2MB(int64_t downloadSize);

  // A callback may clear the group.
  std::function<void(int64_t position, int64_t size, float speed)> onUpdate;
  std::function<void()> onFinished;

  size_t maxDownloads = 3;
  int maxRejections = std::numeric_limits<int>::max();  // of one file, while the network was up
  double sampleTime = 1;                                // between two calls of `onUpdate`
  std::deque<Download> downloads;
  int64_t size = 0, position = 0;  // the bytes to fetch, and those fetched
  float speed = 0;
  bool isDone = false;

 private:
  void FillSlots();
  // Moves the file when it has been fetched. Returns whether the download is over. Throws its error if it is rejected.
  bool Advance(Download& download);
  void Reject(Download& download, const std::string& error);
  void Report();

  engine::Scene& scene;
  std::vector<Download*> progressing;
  std::deque<Download*> prepared;
  double lastTime = 0;
  int64_t lastSize = 0;
  bool started = false, paused = false;
};

}  // namespace game
