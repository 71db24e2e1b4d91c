#include "app/app.h"

#include "account/cloud/cloud_archive_service.h"
#include "account/identity/account.h"
#include "analytics/reporters/mistplay_event.h"
#include "app/content_types.h"
#include "app/start_up.h"
#include "app/wiring.h"
#include "engine/system/preferences.h"
#include "frame/context_link.h"
#include "frame/dialogs/room_to_save.h"
#include "frame/hooks.h"
#include "levelflow/eliminate_services.h"
#include "levelflow/level_in_play.h"

namespace game {
namespace {

constexpr double kSecondsBetweenRestarts = 3;

// Links the app to the scene: its start, its part in each step, and what it does when a save fails.
class StartGame : public ContextLink {
 public:
  StartGame(engine::Object& object, App& app) : ContextLink(object, app.context), app(app) {}

  void Create() override {
    Keep(scene.quitting.On([this] { app.messages.SendMessage(ProConst::MESSAGE_UPDATE_END_GAME); }));
    Keep(scene.devices.preferences.Failed().On([this] {
      if (!recovery.Running()) recovery = Run(Recover());
    }));
  }
  void Start() override { app.Start(); }
  void Update() override {
    if (!app.services.IsServiceExist<CloudArchiveService>()) return;
    context.Get<CloudArchiveService>().OnUpdate();
  }

 private:
  // After a failed save, things are half done and memory is ahead of the disk. So the game restarts from its saves, as
  // after a kill. Only a level in play goes on.
  engine::Routine Recover() {
    co_await engine::NextStep{};
    if (!app.services.IsServiceExist<EliminateServices>()) co_return;
    const auto& level = context.Get<EliminateServices>();
    if (level.IsPlaying() || level.IsRecordingWin()) co_return;
    for (bool hasBegun = false; !hasBegun;) {
      co_await WithRoomToSave(context, [&] { hasBegun = scene.log.Guard("a restart", [&] { RestartFromSave(); }); });
      if (!hasBegun) co_await engine::Seconds(kSecondsBetweenRestarts);
    }
  }

  // Goes on as the user that is named on the disk, since a change of user may have been interrupted, too.
  void RestartFromSave() {
    app.store.Init();
    context.Get<Account>().SetLastLoggedInUserInfo();
    context.hooks.reload();
  }

  App& app;
  engine::Handle recovery;
};

}  // namespace

App::App(engine::Scene& scene, Settings given)
    : scene(scene),
      settings(std::move(given)),
      context{.scene = scene,
              .settings = settings,
              .hooks = hooks,
              .messages = messages,
              .temporary = temporary,
              .notes = temporary,
              .store = store,
              .tables = tables,
              .inventory = inventory,
              .sound = sound,
              .time = time,
              .pools = pools,
              .animations = animations,
              .screen = screen,
              .resources = resources,
              .language = language,
              .ui = ui,
              .eliminate = eliminate,
              .facilities = facilities,
              .services = services},
      startGame(scene.root.Add(kStartObject)) {
  temporary.IsDebugMode = settings.testMode;
  temporary.GameLaunchTime = static_cast<float>(scene.clock.Real());
  startGame.Add<StartGame>(*this);
  startGame.Add<MistplayEvent>();
  RegisterAllComponents(scene.assets);
  SetHooks(*this);
  facilities.Register(std::make_shared<LevelInPlay>(temporary));
}

// Destroys the forms and their routines first, so that they release what they hold while all managers still exist.
App::~App() {
  time.ClearTimers();
  startGame.Destroy();
}

void App::Start() {
  if (!std::exchange(started, true)) StartUp(*this);
}

void App::Afresh() { Restart(*this); }

}  // namespace game
