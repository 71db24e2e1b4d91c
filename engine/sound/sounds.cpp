#include "engine/sound/sounds.h"

#include "engine/content/assets.h"
#include "engine/sound/speakers.h"

namespace engine {
namespace {

uint32_t LittleEndian(std::string_view bytes, size_t at) {
  uint32_t value = 0;
  for (size_t i = 4; i-- > 0;) value = value << 8 | static_cast<unsigned char>(bytes[at + i]);
  return value;
}

}  // namespace

SoundClip SoundClip::Parse(std::string_view bytes, Assets&) {
  constexpr size_t kChunkHead = 8, kByteRateAt = 16;
  if (bytes.size() < 12 || !bytes.starts_with("RIFF") || bytes.substr(8, 4) != "WAVE")
    throw std::runtime_error("no WAV file");
  uint32_t bytesPerSecond = 0;
  for (size_t at = 12; at + kChunkHead <= bytes.size();) {
    const size_t size = LittleEndian(bytes, at + 4);
    if (size > bytes.size() - at - kChunkHead) throw std::runtime_error(Format("cut off in the chunk at byte {0}", at));
    if (bytes.substr(at, 4) == "fmt " && size >= kByteRateAt) bytesPerSecond = LittleEndian(bytes, at + kByteRateAt);
    if (bytes.substr(at, 4) == "data" && bytesPerSecond > 0) return {static_cast<double>(size) / bytesPerSecond};
    at += kChunkHead + size + size % 2;
  }
  throw std::runtime_error("it has no samples");
}

class Sounds::Voice final : public Activity {
 public:
  Voice(Sounds& sounds, std::string_view clip, int64_t steps, VoiceSettings settings)
      : sounds(sounds), clip(clip), steps(steps), settings(settings) {
    Rewind();
  }
  ~Voice() override { Silence(); }

  void Stop() override {
    Silence();
    MarkStopped();
  }
  bool Over() const { return Retired(); }

  void Rewind() {
    Silence();
    stepsLeft = steps;
    if (!sounds.speakers.Audible()) return;
    const auto file = sounds.assets.Locate(Format("{0}/{1}{2}", SoundClip::kFolder, clip, SoundClip::kEnding));
    if (file) channel = sounds.speakers.Play(*file, settings.loop, settings.volume);
  }

  void SetVolume(float volume) {
    settings.volume = volume;
    if (channel != Speakers::kNoChannel) sounds.speakers.SetVolume(channel, volume);
  }

  void Advance() {
    if (Over() || settings.loop || --stepsLeft > 0) return;
    if (channel != Speakers::kNoChannel) sounds.speakers.LetRing(std::exchange(channel, Speakers::kNoChannel));
    MarkFinished();
  }

 private:
  void Silence() {
    if (channel != Speakers::kNoChannel) sounds.speakers.Stop(std::exchange(channel, Speakers::kNoChannel));
  }

  Sounds& sounds;
  std::string clip;
  int64_t steps, stepsLeft = 0;
  VoiceSettings settings;
  int channel = Speakers::kNoChannel;
};

Sounds::Sounds(Assets& assets, Speakers& speakers) : assets(assets), speakers(speakers) {}

Sounds::~Sounds() = default;

Handle Sounds::Play(std::string_view clip, VoiceSettings settings) {
  played.Raise(clip);
  const SoundClip* sound = assets.Load<SoundClip>(clip);
  if (!sound) return {};
  return Handle(*voices.emplace_back(std::make_unique<Voice>(*this, clip, StepsFor(sound->seconds), settings)));
}

void Sounds::SetVolume(const Handle& voice, float volume) {
  if (auto* running = dynamic_cast<Voice*>(voice.Get())) running->SetVolume(volume);
}

void Sounds::Rewind(const Handle& voice) {
  if (auto* running = dynamic_cast<Voice*>(voice.Get())) running->Rewind();
}

void Sounds::StopAll() {
  for (const auto& voice : voices) voice->Stop();
}

void Sounds::Advance() {
  for (size_t i = 0, count = voices.size(); i < count; ++i) voices[i]->Advance();
  std::erase_if(voices, [](const auto& voice) { return voice->Over(); });
}

}  // namespace engine
