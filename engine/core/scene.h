#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/clock.h"
#include "engine/core/event.h"
#include "engine/core/log.h"
#include "engine/core/random.h"
#include "engine/core/routine.h"
#include "engine/core/screen.h"

namespace engine {

class Assets;
class Drawing;
class Http;
class Input;
class Jobs;
class Object;
class Phases;
class Platform;
class Preferences;
class Renderer;
class Routines;
class Scheduler;
class Sounds;
class Speakers;
class Stage;
class Tweens;
class Ui;

// All that a scene knows of the world outside. They outlive it.
struct Devices {
  Renderer& renderer;
  Speakers& speakers;
  Platform& platform;
  Preferences& preferences;
  Http& http;
};

// One running game, whose parts are only declared here. `engine/scene.cpp` makes and steps them. Tests make as many as
// they like; whatever refers to a scene must be destroyed before it.
class Scene {
  struct Parts;
  std::unique_ptr<Parts> parts;

 public:
  // An asset is taken from the first of `assetFolders` that has it.
  Scene(Devices devices, Screen screen, uint64_t seed, std::vector<std::string> assetFolders);
  ~Scene();

  // Advances by 1/60 s: posted actions, input, `Start`, `Update`, routines, tweens, clips and the like, voices,
  // `LateUpdate`, `stepEnding`, and then destroyed objects are freed.
  void Step();
  // Does the part of a step that is needed even while `speed` is 0: posted actions and input.
  void Serve();
  // Changes nothing that a rule can see.
  void Draw();
  // From any thread: runs at the start of the next step, in order.
  void Post(std::function<void()> action);
  // Raises `quitting`, the first time.
  void Quit();

  // The objects with this tag, in tree order, those that are off included.
  std::vector<Object*> Tagged(std::string_view tag) const;

  const Devices devices;
  const Screen screen;
  Log& log;
  Clock& clock;
  Input& input;
  Assets& assets;
  Sounds& sounds;
  Jobs& jobs;
  Stage& stage;
  Drawing& drawing;
  Ui& ui;
  Tweens& tweens;
  Scheduler& scheduler;
  Phases& phases;
  Routines& routines;  // for those that have no other owner
  Object& root;

  const uint64_t seed;
  Random looks;     // for what no rule depends on
  float speed = 1;  // steps for each 1/60 s of the wall clock
  Event<> stepEnding, paused, resumed, quitting, lowMemory;

 private:
  bool quit = false;
};

}  // namespace engine
