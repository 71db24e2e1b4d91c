#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

#include "data/level_info.h"
#include "frame/context.h"

namespace game {

// A pack of levels that the download server offers.
struct LevelUpdateHeader {
  std::string version;
  std::string hash;
  int64_t length = 0;
};

// Downloads the levels that came out after the install. It is switched off so far.
class LevelUpdater {
 public:
  // An empty `error` means success.
  using Checked = std::function<void(const std::string& error, const std::vector<LevelUpdateHeader>& headers)>;
  using Finished = std::function<void(const std::string& error)>;

  static constexpr const char* ERROR_SWITCHED_OFF = "关卡云更功能已关闭";
  static constexpr const char* ERROR_NO_UPDATE_CONTENT = "ERROR_NO_UPDATE_CONTENT";

  explicit LevelUpdater(Context& context) : context(context) {}
  virtual ~LevelUpdater() = default;

  virtual void CheckLevelUpdate(Checked onCheckCompleted, int /*timeOut*/) { onCheckCompleted(ERROR_SWITCHED_OFF, {}); }
  virtual void StartLevelUpdate(const std::vector<LevelUpdateHeader>& /*headers*/,
                                std::function<void(float share)> /*onUpdate*/, Finished onFinished) {
    onFinished(ERROR_NO_UPDATE_CONTENT);
  }
  virtual void PauseDownload() {}

  // The installed levels of the map.
  virtual std::vector<LevelInfo> GetLevelInfos() { return {}; }

 protected:
  Context& context;
};

}  // namespace game
