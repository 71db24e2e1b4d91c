#include "engine/sound/mixer.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <numeric>

#include "engine/core/random.h"
#include "engine/system/files.h"
#include "tools/sounds/vorbis.h"

namespace sounds {
namespace {

constexpr int kRate = engine::Mixer::kRate;

struct MixedSound : testing::Test {
  std::string Bake(const std::string& name, float strength, double seconds, int takes = 1) {
    std::string bytes;
    for (int take = 0; take < takes; ++take) {
      std::vector<float> noise(static_cast<size_t>(seconds * kRate));
      for (float& sample : noise) sample = random.Real(-strength, strength) / static_cast<float>(take + 1);
      bytes += ToVorbis(noise, take);
    }
    engine::WriteFile(folder.path + name, bytes);
    return folder.path + name;
  }

  // Mixes the next seconds. Returns the left channel.
  std::vector<float> Hear(double seconds) {
    std::vector<float> pairs(2 * static_cast<size_t>(seconds * kRate)), left;
    mixer.Mix(pairs);
    for (size_t i = 0; i < pairs.size(); i += 2) left.push_back(pairs[i]);
    return left;
  }
  static double Loudness(const std::vector<float>& heard) {
    return std::sqrt(std::inner_product(heard.begin(), heard.end(), heard.begin(), 0.0) / heard.size());
  }
  static float Peak(const std::vector<float>& heard) {
    return std::abs(*std::ranges::max_element(heard, {}, [](float sample) { return std::abs(sample); }));
  }

  engine::TemporaryFolder folder;
  engine::Random random{1};
  engine::Mixer mixer;
};

TEST_F(MixedSound, MusicGoesOnBeyondItsEndAndFadesOutWhenItIsStopped) {
  const int music = mixer.Play(Bake("/music", 0.3f, 1), /*loop=*/true, 1);
  const double usual = Loudness(Hear(2.5));
  EXPECT_NEAR(Loudness(Hear(0.1)), usual, 0.1 * usual);
  mixer.Stop(music);
  const double fading = Loudness(Hear(0.15));
  EXPECT_GT(fading, 0.3 * usual);
  EXPECT_LT(fading, 0.9 * usual);
  Hear(0.1);
  EXPECT_EQ(Peak(Hear(1)), 0);
}

TEST_F(MixedSound, ATuneGoesOnWhereItWasStoppedAndAShortLoopStartsAgain) {
  for (const auto& [name, seconds, goesOn] : {std::tuple("/tune", 24, true), {"/wail", 10, false}}) {
    std::vector<float> loop(static_cast<size_t>(seconds) * kRate);  // only its second half is heard
    std::generate(loop.begin() + loop.size() / 2, loop.end(), [this] { return random.Real(-0.3f, 0.3f); });
    const std::string file = folder.path + name;
    engine::WriteFile(file, ToVorbis(loop));
    const int first = mixer.Play(file, /*loop=*/true, 1);
    Hear(0.6 * seconds);
    mixer.Stop(first);
    Hear(1);
    const int second = mixer.Play(file, /*loop=*/true, 1);
    EXPECT_EQ(Loudness(Hear(1)) > 0.05, goesOn) << name;
    mixer.Stop(second);
    Hear(1);
  }
}

TEST_F(MixedSound, EqualClipsThatOverlapAreHardlyLouderThanOne) {
  const std::string coin = Bake("/coin", 0.2f, 0.5);
  mixer.Play(coin, /*loop=*/false, 1);
  const double one = Loudness(Hear(0.3));
  Hear(0.3);
  for (int i = 0; i < 10; ++i) {
    mixer.Play(coin, /*loop=*/false, 1);
    Hear(0.03);
  }
  EXPECT_LT(Loudness(Hear(0.2)), 1.2 * one);
}

TEST_F(MixedSound, TheStrokesOfSoundsThatBeginAtOnceDontAddUp) {
  for (const char* name : {"/pop", "/crack", "/clink"}) mixer.Play(Bake(name, 0.4f, 0.01), /*loop=*/false, 1);
  const auto heard = Hear(0.1);
  EXPECT_GT(Peak(heard), 0.3f);
  EXPECT_LT(Peak(heard), 0.6f);
}

TEST_F(MixedSound, OnlyWhatWouldBeCutOffIsTurnedDown) {
  const std::string rain = Bake("/rain", 0.5f, 0.5);
  mixer.Play(rain, /*loop=*/false, 0.5f);
  const double soft = Loudness(Hear(0.4));
  Hear(0.2);
  mixer.Play(rain, /*loop=*/false, 1);
  EXPECT_NEAR(Loudness(Hear(0.4)), 2 * soft, 0.01 * soft);
  Hear(0.2);
  for (const char* name : {"/bang", "/crash", "/boom"}) mixer.Play(Bake(name, 0.9f, 0.5), /*loop=*/false, 1);
  const auto loud = Hear(0.4);
  EXPECT_GT(Loudness(loud), 2 * soft);
  EXPECT_LT(Peak(loud), engine::Limiter::kHighestPeak + 0.001f);
}

TEST_F(MixedSound, TheTakesOfAClipAreHeardInTurn) {
  const std::string step = Bake("/step", 0.6f, 0.2, /*takes=*/3);
  std::vector<double> loudness;
  for (int i = 0; i < 4; ++i) {
    mixer.Play(step, /*loop=*/false, 1);
    loudness.push_back(Loudness(Hear(0.5)));
  }
  EXPECT_NEAR(loudness[1] / loudness[0], 1 / 2., 0.1);
  EXPECT_NEAR(loudness[2] / loudness[0], 1 / 3., 0.1);
  EXPECT_NEAR(loudness[3] / loudness[0], 1, 0.1);
}

TEST_F(MixedSound, WhatIsOnTheRightIsNotHeardOnTheLeft) {
  const int bee = mixer.Play(Bake("/bee", 0.3f, 1), /*loop=*/true, 1);
  mixer.SetSide(bee, 1);
  EXPECT_EQ(Peak(Hear(0.5)), 0);
  mixer.SetSide(bee, -1);
  EXPECT_GT(Peak(Hear(0.5)), 0.1f);
}

TEST_F(MixedSound, AFileThatIsMissingOrBrokenIsSilent) {
  engine::WriteFile(folder.path + "/broken", "OggS");
  for (const char* name : {"/none", "/broken"}) mixer.Play(folder.path + name, /*loop=*/true, 1);
  EXPECT_EQ(Peak(Hear(0.2)), 0);
}

}  // namespace
}  // namespace sounds
