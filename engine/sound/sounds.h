#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/event.h"
#include "engine/core/handle.h"

namespace engine {

class Assets;
class Speakers;

// What the rules know of a sound: its length. The build renders the files.
struct SoundClip {
  static constexpr std::string_view kFolder = "sounds", kExtension = ".ogg";
  static SoundClip Parse(std::string_view bytes, Assets&);

  double seconds = 0;
};

struct VoiceSettings {
  bool loop = false;
  float volume = 1;
  float side = 0;  // from -1, left, to 1
};

// The voices of a scene. A voice runs for its clip's length in steps, whether or not anything is heard.
class Sounds {
 public:
  Sounds(Assets& assets, Speakers& speakers);
  ~Sounds();

  // `clip` is a path below "sounds". A missing clip plays nothing and is logged once.
  Handle Play(std::string_view clip, VoiceSettings settings = {});
  // Does nothing if the voice has ended. Volume 0 mutes it while it goes on.
  void SetVolume(const Handle& voice, float volume);
  void Rewind(const Handle& voice);
  void StopAll();
  // Silences the speakers while the app is in the background.
  void SetPaused(bool paused);

  void Advance();

  Event<std::string_view> played;  // every clip that was asked for, for tests

 private:
  class Voice;
  Assets& assets;
  Speakers& speakers;
  std::vector<std::unique_ptr<Voice>> voices;
};

}  // namespace engine
