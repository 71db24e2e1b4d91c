#include "tools/sounds/synthesis.h"

#include <algorithm>
#include <numbers>

#include "engine/core/random.h"

namespace sounds {
namespace {

using Samples = std::vector<float>;

constexpr double kTurn = 2 * std::numbers::pi;
constexpr double kFadeDepth = 6;      // a note ends e^-6 below its peak
constexpr double kHighestHz = 12000;  // partials fade out towards this, so nothing is shrill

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

// The nearest note of the scale on which all effects stay, so that any two of them agree.
double OnScale(double key) {
  constexpr int kAway[] = {0, 1, 0, 1, 0, -1, 1, 0, 1, 0, -1, 1};  // from C on; C D E G A stay
  const int nearest = static_cast<int>(std::lround(key));
  return key + kAway[nearest % 12];
}

// Higher partials die sooner, as in anything struck or plucked.
double Tone(const Manner& manner, double phase, double hz, double faded) {
  double sum = 0;
  for (const engine::Vec2 partial : manner.partials) {
    const double room = std::clamp(2 * (1 - hz * partial.x / kHighestHz), 0.0, 1.0);
    if (room == 0) continue;
    sum += room * partial.y * std::sin(phase * partial.x) * std::exp(-faded * (partial.x - 1));
  }
  return sum;
}

void AddNote(const Note& note, const Serving& serving, engine::Random& random, Samples& out) {
  constexpr double kClickSeconds = 0.004, kClickHz = 5000;
  const Manner& manner = note.manner;
  const double attack = manner.attack * serving.stretch, release = manner.length * serving.stretch;
  const double held = std::max<double>(attack, manner.hold ? note.written * serving.stretch : 0);
  const size_t first = Count(note.start * serving.stretch), count = Count(held + release);
  out.resize(std::max(out.size(), first + count));

  const double moved = serving.pitch == 0 ? note.key : OnScale(note.key + serving.pitch);
  const double strayed = moved + random.Real(-manner.stray, manner.stray);
  const double touch = manner.gain * random.Real(0.9f, 1.1f);  // nobody plays two notes alike
  BandPass band, smoothing, click;
  double phase = 0;
  const bool steady = manner.slide == 0 && manner.vibrato == 0;
  double hz = 440 * std::exp2((strayed - 69) / 12);
  for (size_t i = 0; i < count; ++i) {
    const double time = static_cast<double>(i) / kSampleRate, faded = std::max(0.0, time - held) / release;
    if (!steady) {
      const double key =
          strayed + manner.slide * time / (held + release) + manner.vibrato * std::sin(kTurn * manner.rate * time);
      hz = 440 * std::exp2((key - 69) / 12);
    }
    phase += kTurn * hz / kSampleRate;
    const double rise = std::sin(std::min(time / attack, 1.0) * kTurn / 4);
    const double strength = rise * rise * (std::exp(-kFadeDepth * faded) - std::exp(-kFadeDepth));
    double wave = manner.noise > 0 ? smoothing.Filter(band.Filter(random.Real(-1, 1), hz, manner.noise), hz, 1) *
                                         std::sqrt(hz / 8000)
                                   : Tone(manner, phase, hz, faded);
    if (manner.click > 0 && time < 8 * kClickSeconds) {
      wave += manner.click * click.Filter(random.Real(-1, 1), kClickHz, 1) * std::exp(-time / kClickSeconds);
    }
    out[first + i] += static_cast<float>(wave * strength * touch);
  }
}

// Four damped echoes of unrelated lengths, which two more blur.
void AddRoom(float amount, Samples& sound) {
  if (amount == 0) return;
  constexpr double kTail = 0.5;
  sound.resize(sound.size() + Count(kTail));
  Samples echo(sound.size());
  for (const double delay : {0.0297, 0.0371, 0.0411, 0.0437}) {
    Samples ring(Count(delay));
    float damped = 0;
    for (size_t i = 0; i < sound.size(); ++i) {
      float& slot = ring[i % ring.size()];
      damped += (slot - damped) * 0.5f;
      slot = sound[i] + damped * 0.68f;
      echo[i] += damped * amount;
    }
  }
  for (const double delay : {0.0051, 0.0017}) {
    Samples ring(Count(delay));
    for (size_t i = 0; i < echo.size(); ++i) {
      float& slot = ring[i % ring.size()];
      const float late = slot;
      slot = echo[i] + late * 0.6f;
      echo[i] = late - slot * 0.6f;
    }
  }
  for (size_t i = 0; i < sound.size(); ++i) sound[i] += echo[i];
}

// A filter of second order, `b` over 1 + `a`.
struct Biquad {
  // Lets through what is above `hz`.
  static Biquad HighPass(double hz, double q) {
    const double k = std::tan(std::numbers::pi * hz / kSampleRate), all = 1 + k / q + k * k;
    return {{1 / all, -2 / all, 1 / all}, {2 * (k * k - 1) / all, (1 - k / q + k * k) / all}};
  }
  double Filter(double in) {
    const double out = b[0] * in + first;
    first = b[1] * in - a[0] * out + second;
    second = b[2] * in - a[1] * out;
    return out;
  }
  double b[3], a[2], first = 0, second = 0;
};

// The mean square of the loudest moment, with all tones weighted as ears do (ITU-R BS.1770). A phone's speaker leaves
// little of what is below 450 Hz.
double LoudestMoment(const Samples& sound, bool onPhone) {
  const size_t window = Count(0.1);
  Biquad ears = Biquad::HighPass(38.13547, 0.5003270);
  Biquad head{{1.53084031, -2.65097599, 1.16907594}, {-1.66365334, 0.71259361}};
  Biquad speaker[] = {Biquad::HighPass(450, 0.54), Biquad::HighPass(450, 1.31)};
  std::vector<double> heard(sound.size() + window);
  double energy = 0, loudest = 0;
  for (size_t i = 0; i < heard.size(); ++i) {
    double sample = i < sound.size() ? head.Filter(ears.Filter(sound[i])) : 0;
    if (onPhone) sample = speaker[1].Filter(speaker[0].Filter(sample));
    heard[i] = sample * sample;
    energy += heard[i] - (i >= window ? heard[i - window] : 0);
    loudest = std::max(loudest, energy);
  }
  return loudest / static_cast<double>(window);
}

// Makes the sound as loud as its volume says, judged half by what headphones play and half by what a phone plays. The
// highest peaks are rounded off, which leaves the mix room for others.
void SetLoudness(float volume, Samples& sound) {
  constexpr double kUsualLevel = 0.19, kRound = 0.3, kHighestPeak = 0.55;
  const double loudness =
      std::sqrt(std::sqrt(LoudestMoment(sound, /*onPhone=*/false) * LoudestMoment(sound, /*onPhone=*/true)));
  if (loudness == 0) return;
  for (float& sample : sound) {
    const double wanted = sample * volume * kUsualLevel / loudness, above = std::max(0.0, std::abs(wanted) - kRound);
    const double rounded = kRound + (kHighestPeak - kRound) * std::tanh(above / (kHighestPeak - kRound));
    sample = static_cast<float>(above == 0 ? wanted : std::copysign(rounded, wanted));
  }
}

}  // namespace

Samples Synthesise(const Recipe& recipe, const Serving& serving, int take) {
  engine::Random random(1 + take);
  Samples sound;
  for (const Note& note : recipe.notes) {
    if (note.manner.take == 0 || note.manner.take == take + 1) AddNote(note, serving, random, sound);
  }
  AddRoom(recipe.room, sound);
  const size_t period = Count(recipe.loop * recipe.beat * serving.stretch);
  if (period > 0) {
    for (size_t i = period; i < sound.size(); ++i) sound[i % period] += sound[i];
    sound.resize(period);
  }
  SetLoudness(serving.volume, sound);
  while (period == 0 && !sound.empty() && std::abs(sound.back()) < 4e-4f) sound.pop_back();
  return sound;
}

}  // namespace sounds
