#include "data/all_level_data.h"
#include "data/excel_mgr.h"
#include "data/game_data.h"
#include "data/gift_configure_data.h"
#include "data/temporary_data.h"
#include "data/unlimited_props.h"
#include "frame/messages/message_center.h"
#include "frame/store/data_mgr.h"
#include "frame/time/time_mgr.h"
#include "tests/data/started_app.h"

namespace game {
namespace {

using enum GameDataEnum;
using engine::Format;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

class Inventory : public tests::StartedApp {
 protected:
  Inventory() {
    listening.Add(ProConst::MESSAGE_UPDATE_DATA_PROP, [this](const GameDataChangedData& change) {
      changes.push_back(Format("{0} {1} from {2}: {3}", engine::EnumName(change.Enum), change.num, change.oldNum,
                               change.change_reason));
    });
  }

  bool Add(GameDataEnum kind, int num, bool sendMessage = true) {
    sent.clear();
    changes.clear();
    return inventory.AddData(kind, num, "x", sendMessage);
  }
  void ReachLevel(int newest) {
    for (int level = 1; level <= newest; ++level) context.Get<AllLevelData>().SetLevel(level, LevelData{});
  }
  GiftConfigureData& GiftsFrom(const std::string& rows) {
    context.tables.ParseOneDataCollection("GiftConfigure_Sheet1", "ID\tcontent\tCommodityID\tSubscribe\n" + rows);
    gifts.Init();
    return gifts;
  }

  GameData& inventory = context.inventory;
  GiftConfigureData& gifts = context.Get<GiftConfigureData>();
  std::vector<std::string> changes;
  Subscriptions listening{context.messages};
};

TEST_F(Inventory, SpendingCoinsIsAnnouncedBeforeTheSaveAndTheChangeAfterIt) {
  context.store.SaveObjectData("GameDataGold", 100);
  context.messages.RemoveMsgListener(ProConst::MESSAGE_UPDATE_COIN_CONSUMPTION);  // Features save when they hear it.
  std::string consumption;
  listening.Add(ProConst::MESSAGE_UPDATE_COIN_CONSUMPTION,
                [&](int change) { consumption = Format("{0} of {1}", change, inventory.GetData(CION)); });
  EXPECT_TRUE(Add(CION, -30, false));
  sent.resize(3);  // Then the analytics save their counters.
  EXPECT_THAT(sent,
              ElementsAre("Message_Update_Coin_Consumption", "Message_Save_Object_Data", "MESSAGE_UPDATE_DATA_PROP"));
  EXPECT_EQ(consumption, "-30 of 100");
  EXPECT_THAT(changes, ElementsAre("CION -30 from 100: x"));
  EXPECT_EQ(inventory.GetData(CION), 70);
}

TEST_F(Inventory, EachKindHasItsKeyAndItsMessage) {
  const struct {
    GameDataEnum kind;
    std::string key, message;
    int amount;
  } cases[] = {
      {CION, "GameDataGold", "Message_Updata_Data_Gold", 3},
      {BOMB, "DataLevelFront1", "Message_Update_Data_Level_Front_1", 3},
      {CUBE, "DataLevelFront2", "Message_Update_Data_Level_Front_2", 3},
      {PLANES, "DataLevelFront3", "Message_Update_Data_Level_Front_3", 3},
      {HAMMER, "DataLevelHammer", "Message_Update_Data_Hammer", 3},
      {HORIZ, "DataLevelHoriz", "Message_Update_Data_Horiz", 3},
      {VERT, "DataLevelVert", "Message_Update_Data_Vert", 3},
      {DICE, "DataLevelDice", "Message_Update_Data_Dice", 3},
      {UNLIMITEDBOMB, "DataLevelFrontUnlimited1Ticks", "Message_Update_Data_Level_Front_Unlimited_1", 3},
      {UNLIMITEDCUBE, "DataLevelFrontUnlimited2Ticks", "Message_Update_Data_Level_Front_Unlimited_2", 3},
      {UNLIMITEDPLANES, "DataLevelFrontUnlimited3Ticks", "Message_Update_Data_Level_Front_Unlimited_3", 3},
      {UNLIMITEDLIFE, "GameDataLife", "Message_Updata_Data_Life_Unlimited", 0},
      {REMOVEADS, "DataRemoveAds", "Message_Update_Data_Remove_Ads", 1},
      {COLLECT_DOUBLE, "DataCollectDoubleTicks", "", 3},
      {STAR, "", "", 0},
      {AddSteps, "", "", 0},
  };
  context.messages.RemoveMsgListener(ProConst::MESSAGE_UPDATE_DATA_LIFE_UNLIMITRD);
  context.messages.RemoveMsgListener(ProConst::MESSAGE_UPDATE_REMOVE_ADS);
  for (const auto& [kind, key, message, amount] : cases) {
    SCOPED_TRACE(engine::EnumName(kind));
    if (!key.empty()) context.store.GetPreferences().Remove(key);
    EXPECT_TRUE(Add(kind, 3));
    std::vector<std::string> expected{key.empty() ? "" : "Message_Save_Object_Data", message,
                                      "MESSAGE_UPDATE_DATA_PROP"};
    std::erase(expected, "");
    EXPECT_EQ(sent, expected);
    EXPECT_EQ(context.store.ContainsKey(key), !key.empty());
    EXPECT_EQ(inventory.GetData(kind), amount);
  }
}

TEST_F(Inventory, ARefusedChangeIsSilent) {
  ReachLevel(6);
  context.store.SaveObjectData("GameDataGold", 100);
  Add(REMOVEADS, 1);
  const std::pair<GameDataEnum, int> refused[] = {{CION, -101},        {CION, 2'147'483'600}, {LIFE, -6},
                                                  {UNLIMITEDLIFE, -1}, {UNLIMITEDCUBE, -1},   {REMOVEADS, 1}};
  for (const auto& [kind, num] : refused) {
    EXPECT_FALSE(Add(kind, num)) << engine::EnumName(kind);
    EXPECT_THAT(sent, IsEmpty());
  }
  EXPECT_TRUE(Add(CION, 0));
  EXPECT_THAT(changes, IsEmpty());
}

TEST_F(Inventory, LivesStandStillInTheMandatoryLevelsAndStopAtTheirCap) {
  std::vector<int> announced;
  listening.Add(ProConst::MESSAGE_UPDATE_DATA_LIFE, [&](int lives) { announced.push_back(lives); });
  ReachLevel(5);
  EXPECT_TRUE(Add(LIFE, -1));
  EXPECT_THAT(sent, IsEmpty());

  ReachLevel(6);
  Add(LIFE, -1);
  inventory.UpdatMessage(LIFE);
  EXPECT_THAT(announced, ElementsAre(-1, 4));
  Add(LIFE, 3);
  EXPECT_EQ(inventory.GetLifeData().num, 5);
  EXPECT_THAT(changes, ElementsAre("LIFE 3 from 4: x"));
}

TEST_F(Inventory, TimeIsAddedToARunningPeriodOrCountsFromNow) {
  const engine::LocalTime now = context.time.GetDateTime();
  context.store.SaveObjectData("DataLevelFrontUnlimited1", AddSeconds(now, 600.7));
  context.store.SaveObjectData("DataLevelFrontUnlimited2", AddDays(now, -1));
  EXPECT_EQ(inventory.GetData(UNLIMITEDCUBE), 0);
  for (const GameDataEnum kind : {UNLIMITEDBOMB, UNLIMITEDCUBE, UNLIMITEDLIFE, UNLIMITEDLIFE}) Add(kind, 3600);
  EXPECT_EQ(inventory.GetData(UNLIMITEDBOMB), 4200);
  EXPECT_EQ(inventory.GetData(UNLIMITEDCUBE), 3600);
  EXPECT_EQ(inventory.GetLifeData().UnlimitedTime, AddSeconds(now, 7200));
}

TEST_F(Inventory, TheDisplaysHearWhenAnUnlimitedPropRunsOut) {
  const engine::LocalTime end = AddSeconds(context.time.GetDateTime(), 30);
  context.store.SaveObjectData("DataLevelFrontUnlimited1", end);
  context.store.SaveObjectData("DataLevelFrontUnlimited2", AddDays(end, -1));
  std::vector<engine::DateTime> heard;
  const auto hear = [&](const PropCountOrEnd& news) { heard.push_back(std::get<engine::DateTime>(news)); };
  listening.Add(ProConst::MESSAGE_UPDATE_DATA_LEVEL_FRONT_1, hear);
  listening.Add(ProConst::MESSAGE_UPDATE_DATA_LEVEL_FRONT_2, hear);
  UnlimitedProps& props = context.Get<UnlimitedProps>();
  props.Init();
  Wait(10);
  EXPECT_THAT(heard, IsEmpty());

  props.AddUnlimitedProp("DataLevelFrontUnlimited1", 30);
  Wait(45);
  EXPECT_EQ(heard.size(), 1u) << "only at the change, not at the old end";
  Wait(10);
  EXPECT_THAT(heard, ElementsAre(AddSeconds(end, 30), AddSeconds(end, 30)));
}

TEST_F(Inventory, EachPlatformKnowsItsOwnProductsAndAllRewards) {
  const std::string rows =
      "5\t{\"1\":1}\n10005\t{\"1\":2}\tios5\n6\t{\"1\":3}\tsix\ttrue\n7\n10000\t\tnobodys\n8\t\ttwice\n9\t\ttwice\n";
  platform.kind = engine::PlatformKind::Other;
  GiftsFrom(rows).Init();
  EXPECT_EQ(gifts.GetShopExcelData(5)->Content.Find(1)->num, 1);
  EXPECT_EQ(gifts.GetShopExcelData(10005), nullptr);
  EXPECT_EQ(gifts.GetShopExcelData("twice")->ID, 9);
  EXPECT_THAT(gifts.ProductIdsList(), ElementsAre("twice", "twice"));
  EXPECT_THAT(gifts.SubscriptionIdsList(), ElementsAre("six"));

  platform.kind = engine::PlatformKind::IOS;
  gifts.Init();
  EXPECT_EQ(gifts.GetShopExcelData(5)->Content.Find(1)->num, 2);
  EXPECT_EQ(gifts.GetShopExcelData("ios5")->ID, 5);
  EXPECT_EQ(gifts.GetShopExcelData(6), nullptr);
  EXPECT_THAT(gifts.GetShopExcelData(7)->Content, IsEmpty());
  EXPECT_THAT(gifts.ProductIdsList(), ElementsAre("ios5"));

  gifts.ReceiveGift(5, "by id", false);
  EXPECT_THAT(changes, ElementsAre(HasSubstr("CION 1 from")));
}

TEST_F(Inventory, AGiftIsGrantedInTheOrderOfItsTextPastWhatCannotBeGiven) {
  GiftsFrom(R"(1	{"11":2,"99":1,"12":-1,"5":1})");
  gifts.ReceiveGift(1, "chest", true);
  gifts.ReceiveGift(2, "missing", true);
  EXPECT_THAT(changes, ElementsAre("HAMMER 2 from 0: chest", "BOMB 1 from 0: chest"));
}

TEST_F(Inventory, AGiftIsSavedWholeOrNotAtAll) {
  listening.Add(ProConst::MESSAGE_UPDATE_DATA_DICE, [] { throw std::runtime_error("interrupted"); });
  EXPECT_THROW(gifts.ReceiveGift(gifts.ParseContent(R"({"11":2,"14":1})"), "chest", true), std::runtime_error);
  EXPECT_EQ(inventory.GetData(HAMMER), 0);
}

TEST_F(Inventory, ContentIsReadUpToItsFirstFault) {
  context.tables.ParseOneDataCollection("ItemType_Sheet1",
                                        "ID\ttypeID\tIconID\n1\t11\t1\n2\t12\t2\n3\t13\t0\n4\t14\t9\n");
  context.tables.ParseOneDataCollection("SpriteData_Sheet1", "ID\tPath\tReward\n1\ticon\n2\ticon\tlarge\n");
  std::vector<std::string> items;
  for (const auto& [id, item] : gifts.ParseContent(R"({"3":1,"2":5,"4":1,"1":1})")) {
    items.push_back(Format("{0} x{1} {2}/{3}", item.typeID, item.num, item.Path, item.Reward));
  }
  EXPECT_THAT(items, ElementsAre("13 x1 /", "12 x5 icon/large"));
  EXPECT_EQ(gifts.ParseContent(R"({"1":1})").Find(1)->Reward, "icon");
  EXPECT_THAT(gifts.ParseContent("{oops"), IsEmpty());
  EXPECT_THAT(errors, Contains("解析错误 === {oops"));

  const GiftContent twice = gifts.ParseContent(R"({"1":5,"1":6,"12":1})");
  EXPECT_TRUE(twice.size() == 1 && twice.Find(1)->num == 5);
  EXPECT_THAT(errors.back(), testing::HasSubstr(R"("1":6)"));
}

TEST(TemporaryData, KnowsThePropsAndBoostersOfThisAttempt) {
  using deriz::PrePropType, deriz::PropType;
  TemporaryData attempt;
  attempt.UpdatePreProState({PrePropType::Bomb});
  attempt.UpdatePreProState({PrePropType::Missle});
  EXPECT_FALSE(attempt.IsUsePrePro(PrePropType::Bomb));
  EXPECT_TRUE(attempt.IsUsePrePro(PrePropType::Missle));

  attempt.AddUseInProCount(PropType::Hammer);
  attempt.AddUseInProCount(PropType::Hammer);
  EXPECT_EQ(attempt.GetUseInProCount(PropType::Hammer), 2);
  attempt.ResetUseInProCount();
  EXPECT_EQ(attempt.GetUseInProCount(PropType::Hammer), 0);
}

}  // namespace
}  // namespace game
