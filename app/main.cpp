#include <ctime>
#include <optional>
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
#include "standins/phone/phone.h"

namespace {

// The screen that the pictures are drawn for. The window shows it as large as fits.
constexpr engine::Screen kScreen{1080, 1920};

struct Options {
  std::string saveFolder;
  std::optional<std::string> region;
  standins::PhoneSettings phone{.byHand = true};
};

Options ReadOptions(std::span<char*> arguments) {
  const std::runtime_error usage("usage: bakers_garden [--save FOLDER] [--region DE] [--remote KEY=TEXT]...");
  Options options;
  for (size_t i = 0; i < arguments.size(); ++i) {
    const std::string_view name = arguments[i];
    const auto value = [&] { return std::string(++i < arguments.size() ? arguments[i] : throw usage); };
    if (name == "--save") {
      options.saveFolder = value();
    } else if (name == "--region") {
      options.region = value();
    } else if (name == "--remote") {
      options.phone.SetRemote(value());
    } else {
      throw usage;
    }
  }
  if (options.saveFolder.empty()) options.saveFolder = engine::UserDataFolder("bakers-garden");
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
  engine::NetworkHttp http;

  const auto seed = static_cast<uint64_t>(std::time(nullptr));
  engine::Scene scene({window.GetRenderer(), *speakers, platform, preferences, http}, kScreen, seed,
                      engine::BuiltAssetFolders());
  const engine::Hold logging = scene.log.written.On(engine::WriteToStandardError);
  engine::SetToSystemDate(scene.clock);
  scene.jobs.lockstep = false;

  standins::Phone phone(scene, options.phone);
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
