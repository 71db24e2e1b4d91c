#include "app/app.h"

#include "account/cloud/cloud_archive_service.h"
#include "analytics/reporters/mistplay_event.h"
#include "app/content_types.h"
#include "app/start_up.h"
#include "app/wiring.h"
#include "frame/context_link.h"
#include "frame/hooks.h"
#include "levelflow/level_in_play.h"

namespace game {
namespace {

// The app's place in the scene's steps.
class StartGame : public ContextLink {
 public:
  StartGame(engine::Object& object, App& app) : ContextLink(object, app.context), app(app) {}

  void Create() override {
    Keep(scene.quitting.On([this] { app.messages.SendMessage(ProConst::MESSAGE_UPDATE_END_GAME); }));
  }
  void Start() override { app.Start(); }
  void Update() override {
    if (!app.services.IsServiceExist<CloudArchiveService>()) return;
    context.Get<CloudArchiveService>().OnUpdate();
  }

 private:
  App& app;
};

}  // namespace

App::App(engine::Scene& scene, Settings given)
    : scene(scene),
      settings(std::move(given)),
      context{scene, settings, hooks,      messages, temporary, temporary, store, tables,    inventory,  sound,
              time,  pools,    animations, screen,   resources, language,  ui,    eliminate, facilities, services},
      startGame(scene.root.Add(kStartObject)) {
  temporary.IsDebugMode = settings.testMode;
  temporary.GameLaunchTime = static_cast<float>(scene.clock.Real());
  startGame.Add<StartGame>(*this);
  startGame.Add<MistplayEvent>();
  RegisterAllComponents(scene.assets);
  SetHooks(*this);
  facilities.Register(std::make_shared<LevelInPlay>(temporary));
}

// Forms and their routines give back what they hold while every manager is still there.
App::~App() {
  time.ClearTimers();
  startGame.Destroy();
}

void App::Start() {
  if (!std::exchange(started, true)) StartUp(*this);
}

void App::Afresh() { Restart(*this); }

}  // namespace game
