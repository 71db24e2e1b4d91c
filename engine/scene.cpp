#include "engine/core/scene.h"

#include "engine/content/assets.h"
#include "engine/core/object.h"
#include "engine/core/phases.h"
#include "engine/core/routines.h"
#include "engine/core/scheduler.h"
#include "engine/draw/drawing.h"
#include "engine/draw/stage.h"
#include "engine/motion/clip_player.h"
#include "engine/motion/sequence.h"
#include "engine/motion/skeleton.h"
#include "engine/sound/sounds.h"
#include "engine/system/input.h"
#include "engine/system/jobs.h"
#include "engine/system/platform.h"
#include "engine/ui/input_field.h"
#include "engine/ui/pointer.h"
#include "engine/ui/ui.h"

namespace engine {
namespace {

void CollectTagged(Object& object, std::string_view tag, std::vector<Object*>& found) {
  if (object.tag == tag) found.push_back(&object);
  for (int i = 0; i < object.ChildCount(); ++i) CollectTagged(object.Child(i), tag, found);
}

}  // namespace

// Each may use those above it until it is destroyed. None may use the scene while that is being made.
struct Scene::Parts {
  Parts(Scene& scene, const Devices& devices, std::vector<std::string> assetFolders)
      : assets(std::move(assetFolders), log),
        sounds(assets, devices.speakers),
        stage(scene),
        drawing(scene, stage, devices.renderer),
        pointer(scene),
        ui(scene, pointer),
        routines(scene),
        root(scene, nullptr, "") {}

  Log log;
  Clock clock;
  Input input;
  Assets assets;
  Jobs jobs{log};
  Scheduler scheduler{clock.Steps(), log};
  Sounds sounds;
  Stage stage;
  Drawing drawing;
  Pointer pointer;
  Ui ui;
  Tweens tweens{log};
  Routines routines;
  Phases phases;
  Object root;
};

Scene::Scene(Devices devices, Screen screen, uint64_t seed, std::vector<std::string> assetFolders)
    : parts(std::make_unique<Parts>(*this, devices, std::move(assetFolders))),
      devices(devices),
      screen(screen),
      log(parts->log),
      clock(parts->clock),
      input(parts->input),
      assets(parts->assets),
      sounds(parts->sounds),
      jobs(parts->jobs),
      stage(parts->stage),
      drawing(parts->drawing),
      ui(parts->ui),
      tweens(parts->tweens),
      scheduler(parts->scheduler),
      phases(parts->phases),
      routines(parts->routines),
      root(parts->root),
      seed(seed),
      looks(Random(~seed).Bits()) {
  assets.Register<ClipPlayer>("ClipPlayer");
  assets.Register<Skeleton>("Skeleton");
  RegisterVisuals(assets);
}

Scene::~Scene() {
  scheduler.StopAll();  // their locals may refer to any object
  phases.FreeDestroyed();
  parts.reset();
}

void Scene::Step() {
  if (speed > 0 && speed != 1) clock.Skip(kStepSeconds / speed - kStepSeconds);  // the clock keeps real time
  clock.Advance();
  Serve();
  phases.Start();
  phases.Update();
  scheduler.ResumeDue();
  tweens.Advance();
  phases.Advance();
  sounds.Advance();
  phases.LateUpdate();
  log.Guard("end of the step", [this] { stepEnding.Raise(); });
  phases.FreeDestroyed();
}

void Scene::Serve() {
  jobs.Deliver();
  devices.platform.BeginStep(log);
  input.BeginStep(log);
  if (input.KeyPressed(Input::kBackKey)) {
    log.Guard("back key", [this] { ui.focus ? ui.focus->Leave() : input.back.Raise(); });
  }
  ui.pointer.Serve();
  if (speed <= 0 && ui.focus) ui.focus->TakeInput();
}

void Scene::Draw() { drawing.Draw(); }

void Scene::Post(std::function<void()> action) { jobs.Post(std::move(action)); }

void Scene::Quit() {
  if (!std::exchange(quit, true)) log.Guard("quitting", [this] { quitting.Raise(); });
}

std::vector<Object*> Scene::Tagged(std::string_view tag) const {
  std::vector<Object*> found;
  CollectTagged(root, tag, found);
  return found;
}

}  // namespace engine
