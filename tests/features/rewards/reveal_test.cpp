#include "data/gift_configure_data.h"
#include "features/calendar/daily_bonus_reward_animation_ui_form.h"
#include "features/calendar/daily_bonus_ui_form.h"
#include "features/collection/collect_reward_ui_form.h"
#include "frame/constants/asset_names.h"
#include "frame/forms/show_form.h"
#include "kit/rewards/item_cell.h"
#include "kit/rewards/older_reward_forms.h"
#include "kit/rewards/reward_animation_ui_form.h"
#include "kit/rewards/reward_box_ui_form2.h"
#include "kit/rewards/reward_chest_ui_form2.h"
#include "tests/features/rewards/rewards_app.h"

namespace game {
namespace {

using enum GameDataEnum;
using Action = std::function<void()>;

constexpr int kUnknown = 9000, kOne = 9001, kEight = 9008, kNine = 9009, kStar = 9010;

struct Reveals : RewardsApp {
  void SetUp() override {
    const std::string eight = R"("1":50,"2":1,"5":1,"6":1,"7":1,"11":1,"12":1,"13":1)";
    const char* sheet = "tables/GiftConfigure_Sheet1.tsv";
    WriteAsset(sheet, scene.assets.Read(sheet).value() + "9001\t\t{\"11\":2}\n9008\t\t{" + eight + "}\n9009\t\t{" +
                          eight + ",\"14\":1}\n9010\t\t{\"3\":1}\n");
    Begin();
    videos.ready = true;
  }

  template <class Form>
  Form& Show() {
    return *app.ui.ShowUIForms<Form>();
  }
  std::vector<GiftItemType> Items(int id) const {
    std::vector<GiftItemType> items;
    for (const auto& [key, item] : Get<GiftConfigureData>().ContentOf(id)) items.push_back(item);
    return items;
  }
  std::vector<std::string> Amounts() const {
    std::vector<std::string> amounts;
    for (const engine::Text* text : engine::VisibleTexts(Child("_Item"))) amounts.push_back(text->GetText());
    return amounts;
  }
};

TEST_F(Reveals, EveryFormCanBeLeftWithAnyGiftAndRunsItsActionOnce) {
  const struct {
    const char* name;
    int actions;
    std::function<void(int, Action)> open;
  } kForms[] = {
      {"chest", 1, [&](int id, Action end) { Show<RewardChestUIForm2>().Giftbox(id, "starrewards", end); }},
      {"box", 1, [&](int id, Action end) { Show<RewardBoxUIForm2>().Giftbox(id, "normal", end); }},
      {"collected", 1, [&](int id, Action end) { Show<CollectRewardUIForm>().Init(std::vector{id}, end); }},
      {"lifted", 1,
       [&](int id, Action end) {
         Show<CollectRewardUIForm>().Init(Child("_Chest"), {{200, 400}, {0, 0}}, id, end);
       }},
      {"calendar's flight", 1,
       [&](int id, Action end) { Show<DailyBonusRewardAnimationUIForm>().Init(Items(id), end); }},
      {"older flight", 1, [&](int id, Action end) { Show<RewardAnimationUIForm>().InitPorp(Items(id), end); }},
      {"older gift", 0, [&](int id, Action) { Show<RewardUIForm>().Init(id, ""); }},
      {"older skinned box", 0, [&](int id, Action) { Show<RewardUIForm>().Lihe(id, "blue"); }},
      {"older plain box", 0, [&](int id, Action) { Show<RewardUIForm>().Giftbox(id); }},
      {"older chest", 0, [&](int id, Action) { Show<RewardChestUIForm>().Starbox(id, "starrewards"); }},
      {"older box", 0, [&](int id, Action) { Show<RewardOptimizationUIForm>().Giftbox(id); }},
  };
  for (const auto& [name, actions, open] : kForms) {
    for (const int id : {kUnknown, kOne, kEight, kNine, kStar}) {
      int ran = 0;
      open(id, [&] { ++ran; });
      Wait(5);
      if (Top() != "MainUIForm") TapAnywhere();
      if (Top() != "MainUIForm") TapAnywhere();
      WaitFor("MainUIForm");
      Wait(0.5);
      EXPECT_EQ(ran, actions) << name << " with gift " << id;
    }
  }
  EXPECT_EQ(CoinsGained(), 0);
  EXPECT_THAT(std::exchange(errors, {}), testing::Each(testing::HasSubstr("no room for 9 items")));
}

TEST_F(Reveals, AChestIgnoresEarlyTapsAndASecondGiftSendsTheFirstOff) {
  int ran = 0;
  Show<RewardChestUIForm2>().Giftbox(kOne, "", [&] { ++ran; });
  Wait(0.9);
  TapAnywhere();
  Back();
  EXPECT_THAT(Amounts(), IsEmpty());
  Wait(1);
  EXPECT_THAT(Amounts(), ElementsAre("X2"));
  Show<RewardChestUIForm2>().Giftbox(kEight, "", [&] { ran += 10; });
  Wait(3);
  EXPECT_EQ(std::pair(ran, Amounts().size()), std::pair(1, size_t{8}));
}

TEST_F(Reveals, AVideoPaysOnceEvenWhenItEndsAfterTheChestHasClosed) {
  Show<RewardChestUIForm2>().Giftbox(kOne, "starrewards", nullptr);
  Wait(2);
  Tap("_ADBtn");
  videos.cancel();
  Wait(0.2);
  EXPECT_EQ(Has(HAMMER), 0);
  Tap("_ADBtn");
  videos.finish();
  Step();
  EXPECT_EQ(Has(HAMMER), 2);
  EXPECT_THAT(Amounts(), ElementsAre("X4"));
  EXPECT_EQ(std::pair(Sees("_ADBtn"), Sees("_CloseText")), std::pair(false, true));

  TapAnywhere();
  Wait(3);
  Show<RewardChestUIForm2>().Giftbox(kOne, "starrewards", nullptr);
  Wait(2);
  Tap("_ADBtn");
  Show<RewardChestUIForm2>().Giftbox(kOne, "starrewards", nullptr);
  Wait(2);
  videos.finish();
  videos.finish();
  Step();
  EXPECT_EQ(Has(HAMMER), 4);
  EXPECT_THAT(Amounts(), ElementsAre("X2")) << "that is another chest";
}

TEST_F(Reveals, TheBoxReportsAVideoButtonThatItLacks) {
  Show<RewardBoxUIForm2>().Giftbox(kOne, "normal", nullptr);
  for (int step = 0; step < 300 && !Sees("_Particle"); ++step) {
    EXPECT_THAT(tracked["ad_show_button"], IsEmpty());
    Step();
  }
  EXPECT_THAT(tracked["ad_show_button"], ElementsAre("58 normal"));
}

TEST_F(Reveals, AnOlderFormDoublesInPlaceAndClosesOnTheBackKey) {
  Show<RewardUIForm>().Init(kOne, "spindouble");
  Step(2);
  TapAnywhere();
  EXPECT_FALSE(Sees("_NoThanks"));
  Wait(0.6);
  EXPECT_TRUE(Sees("_NoThanks"));
  Tap("_ADBtn");
  videos.finish();
  Step();
  EXPECT_EQ(Has(HAMMER), 2);
  EXPECT_THAT(Amounts(), ElementsAre("X4"));
  Back();
  EXPECT_EQ(Top(), "MainUIForm");
}

TEST_F(Reveals, TwoCoinCellsOfTheOlderFlightAnnounceTheCoinsOnce) {
  ItemCell& cell = ItemCell::Take(context, ProConst::Reward_Item, Child("HeadUp"));
  cell.ShowReward(Items(kEight).front());
  sent.clear();
  Show<RewardAnimationUIForm>().Init(std::vector<const ItemCell*>{&cell, &cell}, std::vector{CION, CION}, nullptr);
  Wait(1.2);
  EXPECT_EQ(TimesSent("Message_Updata_Data_Gold"), 1);
  EXPECT_EQ(Top(), "MainUIForm");
}

TEST_F(Reveals, TheCalendarCanFlyADayStraightToTheCounters) {
  auto& calendar = *ShowForm<DailyBonusUIForm>(context);
  sent.clear();
  calendar.FlyTarget(6);
  Wait(1.5);
  EXPECT_EQ(TimesSent("Message_Updata_Data_Gold"), 5);
  EXPECT_EQ(TimesSent("Message_Update_Data_Horiz"), 1);
  EXPECT_TRUE(Child("Day7").Search("_Hook")->ActiveInTree());
  Wait(1);
  EXPECT_EQ(Top(), "MainUIForm");
}

}  // namespace
}  // namespace game
