#include "tools/sounds/synthesis.h"

#include <algorithm>
#include <numbers>

#include "engine/core/random.h"

namespace sounds {
namespace {

using Samples = std::vector<float>;

constexpr double kTurn = 2 * std::numbers::pi;
constexpr double kFadeDepth = 6;     // a note ends e^-6 below its peak
constexpr double kHighestHz = 7000;  // partials fade out towards this, so nothing is shrill

size_t Count(double seconds) { return static_cast<size_t>(std::lround(seconds * kSampleRate)); }

// A state-variable band pass whose centre may move from sample to sample.
struct BandPass {
  double Filter(double in, double hz, double narrowness) {
    const double g = std::tan(std::numbers::pi * std::min(hz, kHighestHz) / kSampleRate);
    const double band = (first + g * (in - second)) / (1 + g * (g + 1 / narrowness));
    const double low = second + g * band;
    first = 2 * band - first;
    second = 2 * low - second;
    return band / std::sqrt(narrowness * g);  // as loud at any pitch and width
  }
  double first = 0, second = 0;
};

// Higher partials die sooner, as in anything struck or plucked.
double Tone(const Manner& manner, double phase, double hz, double faded) {
  double sum = 0;
  for (const engine::Vec2 partial : manner.partials) {
    const double room = std::clamp(2 * (1 - hz * partial.x / kHighestHz), 0.0, 1.0);
    sum += room * partial.y * std::sin(phase * partial.x) * std::exp(-faded * (partial.x - 1));
  }
  return sum;
}

void AddNote(const Note& note, const Serving& serving, engine::Random& random, Samples& out) {
  const Manner& manner = note.manner;
  const double attack = manner.attack * serving.stretch, release = manner.length * serving.stretch;
  const double held = std::max<double>(attack, manner.hold ? note.written * serving.stretch : 0);
  const size_t first = Count(note.start * serving.stretch), count = Count(held + release);
  out.resize(std::max(out.size(), first + count));

  BandPass band, smoothing;
  double phase = 0;
  for (size_t i = 0; i < count; ++i) {
    const double time = static_cast<double>(i) / kSampleRate, faded = std::max(0.0, time - held) / release;
    const double key = note.key + serving.pitch + manner.slide * time / (held + release) +
                       manner.vibrato * std::sin(kTurn * manner.rate * time);
    const double hz = 440 * std::exp2((key - 69) / 12);
    phase += kTurn * hz / kSampleRate;
    const double rise = std::sin(std::min(time / attack, 1.0) * kTurn / 4);
    const double strength = rise * rise * (std::exp(-kFadeDepth * faded) - std::exp(-kFadeDepth));
    const double wave = manner.noise > 0 ? smoothing.Filter(band.Filter(random.Real(-1, 1), hz, manner.noise), hz, 1) *
                                               std::sqrt(hz / 8000)
                                         : Tone(manner, phase, hz, faded);
    out[first + i] += static_cast<float>(wave * strength * manner.gain);
  }
}

// Four damped echoes of unrelated lengths.
void AddRoom(float amount, Samples& sound) {
  constexpr double kTail = 0.35;
  sound.resize(sound.size() + Count(kTail));
  const Samples dry = sound;
  for (const double delay : {0.0297, 0.0371, 0.0411, 0.0437}) {
    Samples ring(Count(delay));
    float damped = 0;
    for (size_t i = 0; i < dry.size(); ++i) {
      float& slot = ring[i % ring.size()];
      damped += (slot - damped) * 0.4f;
      slot = dry[i] + damped * 0.58f;
      sound[i] += damped * amount;
    }
  }
}

void SetLoudness(float volume, Samples& sound) {
  constexpr double kUsualLevel = 0.14, kHighestPeak = 0.7;
  const size_t window = Count(0.08);
  double energy = 0, loudest = 0, peak = 0;
  for (size_t i = 0; i < sound.size(); ++i) {
    energy += sound[i] * sound[i] - (i >= window ? sound[i - window] * sound[i - window] : 0);
    loudest = std::max(loudest, energy);
    peak = std::max<double>(peak, std::abs(sound[i]));
  }
  if (peak == 0) return;
  const double gain =
      std::min(volume * kUsualLevel / std::sqrt(loudest / static_cast<double>(window)), kHighestPeak / peak);
  for (float& sample : sound) sample *= static_cast<float>(gain);
}

}  // namespace

Samples Synthesise(const Recipe& recipe, const Serving& serving) {
  engine::Random random(1);
  Samples sound;
  for (const Note& note : recipe.notes) AddNote(note, serving, random, sound);
  AddRoom(recipe.room, sound);
  const size_t period = Count(recipe.loop * serving.stretch);
  if (period > 0) {
    for (size_t i = period; i < sound.size(); ++i) sound[i % period] += sound[i];
    sound.resize(period);
  }
  SetLoudness(serving.volume, sound);
  while (period == 0 && !sound.empty() && std::abs(sound.back()) < 2e-4f) sound.pop_back();
  return sound;
}

}  // namespace sounds
