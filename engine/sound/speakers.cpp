#include "engine/sound/speakers.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <array>
#include <map>

#include "engine/core/math.h"

namespace engine {
namespace {

class MixerSpeakers final : public Speakers {
 public:
  MixerSpeakers() { Mix_AllocateChannels(kChannels); }
  ~MixerSpeakers() override {
    chunks.clear();
    Mix_CloseAudio();
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
  }

  bool Audible() const override { return true; }

  int Play(const std::string& file, bool loop, float volume) override {
    Mix_Chunk* chunk = Load(file);
    int channel = 0;
    while (channel < kChannels && (taken[channel] || Mix_Playing(channel))) ++channel;
    if (!chunk || channel == kChannels) return kNoChannel;
    taken[channel] = true;
    SetVolume(channel, volume);
    Mix_PlayChannel(channel, chunk, loop ? -1 : 0);
    return channel;
  }

  void SetVolume(int channel, float volume) override {
    Mix_Volume(channel, static_cast<int>(Clamp01(volume) * MIX_MAX_VOLUME));
  }

  void Stop(int channel) override {
    Mix_HaltChannel(channel);
    LetRing(channel);
  }

  void LetRing(int channel) override { taken.at(channel) = false; }

 private:
  static constexpr int kChannels = 48;
  using Chunk = std::unique_ptr<Mix_Chunk, decltype(&Mix_FreeChunk)>;

  Mix_Chunk* Load(const std::string& file) {
    if (!chunks.contains(file)) chunks.emplace(file, Chunk(Mix_LoadWAV(file.c_str()), Mix_FreeChunk));
    return chunks.at(file).get();
  }

  std::array<bool, kChannels> taken{};
  std::map<std::string, Chunk> chunks;
};

}  // namespace

std::unique_ptr<Speakers> OpenSpeakers() {
  if (SDL_InitSubSystem(SDL_INIT_AUDIO) == 0) {
    if (Mix_OpenAudio(44100, AUDIO_S16SYS, 2, 1024) == 0) return std::make_unique<MixerSpeakers>();
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
  }
  return std::make_unique<Speakers>();
}

}  // namespace engine
