#include <set>

#include "features/calendar/daily_bonus_services.h"
#include "features/chests/chest_services.h"
#include "features/chests/names.h"
#include "tests/features/rewards/rewards_app.h"

namespace game {
namespace {

struct Chests : RewardsApp {
  void SetUp() override {}
  void Weigh(std::vector<int> weights) {
    for (int row = 1; const int weight : weights)
      tests::Tune(*this, engine::Format("LevelChestReward{0}", row++), weight);
    Begin();
  }
  LevelChestServices& LevelChest(ChestData record) {
    return tests::Load<LevelChestServices>(context, ProConst::LEVEL_CHEST_SERVIVES_DATA, record);
  }
};

TEST_F(Chests, TheTileAnswersOnceForAnyGainAndShowsTheCount) {
  Begin();
  const struct {
    int before, stars;
    const char* text;
  } kWins[] = {{0, 2, "2/20"}, {2, 1, "2/20"}, {2, 5, "5/20"}, {3, 6, "8/20"}, {0, 9, "17/20"}, {0, 30, "20/20"}};
  for (const auto& [before, stars, text] : kWins) {
    Get<StarChestServices>().AddLevelChestNum(before, stars);
    sent.clear();
    app.messages.SendMessage(ProConst::MESSAGE_UPDATE_STAR_CHEST);
    Wait(3);
    EXPECT_EQ(TimesSent("Message_Main_Icon_Services"), 1) << stars;
    EXPECT_EQ(Child("StarChestEntrance").Search("_Text")->Need<engine::Text>().GetText(), text);
  }
  EXPECT_EQ(TextOf("_DotText"), "2");
  EXPECT_FALSE(Sees("LevelChestEntrance"));
}

TEST_F(Chests, TheLevelChestNeverDrawsARowThreeTimes) {
  Weigh({900, 100, 0, 0, 0});
  LevelChestServices& chest = LevelChest({.num = 20 * 60 + 19});
  std::vector<int> gifts;
  while (const auto gift = chest.ReceiveReward()) gifts.push_back(*gift);
  EXPECT_EQ(std::pair(gifts.size(), chest.GetLevelChestNum()), std::pair(size_t{60}, 19));
  EXPECT_EQ(std::set(gifts.begin(), gifts.end()), std::set({251, 252}));
  for (const int gift : {251, 252}) EXPECT_THAT(std::ranges::search_n(gifts, 3, gift), testing::SizeIs(0));
}

TEST_F(Chests, TheRepeatStandsWhenOnlyOneRowCanWin) {
  Weigh({10, 0, 0, 0, 1});
  EXPECT_EQ(LevelChest({.num = 20, .recordReward1 = 1, .recordReward2 = 1}).ReceiveReward(), 251);
}

using Calendar = RewardsApp;

TEST_F(Calendar, EachVisitTakesTheNextSlotAndEachVisitedWeekTheNextSet) {
  auto& calendar = Get<DailyBonusServices>();
  const struct {
    double day;
    int gift;  // 0: none
  } kVisits[] = {{0, 511}, {0.4, 0}, {2, 512}, {6, 513}, {7, 521}, {28, 531}, {35, 541}, {42, 511}};
  double last = 0;
  for (const auto& [day, gift] : kVisits) {
    scene.clock.Skip((day - std::exchange(last, day)) * 24 * 3600);
    Wait(2);
    const engine::LocalTime now = app.time.GetDateTime();
    const std::optional<int> slot = calendar.ReceiveRaward(now);
    EXPECT_EQ(slot ? calendar.GiftOf(calendar.WeekOf(now), *slot) : 0, gift) << day;
  }
}

}  // namespace
}  // namespace game
