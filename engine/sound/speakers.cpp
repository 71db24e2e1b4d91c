#include "engine/sound/speakers.h"

#include <SDL.h>

#include "engine/sound/mixer.h"

namespace engine {
namespace {

class Device final : public Mixer {
 public:
  Device() {
    SDL_AudioSpec wanted{};
    wanted.freq = kRate;
    wanted.format = AUDIO_F32SYS;
    wanted.channels = 2;
    wanted.samples = 1024;
    wanted.userdata = this;
    wanted.callback = [](void* mixer, Uint8* bytes, int size) {
      static_cast<Device*>(mixer)->Mix({reinterpret_cast<float*>(bytes), size / sizeof(float)});
    };
    device = SDL_OpenAudioDevice(nullptr, /*iscapture=*/0, &wanted, nullptr, /*allowed_changes=*/0);
    if (device != 0) SDL_PauseAudioDevice(device, 0);
  }
  ~Device() override {
    if (device != 0) SDL_CloseAudioDevice(device);
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
  }

  bool Audible() const override { return device != 0; }
  void SetPaused(bool paused) override { SDL_PauseAudioDevice(device, paused); }

 private:
  SDL_AudioDeviceID device = 0;
};

}  // namespace

std::unique_ptr<Speakers> OpenSpeakers() {
  if (SDL_InitSubSystem(SDL_INIT_AUDIO) == 0) {
    if (auto device = std::make_unique<Device>(); device->Audible()) return device;
  }
  return std::make_unique<Speakers>();
}

}  // namespace engine
