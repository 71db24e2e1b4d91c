#include <sys/stat.h>

#include <filesystem>

#include "engine/core/format.h"
#include "engine/system/save_folder.h"
#include "tests/support/killing.h"
#include "tests/support/test_scene.h"

namespace engine {
namespace {

TEST(PreferencesTest, AnInnerTransactionStandsOrFallsWithTheOuter) {
  Preferences preferences;
  const std::string odd("a'); DROP\0--", 12);
  preferences.Set("kept", odd);
  {
    Preferences::Transaction outer(preferences);
    Preferences::Transaction inner(preferences);
    preferences.DeleteAll();
    preferences.Set("lost", "");
    inner.Commit();
    EXPECT_EQ(preferences.Get("lost"), "");
  }
  EXPECT_THAT(preferences.Keys(), testing::ElementsAre("kept"));
  EXPECT_EQ(preferences.Get("kept"), odd);
}

// Others may fill the disk while the game runs.
TEST(PreferencesTest, ChangesNeedNoDiskSpaceBeyondWhatIsReservedAtTheStart) {
  const TemporaryFolder folder;
  const auto takenBlocks = [&] {
    int64_t blocks = 0;
    for (const auto& file : std::filesystem::directory_iterator(folder.path)) {
      struct stat found {};
      stat(file.path().c_str(), &found);
      blocks += found.st_blocks;
    }
    return blocks;
  };
  Preferences preferences(PreferencesFile(folder.path));
  preferences.RelaxSync();
  const int64_t before = takenBlocks();
  for (int i = 0; i < 2000; ++i) preferences.Set(ToText(i % 100), std::string(3000, static_cast<char>('a' + i % 7)));
  EXPECT_EQ(takenBlocks(), before);
}

TEST(PreferencesTest, AKillAtAnyMomentLeavesTheStoreIntact) {
  const TemporaryFolder folder;
  const std::string file = PreferencesFile(folder.path);
  Random random(1);
  int count = 0;
  for (int round = 0; round < 300; ++round) {
    tests::KillAfter(random.Whole(0, 15'000), [&] {
      Preferences preferences(file);
      for (int next = count + 1;; ++next) {
        Preferences::Transaction both(preferences);
        preferences.Set("count", ToText(next));
        preferences.Set("long", std::string(9000, 'x') + ToText(next));
        both.Commit();
      }
    });
    const Preferences preferences(file);
    const int found = *Parse<int>(preferences.Get("count").value_or("0"));
    ASSERT_GE(found, std::exchange(count, found));
    ASSERT_EQ(preferences.Get("long").value_or(""), count ? std::string(9000, 'x') + ToText(count) : "");
  }
}

}  // namespace
}  // namespace engine
