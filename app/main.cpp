#include <filesystem>
#include <optional>
#include <random>
#include <span>
#include <stdexcept>

#include "app/app.h"
#include "engine/content/assets.h"
#include "engine/core/scene.h"
#include "engine/draw/stage.h"
#include "engine/host/desktop.h"
#include "engine/host/headless.h"
#include "engine/host/window.h"
#include "engine/sound/speakers.h"
#include "engine/system/http.h"
#include "engine/system/jobs.h"
#include "engine/system/save_folder.h"
#include "frame/text/utility.h"
#include "standins/network.h"
#include "standins/phone/phone.h"

namespace {

// The screen that the pictures are drawn for. The window shows it as large as fits.
constexpr engine::Screen kScreen{1080, 1920};

constexpr const char* kTitle = "Baker's Garden";
constexpr const char* kIcon = "baker/bust";

struct Options {
  std::string saveFolder;
  std::optional<std::string> region;
  standins::PhoneSettings phone{.byHand = true};
  standins::NetworkSettings network;
  bool offline = false;
  bool testMode = false;
  std::string scene;
};

// Each server has a save of its own: one that doesn't know the player would give the save a new user, without team and
// groups.
std::string DefaultSaveFolder(const std::string& backend) {
  const std::string folder = engine::UserDataFolder("bakers-garden");
  return backend.empty() ? folder : folder + "backend-" + game::DidorEzir::Utility::GetMD5Hash(backend).substr(0, 12);
}

std::runtime_error UsageError(std::string_view option) {
  return std::runtime_error(
      engine::Format("unknown option or invalid value: {0}. ./play --help lists the options.", option));
}

bool IsAddress(std::string_view text) {
  const size_t host = text.find("://") + 3;
  return (text.starts_with("http://") || text.starts_with("https://")) && host < text.size() && text[host] != '/';
}

Options ReadOptions(std::span<char*> arguments) {
  Options options;
  for (size_t i = 0; i < arguments.size(); ++i) {
    const std::string_view name = arguments[i];
    const auto value = [&] {
      const std::string text = ++i < arguments.size() ? arguments[i] : "";
      return text.empty() || text.starts_with("--") ? throw UsageError(name) : text;
    };
    const auto address = [&] {
      const std::string text = value();
      return IsAddress(text) ? text : throw UsageError(name);
    };
    if (name == "--save") {
      options.saveFolder = value();
    } else if (name == "--offline") {
      options.offline = true;
    } else if (name == "--test-mode") {
      options.testMode = true;
    } else if (name == "--scene") {
      options.scene = value();
    } else if (name == "--backend") {
      options.network.backend = address();
    } else if (name == "--downloads") {
      options.network.downloads = address();
    } else if (name == "--region") {
      options.region = value();
    } else if (name == "--remote") {
      options.phone.SetRemote(value());
    } else {
      throw UsageError(name);
    }
  }
  if (options.saveFolder.empty()) options.saveFolder = DefaultSaveFolder(options.network.backend);
  return options;
}

void Tell(const std::string& trouble) {
  engine::WriteToStandardError(engine::LogLevel::Error, trouble);
  engine::ShowMessageBox(kTitle, trouble);
}

// Tells once, in the terminal and on the screen, if the server that the player has named can't be reached.
engine::Hold WarnIfUnreachable(const std::string& address, engine::Jobs& jobs, standins::TestSheet& sheet) {
  if (address.empty()) return {};
  return engine::NetworkHttp().Send(jobs, {.address = address}, [address, &sheet](const engine::HttpReply& reply) {
    if (reply.status != 0) return;
    const std::string trouble = address + " can't be reached.";
    engine::WriteToStandardError(engine::LogLevel::Warning, trouble);
    sheet.Show(trouble);
  });
}

// Without them the window would stay empty.
std::vector<std::string> AssetFolders() {
  std::vector<std::string> folders = engine::BuiltAssetFolders();
  for (const std::string& folder : folders) {
    if (!std::filesystem::is_directory(folder)) {
      throw std::runtime_error(engine::Format("A part of the game is missing: {0}.", folder));
    }
  }
  return folders;
}

// Returns whether the game wants to be started again.
bool Play(const Options& options) {
  const std::vector<std::string> assetFolders = AssetFolders();
  const engine::SaveFolder save(options.saveFolder);
  if (!save.Notice().empty()) Tell(save.Notice());
  engine::Window window(kTitle, kScreen);
  const auto speakers = engine::OpenSpeakers();
  engine::Platform platform(options.saveFolder);
  engine::FitToDesktop(platform);
  if (options.region) platform.country = *options.region;
  engine::Preferences preferences(engine::PreferencesFile(options.saveFolder));
  platform.reachability = options.offline ? engine::Reachability::None : engine::Reachability::Local;
  standins::Network network(options.network);

  std::random_device entropy;  // by the clock, all who start in the same second would have the same luck
  const uint64_t seed = uint64_t{entropy()} << 32 | entropy();
  engine::Scene scene({window.GetRenderer(), *speakers, platform, preferences, network}, kScreen, seed, assetFolders);
  auto settings = scene.assets.Settings<game::Settings>("game");
  settings.testMode |= options.testMode;
  settings.scene = options.scene;
  const engine::Hold logging = scene.log.written.On([all = settings.testMode](engine::LogLevel level, auto text) {
    if (all || level == engine::LogLevel::Error) engine::WriteToStandardError(level, text);
  });
  window.SetIcon(*scene.stage.pictures.Get(kIcon));
  engine::SetToSystemDate(scene.clock);
  scene.jobs.lockstep = false;

  standins::Phone phone(scene, options.phone);
  network.Connect(scene, phone.sheet);
  const engine::Hold asking = WarnIfUnreachable(options.network.backend, scene.jobs, phone.sheet);
  game::App app(scene, std::move(settings));
  app.Start();  // outside the steps, which would only log its failure
  window.Run(scene);
  return platform.relaunchWanted;
}

}  // namespace

int main(int count, char** arguments) try {
  if (Play(ReadOptions({arguments + 1, arguments + count}))) engine::RestartProcess(arguments);
} catch (const engine::SaveInUse& error) {
  Tell(std::string(error.what()) + " Start this one with a --save of its own.");
  return 1;
} catch (const std::exception& error) {
  Tell(error.what());
  return 1;
}
