#include <gmock/gmock.h>

#include "app/pop_ups/late_orders.h"
#include "data/eliminate_data.h"
#include "data/gift_configure_data.h"
#include "engine/system/platform.h"
#include "features/gift_bag/gift_bag_services.h"
#include "features/remove_ads/remove_ads_services.h"
#include "features/shop/shop_ui_form.h"
#include "features/starter/beginner_pack_services.h"
#include "features/treasure/endless_treasure_services.h"
#include "kit/pop_ups/pop_up_services.h"
#include "payment/store/in_app_purchase_services.h"
#include "payment/store/internal_purchase_layering_services.h"
#include "tests/home/home_app.h"
#include "tests/support/hand_played_ads.h"
#include "tests/support/hand_played_store.h"

namespace game {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

constexpr int kRemoveAds = 9, kTreasure = 12, kNewPack = 15, kStarter = 18, kLateOrders = 32, kOpenPack = 33;
constexpr const char* kChain = "Mystery_Endless_Treasure_Services_Data";
constexpr double kDay = 24 * 3600;

// It is Monday noon.
struct Offers : testing::Test, tests::HomeApp {
  void Store(const char* key, const std::string& text) { app.store.GetPreferences().SetText(key, text); }
  void Begin(int level, const std::vector<int>& popUps = {}) {
    Reach(level);
    SkipGuides();
    Start();
    Get<PopUpServices>().KeepOnly(popUps);
    tracking = Get<Tracker>().tracked.On([this](const std::string& name, const std::vector<std::string>& details) {
      events.push_back(name + " " + engine::Join(details, " "));
    });
    Wait(3);
  }
  void Tune(const std::string& id, int value) {
    std::string sheet = "id\tConsume\tReward\n";
    for (const Common::Sheet1& row : app.tables.GetList<Common::Sheet1>()) {
      sheet += engine::Format("{0}\t{1}\t{2}\n", row.id, row.id == id ? value : row.Consume, row.Reward);
    }
    app.tables.ParseOneDataCollection("Common_Sheet1", sheet);
  }
  void Skip(double seconds) {
    scene.clock.Skip(seconds);
    Wait(2);
  }
  void Press(const char* parent, const char* button) { Tap(*Child(parent).Search(button)); }
  void Pay(const char* product) {
    Get<InAppPurchaseServices>().BuyProduct(product, nullptr);
    store.finish();
  }
  // The store reports that the purchase is cancelled, and later that it was paid after all.
  void PayLate(const std::string& product) {
    store.Say("OnPurchaseCanceledEvent");
    store.Say("OnPurchaseCompletedEvent", tests::HandPlayedStore::Record(product, engine::ToText(++lateOrders)));
    DeliverOrders(context, [] {});
    Wait(1);
  }
  int Coins() const { return app.inventory.GetData(GameDataEnum::CION); }
  std::vector<std::string> Shown(const char* parent) const {
    std::vector<std::string> names;
    for (const engine::Object* child : Child(parent).Children()) {
      if (child->Active()) names.push_back(child->Name());
    }
    return names;
  }
  std::string LabelOf(const char* node) const { return Child(node).Search("_BtnTime")->Need<engine::Text>().GetText(); }
  std::vector<std::string> Nodes() const {
    std::vector<std::string> names;
    for (const engine::Object* cell : app.ui.VisibleForms().back()->object.Need("_Parent").Children())
      names.push_back(cell->Name());
    std::ranges::sort(names);
    return names;
  }

  tests::HandPlayedStore store{scene};
  tests::HandPlayedAds videos{*this};
  std::vector<std::string> events;
  engine::Hold tracking;
  int lateOrders = 0;
};

TEST_F(Offers, TheShopLeavesOutARowWithoutItsGiftAndCountsEachStayOnce) {
  Begin(7);
  UIMgrExtension::ShowShopUI(context, "revive", /*inLevelShop=*/true);
  EXPECT_THAT(Shown("Content"), Contains("Shop16"));
  EXPECT_EQ(app.temporary.ShopEnter, "revive");
  Wait(2.5);
  Back();
  Wait(3);
  Tap("ShopTab");
  Wait(2.5);
  Tap("MapTab");
  Wait(3);
  std::erase_if(events, [](const std::string& event) {
    return !event.starts_with("enter_store") && !event.starts_with("shop_stay");
  });
  EXPECT_THAT(events, ElementsAre("enter_store revive", "shop_stay 1", "shop_stay 2", "enter_store MainUIForm",
                                  "shop_stay 1", "shop_stay 2"));

  app.tables.ParseOneDataCollection("Shop_Sheet1",
                                    "id\tPropid\tType\tSkin\n1\t9999\t2\tcoinRow1\n2\t11\t2\tcoinRow1\n");
  UIMgrExtension::ShowShopUI(context, "revive", /*inLevelShop=*/true);
  EXPECT_THAT(Shown("Content"), ElementsAre("Shop2"));
  EXPECT_THAT(logged, Contains("无法找到Prop->9999"));
}

TEST_F(Offers, AChestShowsItsBoostersAndItsSpecialPiecesEvenAlone) {
  Begin(7);
  app.tables.ParseOneDataCollection("GiftConfigure_Sheet1", "ID\tcontent\n1\t{\"11\":2}\n2\t{\"8\":3600}\n");
  Get<GiftConfigureData>().Init();
  app.tables.ParseOneDataCollection("Shop_Sheet1", "id\tPropid\tType\n1\t1\t1\n2\t2\t1\n");
  UIMgrExtension::ShowShopUI(context, "revive", /*inLevelShop=*/true);
  EXPECT_TRUE(Child("Shop1").Search("Slot4")->ActiveInTree());
  EXPECT_TRUE(Child("Shop2").Search("Slot5")->ActiveInTree());
}

TEST_F(Offers, OffersWithoutTheirRowsDoNotPopUp) {
  WriteAsset("tables/Shop_Sheet1.tsv", "id\tPropid\n31\t9999\n");
  Store("Special_Gift_Bag", "{}");
  Begin(60, {kStarter, kNewPack, kRemoveAds});
  EXPECT_THAT(Forms(), ElementsAre("MainUIForm", "RemoveAdsUIForm"));
  EXPECT_EQ(Get<GiftBagServices>().IsOpen(), SpecialGiftBagActivityStatus::None);
}

TEST_F(Offers, APackThatAReleaseTookOffSaleHasNoEntrance) {
  WriteAsset("tables/Shop_Sheet1.tsv", "id\tPropid\n30\t30\n");
  Store("Special_Gift_Bag",
        R"({"EndDateTime":"2026-01-12","specialGiftBagGearEnum":1,"specialGiftBagActivityStatus":1})");
  Store("Beginner_Pack_Services_Date", R"({"beginnerPackEnum":2,"dateTime":"2026-01-05"})");
  Begin(60);
  EXPECT_FALSE(Child("SpecialGiftBagEntrance").Active());
  EXPECT_FALSE(Child("BeginnerPackEntrance").Active());
}

TEST_F(Offers, APurchaseOutlastsItsFormAndARestart) {
  Begin(25, {kStarter, kLateOrders});
  const int before = Coins();
  Tap("_Buy");
  app.Afresh();
  app.ui.ShowUIForms("LoagingUIForm");
  store.finish();
  Wait(5);
  EXPECT_EQ(Coins(), before + 2000);
  EXPECT_EQ(Get<BeginnerPackServices>().GetBeginnerPackEnum(), BeginnerPackEnum::Bought);
  EXPECT_FALSE(Shows("BeginnerPackUIForm"));
  Skip(10 * kDay);
  EXPECT_EQ(Get<BeginnerPackServices>().GetBeginnerPackEnum(), BeginnerPackEnum::Bought);
  EXPECT_THAT(errors, IsEmpty());
}

TEST_F(Offers, ALateOrderAlsoEndsTheOfferThatItWasBoughtFrom) {
  Store(kChain, R"({"dic":{"1":[{"id":12},{"id":13}]},"endDataTime":"2026-01-12","endlessTreasureItemDataEnum":1})");
  Begin(72, {kStarter});
  Tap("_Buy");
  PayLate(store.asked);
  EXPECT_EQ(Get<BeginnerPackServices>().GetBeginnerPackEnum(), BeginnerPackEnum::Bought);

  app.ui.CloseALLUIForms(false);
  app.ui.ShowUIForms("MainUIForm");
  Tap("EndlessTreasureEntrance");
  Wait(1);
  Press("Node12", "_Btn");
  PayLate(store.asked);
  EXPECT_EQ(Get<EndlessTreasureServices>().GetEndlessTreasureDataList(1).front().id, 13);

  app.ui.CloseALLUIForms(false);
  Wait(4);
  UIMgrExtension::ShowShopUI(context, "revive", /*inLevelShop=*/true);
  Wait(1);
  Tap(*app.ui.CurrentShowUIFormsTop()->object.Search("Shop16")->Search("_Buy"));
  PayLate(store.asked);
  EXPECT_TRUE(WasBought(context, 16)) << "a card that can be bought once";
}

TEST_F(Offers, ALateSecondChancePaysItsMovesInCoins) {
  Begin(25);
  const int before = Coins();
  PayLate("chance_21");
  EXPECT_EQ(Coins(), before + 500 + 5 * 900 / 5);
  EXPECT_TRUE(Shows("RewardUIForm2"));
}

TEST_F(Offers, TheIPhoneOffersTheStarterPackAgainAtTwoLevelsUnlessItIsAway) {
  Begin(32);
  auto& pack = Get<BeginnerPackServices>();
  pack.OpenActivity();
  EXPECT_FALSE(pack.IsOpen());
  platform.kind = engine::PlatformKind::IOS;
  EXPECT_THAT((std::vector{pack.IsOpen(), pack.IsOpen(), pack.IsOpen()}), ElementsAre(true, true, false));

  Store("Beginner_Pack_Services_Date", R"({"beginnerPackEnum":1,"dateTime":"2026-01-05"})");
  pack.Init();
  EXPECT_FALSE(pack.IsOpen());
  EXPECT_THAT(Saved("Beginner_Pack_Services_Date"), HasSubstr(R"("Popup1":true,"Popup2":true)"));
}

TEST_F(Offers, TheStarterPackStaysAwayIfItEndsWhileOtherPopUpsShow) {
  Begin(25, {kStarter});
  Tap("_Close");
  Get<BeginnerPackServices>().Init();
  auto& queue = Get<PopUpServices>();
  queue.InitPopUp("LongMap");
  Skip(2 * kDay);
  while (queue.IsPopUp()) queue.NextPopUp();
  EXPECT_FALSE(Shows("BeginnerPackUIForm"));
}

TEST_F(Offers, ARecordOfALaterVersionLeavesTheTiersToTheServer) {
  Store("Data_Internal_Purchase_Layering_Data", R"({"version":"1.100.0"})");
  Begin(7);
  auto& tiers = Get<InternalPurchaseLayeringServices>();
  EXPECT_EQ(std::pair(tiers.GetRFM(), tiers.ReturnPrice("SpecialGiftPackage")), std::pair(std::string(), 0));

  LogIn();
  Order("strategy InternalPurchaseLayering 600 {}");
  app.Afresh();
  app.ui.ShowUIForms("LoagingUIForm");
  Wait(15);
  EXPECT_EQ(std::pair(tiers.GetRFM(), tiers.ReturnPrice("SpecialGiftPackage")), std::pair(std::string("new"), 1));
  EXPECT_EQ(tiers.ReturnPrice("NoSuchOffer"), 0);
}

TEST_F(Offers, AnOpenPackComesBackAfterEnoughLevelsOrOnANewDayAndEndsWithItsWeek) {
  scene.clock.utcOffset = 2 * 3600;
  Store("Special_Gift_Bag",
        R"({"EndDateTime":"2026-01-12T02:00:00","specialGiftBagGearEnum":5,"specialGiftBagActivityStatus":1})");
  Begin(60, {kOpenPack});
  auto& slot = Get<GiftBagServices>();
  EXPECT_EQ(slot.GetSpecialGiftBagData().EndDateTime.ToIso(), "2026-01-12T00:00:00")
      << "an old record is in local time";
  EXPECT_EQ(TextOf("_BuyText"), "$19.99");
  Back();

  Store("Special_Gift_Bag", [&] {
    SpecialGiftBagData record = slot.GetSpecialGiftBagData();
    record.num = 24;
    return engine::ToJson(record);
  }());
  app.Afresh();
  EXPECT_FALSE(slot.IsPopUp());
  app.messages.SendMessage(ProConst::MESSAGE_UPDATE_FAIL, {});
  EXPECT_TRUE(slot.IsPopUp());
  slot.OnPopUp();
  Skip(9 * 3600);
  EXPECT_FALSE(slot.IsPopUp());
  Skip(3600);
  EXPECT_TRUE(slot.IsPopUp());
  Skip(6.1 * kDay);
  EXPECT_EQ(slot.IsOpen(), SpecialGiftBagActivityStatus::None);
}

TEST_F(Offers, TheHolidayPackKeepsAllOthersOutForItsSeasonOnceBought) {
  scene.clock.Set({*engine::DateTime::FromIso("2026-12-22")});
  Store("Special_Gift_Bag", "{}");
  Begin(60, {kNewPack});
  Tap("_Buy");
  store.finish();
  EXPECT_THAT(events, testing::IsSupersetOf({HasSubstr("buy_activity 0.99 41 SpecialGiftBag"),
                                             HasSubstr("close_activity 0.99 41 ChristmasGiftPackage")}));
  EXPECT_THAT(Saved("Special_Gift_Bag"), HasSubstr(R"("SpecialGiftPackageEndTimeDic":{"1":"2027-01-04)"));
  Skip(12 * kDay);
  EXPECT_FALSE(Get<GiftBagServices>().IsOpenGiftBag());
  Skip(kDay);
  EXPECT_TRUE(Get<GiftBagServices>().IsOpenGiftBag());
}

TEST_F(Offers, AdvertisementsEndForFreeWithTheThirdSmallPayment) {
  Begin(51, {kRemoveAds});
  Back();
  auto& offer = Get<RemoveAdsServices>();
  for (int interstitial = 0; interstitial < 5; ++interstitial) {
    EXPECT_FALSE(offer.IsPop());
    offer.AddNum();
  }
  EXPECT_TRUE(offer.IsPop());

  Pay("coins_11");
  Pay("coins_11");
  EXPECT_TRUE(Child("RemoveAdsEntrance").Active());
  Tap("RemoveAdsEntrance");
  Pay("coins_11");
  EXPECT_EQ(app.inventory.GetData(GameDataEnum::REMOVEADS), 1);
  EXPECT_FALSE(Child("RemoveAdsEntrance").Active() || offer.IsPop());
  Wait(1);
  Tap("_Buy");
  EXPECT_EQ(store.asked, "") << "the form that was open sells nothing that the player has";
  EXPECT_THAT(Forms(), ElementsAre("MainUIForm"));
}

TEST_F(Offers, AVideoThatEndsAfterTheTreasureFormWasReopenedStillCounts) {
  Store(
      kChain,
      R"({"dic":{"1":[{"id":2},{"id":3},{"id":4},{"id":5}]},"endDataTime":"2026-01-12","endlessTreasureItemDataEnum":1})");
  videos.ready = true;
  Begin(72, {kTreasure});
  Press("Node2", "_Btn");
  Tap("_Close");
  Wait(1);
  Tap("EndlessTreasureEntrance");
  Wait(1);
  videos.finish();
  Wait(2);
  EXPECT_THAT(Nodes(), ElementsAre("Node3", "Node4", "Node5"));
  EXPECT_THAT(events, Contains(HasSubstr("bountytreasure_get 72 2000 self for_advert advert")));
}

TEST_F(Offers, TheTreasureGoesOnWithoutANodeThatAReleaseTookOut) {
  Store(kChain, R"({"dic":{"1":[{"id":99},{"id":1}]},"endDataTime":"2026-01-12","endlessTreasureItemDataEnum":1})");
  Begin(72, {kTreasure});
  EXPECT_THAT(Nodes(), ElementsAre("Node1"));
}

TEST_F(Offers, ANodeForWhichAReleaseAsksFewerVideosThanWereWatchedTakesOneMore) {
  Store(kChain,
        R"({"dic":{"1":[{"id":2},{"id":4}]},"ADNum":2,"endDataTime":"2026-01-12","endlessTreasureItemDataEnum":1})");
  videos.ready = true;
  Begin(72, {kTreasure});
  EXPECT_EQ(LabelOf("Node2"), "0/1");
  Press("Node2", "_Btn");
  videos.finish();
  Wait(2);
  EXPECT_THAT(Nodes(), ElementsAre("Node4"));
}

TEST_F(Offers, AVideoNodeCountsOnlyTheVideosWatchedAfterItMovedUp) {
  scene.clock.Set({*engine::DateTime::FromIso("2026-01-08")});
  Store(kChain,
        R"({"dic":{"1":[{"id":5},{"id":6}]},"ADNum":1,"endDataTime":"2026-01-12","endlessTreasureItemDataEnum":1})");
  videos.ready = true;
  Begin(72, {kTreasure});
  EXPECT_EQ(LabelOf("Node5"), "1/2");
  EXPECT_EQ(LabelOf("Node6"), "0/2");
  Press("Node5", "_Btn");
  videos.finish();
  Wait(2);
  EXPECT_EQ(LabelOf("Node6"), "0/2");
}

TEST_F(Offers, AStoredChainOfLineAPlaysToItsEnd) {
  WriteAsset("tables/EndlessTreasure_Sheet1.tsv",
             "id\tLine\tType\tADNum\tList\tReward\n1\tA\t1\t0\t1\t701\n2\tA\t2\t2\t1\t703\n3\tA\t3\t0\t1\t721\n"
             "4\tA\t1\t0\t1\t708\n5\tB\t1\t0\t2\t711\n");
  Store("Mystery_Endless_Treasure_Services_Line", "1");
  Store(
      kChain,
      R"({"dic":{"1":[{"id":1},{"id":2},{"id":3},{"id":4}]},"endDataTime":"2026-01-08","endlessTreasureItemDataEnum":1})");
  videos.ready = true;
  Begin(72, {kTreasure, kRemoveAds});
  ASSERT_EQ(Top(), "EndlessTreasureA");
  const int before = Coins();
  Press("Node1", "_Btn");
  Wait(2);
  for (int video = 0; video < 2; ++video) {
    EXPECT_EQ(LabelOf("Node2"), "Watch");
    Press("Node2", "_Btn");
    videos.finish();
    Wait(2);
  }
  Press("Node3", "_Btn");
  store.finish();
  Wait(2);
  Press("Node4", "_Btn");
  Wait(3);
  EXPECT_EQ(Coins() - before, 100 + 150 + 800 + 500);
  EXPECT_THAT(Forms(), ElementsAre("MainUIForm", "RemoveAdsUIForm"));
  EXPECT_FALSE(Child("EndlessTreasureEntrance").Active());

  Skip(3 * kDay);
  EXPECT_EQ(Saved("Mystery_Endless_Treasure_Services_Line"), "2");
  EXPECT_TRUE(Child("EndlessTreasureEntrance").Active());
  EXPECT_THAT(errors, IsEmpty());
}

TEST_F(Offers, ATreasureFormThatIsClosedForThePlayerLetsItsChainEndAndTheScreenGo) {
  Begin(72, {kTreasure});
  auto& treasure = Get<EndlessTreasureServices>();
  const engine::LocalTime firstEnd = treasure.GetEndDateTime();
  const size_t gifts = treasure.GetEndlessTreasureDataList(1).size();
  Skip(7 * kDay);
  Press("Node1", "_Btn");
  EXPECT_EQ(treasure.GetEndDateTime(), firstEnd);
  app.ui.CloseUIForms("EndlessTreasureB");
  EXPECT_THAT(Forms(), ElementsAre("MainUIForm"));
  EXPECT_GT(treasure.GetEndDateTime(), firstEnd);

  // A claim of the old chain, and one for a list that is not there.
  const int before = Coins();
  treasure.ReceiveRaward(1, firstEnd, 701);
  treasure.ReceiveRaward(3, treasure.GetEndDateTime(), 701);
  EXPECT_EQ(Coins(), before + 200);
  EXPECT_EQ(treasure.GetEndlessTreasureDataList(1).size(), gifts);
}

TEST_F(Offers, NoChainIsFilledFromTheEndOffsetOn) {
  Begin(72);
  auto& treasure = Get<EndlessTreasureServices>();
  Tune("EndlessTreasureBEnd", 3600);
  Store(kChain, "{}");
  treasure.Init();
  EXPECT_FALSE(treasure.IsOpenActivity());
  EXPECT_TRUE(treasure.IsRemainingRewards());
  Skip(6.51 * kDay);
  EXPECT_FALSE(treasure.IsRemainingRewards()) << "the new week's chain fills itself";
}

// Every change in the player's coins is reported, even with random taps, restarts and cancelled purchases.
TEST_F(Offers, EveryCoinOfAWeekOfRandomTapsIsAccountedFor) {
  videos.ready = true;
  Begin(72, {kRemoveAds, kTreasure, kNewPack, kStarter, kOpenPack});
  int counted = Coins();
  const engine::Hold counting =
      Get<Tracker>().tracked.On([&](const std::string& name, const std::vector<std::string>& details) {
        if (name == "resource_change" && details[0] == "CION") counted += *engine::Parse<int>(details[3]);
      });
  engine::Random dice(7);
  const auto oneIn = [&](int chances) { return dice.Whole(0, chances) == 0; };
  for (int act = 0; act < 700; ++act) {
    if (act % 50 == 49) scene.clock.Skip(kDay / 2);
    if (oneIn(150)) {
      app.Afresh();
      app.ui.ShowUIForms("LoagingUIForm");
    }
    if (oneIn(10)) Back();
    if (videos.finish && oneIn(2)) std::exchange(videos.finish, nullptr)();
    if (!store.asked.empty() && oneIn(3)) {
      store.asked.clear();
      store.Say("OnPurchaseCanceledEvent");
    }
    if (!store.asked.empty() && oneIn(2)) store.finish();
    if (Shows("MainUIForm") && oneIn(20)) UIMgrExtension::ShowShopUI(context, "test", /*inLevelShop=*/true);

    std::vector<engine::Object*> buttons;
    if (const BaseUIForm* top = app.ui.CurrentShowUIFormsTop()) buttons = engine::VisibleButtons(top->object);
    if (Top() == "MainUIForm")
      std::erase_if(buttons, [](engine::Object* button) { return button->Name() != "_Entrance"; });
    if (!buttons.empty()) Tap(*buttons[dice.Whole(0, static_cast<int>(buttons.size()))]);
    Step(dice.Whole(0, 60));
    ASSERT_EQ(counted, Coins()) << "act " << act;
  }
  EXPECT_GT(counted, 10'000);
  EXPECT_THAT(errors, IsEmpty());
}

}  // namespace
}  // namespace game
