#include "tools/sounds/vorbis.h"

#include <SDL.h>

#include <thread>

#include "engine/sound/sounds.h"
#include "engine/sound/speakers.h"
#include "engine/system/files.h"
#include "tests/support/test_scene.h"
#include "tools/sounds/synthesis.h"

namespace sounds {
namespace {

struct BakedSound : testing::Test, tests::TestScene {};

TEST_F(BakedSound, LastsAsLongAsItsSamplesAndABrokenOneIsSilent) {
  const std::string half = ToVorbis(std::vector<float>(kSampleRate / 2));
  WriteAsset("sounds/pop.ogg", half);
  WriteAsset("sounds/cut.ogg", half.substr(0, half.size() - 1));
  const engine::Handle once = scene.sounds.Play("pop"), looping = scene.sounds.Play("pop", {.loop = true});
  Step(29);
  EXPECT_TRUE(once.Running());
  Step();
  EXPECT_TRUE(!once.Running() && looping.Running());
  EXPECT_FALSE(scene.sounds.Play("cut").Running() || scene.sounds.Play("cut").Running());
  EXPECT_THAT(logged, testing::ElementsAre(testing::HasSubstr("sounds/cut.ogg")));
}

// SDL's disk driver writes what the speakers would play.
TEST_F(BakedSound, MusicIsHeardBeyondItsEndWhileItLoops) {
  constexpr size_t kBytesPerSecond = 4 * kSampleRate;
  const engine::TemporaryFolder folder;
  const std::string music = folder.path + "/music.ogg", heard = folder.path + "/heard";
  std::vector<float> noise(2 * kSampleRate);
  engine::Random random(1);
  for (float& sample : noise) sample = random.Real(-0.5f, 0.5f);
  engine::WriteFile(music, ToVorbis(noise));
  SDL_setenv("SDL_AUDIODRIVER", "disk", true);
  SDL_setenv("SDL_DISKAUDIOFILE", heard.c_str(), true);
  SDL_setenv("SDL_DISKAUDIODELAY", "1", true);
  {
    const auto speakers = engine::OpenSpeakers();
    ASSERT_NE(speakers->Play(music, /*loop=*/true, 1), engine::Speakers::kNoChannel);
    const size_t enough = std::filesystem::file_size(heard) + 3 * kBytesPerSecond;
    while (std::filesystem::file_size(heard) < enough) std::this_thread::sleep_for(std::chrono::milliseconds(5));
  }
  const std::string bytes = engine::ReadFile(heard).value();
  const std::string last = bytes.substr(bytes.size() - kBytesPerSecond / 2, kBytesPerSecond / 4);
  EXPECT_LT(std::ranges::count(last, '\0'), std::ssize(last) / 10);
}

}  // namespace
}  // namespace sounds
