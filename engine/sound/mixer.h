#pragma once

#include <map>
#include <memory>
#include <mutex>
#include <span>
#include <string>
#include <vector>

#include "engine/sound/limiter.h"
#include "engine/sound/speakers.h"

namespace engine {

// Mixes the voices for a device or a file. What is stopped fades out, copies of one clip that overlap are hardly louder
// than one, and the takes in a file that holds several are played in turn.
//
// Sounds are Ogg Vorbis files with one channel at the mixer's rate.
class Mixer : public Speakers {
 public:
  static constexpr int kRate = 44100;

  Mixer();
  ~Mixer() override;

  bool Audible() const override { return true; }
  int Play(const std::string& file, bool loop, float volume) override;
  void SetVolume(int channel, float volume) override;
  void SetSide(int channel, float side) override;
  void Stop(int channel) override;

  // Writes what comes next, left and right in turn. It may be called on another thread.
  void Mix(std::span<float> pairs);

 private:
  class Recording;
  class Voice;
  struct Clip {
    std::vector<std::vector<float>> takes;
    size_t next = 0;
  };

  std::map<std::string, Clip> clips;         // the short ones, whose takes stay decoded
  std::map<std::string, int64_t> positions;  // where files were stopped; tunes go on there
  std::mutex mutex;                          // guards all below
  std::map<int, std::unique_ptr<Voice>> voices;
  int channels = 0;
  Limiter limiter;
};

}  // namespace engine
