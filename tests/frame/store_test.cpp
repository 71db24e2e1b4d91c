#include <cstdlib>
#include <map>

#include "data/game_data.h"
#include "frame/hooks.h"
#include "frame/messages/message_center.h"
#include "frame/store/data_mgr.h"
#include "frame/store/user_info.h"
#include "tests/support/killing.h"
#include "tests/support/test_scene.h"

namespace game {
namespace {

using engine::FromJson;
using engine::ToJson;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;
using Entries = std::map<std::string, std::string>;

// The save store with nothing above it.
struct Store : tests::TestScene {
  using TestScene::TestScene;

  Entries Stored() const {
    Entries entries;
    for (const std::string& key : preferences.Keys()) entries[key] = *preferences.Get(key);
    return entries;
  }
  void SignedIn(const std::string& first, const std::string& last) {
    store.SaveGlobalObjectData("DATA_FIRST_LOGIN_USER_ID", first);
    store.SaveGlobalObjectData("DATA_LAST_LOGIN_USER", UserInfo{last});
  }

  MessageCenter messages;
  Hooks hooks;
  DataMgr store{scene, messages, hooks};
};

class SaveStore : public testing::Test, public Store {};

TEST_F(SaveStore, AValueIsOneEntryAndOneNameInTheListOfKeys) {
  store.SaveObjectData("GameDataGold", 100);
  store.SaveObjectData("GameDataGold", 250);
  EXPECT_EQ(Stored(), (Entries{{"__local__.GameDataGold", "250"}, {"__local__._KEYS_", "GameDataGold"}}));

  store.GetPreferences().Remove("GameDataGold");
  EXPECT_THAT(Stored(), IsEmpty());
}

TEST(SaveStoreInANewRun, FindsTheFirstUserThoughTheStoredIdIsDamaged) {
  for (const char* spoilt : {"\"user", "\"us\"", "7"}) {
    for (const bool hasOwnSet : {false, true}) {
      Store run;
      run.SignedIn("user-1", "user-2");
      run.store.SaveGlobalObjectData("DATA_ARCHIVE_CHECK_VERSION", "1.0.0");
      if (hasOwnSet) run.store.GetPreferences("user-2").SetObject("GameDataGold", 7);
      run.preferences.Set("_GLOBAL_.DATA_FIRST_LOGIN_USER_ID", spoilt);
      run.store.Init();
      EXPECT_EQ(run.store.GetUserId(), hasOwnSet ? "user-2" : "__local__") << spoilt;
    }
  }
}

TEST_F(SaveStore, TheLastUserIsFoundThoughTheRecordIsDamaged) {
  store.GetPreferences("user-2").SetObject("GameDataGold", 7);
  for (const auto& [record, expected] : {std::pair(R"({"Userid":"user-2","Country":[]})", "user-2"),
                                         {R"({"Userid":"user-2","Coun)", "user-2"},
                                         {R"({"Userid":"user-1","Coun)", "__local__"}}) {
    SignedIn("user-1", "");
    preferences.Set("_GLOBAL_.DATA_LAST_LOGIN_USER", record);
    store.Init();
    EXPECT_EQ(store.GetUserId(), expected) << record;
  }
}

TEST_F(SaveStore, OnlyAnAccountWithoutASetTakesOverTheLocalOne) {
  int copies = 0;
  hooks.overrideLocalArchive = [&](const auto&) { return ++copies; };
  for (const bool hasOwnSet : {true, false}) {
    store.GetPreferences("user-2").RemoveAll();
    if (hasOwnSet) store.GetPreferences("user-2").SetObject("GameDataGold", 7);
    SignedIn("user-1", "user-2");
    preferences.Delete("_GLOBAL_.DATA_ARCHIVE_CHECK_VERSION");
    store.Init();
    EXPECT_EQ(copies, hasOwnSet ? 0 : 1);
  }
}

TEST_F(SaveStore, ARecordKeepsTicksBesideItsDates) {
  store.SaveObjectData("GameDataLife", LifeData{});
  EXPECT_EQ(preferences.Get("__local__.GameDataLife"),
            R"({"num":5,"tiem":"0001-01-01T00:00:00","tiemTicks":0,)"
            R"("UnlimitedTime":"0001-01-01T00:00:00","UnlimitedTimeTicks":0})");

  preferences.Set("__local__.GameDataLife", R"({"tiem":"2024-03-10T00:00:00","tiemTicks":77,)"
                                            R"("UnlimitedTime":"2024-03-10T00:00:00","UnlimitedTimeTicks":0})");
  const auto lives = store.GetObjectData<LifeData>("GameDataLife");
  EXPECT_EQ(lives.num, 5);
  EXPECT_EQ(lives.tiem.ticks, 77);
  EXPECT_EQ(lives.UnlimitedTime.ToIso(), "2024-03-10T00:00:00");
}

struct ManyDates {
  std::vector<engine::UtcTime> list;
  engine::OrderedMap<int, engine::LocalTime> map;
  void Fields(auto& f) { f("list", list), f("map", map); }
};

TEST_F(SaveStore, ListsAndMapsOfDatesKeepTicksToo) {
  ManyDates dates;
  dates.list.emplace_back().ticks = 10'000'000;
  dates.map[7].ticks = 1;
  store.SaveObjectData("Dates", dates);
  EXPECT_EQ(preferences.Get("__local__.Dates"),
            R"({"list":["0001-01-01T00:00:01Z"],"listTicks":[10000000],)"
            R"("map":{"7":"0001-01-01T00:00:00.0000001+00:00"},"mapTicks":{"7":1}})");

  preferences.Set("__local__.Dates", R"({"list":["2024-03-10"],"listTicks":[],"map":{},"mapTicks":{"2":5}})");
  dates = store.GetObjectData<ManyDates>("Dates");
  EXPECT_EQ(dates.list.at(0).ToIso(), "2024-03-10T00:00:00");
  EXPECT_EQ(dates.map[2].ticks, 5);
}

TEST_F(SaveStore, ADateByItselfIsOnlyItsTicks) {
  std::vector<std::string> heard;
  const auto listening = messages.AddMsgListener(ProConst::MESSAGE_SAVE_OBJECT_DATA, [&](const SavedObjectData& saved) {
    heard.push_back(saved.key + "=" + saved.value.Dump());
  });
  store.SaveObjectData("End", engine::LocalTime{{638456256000000001}});
  EXPECT_EQ(Stored(), (Entries{{"__local__.EndTicks", "638456256000000001"}, {"__local__._KEYS_", "EndTicks"}}));
  EXPECT_EQ(store.GetObjectData<engine::LocalTime>("End").ticks, 638456256000000001);

  store.SaveObjectData("FromServer", engine::JsonValue::Parse("[1]"));
  store.SaveGlobalObjectData("OfTheDevice", 1);
  EXPECT_THAT(heard, ElementsAre("End=638456256000000001"));
}

TEST_F(SaveStore, NullIsPresentButReadsAsTheDefault) {
  store.SaveObjectData("Maybe", std::optional<int>());
  EXPECT_EQ(preferences.Get("__local__.Maybe"), "");
  EXPECT_TRUE(store.ContainsKey("Maybe"));
  EXPECT_EQ(store.GetObjectData("Maybe", 7), 7);
}

TEST_F(SaveStore, RefusesWhatItCannotReadOrList) {
  store.SaveObjectData("Name", "Ann");
  EXPECT_THROW(store.GetPreferences().GetObject<int>("Name"), UnsupportedType);
  EXPECT_THROW(store.SaveObjectData("a,b", 1), UnsupportedType);

  preferences.Set("__local__._KEYS_", ",Name,,Age,");
  EXPECT_THAT(store.GetPreferences().GetAllKeys(), ElementsAre("Name", "Age"));
}

TEST_F(SaveStore, AValueOfTheWrongKindReadsAsTheDefaultAndOutlivesTheNextSave) {
  store.SetUserData(FromJson<UserData>(R"({"Coins":[250],"EndTicks":"soon"})"));
  EXPECT_EQ(store.GetObjectData("Coins", 7), 7);
  EXPECT_EQ(store.GetObjectData("Coins", 8), 8);
  EXPECT_EQ(store.GetObjectData<engine::LocalTime>("End").ticks, 0);
  EXPECT_THAT(errors, ElementsAre(HasSubstr("unsupported type under \"Coins\""), HasSubstr("EndTicks")));

  store.SaveObjectData("Coins", 1);
  EXPECT_EQ(store.GetObjectData<std::string>("CoinsDamaged"), "[250]");
}

TEST_F(SaveStore, AGlobalValueOfTheWrongKindStopsNoStart) {
  store.GetGlobalPreferences().SetText("DATA_LAST_LOGIN_USER", "5");
  store.Init();
  EXPECT_EQ(store.GetUserId(), "__local__");
  EXPECT_EQ(store.GetGlobalObjectData<std::string>("DATA_LAST_LOGIN_USERDamaged"), "5");
  EXPECT_THAT(errors, ElementsAre(HasSubstr("DATA_LAST_LOGIN_USER")));
}

struct Dates {
  engine::LocalTime local, never;
  engine::UtcTime utc;
  void Fields(auto& f) { f("local", local), f("never", never), f("utc", utc); }
};

TEST_F(SaveStore, ALocalDateIsWrittenWithItsOffset) {
  scene.clock.utcOffset = -12'600;
  store.SaveObjectData("Dates", Dates{.local = scene.clock.Local(), .utc = scene.clock.Utc()});
  const std::string text = store.GetPreferences().GetText("Dates").value();
  for (const char* date : {"T08:30:00-03:30\"", "0001-01-01T00:00:00\"", "T12:00:00Z\""})
    EXPECT_THAT(text, HasSubstr(date));
  EXPECT_EQ(store.GetObjectData<Dates>("Dates").local, scene.clock.Local());
}

TEST_F(SaveStore, AnEntryThatIsNotJsonIsNamedAndLeftOutOfTheExport) {
  store.GetPreferences().SetText("Broken", "{");
  store.SaveObjectData("Coins", 1);
  EXPECT_EQ(engine::ToJson(store.GetCurrentUserData()), R"({"Coins":1})");
  EXPECT_THAT(errors, ElementsAre(HasSubstr("Broken")));
}

TEST_F(SaveStore, ATransactionThatIsNotCommittedLeavesNoTrace) {
  {
    auto transaction = store.Transaction();
    store.SaveObjectData("Claimed", true);
  }
  store.SaveObjectData("Other", 1);
  EXPECT_EQ(Stored(), (Entries{{"__local__.Other", "1"}, {"__local__._KEYS_", "Other"}}));
}

TEST_F(SaveStore, TheFirstAccountKeepsTheLocalSet) {
  store.SaveObjectData("Coins", 1);
  SignedIn("ann", "ann");
  store.Init();
  EXPECT_EQ(store.GetUserId(), "__local__");

  store.SetUserId("bob");
  store.SetUserId("");
  EXPECT_FALSE(store.IsLocalUser());
  store.SaveObjectData("Coins", 2);
  EXPECT_EQ(store.GetObjectData("Coins", 0, "__local__"), 1);

  store.DeleteUserData("ann");
  EXPECT_EQ(store.GetObjectData("Coins", 0, "__local__"), 0);
  EXPECT_EQ(preferences.Get("bob.Coins"), "2");
}

TEST_F(SaveStore, ALaterAccountGetsOneCopyOfTheLocalSet) {
  store.SaveObjectData("Coins", 5);
  SignedIn("ann", "bob");
  int attempts = 0;
  hooks.overrideLocalArchive = [&](const UserData& save) { return ++attempts > 1 && store.SetUserData(save); };
  for (int start = 0; start < 3; ++start) store.Init();
  EXPECT_EQ(attempts, 2);
  EXPECT_EQ(preferences.Get("bob.Coins"), "5");
  EXPECT_EQ(store.GetGlobalObjectData<std::string>("DATA_ARCHIVE_CHECK_VERSION"), platform.appVersion);
}

TEST_F(SaveStore, DeleteAllSparesSetsThatWereNotOpened) {
  Preferences(preferences, "bob").SetObject("Coins", 2);
  store.SaveObjectData("Coins", 1);
  store.SaveGlobalObjectData("Seen", true);
  store.DeleteAll();
  EXPECT_EQ(Stored(), (Entries{{"bob.Coins", "2"}, {"bob._KEYS_", "Coins"}}));
}

TEST_F(SaveStore, BareKeysOfOldVersionsBelongToTheLocalPlayer) {
  preferences.Set("GameDataGold", "250");
  preferences.Set("End", R"("2024-03-10T00:00:00")");
  preferences.Set("Hammers", R"("many")");

  EXPECT_EQ(store.GetObjectData("GameDataGold", 0, "bob"), 0);
  EXPECT_EQ(store.GetGlobalObjectData("GameDataGold", 0), 0);
  EXPECT_TRUE(store.ContainsGlobalKey("GameDataGold"));

  EXPECT_EQ(store.GetObjectData("GameDataGold", 0), 250);
  EXPECT_EQ(store.GetObjectData<engine::LocalTime>("End").ToIso(), "2024-03-10T00:00:00");
  EXPECT_EQ(store.GetObjectData("Hammers", 3), 3);
  EXPECT_EQ(preferences.Get("__local__._KEYS_"), "GameDataGold,End");
  EXPECT_TRUE(preferences.Has("GameDataGold"));
  EXPECT_THAT(errors, ElementsAre(HasSubstr("旧存档模块存在该值发生异常->")));
}

TEST_F(SaveStore, TheArchiveKeepsItsOrderAndLeavesTheDevicesKeysAlone) {
  store.Init();
  store.SaveObjectData("Zebra", "");
  store.SaveObjectData("Server_Time_Offset", 90);
  store.SaveObjectData("Apple", std::vector{1, 2});
  EXPECT_EQ(ToJson(store.GetCurrentUserData()), R"({"Zebra":"","Apple":[1,2]})");

  EXPECT_TRUE(store.SetUserData(
      FromJson<UserData>(R"({"Pear":{"b":"secret","a":1},"_KEYS_":"x","a,b":1,"Server_Time_Offset":5,"Apple":3})")));
  EXPECT_EQ(ToJson(store.GetCurrentUserData()), R"({"Pear":{"b":"secret","a":1},"Apple":3})");
  EXPECT_FALSE(store.ContainsKey("Zebra"));
  EXPECT_EQ(store.GetObjectData("Server_Time_Offset", 0), 90);
  EXPECT_THAT(logged, Contains(HasSubstr("\"a,b\"")));
  EXPECT_THAT(logged, Contains(HasSubstr("\"_KEYS_\"")));
  EXPECT_THAT(logged, Not(Contains(HasSubstr("secret"))));
}

TEST_F(SaveStore, AnImportThatFailsChangesNothing) {
  store.SaveObjectData("Coins", 1);
  const Entries before = Stored();
  const engine::Hold failing = scene.log.written.On([](engine::LogLevel, std::string_view line) {
    if (line == "覆盖：[Third]") throw std::runtime_error("disk full");
  });
  EXPECT_FALSE(store.SetUserData(FromJson<UserData>(R"({"Coins":2,"Second":2,"Third":3})")));
  EXPECT_FALSE(store.SetUserData(std::nullopt));
  EXPECT_EQ(Stored(), before);
}

// Archives with consecutive numbers have different keys. All values of an archive are its number.
UserData Archive(int number) {
  UserData archive;
  for (int key = 0; key < 20; ++key) engine::WriteJson(*archive[engine::Format("k{0}_{1}", number % 3, key)], number);
  return archive;
}

TEST(KilledSaveStore, HoldsAWholeSave) {
  const engine::TemporaryFolder folder;
  const engine::HeadlessSettings onDisk{.dataFolder = folder.path};
  Store(onDisk).store.SetUserData(Archive(0));

  engine::Random random(1);
  int number = 0, longestLife = 31'000;  // microseconds
  for (int round = 0; round < 300; ++round) {
    if (number == 0) longestLife += 3'000;  // the machine is busy
    tests::KillAfter(random.Whole(2'000, longestLife), [&] {
      setenv("TMPDIR", folder.path.c_str(), 1);  // else each killed process leaves a folder behind
      Store game(onDisk);
      for (int next = number + 1;; ++next) {
        game.store.SetUserData(Archive(next));
        game.store.SaveObjectData("Saved", next);
      }
    });
    Store game(onDisk);
    UserData save = game.store.GetCurrentUserData();
    ASSERT_EQ(game.preferences.Keys().size(), save.size() + 1) << "entries that the list of keys doesn't know";
    number = game.store.GetObjectData<int>(save.begin()->first);
    ASSERT_EQ(game.store.GetObjectData("Saved", number), number);
    save.Erase("Saved");
    ASSERT_EQ(ToJson(save), ToJson(Archive(number)));
  }
  EXPECT_GT(number, 0) << "no process lived long enough to save";
}

}  // namespace
}  // namespace game
