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

// The first page of an Ogg Vorbis file tells the rate, and the last one how many samples there are.
SoundClip SoundClip::Parse(std::string_view bytes, Assets&) {
  constexpr size_t kFlagsAt = 5, kSamplesAt = 6, kSegmentsAt = 26, kHead = 27, kVorbisAt = 29, kRateAt = 40;
  constexpr int kLastPage = 4;
  if (bytes.size() < kRateAt + 4 || bytes.substr(kVorbisAt, 6) != "vorbis" || LittleEndian(bytes, kRateAt) == 0) {
    throw std::runtime_error("not an Ogg Vorbis file");
  }
  for (std::string_view page = bytes; page.size() >= kHead && page.starts_with("OggS");) {
    const std::string_view segments = page.substr(kHead, static_cast<unsigned char>(page[kSegmentsAt]));
    size_t size = kHead + static_cast<unsigned char>(page[kSegmentsAt]);
    for (const unsigned char length : segments) size += length;
    if (size > page.size()) break;
    if (page[kFlagsAt] & kLastPage) return {1.0 * LittleEndian(page, kSamplesAt) / LittleEndian(bytes, kRateAt)};
    page.remove_prefix(size);
  }
  throw std::runtime_error("it is cut off");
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
    const auto file = sounds.assets.Locate(Format("{0}/{1}{2}", SoundClip::kFolder, clip, SoundClip::kExtension));
    if (file) channel = sounds.speakers.Play(*file, settings.loop, settings.volume);
    if (channel != Speakers::kNoChannel) sounds.speakers.SetSide(channel, settings.side);
  }

  void SetVolume(float volume) {
    settings.volume = volume;
    if (channel != Speakers::kNoChannel) sounds.speakers.SetVolume(channel, volume);
  }

  void Advance() {
    if (Over() || settings.loop || --stepsLeft > 0) return;
    channel = Speakers::kNoChannel;  // its last sound may still ring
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

void Sounds::SetPaused(bool paused) { speakers.SetPaused(paused); }

void Sounds::StopAll() {
  for (const auto& voice : voices) voice->Stop();
}

void Sounds::Advance() {
  for (size_t i = 0, count = voices.size(); i < count; ++i) voices[i]->Advance();
  std::erase_if(voices, [](const auto& voice) { return voice->Over(); });
}

}  // namespace engine
