#include "account/levelupdate/download.h"

#include <filesystem>
#include <fstream>

#include "engine/core/format.h"
#include "engine/core/scene.h"
#include "engine/system/http.h"
#include "engine/system/platform.h"
#include "frame/text/utility.h"

namespace game {
namespace {

namespace fs = std::filesystem;
using engine::Format;

constexpr double kMaxStall = 30;

}  // namespace

Download::Download(engine::Scene& scene, std::string url, std::string filename, std::string hash, int64_t len)
    : url(std::move(url)), filename(std::move(filename)), hash(std::move(hash)), len(len), scene(scene) {
  position = BytesInCache();
}

std::string Download::TempPath() const { return Format("{0}/{1}", scene.devices.platform.CacheFolder(), hash); }

int64_t Download::BytesInCache() const {
  std::error_code missing;
  const auto size = fs::file_size(TempPath(), missing);
  return missing ? 0 : static_cast<int64_t>(size);
}

void Download::Start() {
  error.clear();
  lostConnection = false;
  position = BytesInCache();
  isFinished = position >= len;
  if (isFinished) return;
  engine::HttpRequest rest{.address = url,
                           .intoFile = TempPath(),
                           .offset = position,
                           .stallTimeOut = kMaxStall,
                           .maxBytes = len,
                           .progress = [this](int64_t bytes) { position = bytes; }};
  if (position == 0) rest.headers.emplace_back("Range", "bytes=0-");
  request = scene.devices.http.Send(scene.jobs, std::move(rest), [this](const auto& reply) { Finish(reply); });
}

void Download::Finish(const engine::HttpReply& reply) {
  isFinished = true;
  lostConnection = reply.status == 0;
  if (reply.status >= 400) error = Format("Error downloading [{0}]: [{1}] [HTTP error]", url, reply.status);
  if (lostConnection) error = Format("Error downloading [{0}]: [{1}]", url, reply.failure);
}

void Download::Cancel(bool save) {
  request.End();
  std::error_code missing;
  if (!save) fs::remove(TempPath(), missing);
}

void Download::Retry() {
  Cancel(/*save=*/false);
  Start();
}

bool Download::IsValid() {
  std::ifstream file(TempPath(), std::ios::binary);
  if (!file) return false;
  if (const int64_t length = BytesInCache(); length != len) {
    error = Format("文件长度校验不通过，期望值:{0}，实际值:{1}", len, length);
    return false;
  }
  const std::string found = DidorEzir::Utility::GetCRC32Hash(file);
  if (DidorEzir::Utility::VerifyCrc32Hash(found, hash)) return true;
  error = Format("文件hash校验不通过，期望值:{0}，实际值:{1}", hash, found);
  return false;
}

void Download::Copy() {
  isCopying = false;
  if (!fs::exists(TempPath())) return;
  fs::create_directories(fs::absolute(filename).parent_path());
  fs::copy_file(TempPath(), filename, fs::copy_options::overwrite_existing);
  fs::remove(TempPath());
}

std::string Download::ToString() const { return Format("{0}, size:{1}, hash:{2}", url, len, hash); }

}  // namespace game
