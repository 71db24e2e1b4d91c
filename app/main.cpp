#include <ctime>
#include <optional>
#include <span>
#include <stdexcept>

#include "account/levelupdate/utility.h"
#include "app/app.h"
#include "engine/content/assets.h"
#include "engine/core/scene.h"
#include "engine/sound/speakers.h"
#include "engine/system/desktop.h"
#include "engine/system/headless.h"
#include "engine/system/jobs.h"
#include "engine/system/window.h"
#include "standins/network.h"
#include "standins/phone/phone.h"

namespace {

// The screen that the pictures are drawn for. The window shows it as large as fits.
constexpr engine::Screen kScreen{1080, 1920};

struct Options {
  std::string saveFolder;
  std::optional<std::string> region;
  standins::PhoneSettings phone{.byHand = true};
  standins::NetworkSettings network;
  bool offline = false;
};

// A server that doesn't know the player makes the game delete the save, so each has a save of its own.
std::string UsualSaveFolder(const std::string& backend) {
  const std::string folder = engine::UserDataFolder("bakers-garden");
  return backend.empty() ? folder : folder + "backend-" + game::DidorEzir::Utility::GetMD5Hash(backend).substr(0, 12);
}

Options ReadOptions(std::span<char*> arguments) {
  const std::runtime_error usage(
      "usage: bakers_garden [--save FOLDER] [--offline] [--backend URL] [--downloads URL] [--region DE] [--remote "
      "KEY=TEXT]...");
  Options options;
  for (size_t i = 0; i < arguments.size(); ++i) {
    const std::string_view name = arguments[i];
    const auto value = [&] { return std::string(++i < arguments.size() ? arguments[i] : throw usage); };
    if (name == "--save") {
      options.saveFolder = value();
    } else if (name == "--offline") {
      options.offline = true;
    } else if (name == "--backend") {
      options.network.backend = value();
    } else if (name == "--downloads") {
      options.network.downloads = value();
    } else if (name == "--region") {
      options.region = value();
    } else if (name == "--remote") {
      options.phone.SetRemote(value());
    } else {
      throw usage;
    }
  }
  if (options.saveFolder.empty()) options.saveFolder = UsualSaveFolder(options.network.backend);
  return options;
}

// Answers whether the game wants to be started again.
bool Play(const Options& options) {
  engine::Window window("Baker's Garden", kScreen);
  const auto speakers = engine::OpenSpeakers();
  engine::Platform platform(options.saveFolder);
  engine::FitToDesktop(platform);
  if (options.region) platform.country = *options.region;
  engine::Preferences preferences(engine::PreferencesFile(options.saveFolder));
  platform.reachability = options.offline ? engine::Reachability::None : engine::Reachability::Local;
  standins::Network network(options.network);

  const auto seed = static_cast<uint64_t>(std::time(nullptr));
  engine::Scene scene({window.GetRenderer(), *speakers, platform, preferences, network}, kScreen, seed,
                      engine::BuiltAssetFolders());
  const engine::Hold logging = scene.log.written.On(engine::WriteToStandardError);
  engine::SetToSystemDate(scene.clock);
  scene.jobs.lockstep = false;

  standins::Phone phone(scene, options.phone);
  network.Connect(scene, phone.sheet);
  game::App app(scene, scene.assets.Settings<game::Settings>("game"));
  window.Run(scene);
  return platform.relaunchWanted;
}

}  // namespace

int main(int count, char** arguments) try {
  if (Play(ReadOptions({arguments + 1, arguments + count}))) engine::StartAgain(arguments);
} catch (const std::exception& error) {
  engine::WriteToStandardError(engine::LogLevel::Error, error.what());
  return 1;
}
