#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "account/levelupdate/level_update_records.h"
#include "engine/core/hold.h"
#include "frame/context.h"

namespace game {
class Downloader;
}

namespace game::DidorEzir {

// Fetches the packs that the remote parameter lists from a developer's machine, and unpacks them into the folder of
// downloaded levels, lowest version first. The regular level update learns nothing of it.
class DownloadEliminateLevelsCommand {
 public:
  explicit DownloadEliminateLevelsCommand(Context& context) : context(context) {}

  // Starts over. With an empty or malformed list it does nothing.
  void Execute() { Start(); }

  std::vector<LevelUpdateHeader> levelUpdateHeaders;
  std::function<void(float share)> OnUpdate;                  // from 0 to 1; the first half is the download
  std::function<void(const std::string& error)> OnCompleted;  // empty for success

 private:
  void Start();
  void OnDeCombineFileCompleted(size_t index);
  std::string FileOf(const LevelUpdateHeader& header) const;
  void Report(float share) const;
  void Complete(const std::string& error) const;

  Context& context;
  std::shared_ptr<Downloader> downloader;
  engine::Hold unpacking;
};

}  // namespace game::DidorEzir
