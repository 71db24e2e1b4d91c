#include "tests/support/test_scene.h"

#include <cstdlib>

#include "engine/core/format.h"

namespace tests {
namespace {

engine::HeadlessSettings WithFirstFolder(engine::HeadlessSettings settings, const std::string& folder) {
  settings.assetFolders.insert(settings.assetFolders.begin(), folder);
  return settings;
}

}  // namespace

void OwnAssets::WriteAsset(std::string_view file, std::string_view text) const {
  engine::WriteFile(engine::Format("{0}/{1}", ownAssets.path, file), text);
}

TestScene::TestScene(engine::HeadlessSettings settings)
    : Headless(WithFirstFolder(std::move(settings), ownAssets.path)) {
  platform.appVersion = "1.0.0";  // so that the tests don't depend on the version that is being released
  listening = scene.log.written.On([this](engine::LogLevel level, std::string_view text) {
    logged.emplace_back(text);
    if (level == engine::LogLevel::Error) errors.emplace_back(text);
    if (std::getenv("VERBOSE")) engine::WriteToStandardError(level, text);
  });
}

engine::HeadlessSettings InWinter2026(engine::HeadlessSettings settings) {
  return WithFirstFolder(std::move(settings), engine::ProgramFolder() + "/winter_2026");
}

std::string Fixture(std::string_view path) { return engine::Format("{0}/fixtures/{1}", engine::ProgramFolder(), path); }

}  // namespace tests
