#include "analytics/game_track_data.h"
#include "data/eliminate_data.h"
#include "frame/constants/storage_keys.h"
#include "frame/constants/topics.h"
#include "levelflow/strategy/level_strategy_services.h"
#include "levelflow/strategy/strategy_facts.h"
#include "payment/store/purchase_detail.h"
#include "tests/levelflow/level_road.h"

namespace game {
namespace {

using namespace ProConst;
using enum LevelStrategyTpye;
using enum engine::PlatformKind;
using Counters = LevelStrategyCondition;
using Moment = LevelStrategyEndEnum;
using testing::ElementsAre;
using testing::Pair;

constexpr int kNormal = 99, kHard = LevelRoad::kAlsoHard;  // Both allow five losses.

struct Player : StartedRoad {
  using StartedRoad::StartedRoad;

  // Stands before the newest level, with these counters in the save.
  void Load(int level, Counters counters, int daysAway = 0) {
    Reach(level);
    app.temporary.InLevel = level;
    counters.dateTime = engine::AddDays(app.time.GetDateTime(), -daysAway);
    app.store.SaveObjectData(LEVEL_STRATEGY_CONDITION, counters);
    strategy.Init();
  }
  void Consume(Moment moment) { app.messages.SendMessage(MESSAGE_UPDATE_LEVEL_STRATEGY_CONSUME, moment); }
  void Lose(bool newest = true) { app.messages.SendMessage(MESSAGE_UPDATE_FAIL, {.ClearanceNewLevel = newest}); }
  void Pay(const char* product) {
    PurchaseDetail purchase;
    purchase.productId = product;
    app.messages.SendMessage(MESSAGE_UPDATE_PAG, purchase);
  }
  Counters Saved() { return app.store.GetObjectData<Counters>(LEVEL_STRATEGY_CONDITION); }

  LevelStrategyServices& strategy = Get<LevelStrategyServices>();
};

Counters With(int Counters::*counter, int value) {
  Counters counters;
  counters.*counter = value;
  return counters;
}
Counters Wins(int wins) { return With(&Counters::continuityWin, wins); }
Counters Losses(int losses) { return With(&Counters::continuityFail, losses); }
Counters Spent(int coins) {
  Counters counters;
  counters.coinConsumption.emplace()[kNormal] = coins;
  return counters;
}
// 1000 coins for ten levels were bought three levels ago. `coins` of them have been spent.
Counters SpentOfPurchase(int coins) {
  Counters counters = With(&Counters::payConsumption, coins);
  counters.payCion = 1000;
  counters.payTotallevel = 10;
  counters.paylevel = kNormal - 3;
  return counters;
}

TEST(LevelStrategy, EachRuleTurnsOnForItsPlayers) {
  const struct {
    engine::PlatformKind platform;
    int level;
    Counters counters;
    LevelStrategyTpye rule;
    const char* record;  // moments, uses, priority, gear, strategy; then the level's move adjustment
    int daysAway = 0;
    ABCDTagEnum group = ABCDTagEnum::A;
  } cases[] = {
      {Android, 31, With(&Counters::entriesNum, 20), A, "0 1 4 0 2 0"},
      {Android, 30, With(&Counters::entriesNum, 20), None, ""},
      {IOS, 40, {}, A, "0 1 4 0 2 0", 3},
      {IOS, 40, {}, None, "", 2},
      {Android, kHard, Wins(5), B, "4,1,2,3 1 2 0 1 -2"},
      {Android, kHard, Wins(10), D, "4,1,2,3 1 3 0 1 -4"},
      {Android, kHard, Wins(4), None, ""},
      {Android, kNormal, Wins(10), None, ""},
      {IOS, LevelRoad::kSuperHard, Wins(10), L, "4 1 2 1 1 -2"},
      {IOS, kHard, Wins(11), K, "4 1 10 0 1 -4"},
      {Android, 1, With(&Counters::pay, 1), C, "0 3 15 0 2 0"},
      {IOS, 1, With(&Counters::pay, 1), C, "0 3 9 0 2 0"},
      {Android, kHard, Losses(3), E, "4 1 5 1 2 0"},
      {IOS, kHard, Losses(3), None, ""},
      {IOS, kHard, Losses(4), E, "4 1 5 1 2 0"},
      {Android, kHard, Losses(5), F, "0 1 8 -1 2 0"},
      {IOS, kHard, Losses(9), F, "0 1 8 -1 2 0"},
      {Android, kNormal, Losses(2), None, ""},
      {Android, kNormal, Losses(3), G, "0 1 7 -1 2 0"},
      {IOS, kNormal, Losses(5), G, "0 1 7 -1 2 0"},
      {IOS, kNormal, Losses(6), None, ""},
      {IOS, kNormal, With(&Counters::ResurrectionAndAdvertisement, 10), I, "4 1 3 0 2 0"},
      {Android, kNormal, With(&Counters::ResurrectionAndAdvertisement, 10), None, ""},
      {IOS, kNormal, Spent(7000), J, "0 1 11 0 2 0"},
      {IOS, kNormal, Spent(6000), None, ""},
      {IOS, kNormal, Spent(7000), None, "", 0, ABCDTagEnum::B},
      {Android, kNormal, SpentOfPurchase(301), M, "0 1 6 0 2 0", 0, ABCDTagEnum::B},
      {Android, kNormal, SpentOfPurchase(300), None, ""},
      {IOS, kNormal, SpentOfPurchase(301), M, "0 1 6 0 2 0", 0, ABCDTagEnum::C},
      {IOS, kNormal, SpentOfPurchase(301), None, "", 0, ABCDTagEnum::D},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(engine::Format("case {0}", &c - cases));
    Player player(c.platform, c.group);
    player.Get<GameTrackData>().PayTimes.Set(1);
    player.Get<GameTrackData>().PayAmount.Set(2);
    player.Load(c.level, c.counters, c.daysAway);
    EXPECT_EQ(player.strategy.LevelStrategy().levelStrategyTpye, c.rule);
    if (c.rule == None) continue;
    const auto end = player.app.store.GetObjectData<LevelStrategyEnd>(LEVEL_STRATEGY_END);
    EXPECT_EQ(engine::Format("{0} {1} {2} {3} {4} {5}", engine::Join(end.levelStrategyEndEnum, ","), end.num,
                             end.Priority, end.difficulty, end.dynamicStrategy, player.Progress(c.level).Steps),
              c.record);
  }
}

TEST(LevelStrategy, AnActiveRuleGivesWayOnlyToAHigherOneAndLastsItsUses) {
  Player player;
  const auto active = [&] {
    const LevelStrategyEnd& end = player.strategy.LevelStrategy();
    return std::pair(end.levelStrategyTpye, end.num);
  };
  player.Load(kNormal, Losses(3));
  EXPECT_THAT(active(), Pair(G, 1));
  player.Load(kNormal, With(&Counters::entriesNum, 20));
  EXPECT_THAT(active(), Pair(G, 1));

  player.Pay("unknown");
  EXPECT_THAT(active(), Pair(C, 3));
  EXPECT_EQ(player.Saved().pay, 0);
  for (const Moment moment : {Moment::enter, Moment::fail, Moment::passThrough}) player.Consume(moment);
  player.Pay("unknown");
  EXPECT_THAT(active(), Pair(C, 2)) << "an equal priority does not start again";
  for (int win = 0; win < 2; ++win) player.Consume(Moment::passThrough);
  EXPECT_THAT(active(), Pair(C, 3));
}

TEST(LevelStrategy, TheEntryThatTurnsARuleOnPlaysUnderIt) {
  Player player;
  player.Load(kHard, Wins(5));
  player.Enter(kHard);
  EXPECT_EQ(player.app.eliminate.GetCurrentStepCount(), 18);
  EXPECT_THAT(player.tracked["dungeon_strategy"], ElementsAre("100", "rise", "0"));
  EXPECT_EQ(player.tracked["enter_dungeon"][4], "s0");

  player.Levels().CloseLevel();
  player.Load(kNormal, Losses(3));
  player.Enter(kNormal);
  EXPECT_EQ(player.app.eliminate.GetDynamicStratrgyInfo().type, deriz::DynamicStrategy::None);
  EXPECT_THAT(player.tracked["dungeon_strategy"], ElementsAre("99", "fall", "-1"));
  EXPECT_EQ(player.tracked["enter_dungeon"].back(), "super_lower_0");
}

TEST(LevelStrategy, OnIosTheTestGroupSaysWhatIsHard) {
  constexpr const char *kShipped = "100\t2\t3\t1", *kFromAPack = "100\t2";
  for (const auto& [group, level, rule] : {std::tuple(ABCDTagEnum::B, kShipped, F),
                                           {ABCDTagEnum::C, kShipped, None},
                                           {ABCDTagEnum::B, kFromAPack, F},
                                           {ABCDTagEnum::C, kFromAPack, F}}) {
    Player player(IOS, group);
    player.app.tables.ParseOneDataCollection("Level_Sheet1", std::string("id\tType\tABType\tCDType\n") + level);
    player.Load(kHard, Losses(9));
    EXPECT_EQ(player.strategy.LevelStrategy().levelStrategyTpye, rule) << level;
  }
}

TEST(LevelStrategy, AllowancesAreWorkedOutInSinglePrecision) {
  const int lastLevels[] = {15, 44, 77, 115, 161, 220, 300, 412, 588, 909, 1713, 9449};
  for (int allowance = 2; const int level : lastLevels) {
    EXPECT_EQ(StrategyFacts::FailureAllowance(level), allowance);
    EXPECT_EQ(StrategyFacts::FailureAllowance(level + 1), ++allowance);
  }
  EXPECT_EQ(StrategyFacts::ShareOfAllowance(100, 0.6f), 3);
  EXPECT_EQ(StrategyFacts::ShareOfAllowance(500, 0.6f), 6);
  EXPECT_EQ(StrategyFacts::ShareOfAllowance(500, 0.7f), 7);
  for (const auto& [level, c] : {std::pair(21, 0), {41, 18}, {100, 0}, {101, 41}, {1001, 60}}) {
    EXPECT_EQ(StrategyFacts::MathC(level), c);
  }
}

TEST(LevelStrategy, LossesAndContinuesCountOnTheNewestLevel) {
  Player player;
  Counters counters = Wins(4);
  counters.first20OffContinuityFail = {{9, 1}, {10, 2}};
  player.Load(30, counters);
  player.Lose(false);
  EXPECT_EQ(player.Saved().continuityWin, 4);

  player.Lose();
  player.Lose();
  player.app.messages.SendMessage(MESSAGE_UPDATE_RESURRECTION, true);
  counters = player.Saved();
  EXPECT_THAT((std::vector{counters.continuityWin, counters.continuityFail, counters.ResurrectionAndAdvertisement}),
              ElementsAre(0, 2, 3));
  EXPECT_EQ(counters.first20OffContinuityFail, (Counters::ByLevel{{10, 2}, {30, 2}}));

  player.Give(GameDataEnum::CION, 900);
  player.Lose();
  EXPECT_EQ(player.Saved().ResurrectionAndAdvertisement, 0);
  player.app.messages.SendMessage(MESSAGE_UPDATE_VICTORY, {.ClearanceNewLevel = true});
  EXPECT_THAT((std::vector{player.Saved().continuityWin, player.Saved().continuityFail}), ElementsAre(1, 0));
}

TEST(LevelStrategy, SpendingIsKeptForFiveLevelsAndWithinThePayWindow) {
  Player player;
  player.Load(100, {});
  player.Give(GameDataEnum::CION, 10'000);
  player.Pay("coins_11");  // 1000 coins for 1.99: four levels
  for (int level = 100; level <= 105; ++level) {
    player.Reach(level);
    player.Give(GameDataEnum::CION, -10);
  }
  Counters counters = player.Saved();
  EXPECT_THAT((std::vector{counters.payTotallevel, counters.payCion, counters.payConsumption}),
              ElementsAre(4, 1000, 50));
  EXPECT_EQ(counters.coinConsumption->begin()->first, 101);

  player.Reach(108);
  player.app.messages.SendMessage(MESSAGE_UPDATE_ENTER_GAME, true);
  EXPECT_EQ(player.strategy.Condition().coinConsumption, (Counters::ByLevel{{104, 10}, {105, 10}}));

  counters.payTotallevel = 30;
  player.Load(108, counters);
  player.Pay("coins_11");
  counters = player.Saved();
  EXPECT_THAT((std::vector{counters.payTotallevel, counters.paylevel, counters.pay}), ElementsAre(30, 100, 2));
}

}  // namespace
}  // namespace game
