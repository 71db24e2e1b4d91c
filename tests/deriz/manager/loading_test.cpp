// Resources, level texts, and what showing and closing a level does.
#include "deriz/board/level/drawn_level.h"
#include "deriz/board/level/level_text.h"
#include "deriz/presentation/resources.h"
#include "engine/core/format.h"
#include "tests/deriz/level_from.h"

namespace deriz {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::Pair;

constexpr auto kNormal = LevelDifficulty::Normal;

Lines WithMoves(int moves) { return {engine::Format("moves {0} goals Deriz1 50", moves), "page", "1 2 1", "2 1 2"}; }
std::string TextWithMoves(int moves) {
  return ToCoverString(CompileDrawnLevel(engine::Join(WithMoves(moves), "\n")).cover);
}

struct Resources : testing::Test, tests::TestScene {
  void List(std::vector<ResourceInfo> infos) {
    WriteAsset("settings/epreload.json", engine::ToJson(ResourcesInfoCover{std::move(infos)}));
  }
  EliminateResource resources{scene};
  std::vector<std::pair<float, bool>> reports;
  EliminateResource::Progress report = [this](float progress, bool done) { reports.emplace_back(progress, done); };
};

TEST_F(Resources, TwoThirdsLoadAtFirstAndTheRestOnRequest) {
  WriteAsset("note.txt", "hello");
  std::vector<ResourceInfo> infos;
  for (const char* name : {"a", "b", "c", "d", "e", "f", "g"}) infos.push_back({name, "note.txt", "yes", ""});
  List(infos);

  resources.InitialManager(report);
  EXPECT_FALSE(resources.GetResource("a"));
  Step(3);
  EXPECT_THAT(reports, ElementsAre(Pair(0, false), Pair(1, false), Pair(1, true)));
  EXPECT_EQ(resources.GetResource("d").text, "hello");
  EXPECT_FALSE(resources.GetResource("e"));

  EXPECT_TRUE(resources.LoadLastHalfResource(nullptr));
  EXPECT_FALSE(resources.LoadLastHalfResource(nullptr));
  EXPECT_FALSE(resources.IsResourcesLoadDone());
  Step(3);
  EXPECT_TRUE(resources.GetResource("g"));
}

TEST_F(Resources, OthersLoadOnceAtTheirFirstUseWithThoseRelated) {
  List(
      {{"first", "first.txt", "no", "second||nobody"}, {"second", "second.txt", "", ""}, {"late", "late.txt", "", ""}});
  resources.InitialManager(report);
  EXPECT_THAT(reports, ElementsAre(Pair(1, false))) << "an empty batch";

  WriteAsset("second.txt", "then");
  EXPECT_FALSE(resources.GetResource("first"));
  for (const char* file : {"first.txt", "second.txt", "late.txt"}) WriteAsset(file, "now");
  EXPECT_FALSE(resources.GetResource("first"));
  EXPECT_EQ(resources.GetResource("second").text, "then");
  EXPECT_EQ(resources.GetResource("", "second.txt").text, "now");

  std::optional<std::string> late;
  resources.GetResourceAsync("late", "", [&](const Resource& resource) { late = resource.text; });
  EXPECT_FALSE(late);
  Step();
  EXPECT_EQ(late, "now");
}

struct Loading : testing::Test, MatchGame {
  int MovesOf(int level, int times = 1) {
    return game.Retry(level, times, kNormal) == LoadingState::OK ? game.GetCurrentStepCount() : -1;
  }
};

TEST_F(Loading, EverythingOnTheModulesListIsThere) {
  Step(3);
  game.LoadLastHalfResource(nullptr);
  Step(3);
  const auto list = scene.assets.Settings<ResourcesInfoCover>("epreload").resInfos;
  EXPECT_FALSE(list.empty());
  for (const ResourceInfo& info : list) EXPECT_TRUE(game.GetManager().resources.GetResource(info.name)) << info.name;
}

TEST_F(Loading, TheHostIsAskedFirstAndThePlayersTypeBeforeTheMainText) {
  Lines asked;
  game.SetLoadLevelABData([&](const std::string& path) { return hostTexts[asked.emplace_back(path)]; });
  game.SetPlayerType(PlayerType::C);

  WriteAsset("eliminate/level/main/12.txt", TextWithMoves(4));
  EXPECT_EQ(MovesOf(12), 4);
  EXPECT_THAT(asked, ElementsAre("Level/c/12.txt", "Level/main/12.txt"));
  WriteAsset("eliminate/level/c/12.txt", TextWithMoves(3));
  EXPECT_EQ(MovesOf(12), 3);
  hostTexts["Level/main/12.txt"] = TextWithMoves(2);
  EXPECT_EQ(MovesOf(12), 2);
  hostTexts["Level/c/12.txt"] = TextWithMoves(1);
  EXPECT_EQ(MovesOf(12), 1);
}

TEST_F(Loading, ABadDownloadGivesWayToTheBuiltInLevelAndNoTextStaysAnError) {
  hostTexts["Level/main/900.txt"] = "this is no level at all";
  EXPECT_EQ(game.Show(900, 1, kNormal), LoadingState::LEVEL_DATA_ERROR);
  EXPECT_EQ(game.Show(900, 1, kNormal), LoadingState::LEVEL_DATA_ERROR);
  EXPECT_FALSE(game.GetPreShowInfo(900, 1));
  WriteAsset("eliminate/level/main/900.txt", TextWithMoves(4));
  EXPECT_EQ(MovesOf(900), 4);
  EXPECT_THAT(std::exchange(errors, {}), testing::Each(testing::HasSubstr("Level/main/900.txt")));
}

TEST_F(Loading, TheTablesAddMovesAndNameTheDifficulty) {
  WriteAsset("levels/e_level_step.csv", "level\n7,3\n8,3,3,3,3\n");
  WriteAsset("levels/e_level_difficulty.csv", "level\n8,1,2,77,0\n");
  Offer(7, WithMoves(20));
  Offer(8, WithMoves(20));
  EXPECT_EQ(MovesOf(7), 20);
  using enum PlayerType;
  for (const auto& [type, moves, difficulty] :
       {std::tuple{None, 23, 1}, {A, 23, 2}, {B, 23, 0}, {C, 23, 0}, {D, 20, 0}}) {
    game.SetPlayerType(type);
    game.Retry(8, 1, LevelDifficulty::NotSet);
    EXPECT_EQ(game.GetCurrentStepCount(), moves);
    EXPECT_EQ(game.GetLevelBasicInfor().difficulty, static_cast<LevelDifficulty>(difficulty));
  }
}

TEST_F(Loading, ThePlayCountChoosesTheVariantUnlessAStrategyIsSet) {
  Offer(5, {"moves 10", "page", "1 2 1", "variant 3", "moves 30", "page", "1 2 1"});
  EXPECT_EQ(MovesOf(5, 2), 10);
  EXPECT_FALSE(game.IsSubLevel());
  EXPECT_EQ(MovesOf(5, 3), 30);
  EXPECT_TRUE(game.IsSubLevel());

  game.SetDynamicStrategy(DynamicStrategy::Easy, 0);
  EXPECT_EQ(MovesOf(5, 3), 10);
  EXPECT_EQ(game.GetLevelBasicInfor().playTimes, 1);
}

TEST_F(Loading, APreviewShowsAGoalWithoutAnIconByItsPiece) {
  Offer(2, {"goals Virus 6, Fish 3, Cherry 20", "page", "1 2 Virus"});
  const auto targets = game.GetPreShowInfo(2, 1);
  ASSERT_TRUE(targets);
  EXPECT_THAT(*targets, ElementsAre(testing::Field(&TargetInfo::icon, "pieces/Virus_0"),
                                    testing::Field(&TargetInfo::icon, "pieces/Fish_0"),
                                    testing::Field(&TargetInfo::icon, "pieces/Cherry_0")));

  Offer(3, {"goals Deriz1 5, TrainPathListener 1", "page", "1 2"});
  EXPECT_FALSE(game.GetPreShowInfo(3, 1));
}

TEST_F(Loading, APreviewLeavesTheShownLevelAloneAndIsUsedForTheNextShowOfItsLevel) {
  Offer(1, WithMoves(11));
  Offer(2, WithMoves(22));
  game.Show(1, 1, kNormal);
  const auto targets = game.GetPreShowInfo(2, 1);
  ASSERT_TRUE(targets);
  EXPECT_EQ(targets->at(0).count, 50);
  EXPECT_EQ(game.GetLevelBasicInfor().level, 1);
  EXPECT_EQ(game.Show(2, 1, kNormal), LoadingState::AREADY_SHOWING);
  game.Close();

  game.GetPreShowInfo(2, 1);
  Offer(2, WithMoves(33));
  game.Show(2, 1, kNormal);
  EXPECT_EQ(game.GetCurrentStepCount(), 22);
  game.Close();

  game.GetPreShowInfo(2, 1);
  hostTexts["Level/a/2.txt"] = TextWithMoves(44);
  game.SetPlayerType(PlayerType::A);
  EXPECT_EQ(MovesOf(2), 44);
}

TEST_F(Loading, ResultsOutlastTheLevelButListenersAndObjectsDont) {
  const auto objects = [&] { return game.GetManager().root.All<engine::Component>().size(); };
  const size_t before = objects();
  Show(BoardT({{{0, 0}, "Bomb"}, {{11, 8}, "Bomb"}}));
  Settle();
  Tap({0, 0});
  Settle();
  game.Close();
  game.Close();
  EXPECT_EQ(Score(), 90);
  EXPECT_EQ(Removed(), 8);
  EXPECT_EQ(game.GetInteractionUsedCount(), 1);
  EXPECT_EQ(game.GetCurrentStepCount(), 0);
  EXPECT_FALSE(game.AddSteps(5, false));
  EXPECT_EQ(objects(), before);

  told.clear();
  game.Show(1, 1, kNormal);
  EXPECT_EQ(Score() + Removed(), 0);
  Settle();
  Tap({0, 0});
  Settle();
  EXPECT_THAT(told, IsEmpty());
}

TEST_F(Loading, ATextWithoutATranslationIsItsNumber) {
  const Host& host = game.GetManager().host;
  EXPECT_EQ(host.GetLocalizationTextByID(123), "123");
  game.AddGetLocalizationTextEvent([](int id) { return id == 171 ? "Goals" : ""; });
  EXPECT_EQ(host.GetLocalizationTextByID(171), "Goals");
  EXPECT_EQ(host.GetLocalizationTextByID(172), "172");
}

}  // namespace
}  // namespace deriz
