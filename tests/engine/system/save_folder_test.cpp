#include "engine/system/save_folder.h"

#include <gmock/gmock.h>

#include <filesystem>

#include "engine/core/markup.h"
#include "engine/host/headless.h"
#include "engine/system/files.h"
#include "tests/support/full_disk.h"

namespace engine {
namespace {

using testing::HasSubstr;
using testing::ThrowsMessage;

struct SaveFolderTest : testing::Test {
  void SaveMuch() {
    Preferences preferences(file);
    preferences.Set("progress", std::string(30'000, 'x'));
  }

  TemporaryFolder folder;
  const std::string file = PreferencesFile(folder.path);
};

TEST_F(SaveFolderTest, ASecondGameIsRefusedUntilTheFirstHasEnded) {
  std::optional<SaveFolder> first(folder.path);
  EXPECT_THAT([&] { SaveFolder second(folder.path); }, ThrowsMessage<std::exception>(HasSubstr("already running")));
  first.reset();
  EXPECT_EQ(SaveFolder(folder.path).Notice(), "");
}

TEST_F(SaveFolderTest, EachDamagedSaveIsKeptAndTheGameStartsAfresh) {
  WriteFile(file, "no database at all, whatever it may have been");
  EXPECT_THAT(SaveFolder(folder.path).Notice(), HasSubstr("preferences.db.damaged,"));

  SaveMuch();
  const std::string scrambled = ReadFile(file)->replace(4096, 8192, 8192, '?');
  WriteFile(file, scrambled);
  EXPECT_THAT(SaveFolder(folder.path).Notice(), HasSubstr("preferences.db.damaged2,"));
  EXPECT_THAT(ReadFile(file + ".damaged").value(), HasSubstr("no database"));
  EXPECT_EQ(ReadFile(file + ".damaged2"), scrambled);
  EXPECT_THAT(Preferences(file).Keys(), testing::IsEmpty());
}

TEST_F(SaveFolderTest, AFullDiskIsNotDamage) {
  SaveMuch();
  {
    const tests::FullDisk full;
    EXPECT_THAT([&] { SaveFolder save(folder.path); },
                ThrowsMessage<std::exception>(HasSubstr("Nothing can be saved")));
  }
  EXPECT_FALSE(std::filesystem::exists(file + ".damaged"));
  EXPECT_TRUE(Preferences(file).Has("progress"));
}

TEST(Markup, IsRemovedButOtherBracketsStay) {
  EXPECT_EQ(WithoutMarkup("<color=#0f0><size=30>a<b</size></color> -> <b>c</b> <color="), "a<b -> c <color=");
}

}  // namespace
}  // namespace engine
