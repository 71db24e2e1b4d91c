// Damaged input for the readers of saves, tables and texts: each refuses it or makes something whole of it.

#include "app/content_types.h"
#include "data/all_level_data.h"
#include "data/gift_configure_data.h"
#include "data/sheet_text.h"
#include "frame/text/base64_helper.h"
#include "tests/data/started_app.h"
#include "tests/support/mutate.h"

namespace game {
namespace {

using engine::ToJson;

constexpr std::string_view kJsonAlphabet = R"({}[]":,.-_0123456789enul\)";

class Fuzzed : public tests::StartedApp {
 protected:
  std::string Damaged(std::string text, std::string_view alphabet) {
    for (int n = random.Whole(1, 4); n > 0; --n) tests::Mutate(text, alphabet, random);
    return text;
  }

  engine::Random random{1};
  DataMgr& store = context.store;
};

TEST_F(Fuzzed, AnImportedSaveLeavesASetThatListsAllItsKeysAndExportsAgain) {
  store.SaveObjectData("GameDataLife", LifeData{});
  store.SaveObjectData("Server_Time_Offset", 90);
  const std::string archive = ToJson(store.GetCurrentUserData());
  const auto isLocal = [](const std::string& key) { return key.starts_with("__local__."); };
  int imported = 0;
  for (int round = 0; round < 1500; ++round) {
    const std::string text = Damaged(archive, kJsonAlphabet);
    UserData save;
    try {
      save = engine::FromJson<UserData>(text);
    } catch (const engine::JsonError&) {
      continue;
    }
    ++imported;
    ASSERT_TRUE(store.SetUserData(save)) << text;

    UserData usable;
    for (const auto& [key, value] : save) {
      if (Preferences::IsUsableKey(key)) usable[key] = value;
    }
    ASSERT_EQ(ToJson(store.GetCurrentUserData()), ToJson(usable)) << text;
    ASSERT_EQ(store.GetObjectData("Server_Time_Offset", 0), 90) << text;
    ASSERT_EQ(std::ranges::count_if(preferences.Keys(), isLocal), std::ssize(store.GetPreferences().GetAllKeys()) + 1);
  }
  EXPECT_GT(imported, 100);
}

TEST_F(Fuzzed, TheGameStartsOnWhateverKindOfValueASaveHolds) {
  const UserData fresh = store.GetCurrentUserData();
  constexpr const char* kValues[] = {"null", "-7", "1e30", "true", R"("x")", "[1]", R"({"a":{}})"};
  for (int round = 0; round < 30; ++round) {
    UserData save = fresh;
    for (const char* key :
         {"GameDataGold", "GameDataLife", "AllLevelData", "GuideStep", "DataLevelFrontUnlimited1Ticks"}) {
      save[key] = {};
    }
    for (auto& [key, value] : save) value = engine::JsonValue::Parse(kValues[random.Whole(0, std::size(kValues))]);
    ASSERT_TRUE(store.SetUserData(save));
    ASSERT_NO_THROW(app.Afresh()) << ToJson(save);
    ASSERT_GE(Get<AllLevelData>().CurrentMaxLevel(), 1);
  }
}

TEST_F(Fuzzed, ARecordAlwaysReadsAsOneThatCanBeWrittenAndReadAgain) {
  const std::string record = ToJson(LifeData{3, context.time.GetDateTime(), {{engine::kLastTick}}});
  for (int round = 0; round < 3000; ++round) {
    const std::string text = Damaged(record, kJsonAlphabet);
    preferences.Set("__local__.GameDataLife", text);
    const std::string written = ToJson(context.inventory.GetLifeData());
    ASSERT_EQ(ToJson(engine::FromJson<LifeData>(written)), written) << text;
  }
}

TEST_F(Fuzzed, AProgressTextIsNeverLostAndIsWholeAfterOneStart) {
  auto& levels = Get<AllLevelData>();
  const std::string stored = R"("1#1200#3#0#0#2#-1#1;2#900#2#-2#0#1#4#1;3#70#1#0#0#9#0#1;4#0#0#0#1#0#-1#0")";
  for (int round = 0; round < 2000; ++round) {
    const std::string text = Damaged(stored, "#;-\"0123456789");
    store.GetPreferences().Remove(AllLevelData::kDamagedKey);
    preferences.Set("__local__.AllLevelDataNew", text);
    errors.clear();
    levels.Init();
    const std::string rescued = Dictionary2String(levels.LevelDic());
    ASSERT_LE(levels.CurrentMaxLevel(), 2 * (std::ranges::count(text, ';') + 1)) << text;
    ASSERT_EQ(store.ContainsKey(AllLevelData::kDamagedKey), !errors.empty()) << text;

    errors.clear();
    levels.Init();
    ASSERT_EQ(Dictionary2String(levels.LevelDic()), rescued) << text;
    ASSERT_THAT(errors, testing::IsEmpty()) << text;
  }
}

TEST_F(Fuzzed, ASheetIsReadOrRefusedWithItsLine) {
  for (const SheetKind& kind : SheetCatalogue()) {
    const std::string sheet = scene.assets.Read(engine::Format("tables/{0}.tsv", kind.name)).value().substr(0, 400);
    for (int round = 0; round < 60; ++round) {
      const std::string text = Damaged(sheet, "\t\n\r,.-e0123456789");
      try {
        kind.read(SheetText(text));
      } catch (const std::runtime_error& error) {
        ASSERT_THAT(error.what(), testing::StartsWith("line ")) << text;
      }
    }
  }
}

TEST_F(Fuzzed, AGiftHoldsOnlyKnownItems) {
  for (int round = 0; round < 2000; ++round) {
    const std::string text = Damaged(R"({"1":150,"5":1,"11":2,"4":3600})", kJsonAlphabet);
    for (const auto& [id, item] : Get<GiftConfigureData>().ParseContent(text)) {
      ASSERT_EQ(static_cast<int>(item.typeID), id) << text;
    }
  }
}

TEST_F(Fuzzed, ANicknameComesBackUnchangedOrAsWellFormedText) {
  using namespace Base64Helper;
  for (int round = 0; round < 3000; ++round) {
    const std::string text = Damaged(Base64Encode("Zoë 名字 🍰"), "AZaz09+/= ");
    const std::string name = Base64Decode(text);
    ASSERT_TRUE(name == text || Base64Decode(Base64Encode(name)) == name) << text;
  }
}

}  // namespace
}  // namespace game
