#include "deriz/presentation/screen_shake.h"

#include "engine/motion/clip_player.h"
#include "tests/support/test_scene.h"

namespace deriz {
namespace {

using enum ScreenShakeArea;

class ScreenShake : public testing::Test, public tests::TestScene {
 protected:
  engine::Object& camera = scene.root.Add("camera");
  EliminateScreenShake& shake = camera.Add<EliminateScreenShake>();
  std::vector<std::string> buzzes;
  engine::Hold feeling = scene.devices.platform.asked.On([this](std::string_view line) { buzzes.emplace_back(line); });
};

TEST_F(ScreenShake, EveryMomentHasAPresetWhoseClipExists) {
  for (int area = 1; area <= static_cast<int>(CollectRocketCollect); ++area) {
    EXPECT_EQ(std::ranges::count(shake.items, static_cast<ScreenShakeArea>(area), &ScreenShakeItem::area), 1) << area;
  }
  for (const ScreenShakeItem& item : shake.items) {
    EXPECT_TRUE(item.shakeName.empty() || camera.Need<engine::ClipPlayer>().Has(item.shakeName)) << item.shakeName;
  }
}

TEST_F(ScreenShake, ReturnsToRestSaysSoAndCanPlayAgain) {
  std::vector<bool> reports;
  const engine::Hold listening = shake.shaking.On([&](bool on) { reports.push_back(on); });
  for (int round = 0; round < 2; ++round) {
    shake.ShakeScreen(BombReaction);
    Step(3);
    shake.ShakeScreen(BombReaction);
    EXPECT_NE(camera.World(), engine::Vec3());
    Wait(1);
    EXPECT_EQ(camera.World(), engine::Vec3());
  }
  EXPECT_EQ(reports, (std::vector{true, false, true, false}));
}

TEST_F(ScreenShake, VibratesWithinItsLimit) {
  ScreenShakeItem item;
  item.area = Deriz;
  item.shakeName = "tap";
  item.strength = VibrateType::Custom;
  item.duration = 0.0155f;
  item.frequencyLimit = 2;
  shake.items = {item};

  EXPECT_EQ(shake.ShakeName(Deriz, true, false), "tap");
  for (int i = 0; i < 3; ++i, Wait(0.1)) EXPECT_EQ(shake.ShakeName(Deriz, false, true), "");
  EXPECT_THAT(buzzes, testing::AllOf(testing::SizeIs(2), testing::Each(testing::EndsWith(" 15"))));
  Wait(0.8);
  shake.ShakeName(Deriz, false, true);
  EXPECT_EQ(buzzes.size(), 3u);

  shake.items[0].frequencyPeriod = 0;
  Wait(2);
  shake.ShakeName(Deriz, false, true);
  EXPECT_EQ(buzzes.size(), 3u);
}

}  // namespace
}  // namespace deriz
