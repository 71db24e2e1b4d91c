#include "engine/sound/speakers.h"

#include <SDL.h>
#include <SDL_mixer.h>
#define OV_EXCLUDE_STATIC_CALLBACKS
#include <vorbis/vorbisfile.h>

#include <array>
#include <filesystem>
#include <map>
#include <span>

#include "engine/core/math.h"

namespace engine {
namespace {

// A long sound, decoded while it is heard. The mixer can do that for only one at a time, so a stream writes itself over
// a channel that plays silence. Like all our sounds it has one channel, at the rate of the speakers.
class Stream {
 public:
  Stream(const std::string& path, bool loop) : open(ov_fopen(path.c_str(), &file) == 0), loop(loop) {}
  Stream(const Stream&) = delete;
  ~Stream() {
    if (open) ov_clear(&file);
  }

  int Milliseconds() { return loop ? -1 : 1 + (open ? static_cast<int>(1000 * ov_time_total(&file, -1)) : 0); }

  // On the mixer's thread.
  static void Fill(int /*channel*/, void* bytes, int size, void* stream) {
    static_cast<Stream*>(stream)->Fill({static_cast<int16_t*>(bytes), size / sizeof(int16_t)});
  }

 private:
  void Fill(std::span<int16_t> pairs) {
    for (bool rewound = false; open && !pairs.empty();) {
      float** samples = nullptr;
      const long count = ov_read_float(&file, &samples, static_cast<int>(pairs.size() / 2), nullptr);
      if (count <= 0 && loop && !std::exchange(rewound, true) && ov_raw_seek(&file, 0) == 0) continue;
      if (count <= 0) return;
      for (long i = 0; i < 2 * count; ++i) pairs[i] = std::clamp(samples[0][i / 2], -1.f, 1.f) * INT16_MAX;
      pairs = pairs.subspan(2 * count);
    }
  }

  OggVorbis_File file;
  const bool open, loop;
};

class MixerSpeakers final : public Speakers {
 public:
  MixerSpeakers() { Mix_AllocateChannels(kChannels); }
  ~MixerSpeakers() override {
    Mix_HaltChannel(-1);
    chunks.clear();
    Mix_CloseAudio();
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
  }

  bool Audible() const override { return true; }

  int Play(const std::string& file, bool loop, float volume) override {
    int channel = 0;
    while (channel < kChannels && (taken[channel] || Mix_Playing(channel))) ++channel;
    if (channel == kChannels) return kNoChannel;
    taken[channel] = true;
    SetVolume(channel, volume);
    if (std::error_code unknown; chunks.contains(file) || std::filesystem::file_size(file, unknown) <= kShortBytes) {
      Mix_PlayChannel(channel, Load(file), loop ? -1 : 0);
    } else {
      Mix_UnregisterAllEffects(channel);
      streams[channel] = std::make_unique<Stream>(file, loop);
      const int milliseconds = streams[channel]->Milliseconds();
      Mix_RegisterEffect(channel, Stream::Fill, nullptr, streams[channel].get());
      Mix_PlayChannelTimed(channel, &silence, -1, milliseconds);
    }
    return channel;
  }

  void SetVolume(int channel, float volume) override {
    Mix_Volume(channel, static_cast<int>(Clamp01(volume) * MIX_MAX_VOLUME));
  }

  void SetSide(int channel, float side) override {
    Mix_SetPanning(channel, UINT8_MAX * Clamp01(1 - side), UINT8_MAX * Clamp01(1 + side));
  }

  void Stop(int channel) override {
    Mix_HaltChannel(channel);
    LetRing(channel);
  }

  void LetRing(int channel) override { taken.at(channel) = false; }

 private:
  static constexpr int kChannels = 48;
  static constexpr uintmax_t kShortBytes = 8 << 10;  // about half a second; these stay decoded
  using Chunk = std::unique_ptr<Mix_Chunk, decltype(&Mix_FreeChunk)>;

  Mix_Chunk* Load(const std::string& file) {
    if (!chunks.contains(file)) chunks.emplace(file, Chunk(Mix_LoadWAV(file.c_str()), Mix_FreeChunk));
    return chunks.at(file).get();
  }

  std::array<bool, kChannels> taken{};
  std::array<std::unique_ptr<Stream>, kChannels> streams;
  std::array<Uint8, 4096> zeros{};
  Mix_Chunk silence{0, zeros.data(), sizeof zeros, MIX_MAX_VOLUME};
  std::map<std::string, Chunk> chunks;
};

}  // namespace

std::unique_ptr<Speakers> OpenSpeakers() {
  if (SDL_InitSubSystem(SDL_INIT_AUDIO) == 0) {
    if (Mix_OpenAudioDevice(44100, AUDIO_S16SYS, 2, 1024, nullptr, /*allowed_changes=*/0) == 0)
      return std::make_unique<MixerSpeakers>();
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
  }
  return std::make_unique<Speakers>();
}

}  // namespace engine
