#include "data/eliminate_data.h"
#include "features/calendar/daily_bonus_services.h"
#include "features/calendar/names.h"
#include "features/collection/collect_activity_services.h"
#include "features/free_rewards/free_advertising_services.h"
#include "features/free_rewards/names.h"
#include "features/gift_bag/gift_bag_services.h"
#include "features/ladder/names.h"
#include "features/ladder/third_order_activity_services.h"
#include "features/pass/pass_check_services.h"
#include "features/race/racing_activity_services.h"
#include "features/remove_ads/remove_ads_services.h"
#include "features/starter/beginner_pack_services.h"
#include "features/treasure/endless_treasure_services.h"
#include "features/trophy/competition_services.h"
#include "features/war/regimental_warfare_activity_services.h"
#include "features/wheel/names.h"
#include "features/wheel/turntable_activity_services.h"
#include "features/win_streak/win_streak_services.h"
#include "kit/guide/guide_mrg.h"
#include "kit/pop_ups/pop_up_services.h"
#include "levelflow/level_in_play.h"
#include "payment/store/oopa_services.h"
#include "tests/home/home_app.h"

namespace game {
namespace {

// The player is back from the newest level, which is high enough for every feature.
struct PopUps : tests::HomeApp {
  PopUps() : HomeApp("", {.termsPage = "https://example.org/terms"}) {
    WithoutCompetitions(*this);
    Reach(50);
    SkipGuides();
    SkipTeamEvents();
    SkipVideoPopUps();
    app.store.GetPreferences().SetText("Beginner_Pack_Services_Date", R"({"beginnerPackEnum":3})");
    tests::SkipProgressionPopUps(app.store);
    StartWithoutForms();
    app.temporary.InLevel = 50;
    tests::SetLadder(context, 0);
  }

  // Returns the priorities of the pop-ups in the order of their turns, and then the forms that are open.
  std::string Story(const char* position) {
    std::vector<std::string> story;
    const auto listening = scene.log.written.On([&](auto, std::string_view line) {
      if (line.starts_with("弹窗优先级")) story.emplace_back(engine::Words(line).back());
    });
    auto& queue = Get<PopUpServices>();
    for (queue.InitPopUp(position); queue.IsPopUp();) queue.NextPopUp();
    for (const std::string& form : Forms()) story.push_back(form);
    app.ui.CloseALLUIForms(false);
    return engine::Join(story, " ");
  }
};

constexpr std::pair<char, const char*> kPositions[] = {
    {'L', "LongMap"}, {'I', "InitLongMap"}, {'U', "UpdateLongMap"}, {'R', "Replay"}};

void ReportAnOrder(Context& context) {
  context.Get<OOPAServices>().Add(std::vector<PurchaseDetail>{{.productId = "coins_11"}});
}

void MakeLadderDue(Context& context) {
  tests::Load<ThirdOrderActivityServices>(context, ProConst::THIRD_ORDER_ACTIVITY, ThirdOrderActivityData{});
}

void MakeCalendarDue(Context& context) {
  context.store.SaveObjectData(ProConst::DAILY_BOUNS, DailyBonusData{});
  context.messages.SendMessage(ProConst::MESSAGE_UPDATE_VICTORY, {});
}

void MakeCollectEventDue(Context& context) { tests::SetCollectEvent(context, 1, 0, 0, /*popup=*/true); }

void MakeGuideOfThePassDue(Context& context) { tests::SetSeason(context, PassCheckServicesEnum::Tutorial); }

void EndTheSeason(Context& context) {
  tests::SetSeason(context, PassCheckServicesEnum::ActivityEnd, /*secondsLeft=*/0);
}

void MakeStreakDue(Context& context) { context.Get<WinStreakServices>().CloseActivity(); }

void EarnAStreakGift(Context& context) {
  MakeStreakDue(context);
  context.Get<WinStreakServices>().JoinActivity();
  context.Get<WinStreakServices>().SetWinStreakCount(3);
}

void MakeFreeRewardsDue(Context& context) {
  context.store.SaveObjectData(ProConst::FREE_ADVERTISING_SERVICES_DATE, FreeAdvertisingData{});
  context.Get<FreeAdvertisingServices>().Init();
}

void MakeWheelDue(Context& context) {
  context.store.SaveObjectData(ProConst::TURNTABLE_ACTIVITY, TurntableActivityData{});
  context.Get<TurntableActivityServices>().Init();
}

void ForgetTheTeamGuide(Context& context) {
  context.store.SaveObjectData(ProConst::GUIDE_STEP, std::vector{1, 2, 3, 4, 5});
  context.Get<GuideMrg>().Init();
}

void OfferTheTeamRace(Context& context) {
  context.tables.ParseOneDataCollection("RacingActivity_common", "ID\tStart\tEnd\ntime\t0\t604800\n");
}

void EndTheTeamRace(Context& context) {
  context.Get<RacingActivityServices>().m_RacingActivityData.racingActivityEnum = RacingActivityEnum::Reward;
}

void OfferTheTeamWar(Context& context) {
  context.tables.ParseOneDataCollection("RegimentalWarfareActivity_common", "id\tStart\tEnd\ntime\t0\t604800\n");
}

void WinTheTeamWar(Context& context) {
  auto& war = context.Get<RegimentalWarfareActivityServices>().m_RegimentalWarfareData;
  war.regimentalWarfareEnum = RegimentalWarfareEnum::Reward;
}

template <class Service>
void StartFrom(Context& context, const char* key, const std::string& record) {
  context.store.GetPreferences().SetText(key, record);
  context.Get<Service>().Init();
}

void ReachLevel(Context& context, int newest) {
  auto& levels = context.Get<AllLevelData>();
  while (levels.CurrentMaxLevel() < newest) levels.SetLevel(levels.CurrentMaxLevel() + 1, LevelData{});
  context.Get<LevelInPlay>().data.InLevel = newest;
}

void OfferTheStarterPack(Context& context) {
  StartFrom<BeginnerPackServices>(context, "Beginner_Pack_Services_Date", "{}");
}

template <int times>
void PassOverRemoveAds(Context& context) {
  StartFrom<RemoveAdsServices>(context, "Mystery_Box_RemoveAds_Data",
                               engine::Format(R"({"num":{0},"removeAdsEnum":1})", times));
}

template <bool anyLeft>
void ReachTheTreasure(Context& context) {
  PassOverRemoveAds<0>(context);
  ReachLevel(context, 72);
  context.store.GetPreferences().SetText("Data_Settled_Windows", "{}");  // This week's chain began with the game.
  StartFrom<EndlessTreasureServices>(
      context, "Mystery_Endless_Treasure_Services_Data",
      anyLeft ? "{}" : R"({"endDataTime":"2100-01-01","endlessTreasureItemDataEnum":1})");
  StartFrom<GiftBagServices>(context, "Special_Gift_Bag", R"({"EndDateTime":"2100-01-01"})");
}

void KeepAPackOpen(Context& context) {
  StartFrom<GiftBagServices>(
      context, "Special_Gift_Bag",
      R"({"EndDateTime":"2030-01-01","specialGiftBagGearEnum":1,"specialGiftBagActivityStatus":1})");
}

void FreeThePacksSlot(Context& context) {
  PassOverRemoveAds<0>(context);
  ReachLevel(context, 61);
  StartFrom<GiftBagServices>(context, "Special_Gift_Bag", "{}");
}

// Removes from the story what comes to this player anyway, such as a new event's invitation.
std::string Without(std::string_view usual, std::string_view story) {
  std::vector<std::string_view> words = engine::Words(story);
  for (const std::string_view word : engine::Words(usual)) {
    if (const auto found = std::ranges::find(words, word); found != words.end()) words.erase(found);
  }
  return engine::Join(words, " ");
}

TEST(PopUpRegistrations, EachComesAtItsPositionsAndDoesItsPart) {
  const struct {
    std::string_view positions, story;
    void (*prepare)(Context&);
  } kCases[] = {
      {"LI", "999", MakeLadderDue},
      {"LI", "26 DailyBonusUIForm", MakeCalendarDue},
      {"I", "22 ConfirmUIForm", [](Context& c) { c.notes.IsFBLogin = 1; }},
      {"LI", "2 FreeAdvertisingUIForm", MakeFreeRewardsDue},
      {"LI", "3 TurntableActivityUIForm", MakeWheelDue},
      {"LI", "100 PrivacyPolicyUIForm", [](Context& c) { c.scene.devices.platform.country = "DE"; }},
      {"LI", "18 BeginnerPackUIForm", OfferTheStarterPack},
      {"LI", "12 EndlessTreasureB", ReachTheTreasure<true>},
      {"", "", ReachTheTreasure<false>},
      {"LI", "9 RemoveAdsUIForm",
       [](Context& c) {
         ReachLevel(c, 51);
         StartFrom<RemoveAdsServices>(c, "Mystery_Box_RemoveAds_Data", "{}");
       }},
      {"LI", "9 RemoveAdsUIForm", PassOverRemoveAds<5>},
      {"", "", PassOverRemoveAds<4>},
      {"L", "6 CommentUIForm", [](Context& c) { c.Get<LevelInPlay>().data.InLevel = 60; }},
      {"LIR", "33 SpecialGiftBagUIForm", KeepAPackOpen},
      {"LIR", "15 SpecialGiftBagUIForm", FreeThePacksSlot},
      {"LI", "16 CollectIntroduceUIForm", MakeCollectEventDue},
      {"LI", "17 OccludeUIForm", MakeGuideOfThePassDue},
      {"LIU", "18 PassCheckEndUIForm", EndTheSeason},
      {"LI", "17 WinStreakStartUIForm", MakeStreakDue},
      {"LI", "16 WinStreakMainUIForm OccludeUIForm", EarnAStreakGift},
      {"LI", "22 RacingStartUIForm", OfferTheTeamRace},
      {"LIU", "23", EndTheTeamRace},
      {"LI", "24 RegimentalWarfareStartUIForm", OfferTheTeamWar},
      {"LIU", "25 RegimentalWarfareUIForm", WinTheTeamWar},
      {"LI", "32 RewardUIForm2", ReportAnOrder},
      {"L", "0 OccludeUIForm", [](Context& c) { c.Get<LevelInPlay>().data.InLevel = 49; }},
      {"I", "0 Guide6", ForgetTheTeamGuide},
  };
  for (const auto& [letter, position] : kPositions) {
    const std::string usual = PopUps().Story(position);
    for (const auto& [positions, story, prepare] : kCases) {
      PopUps game;
      prepare(game.context);
      const bool due = positions.find(letter) != std::string_view::npos;
      EXPECT_EQ(Without(usual, game.Story(position)), due ? story : "") << story << " at " << position;
    }
  }
}

TEST(PopUpRegistrations, AnEventThatGoesOnAfterAWrongDateShowsNoResult) {
  PopUps game;
  GroupType& trophyCup = game.Get<CompetitionServices>().competitionServicesData.groupType;
  EndTheSeason(game.context);
  trophyCup = GroupType::EndActivity;
  auto& queue = game.Get<PopUpServices>();
  queue.InitPopUp("LongMap");
  tests::SetSeason(game.context, PassCheckServicesEnum::ActivityStart);
  trophyCup = GroupType::Active;
  while (queue.IsPopUp()) queue.NextPopUp();
  EXPECT_THAT(game.Forms(), testing::Not(testing::Contains(testing::AnyOf("PassCheckEndUIForm", "CompetitionUIForm"))));
}

TEST(PopUpRegistrations, WhenAllAreDueOnlyTheOffersShareTheQuota) {
  PopUps game;
  for (const auto makeDue : {MakeLadderDue, MakeCalendarDue, MakeCollectEventDue, EndTheSeason, MakeStreakDue}) {
    makeDue(game.context);
  }
  ReportAnOrder(game.context);
  OfferTheTeamRace(game.context);
  WinTheTeamWar(game.context);
  MakeFreeRewardsDue(game.context);
  MakeWheelDue(game.context);
  OfferTheStarterPack(game.context);
  PassOverRemoveAds<5>(game.context);
  KeepAPackOpen(game.context);
  game.app.temporary.InLevel = 20;
  const std::string story = Without(PopUps().Story("LongMap"), game.Story("LongMap"));
  std::vector<int> priorities;
  for (const std::string_view word : engine::Words(story)) {
    if (const std::optional<int> priority = engine::Parse<int>(word)) priorities.push_back(*priority);
  }
  EXPECT_THAT(priorities, testing::ElementsAre(999, 33, 32, 26, 25, 22, 18, 17, 16, 0));
}

}  // namespace
}  // namespace game
