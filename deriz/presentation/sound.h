#pragma once

#include <array>
#include <cstdint>
#include <limits>
#include <string>
#include <vector>

#include "deriz/words/sound_type.h"
#include "engine/core/handle.h"
#include "engine/core/math.h"

namespace engine {
class Scene;
}

namespace deriz {

// Plays the module's sounds and music, and keeps a burst of pieces from becoming a roar.
//
// A sound is the clip "deriz/<type>", such as "deriz/Bomb". The few types that have variants are "deriz/<type>_0",
// "deriz/<type>_1" and so on. Every clip in "deriz/music" is a piece of music.
class EliminateSound {
 public:
  explicit EliminateSound(engine::Scene& scene) : scene(scene) {}
  ~EliminateSound();

  // Call it for each level. It takes the next piece of music, without starting it.
  void InitialSound();

  // With `timeControl` a request within a tenth of a second after the last one is dropped. So is any request while
  // eleven copies play, and one for a variant that the type doesn't have.
  void PlaySound(EliminateSoundType soundType, engine::Vec3 position, bool timeControl, int index);
  void StopSound(EliminateSoundType soundType, int index);
  // Stops everything but the music.
  void Clear();

  // Does nothing if it is playing.
  void PlayBackground();
  void MuteBackground();
  void ClearBackground();

 private:
  struct OneSound {
    static constexpr int64_t kLongAgo = std::numeric_limits<int64_t>::min() / 2;

    void StopSound();

    std::string clip;
    int64_t lastStep = kLongAgo;  // of the last request that was not too soon, whether or not it played
    std::vector<engine::Handle> soundList{};
  };

  void BuildTable();
  OneSound* Find(EliminateSoundType soundType, int index);

  engine::Scene& scene;
  std::array<std::vector<OneSound>, kSoundTypeCount> sounds;  // by type, then by variant
  std::vector<std::string> backgrounds;
  int backgroundIndex = -1;
  std::string background;  // this level's
  engine::Handle music;
};

}  // namespace deriz
