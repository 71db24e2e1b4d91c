#include <ctime>
#include <span>
#include <stdexcept>

#include "app/app.h"
#include "engine/content/assets.h"
#include "engine/core/scene.h"
#include "engine/sound/speakers.h"
#include "engine/system/desktop.h"
#include "engine/system/headless.h"
#include "engine/system/jobs.h"
#include "engine/system/window.h"

namespace {

// The screen that the pictures are drawn for. The window shows it as large as fits.
constexpr engine::Screen kScreen{1080, 1920};

std::string SaveFolder(std::span<char*> arguments) {
  if (arguments.empty()) return engine::UserDataFolder("bakers-garden");
  if (arguments.size() == 2 && arguments[0] == std::string_view("--save")) return arguments[1];
  throw std::runtime_error("usage: bakers_garden [--save FOLDER]");
}

// Answers whether the game wants to be started again.
bool Play(const std::string& saveFolder) {
  engine::Window window("Baker's Garden", kScreen);
  const auto speakers = engine::OpenSpeakers();
  engine::Platform platform(saveFolder);
  engine::FitToDesktop(platform);
  engine::Preferences preferences(engine::PreferencesFile(saveFolder));
  engine::NetworkHttp http;

  const auto seed = static_cast<uint64_t>(std::time(nullptr));
  engine::Scene scene({window.GetRenderer(), *speakers, platform, preferences, http}, kScreen, seed,
                      engine::BuiltAssetFolders());
  const engine::Hold logging = scene.log.written.On(engine::WriteToStandardError);
  engine::SetToSystemDate(scene.clock);
  scene.jobs.lockstep = false;

  game::App app(scene, scene.assets.Settings<game::Settings>("game"));
  window.Run(scene);
  return platform.relaunchWanted;
}

}  // namespace

int main(int count, char** arguments) try {
  if (Play(SaveFolder({arguments + 1, arguments + count}))) engine::StartAgain(arguments);
} catch (const std::exception& error) {
  engine::WriteToStandardError(engine::LogLevel::Error, error.what());
  return 1;
}
