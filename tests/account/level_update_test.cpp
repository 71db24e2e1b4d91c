#include <openssl/evp.h>

#include <filesystem>

#include "account/levelupdate/downloader.h"
#include "account/levelupdate/downloader_updater.h"
#include "account/levelupdate/file_combine.h"
#include "account/levelupdate/level_updater.h"
#include "data/excel_mgr.h"
#include "deriz/board/level/drawn_level.h"
#include "deriz/board/level/level_text.h"
#include "frame/text/utility.h"
#include "standins/server/server.h"
#include "tests/account/online_game.h"
#include "tests/support/killing.h"
#include "tests/support/mutate.h"

namespace game {
namespace {

namespace fs = std::filesystem;
using DidorEzir::Utility::GetCRC32Hash;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using Members = std::vector<std::pair<std::string, std::string>>;

// Written by a standard serialiser.
std::string ForeignHeader() {
  const std::string_view base64 =
      "AAEAAAD/////AQAAAAAAAAAMAgAAAEFMZXZlbFBhY2tzLCBWZXJzaW9uPTAuMC4wLjAsIEN1bHR1cmU9bmV1dHJhbCwgUHVibGljS2V5VG9rZW49"
      "bnVsbAUBAAAAG0RpZG9yRXppci5GaWxlQ29tYmluZUhlYWRlcgMAAAAFZmlsZXMGbGVuZ3RoBGhhc2gEAAEURGlkb3JFemlyLkZpbGVJbmZvW10C"
      "AAAACQIAAAAJAwAAAAAAAAAAAAAACgcDAAAAAAEAAAACAAAABBJEaWRvckV6aXIuRmlsZUluZm8CAAAACQQAAAAJBQAAAAUEAAAAEkRpZG9yRXpp"
      "ci5GaWxlSW5mbwMAAAAEbmFtZQRoYXNoBmxlbmd0aAEBAAkCAAAABgYAAAAFYS50eHQGBwAAAAgzNjEwYTY4NgUAAAAAAAAAAQUAAAAEAAAABggA"
      "AAAML21haW4vMTIudHh0BgkAAAAIMDAwMDAwMDAAAAAAAAAAAAs=";
  std::string bytes(base64.size(), '\0');
  EVP_DecodeBlock(reinterpret_cast<unsigned char*>(bytes.data()), reinterpret_cast<const unsigned char*>(base64.data()),
                  static_cast<int>(base64.size()));
  return bytes.substr(0, 374);
}

std::string Framed(const std::string& header, const std::string& contents) {
  return LittleEndian(std::ssize(header), 8) + header + contents;
}

std::string PackOf(const Members& members) {
  FileCombineHeader header;
  std::string contents;
  for (const auto& [name, bytes] : members) {
    header.files.push_back({name, GetCRC32Hash(bytes), std::ssize(bytes)});
    contents += bytes;
  }
  return Framed(header.Write(), contents);
}

std::pair<std::string, std::string> Manifest(int level, int type = 2) {
  return {"/LevelManifest.json", engine::ToJson(LevelManifest{.build = level, .levelInfos = {{level, type, "main"}}})};
}

struct Packs : testing::Test, tests::TestScene {
  // Returns the error.
  std::string Split(const std::string& pack) {
    WriteAsset("pack", pack);
    std::string error = "no answer";
    const engine::Hold job = FileCombine::DeCombineFileAsync(scene, ownAssets.path + "/pack", out, nullptr,
                                                             [&](const std::string& text, auto) { error = text; });
    Step();
    return error;
  }

  const std::string out = ownAssets.path + "/out";
};

TEST_F(Packs, TheHeaderIsReadAndWrittenAsAStandardSerialiserDoes) {
  EXPECT_EQ(GetCRC32Hash("123456789"), "cbf43926");
  WriteAsset("out/a.txt", "an older, longer text");
  EXPECT_EQ(Split(Framed(ForeignHeader(), "hello")), "");
  EXPECT_EQ(engine::ReadFile(out + "/a.txt"), "hello");
  EXPECT_EQ(engine::ReadFile(out + "/main/12.txt"), "");
  EXPECT_EQ(PackOf({{"a.txt", "hello"}, {"/main/12.txt", ""}}), Framed(ForeignHeader(), "hello"));
}

TEST_F(Packs, AFolderIsCombinedOnAWorker) {
  const std::string longName = "/main/" + std::string(200, 'n');
  for (const std::string& name : {longName, std::string("/b"), std::string("/skip")}) WriteAsset("in" + name, name);
  const std::string pack = ownAssets.path + "/made/pack";
  std::optional<FileCombineHeader> made;
  std::vector<float> shares;
  const engine::Hold job = FileCombine::CombineFilesAsync(
      scene, ownAssets.path + "/in", pack, [&](float share) { shares.push_back(share); },
      [&](const auto&, const auto& header) { made = header; },
      [](const auto& path) { return !path.ends_with("skip"); });
  Step();
  const std::string bytes = *engine::ReadFile(pack);
  EXPECT_EQ(bytes, PackOf({{"/b", "/b"}, {longName, longName}}));
  EXPECT_TRUE(made->length == std::ssize(bytes) && made->hash == GetCRC32Hash(bytes));
  EXPECT_THAT(shares, ElementsAre(0, 0.5, 1, 0.5, 1));
  EXPECT_EQ(Split(bytes), "");
}

TEST_F(Packs, LengthsAndNamesAreNotTrusted) {
  const auto listing = [](int64_t length) { return Framed(FileCombineHeader{{{"a", "", length}}}.Write(), "abc"); };
  for (const std::string& pack :
       {listing(-1), listing(4), listing(INT64_MAX), LittleEndian(-1, 8), LittleEndian(1 << 30, 8),
        PackOf({{"../x", "x"}}), PackOf({{"/a/../../x", "x"}}), PackOf({{"/", "x"}})}) {
    EXPECT_NE(Split(pack), "");
  }
  EXPECT_FALSE(fs::exists(out + "/a") || fs::exists(ownAssets.path + "/x"));
}

TEST_F(Packs, DamagedHeadersListsAndManifestsOnlyFail) {
  engine::Random random(2);
  const std::string header = ForeignHeader(), manifest = Manifest(12).second;
  int refused = 0;
  const auto read = [&](std::string text, std::string_view alphabet, auto reader) {
    for (int i = random.Whole(0, 3); i >= 0; --i) tests::Mutate(text, alphabet, random);
    try {
      reader(text);
    } catch (const std::runtime_error&) {
      ++refused;
    }
  };
  for (int round = 0; round < 2000; ++round) {
    read(header, std::string_view("\0\1\4\5\6\7\x09\x0a\x0b\x0c\x0d\x0e\x7f\xff", 14), FileCombineHeader::Read);
    read(manifest, "{}[]\",:9-", LevelManifest::Read);
    read(R"([{"version":"1.0.0.1","hash":"0123abcd","length":9}])", "{}[]\",:9-./", [](const std::string& text) {
      for (const auto& pack : LevelUpdateUtils::ReadVersionList(text)) {
        EXPECT_TRUE(engine::IsSafeRelativePath(pack.hash + '/' + LevelUpdater::GetLevelFilePath(pack.version)));
      }
    });
  }
  EXPECT_GT(refused, 3000);
}

TEST_F(Packs, ADamagedPackIsRefusedOrSplitIntoWholeFiles) {
  engine::Random random(3);
  const Members members = {{"/main/12.txt", "aa=cb~~~1"}, {"/a/7.txt", std::string(300, '#')}, Manifest(12)};
  int split = 0;
  for (int round = 0; round < 1000; ++round) {
    std::string pack = PackOf(members);
    tests::Mutate(pack, std::string_view("\0\1\6/.#\x7f\xff", 8), random);
    fs::remove_all(out);
    if (!Split(pack).empty()) continue;
    ++split;
    for (const auto& file : fs::recursive_directory_iterator(out)) {
      EXPECT_TRUE(file.is_directory() || file.file_size() <= pack.size()) << file;
    }
  }
  EXPECT_GT(split, 50);
}

TEST_F(Packs, AKillLeavesEveryTextWhole) {
  Members members;
  for (int level = 0; level < 60; ++level)
    members.emplace_back(engine::ToText(level) + ".txt", std::string(60'000, 'x'));
  WriteAsset("pack", PackOf(members));
  for (int microseconds = 1000; microseconds < 20'000; microseconds += 2300) {
    tests::KillAfter(microseconds, [&] {
      std::optional<FileCombineHeader> header;
      while (true) FileCombine::DeCombineFile(ownAssets.path + "/pack", out, header);
    });
    for (const auto& [name, bytes] : members) EXPECT_TRUE(engine::ReadFile(out + '/' + name).value_or(bytes) == bytes);
  }
}

TEST(LevelUpdateRecords, VersionsAreOrderedByTheirNumbers) {
  const auto list = LevelUpdateUtils::TryParseString("1.2.3.10#0000000A#1$1.2.3.9#0000000b#2$1.2.3#0000000c#3");
  EXPECT_THAT(list.value(),
              ElementsAre(LevelUpdateHeader{"1.2.3"}, LevelUpdateHeader{"1.2.3.9"}, LevelUpdateHeader{"1.2.3.10"}));
  for (const char* bad : {"", "1#0000000a", "1#0000000a#1#", "1#0000000a#x", "1#0000000a#1$", "1#../../ab#1",
                          "1#0000000a#0", "1./x#0000000a#1"}) {
    EXPECT_FALSE(LevelUpdateUtils::TryParseString(bad)) << bad;
  }
  EXPECT_EQ(LevelUpdateUtils::SortVersion("1.10", "1.9.5"), -1);
  EXPECT_EQ(LevelUpdateUtils::SortVersion("1.0", "1.0.0"), 1);
}

TEST(LevelUpdateRecords, ALaterPackReplacesALevelOfItsOwnBranchOnly) {
  LevelUpdateData data;
  data.Merge({"1"},
             {.levelInfos = {{12, 1, "main"}, {12, 1, "a"}}, .maxLevelCount = 70, .overrideMaxLevelCount = true});
  data.Merge({"2"}, {.levelInfos = {{12, 3, "main"}}, .maxLevelCount = 9});
  EXPECT_EQ(engine::ToJson(data.levelInfos),
            R"([{"level":12,"type":3,"branch":"main"},{"level":12,"type":1,"branch":"a"}])");
  EXPECT_EQ(data.maxLevelCount, 70);

  LevelManifest manifest;
  for (int level = 1; level <= 12; ++level) manifest.AddLevelInfo({level, 1, "main"});
  EXPECT_THAT(manifest.ToString(), HasSubstr("数量：12\n1, 2, 3, 4, 5, 6, 7, 8, 9, 10\n11, 12\n---"));
  EXPECT_EQ(Downloader::GetDisplaySize(1536) + Downloader::GetDisplaySize(512) + Downloader::GetDisplaySpeed(3 << 19),
            "1.0KB512.0B1.5MB/s");
}

struct UpdatedGame : tests::OnlineGame {
  using OnlineGame::OnlineGame;
  LevelUpdater& Updater() const { return Get<LevelUpdater>(); }
  std::string Served(const std::string& path) { return network.EmbeddedServer().folder + "/downloads/" + path; }
  LevelUpdateHeader& Offer(const std::string& pack) {
    listed.push_back({engine::Format("1.0.0.{0}", listed.size() + 1), GetCRC32Hash(pack), std::ssize(pack)});
    engine::WriteFile(Served(LevelUpdater::GetLevelFilePath(listed.back().version)), pack);
    return listed.back();
  }
  void Publish() { engine::WriteFile(Served("levelupdate/1.0.0/version.json"), engine::ToJson(listed)); }
  void StartUpdate() {
    Updater().StartLevelUpdate(
        listed, [this](float share) { shares.push_back(share); },
        [this](const auto& error) { endings.push_back(error); });
  }

  std::vector<LevelUpdateHeader> listed;
  std::vector<float> shares;
  std::vector<std::string> endings;
};

struct Update : testing::Test, UpdatedGame {};

TEST_F(Update, APartOfAPackInTheCacheIsContinued) {
  Begin();
  const std::string pack = PackOf({Manifest(12), {"main/12.txt", std::string(600, 'x')}});
  engine::WriteFile(platform.CacheFolder() + '/' + Offer(pack).hash, pack.substr(0, 400));
  StartUpdate();
  Wait(1);
  EXPECT_EQ(requests.at(0)->offset, 400);
  EXPECT_THAT(Requests("levels"), ElementsAre("levelupdate/1.0.0/1.0.0.1.levels 206"));
  EXPECT_THAT(endings, ElementsAre(""));
  EXPECT_TRUE(Updater().HasVersion("1.0.0.1"));
}

TEST_F(Update, FivePacksTakeThreeSlotsAndAreInstalledInTheOrderOfTheList) {
  Begin();
  for (int type = 1; type <= 5; ++type) Offer(PackOf({Manifest(12, 6 - type)}));
  StartUpdate();
  std::vector<size_t> started;
  for (int step = 0; step < 5; ++step) {
    Step();
    started.push_back(Requests("levels").size());
  }
  EXPECT_THAT(started, ElementsAre(3, 0, 0, 2, 0));  // requested; received and verified; copied; the next two
  Wait(1);
  EXPECT_EQ(Updater().GetLevelInfos().at(0).type, 1);
  EXPECT_THAT(shares, ElementsAre(0.5f, 0.6f, 0.5f, 0.7f, 0.5f, 0.8f, 0.5f, 0.9f, 0.5f, 1));
}

TEST(SlowConnections, EachStartFetchesOnlyThePacksThatAreMissingOrDamaged) {
  const engine::TemporaryFolder phone;
  std::vector<size_t> asked;
  for (const int delay : {60, 0}) {
    UpdatedGame game("", phone.path);
    for (int type = 1; type <= 4; ++type) game.Offer(PackOf({Manifest(12, type)}));
    game.Begin();
    game.Order(engine::Format("delay levelupdate/1.0.0/1.0.0.2.levels {0}", delay));
    game.StartUpdate();
    game.Wait(5);
    asked.push_back(game.Requests("levels").size());
    EXPECT_EQ(game.Updater().HasVersion("1.0.0.4"), delay == 0);
    const LevelUpdateHeader& damaged = game.listed.back();
    engine::WriteFile(game.Updater().GetDownloadFileName(damaged), std::string(damaged.length, '\0'));
  }
  EXPECT_THAT(asked, ElementsAre(4, 2));
}

TEST_F(Update, AnEarlierUpdateAndItsPauseAreDropped) {
  Begin();
  Offer(PackOf({Manifest(12)}));
  Order("delay levelupdate/1.0.0/1.0.0.1.levels 3");
  StartUpdate();
  Updater().PauseDownload();
  Wait(10);
  EXPECT_THAT(endings, IsEmpty());
  StartUpdate();
  Wait(4);
  StartUpdate();
  EXPECT_THAT(endings, ElementsAre("", "ERROR_NO_UPDATE_CONTENT"));
}

TEST_F(Update, WhatFailsWhileTheNetworkIsDownDoesNotCount) {
  Begin();
  Offer(PackOf({Manifest(12)}));
  SetOnline(false);
  StartUpdate();
  Wait(3);
  SetOnline();
  Wait(1);
  EXPECT_THAT(endings, ElementsAre(""));
  EXPECT_THAT(errors, IsEmpty());
}

TEST(BadPacks, EachEndsOnTheMapWithItsVersionNotInstalled) {
  using Game = UpdatedGame;
  const std::pair<const char*, void (*)(Game&)> kCases[] = {
      {"文件hash校验不通过", [](Game& game) { game.Offer(PackOf({Manifest(13)})).hash = "00000000"; }},
      {"[404]",
       [](Game& game) {
         game.listed.push_back({"1.0.0.2", "00000000", 9});
       }},
      {"outside its folder",
       [](Game& game) {
         game.Offer(PackOf({Manifest(13), {"../x", "x"}}));
       }},
      {"LevelManifest=null",
       [](Game& game) {
         game.Offer(PackOf({{"main/13.txt", "x"}}));
       }},
      {"no level 13 of kind 9", [](Game& game) { game.Offer(PackOf({Manifest(13, 9)})); }},
  };
  for (const auto& [complaint, offer] : kCases) {
    Game game;
    game.Offer(PackOf({Manifest(12)}));
    offer(game);
    game.Publish();
    game.Reach(8);
    game.Start();
    game.Wait(2);
    EXPECT_EQ(game.Forms().at(0), "MainUIForm") << complaint;
    EXPECT_TRUE(game.Updater().HasVersion("1.0.0.1")) << complaint;
    EXPECT_FALSE(game.Updater().HasVersion("1.0.0.2") || fs::exists(game.platform.DataFolder() + "/x"));
    EXPECT_THAT(game.errors, testing::Contains(HasSubstr(complaint)));
    EXPECT_LE(game.Requests("1.0.0.2.levels").size(), 3);
  }
}

TEST(BadPacks, TheMapEndsBeforeANewLevelThatIsMissingOrUnreadable) {
  const struct {
    const char* when;
    bool isListed;
    Members text;
  } kCases[] = {{"unlisted", false, {}}, {"without a text", true, {}}, {"unreadable", true, {{"main/14.txt", "x"}}}};
  for (const auto& [when, isListed, text] : kCases) {
    const engine::TemporaryFolder phone;
    for (const char* start : {"first", "second"}) {
      UpdatedGame game("", phone.path);
      game.WriteLevels(12);
      const std::string good = game.scene.assets.Read("eliminate/level/main/40.txt").value();
      LevelManifest manifest{.levelInfos = {{16, 5, "main"}, {15, 1, "main"}, {13, 2, "main"}}};
      if (isListed) manifest.AddLevelInfo({14, 1, "main"});
      Members members = {
          {"LevelManifest.json", engine::ToJson(manifest)}, {"main/13.txt", good}, {"main/15.txt", good}};
      members.insert(members.end(), text.begin(), text.end());
      game.Offer(PackOf(members));
      game.Publish();
      game.Reach(8);
      game.Start();
      game.Wait(2);
      EXPECT_TRUE(game.Updater().HasVersion("1.0.0.1"));
      std::string end;
      for (const Level::Sheet1& row : game.app.tables.GetList<Level::Sheet1>().subspan(11))
        end += engine::Format("{0}:{1} ", row.id, row.Type);
      EXPECT_EQ(end, "12:1 13:2 14:5 ") << when << " at the " << start << " start";
    }
  }
}

TEST(LostLevels, APassedOneDoesntEndTheMapAndAWholeFolderIsFetchedAgain) {
  const engine::TemporaryFolder phone;
  for (const auto& [lost, fetched] : {std::pair("/none", 1), {"/main/13.txt", 0}, {"", 1}}) {
    fs::remove_all(phone.path + "/Level" + lost);
    UpdatedGame game("", phone.path);
    game.WriteLevels(12);
    const std::string good = game.scene.assets.Read("eliminate/level/main/40.txt").value();
    const LevelManifest manifest{.levelInfos = {{13, 1, "main"}, {14, 1, "main"}}};
    game.Offer(
        PackOf({{"LevelManifest.json", engine::ToJson(manifest)}, {"main/13.txt", good}, {"main/14.txt", good}}));
    game.Publish();
    game.Reach(14);
    game.Start();
    game.Wait(2);
    EXPECT_EQ(game.Requests("1.0.0.1.levels").size(), fetched) << lost;
    EXPECT_EQ(game.app.tables.GetCount<Level::Sheet1>(), 15) << lost;
  }
}

TEST_F(Update, AListWithAHashThatIsAPathIsUnreadable) {
  Begin();
  Offer("x").hash = "../../ab";
  Publish();
  std::string error;
  Updater().CheckLevelUpdate([&](const std::string& text, const auto&) { error = text; }, 5);
  Step();
  EXPECT_THAT(error, HasSubstr("unfit"));

  phone.utility.remote["level_update"] = "1.0.0.7#0123abcd#9";
  Updater().InternalCheckLevelUpdate([&](const auto&, const auto& headers) { listed = headers; });
  EXPECT_THAT(listed, ElementsAre(LevelUpdateHeader{"1.0.0.7"}));
}

TEST_F(Update, ADownloadedLevelThatNeverRestsGivesWayToTheBuiltInOne) {
  Begin();
  auto goal = [&, times = 0](const std::string& lines) mutable {
    const std::string text = deriz::ToCoverString(deriz::CompileDrawnLevel("goals 1 77\n? ?\n? ?\n" + lines).cover);
    engine::WriteFile(Updater().LevelUpdatePath() + "/main/12.txt", text);
    return app.eliminate.GetPreShowInfo(12, ++times).value().at(0).count;
  };
  EXPECT_EQ(goal(""), 77);
  for (const char* endless : {"portal 0 to 1", "fall right 0,0  fall up 0,1  fall left 1,1", "spawner 1 2:5"}) {
    EXPECT_NE(goal(endless), 77) << endless;
  }
  EXPECT_EQ(errors.size(), 3);
}

TEST_F(Update, ADownloadedLevelWithAHoleInItsWayGivesWayToTheBuiltInOne) {
  Begin();
  auto shown = [&, times = 0](const deriz::EliminateLevelCoverData& cover) mutable {
    engine::WriteFile(Updater().LevelUpdatePath() + "/main/12.txt", deriz::ToCoverString(cover));
    return app.eliminate.GetPreShowInfo(12, ++times).value().at(0).count;
  };
  for (const char* lines : {"", "portal 4 to 0"}) {
    const auto whole =
        deriz::CompileDrawnLevel(engine::Format("goals 1 77\n? ? ? ? ?\n? ? ? ? ?\n? ? ? ? ?\n{0}", lines)).cover;
    EXPECT_EQ(shown(whole), 77);
    for (int hole = 0; hole < 15; ++hole) {
      auto cover = whole;
      auto& cells = cover.subLevels[0].pages[0].grids;
      cells.erase(cells.begin() + hole);
      shown(cover);
    }
  }
  EXPECT_THAT(errors, testing::Each(testing::AnyOf(HasSubstr("into a hole"), HasSubstr("leads to no cell"))));
  EXPECT_GT(errors.size(), 6);
}

// Replacing digits by digits and letters by letters keeps the text readable, so that the damage gets past the reader.
TEST_F(Update, DamagedDownloadedLevelsGiveWayOrCanBeShown) {
  Begin();
  const std::string file = Updater().LevelUpdatePath() + "/main/12.txt";
  const std::string whole = scene.assets.Read("eliminate/level/main/40.txt").value();
  engine::Random random(5);
  for (int round = 0; round < 400; ++round) {
    std::string text = whole;
    for (int n = random.Whole(1, 6); n > 0; --n) {
      char& character = text[random.Whole(0, std::ssize(text))];
      if (std::isdigit(character)) character = static_cast<char>('0' + random.Whole(0, 10));
      if (std::islower(character)) character = static_cast<char>('a' + random.Whole(0, 9));
    }
    if (round % 4 == 0) tests::Mutate(text, "*#_+=|~`$0123456789abc", random);
    engine::WriteFile(file, text);
    ASSERT_TRUE(app.eliminate.GetPreShowInfo(12, round + 1)) << text;
  }
  EXPECT_THAT(errors, testing::Not(IsEmpty()));
}

}  // namespace
}  // namespace game
