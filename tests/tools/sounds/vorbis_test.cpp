#include "tools/sounds/vorbis.h"

#include "engine/sound/sounds.h"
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

}  // namespace
}  // namespace sounds
