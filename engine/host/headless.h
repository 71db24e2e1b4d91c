#pragma once

#include <string>
#include <vector>

#include "engine/content/assets.h"
#include "engine/core/scene.h"
#include "engine/draw/renderer.h"
#include "engine/sound/speakers.h"
#include "engine/system/http.h"
#include "engine/system/platform.h"
#include "engine/system/preferences.h"

namespace engine {

struct HeadlessSettings {
  uint64_t seed = 1;
  Screen screen;
  std::string dataFolder;  // empty: nothing is kept
  std::vector<std::string> assetFolders = BuiltAssetFolders();
  // These replace the blank screen, the silence and the real network. They must outlive the run.
  Renderer* renderer = nullptr;
  Speakers* speakers = nullptr;
  Http* http = nullptr;
};

// A scene with a blank screen and silent speakers, for tests, benchmarks and tools.
class Headless {
  NullRenderer blank;
  Speakers silent;
  NetworkHttp realNetwork;

 public:
  explicit Headless(const HeadlessSettings& settings = {});

  void Step(int64_t count = 1);
  void Wait(double seconds) { Step(StepsFor(seconds)); }

  Platform platform;
  Preferences preferences;
  Scene scene;
};

}  // namespace engine
