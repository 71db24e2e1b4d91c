#include "tests/pilot/pilot.h"

#include <algorithm>
#include <iostream>

#include "app/app.h"
#include "engine/core/format.h"
#include "engine/draw/stage.h"
#include "engine/system/files.h"
#include "engine/system/input.h"
#include "kit/pop_ups/pop_up_services.h"

namespace pilot {
namespace {

engine::HeadlessSettings With(engine::Renderer& renderer, engine::Speakers* speakers, engine::Http& http,
                              const Options& options) {
  engine::HeadlessSettings settings = options.run;
  settings.http = &http;
  settings.speakers = speakers;
  if (!options.blank) settings.renderer = &renderer;
  return settings;
}

// The player's first name is made from the device's id. With a fixed one, two runs leave the same save.
void FixDeviceId(engine::Platform& platform) {
  const std::string file = platform.DataFolder() + "/device-id";
  if (!engine::ReadFile(file)) engine::WriteFile(file, engine::Platform().DeviceId());
}

std::unique_ptr<game::App> MakeGame(engine::Headless& device, const Options& options) {
  if (!options.run.dataFolder.empty()) FixDeviceId(device.platform);
  device.platform.kind = options.platform;
  device.platform.language = options.language;
  device.platform.country = options.region.value_or(options.country);
  if (options.online) device.platform.reachability = engine::Reachability::Local;
  device.scene.clock.utcOffset = static_cast<int>(options.zone * 3600);
  if (options.appVersion) device.platform.appVersion = *options.appVersion;
  if (options.date) device.scene.clock.Set(*options.date);
  auto settings = device.scene.assets.Settings<game::Settings>("game");
  settings.testMode |= options.testMode;
  settings.scene = options.scene;
  auto app = std::make_unique<game::App>(device.scene, std::move(settings));
  for (const auto& [key, text] : options.saved) app->store.GetPreferences().SetText(key, text);
  return app;
}

bool Takes(std::string_view usage, size_t count) {
  const auto parts = engine::Words(usage);
  const size_t most = parts.size() - 1;
  const size_t optional = std::ranges::count_if(parts, [](std::string_view part) { return part.starts_with('['); });
  return count >= most - optional && (count <= most || usage.find("...") != std::string_view::npos);
}

}  // namespace

Pilot::Pilot(const Options& options)
    : options(options),
      network(options.network),
      renderer(options.run.screen.width, options.run.screen.height),
      recording(options.sound.empty() ? nullptr : std::make_unique<Recording>(options.sound)),
      device(With(renderer, recording.get(), network, options)),
      logging(device.scene.log.written.On(engine::WriteToStandardError)),
      nativePart(device.scene, options.phone),
      game(MakeGame(device, options)),
      scene(device.scene),
      phone(nativePart),
      app(*game) {
  network.Connect(scene, phone.sheet);
  LearnDeviceWords(*this);
  LearnMonkeyWords(*this);
  LearnPlayerWords(*this);
  LearnKillWords(*this);
  LearnLevelWords(*this);
  LearnFrameWords(*this);
  LearnPictureWords(*this);
  LearnPhoneWords(*this);
  LearnServerWords(*this);
  LearnTrackingWords(*this);
  LearnMistreatmentWords(*this);
}

Pilot::~Pilot() { scene.Quit(); }

void Pilot::Start() {
  if (std::exchange(started, true)) return;
  app.Start();
  if (options.popUps) app.context.Get<game::PopUpServices>().KeepOnly(*options.popUps);
}

void Pilot::Execute(std::string_view line) {
  const auto parts = engine::Words(line);
  if (parts.empty() || parts[0].starts_with('#')) return;
  Say(engine::Format("> {0}", engine::Trim(line)));
  Do(line);
}

void Pilot::Do(std::string_view line) {
  const auto parts = engine::Words(line);
  if (parts.empty()) return;
  if (parts[0] != "clock" && parts[0] != "mistreat") Start();

  restOfLine = engine::Trim(engine::Trim(line).substr(parts[0].size()));
  const std::vector<std::string> arguments(parts.begin() + 1, parts.end());
  std::vector<std::string> usages;
  for (const Word& word : words) {
    if (engine::Words(word.usage)[0] != parts[0]) continue;
    if (Takes(word.usage, arguments.size())) return word.action(arguments);
    usages.push_back(word.usage);
  }
  throw std::runtime_error(usages.empty() ? engine::Format("unknown word {0}", parts[0])
                                          : "say " + engine::Join(usages, ", or "));
}

void Pilot::Learn(std::string usage, std::function<void(Arguments)> action) {
  words.push_back({std::move(usage), std::move(action)});
}

void Pilot::Say(std::string_view answer) const { std::cout << answer << std::endl; }

void Pilot::Step(int64_t count) {
  for (; count > 0; --count) Frame(1);
}

void Pilot::Wait(double seconds) {
  for (int64_t frames = engine::StepsFor(seconds); frames > 0; --frames) Frame(static_cast<int>(scene.speed));
}

// Runs the steps of one frame, as the window does.
void Pilot::Frame(int steps) {
  if (scene.speed <= 0) {
    scene.clock.Skip(engine::kStepSeconds);
    scene.Serve();
  }
  for (; steps > 0 && scene.speed > 0; --steps) {
    scene.Step();
    if (recording) recording->Step();
    if (options.drawEvery > 0 && ++stepsTaken % options.drawEvery == 0) scene.Draw();
    stepped.Raise();
  }
  scene.stage.presented.Raise(engine::kStep);
}

double Pilot::StepUntil(const std::function<bool()>& done, double limit, std::string_view awaited) {
  int64_t steps = 0;
  for (; !done(); ++steps) {
    if (steps >= engine::StepsFor(limit)) {
      const std::string top = app.ui.CurrentShowUIFormsTopName();
      throw std::runtime_error(
          engine::Format("waited {0} s for {1}; on top is {2}", limit, awaited, top.empty() ? "no form" : top));
    }
    Step();
  }
  return static_cast<double>(steps) / engine::kStepsPerSecond;
}

void Pilot::Key(std::string_view name) {
  scene.input.PressKey(name);
  Step();
  scene.input.ReleaseKey(name);
  Step();
}

void Pilot::Tap(engine::Vec2 position) { Drag(position, position, 0); }

void Pilot::Drag(engine::Vec2 from, engine::Vec2 to, float seconds) {
  scene.input.Press(from);
  Step();
  const int64_t steps = std::max<int64_t>(engine::StepsFor(seconds), from == to ? 0 : 1);
  for (int64_t step = 1; step <= steps; ++step) {
    scene.input.Move(engine::Lerp(from, to, static_cast<float>(step) / static_cast<float>(steps)));
    Step();
  }
  scene.input.Release(to);
  Step();
}

}  // namespace pilot
