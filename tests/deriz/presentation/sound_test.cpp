#include "deriz/presentation/sound.h"

#include "deriz/words/item_names.h"
#include "deriz/words/piece_definition.h"
#include "engine/content/assets.h"
#include "engine/sound/sounds.h"
#include "engine/sound/speakers.h"
#include "tests/support/test_scene.h"

namespace deriz {
namespace {

using Item = EliminateItemType;
using Sound = EliminateSoundType;

struct SoundTable : testing::Test, tests::TestScene {
  SoundTable() { table.InitialSound(); }
  size_t Request(int count, Sound sound, bool timeControl, int variant = 0) {
    played.clear();
    for (int i = 0; i < count; ++i) table.PlaySound(sound, {}, timeControl, variant);
    return played.size();
  }

  EliminateSound table{scene};
  std::vector<std::string> played;
  engine::Hold listening = scene.sounds.played.On([this](std::string_view clip) { played.emplace_back(clip); });
};

TEST_F(SoundTable, RepeatsAreDroppedForATenthOfASecond) {
  EXPECT_EQ(Request(12, Sound::Bomb, true), 1);
  EXPECT_EQ(Request(1, Sound::Line, true), 1);
  Step(5);
  EXPECT_EQ(Request(1, Sound::Bomb, true), 0);
  Step();
  EXPECT_EQ(Request(1, Sound::Bomb, true), 1);
}

TEST_F(SoundTable, ElevenCopiesPlayAndADroppedTwelfthStillThrottles) {
  EXPECT_EQ(Request(12, Sound::Bomb, false), 11);
  Step(6);
  EXPECT_EQ(Request(1, Sound::Bomb, true), 0);
  table.Clear();
  EXPECT_EQ(Request(1, Sound::Bomb, true), 0);
  EXPECT_EQ(Request(1, Sound::Bomb, false), 1);
}

TEST_F(SoundTable, WhatIsNotInTheTablePlaysNothing) {
  EXPECT_EQ(Request(1, Sound::Popsicle, false, 0), 1);
  EXPECT_EQ(Request(1, Sound::Popsicle, false, -1), 0);
  EXPECT_EQ(Request(1, Sound::Popsicle, false, 99), 0);
  EXPECT_EQ(Request(1, Sound::Bomb, false, 1), 0);
  EXPECT_EQ(Request(1, Sound::Background, false), 0);
}

TEST_F(SoundTable, EverySoundOfALevelIsThere) {
  for (int number = static_cast<int>(Sound::Refresh); number < kSoundTypeCount; ++number) {
    const auto type = static_cast<Sound>(number);
    EXPECT_EQ(Request(1, type, /*timeControl=*/false), 1) << NameOf(type);
  }
  EXPECT_THAT(logged, testing::IsEmpty());
}

TEST_F(SoundTable, APieceWithASoundForEachLifeIsHeardWithEveryHit) {
  for (int number = 0; number < kItemTypeCount; ++number) {
    const auto type = static_cast<Item>(number);
    for (int life = 0; life < RowOf(type).totalLifeCount; ++life) {
      const SoundVariant sound = SoundOfItem(type, life);
      if (sound.type == Sound::None) continue;
      EXPECT_EQ(Request(1, sound.type, /*timeControl=*/false, sound.index), 1) << ItemTypeName(type) << life;
      table.Clear();
    }
  }
}

TEST_F(SoundTable, EachLevelHasTheNextMusic) {
  const size_t tunes = scene.assets.List("sounds/deriz/music", engine::SoundClip::kExtension).size();
  for (size_t level = 0; level <= tunes; ++level) {
    table.PlayBackground();
    table.PlayBackground();
    table.InitialSound();
  }
  ASSERT_EQ(played.size(), tunes + 1);
  EXPECT_EQ(std::set(played.begin(), played.end()).size(), tunes);
  EXPECT_EQ(played.back(), played.front());
}

struct Ears : engine::Speakers {
  bool Audible() const override { return true; }
  int Play(const std::string&, bool, float) override { return 0; }
  void SetSide(int, float side) override { sides.push_back(side); }
  std::vector<float> sides;
};

TEST(BoardSounds, ComeFromTheSideOnWhichTheyHappen) {
  Ears ears;
  engine::Headless device;
  const engine::Devices& usual = device.scene.devices;
  engine::Scene scene({usual.renderer, ears, usual.platform, usual.preferences, usual.http}, {}, 1,
                      engine::BuiltAssetFolders());
  EliminateSound table(scene);
  table.InitialSound();
  for (const float x : {-4, 0, 4}) table.PlaySound(Sound::Bomb, {x, 3, 0}, false, 0);

  ASSERT_EQ(ears.sides.size(), 3);
  EXPECT_EQ(ears.sides[0], -ears.sides[2]);
  EXPECT_EQ(ears.sides[1], 0);
  EXPECT_GT(ears.sides[2], 0);
  EXPECT_LT(ears.sides[2], 1) << "the board's edge is still heard with both ears";
}

TEST(ItemSounds, FollowTypeAndLife) {
  const std::tuple<Item, int, SoundVariant> kCases[] = {
      {Item::Deriz1, 0, {}},
      {Item::Cookie3, 2, {Sound::Cookie3}},
      {Item::Cookie3, -1, {Sound::Cookie1}},
      {Item::ShooterLeft2, -1, {Sound::RadarEmit}},
      {Item::ShooterLeft2, 1, {Sound::RadarCharge}},
      {Item::MoveBox3, 0, {Sound::DogBox123}},
      {Item::DogBox3, 0, {Sound::DogBoxCollect}},
      {Item::DogBox3, -1, {}},
      {Item::ObstacleOne, 4, {Sound::ObstacleFive5}},
      {Item::Chicken, 2, {Sound::Chicken, 2}},
      {Item::FragstoneLeaf, 0, {}},
  };
  for (const auto& [type, life, sound] : kCases)
    EXPECT_EQ(SoundOfItem(type, life), sound) << ItemTypeName(type) << life;
}

}  // namespace
}  // namespace deriz
