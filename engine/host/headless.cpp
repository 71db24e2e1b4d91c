#include "engine/host/headless.h"

#include "engine/system/save_folder.h"

namespace engine {

Headless::Headless(const HeadlessSettings& settings)
    : platform(settings.dataFolder),
      preferences(PreferencesFile(settings.dataFolder)),
      scene({settings.renderer ? *settings.renderer : blank, settings.speakers ? *settings.speakers : silent, platform,
             preferences, settings.http ? *settings.http : realNetwork},
            settings.screen, settings.seed, settings.assetFolders) {}

void Headless::Step(int64_t count) {
  for (; count > 0; --count) scene.Step();
}

}  // namespace engine
