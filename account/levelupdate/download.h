#pragma once

#include <cstdint>
#include <string>

#include "engine/core/hold.h"

namespace engine {
class Scene;
struct HttpReply;
}  // namespace engine

namespace game {

// One file. It is collected in the cache under its hash, so that a later run can resume it.
class Download {
 public:
  Download(engine::Scene& scene, std::string url, std::string filename, std::string hash, int64_t len);
  Download(const Download&) = delete;

  // Begins or resumes.
  void Start();
  void Pause() { Cancel(/*save=*/true); }
  void UnPause() { Start(); }
  void Retry();
  void Cancel(bool save);
  // Whether length and checksum are the expected ones; if not, `error` says so.
  bool IsValid();
  // Moves the collected file to `filename`. Throws if it can't.
  void Copy();

  std::string TempPath() const;
  int64_t BytesInCache() const;
  std::string ToString() const;

  const std::string url, filename, hash;
  const int64_t len;
  bool CopyAfterDownloadFinished = true;
  int id = 0, assetType = 1;  // these and the next two are for the caller's use
  std::string patchVersion, patchName;

  std::string error;
  bool lostConnection = false;  // the network caused the error
  int rejections = 0;           // failures while the network was up
  int64_t position = 0;
  bool isFinished = false, isCopying = false;

 private:
  void Finish(const engine::HttpReply& reply);

  engine::Scene& scene;
  engine::Hold request;
};

}  // namespace game
