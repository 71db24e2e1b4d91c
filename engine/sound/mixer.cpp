#include "engine/sound/mixer.h"

#define OV_EXCLUDE_STATIC_CALLBACKS
#include <vorbis/vorbisfile.h>

#include <algorithm>
#include <array>
#include <optional>
#include <utility>

#include "engine/core/math.h"

namespace engine {

// A file that is being decoded.
class Mixer::Recording {
 public:
  explicit Recording(const std::string& path) : open(ov_fopen(path.c_str(), &file) == 0) {}
  Recording(const Recording&) = delete;
  ~Recording() {
    if (open) ov_clear(&file);
  }

  int Takes() { return open ? static_cast<int>(ov_streams(&file)) : 0; }
  double Seconds() { return open ? ov_time_total(&file, -1) : 0; }
  int64_t Position() { return open ? ov_pcm_tell(&file) : 0; }
  void GoTo(int64_t position) {
    if (open) ov_pcm_seek(&file, position);
  }

  // The next samples; none at the end.
  std::span<const float> Read(size_t max) {
    float** samples = nullptr;
    const long count = open ? ov_read_float(&file, &samples, static_cast<int>(max), nullptr) : 0;
    return count > 0 ? std::span<const float>(samples[0], count) : std::span<const float>();
  }

  std::vector<float> ReadTake(int take) {
    if (!open) return {};
    int64_t begin = 0;
    for (int earlier = 0; earlier < take; ++earlier) begin += ov_pcm_total(&file, earlier);
    GoTo(begin);
    std::vector<float> samples;
    for (size_t left = ov_pcm_total(&file, take); left > 0;) {
      const auto read = Read(left);
      if (read.empty()) break;
      samples.insert(samples.end(), read.begin(), read.end());
      left -= read.size();
    }
    return samples;
  }

 private:
  OggVorbis_File file;
  const bool open;
};

// Makes music sound wider on headphones: both sides get the same echo, but one of them gets it inverted, so that a
// single speaker plays none of it. What is below 300 Hz stays in the middle.
class StereoWidener {
 public:
  float Next(float sample) {
    constexpr float kShare = 0.45f, kBass = 0.045f;
    low += (sample - low) * kBass;
    at = (at + 1) % delayed.size();
    return kShare * std::exchange(delayed[at], sample - low);
  }

 private:
  std::array<float, Mixer::kRate * 13 / 1000> delayed{};
  size_t at = 0;
  float low = 0;
};

class Mixer::Voice {
 public:
  Voice(std::string file, std::span<const float> take, std::unique_ptr<Recording> recording, bool loop, float volume,
        size_t wait)
      : file(std::move(file)), take(take), recording(std::move(recording)), wait(wait), loop(loop), volume(volume) {
    constexpr double kMinTuneSeconds = 20;
    if (!loop || !this->recording || this->recording->Seconds() < kMinTuneSeconds) return;
    widener.emplace();
    strength = 0;  // it may go on in the middle of a note
  }

  const std::string& File() const { return file; }
  // How far a tune has played. Anything else always begins at its start.
  int64_t Position() const { return widener ? recording->Position() : 0; }
  void SetVolume(float value) { volume = value; }
  void SetSide(float value) { side = value; }
  void FadeOut() { fading = true; }
  bool Heard() const { return heard; }
  bool Over() const { return over; }

  // Makes room for another copy of the same clip.
  void DuckFor(const std::string& newFile) {
    constexpr float kLeft = 0.35f;
    if (!loop && file == newFile) share *= kLeft;
  }

  void AddTo(std::span<float> pairs) {
    constexpr float kGlide = 1.f / 200;  // the share of the way to a new volume for each sample
    constexpr float kFade = 1.f / (0.2f * kRate);
    const Vec2 wanted = Vec2{Clamp01(1 - side), Clamp01(1 + side)} * (Clamp01(volume) * share);
    if (!std::exchange(heard, true)) gain = wanted;
    const size_t silence = std::min(wait, pairs.size() / 2);
    wait -= silence;
    pairs = pairs.subspan(2 * silence);
    for (bool rewound = false; !pairs.empty() && !over;) {
      const std::span<const float> samples = Next(pairs.size() / 2);
      if (samples.empty()) {
        over = !loop || std::exchange(rewound, true);
        if (!over) Rewind();
        continue;
      }
      rewound = false;
      for (size_t i = 0; i < samples.size(); ++i) {
        gain += (wanted - gain) * kGlide;
        strength = Clamp01(strength + (fading ? -kFade : kFade));
        const float wide = widener ? widener->Next(samples[i]) : 0;
        pairs[2 * i] += (samples[i] + wide) * gain.x * strength;
        pairs[2 * i + 1] += (samples[i] - wide) * gain.y * strength;
      }
      pairs = pairs.subspan(2 * samples.size());
      over = fading && strength == 0;
    }
  }

 private:
  std::span<const float> Next(size_t max) {
    if (recording) return recording->Read(max);
    const std::span<const float> next = take.subspan(at, std::min(max, take.size() - at));
    at += next.size();
    return next;
  }

  void Rewind() {
    at = 0;
    if (recording) recording->GoTo(0);
  }

  std::string file;
  std::span<const float> take;
  std::unique_ptr<Recording> recording;  // in place of the take
  size_t wait;                           // samples until it begins
  size_t at = 0;
  bool loop, heard = false, fading = false, over = false;
  float volume, side = 0, share = 1, strength = 1;
  Vec2 gain;
  std::optional<StereoWidener> widener;  // of a tune
};

Mixer::Mixer() = default;

Mixer::~Mixer() = default;

int Mixer::Play(const std::string& file, bool loop, float volume) {
  constexpr size_t kMaxVoices = 48;
  constexpr double kShortSeconds = 0.8;
  std::unique_ptr<Recording> recording;
  auto clip = clips.find(file);
  if (clip == clips.end()) {
    recording = std::make_unique<Recording>(file);
    if (recording->Takes() > 1 || recording->Seconds() < kShortSeconds) {
      clip = clips.emplace(file, Clip{std::vector<std::vector<float>>(std::max(1, recording->Takes()))}).first;
      recording.reset();
    }
  }
  std::span<const float> take;
  if (clip != clips.end()) {
    Clip& kept = clip->second;
    std::vector<float>& samples = kept.takes[kept.next];
    if (samples.empty()) samples = Recording(file).ReadTake(kept.next);  // all takes at once would hold up the game
    take = samples;
    kept.next = (kept.next + 1) % kept.takes.size();
  }
  if (recording) recording->GoTo(positions[file]);

  // Sounds that begin in the same moment are started some milliseconds apart. They are still heard as one, but their
  // attacks don't add up to a peak.
  constexpr size_t kApart = kRate * 12 / 1000, kMaxApart = 4 * kApart;
  const std::lock_guard lock(mutex);
  if (voices.size() >= kMaxVoices) return kNoChannel;
  size_t wait = 0;
  for (auto& [channel, voice] : voices) {
    voice->DuckFor(file);
    if (!voice->Heard()) wait = std::min(wait + kApart, kMaxApart);
  }
  voices.emplace(channels, std::make_unique<Voice>(file, take, std::move(recording), loop, volume, wait));
  return channels++;
}

void Mixer::SetVolume(int channel, float volume) {
  const std::lock_guard lock(mutex);
  if (const auto voice = voices.find(channel); voice != voices.end()) voice->second->SetVolume(volume);
}

void Mixer::SetSide(int channel, float side) {
  const std::lock_guard lock(mutex);
  if (const auto voice = voices.find(channel); voice != voices.end()) voice->second->SetSide(side);
}

void Mixer::Stop(int channel) {
  const std::lock_guard lock(mutex);
  const auto voice = voices.find(channel);
  if (voice == voices.end()) return;
  voice->second->FadeOut();
  positions[voice->second->File()] = voice->second->Position();
}

void Mixer::Mix(std::span<float> pairs) {
  std::ranges::fill(pairs, 0.f);
  {
    const std::lock_guard lock(mutex);
    for (auto& [channel, voice] : voices) voice->AddTo(pairs);
    std::erase_if(voices, [](const auto& entry) { return entry.second->Over(); });
  }
  limiter.Limit(pairs);
}

}  // namespace engine
