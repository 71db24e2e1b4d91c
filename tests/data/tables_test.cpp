// The game's own tables: whether they load, and whether every reference from one to another leads to a row.
#include <map>
#include <ranges>
#include <set>

#include "analytics/trackers/attribution_rules.h"
#include "app/content_types.h"
#include "data/excel_mgr.h"
#include "data/game_data.h"
#include "data/level_kind.h"
#include "data/map_lands.h"
#include "data/sheet_text.h"
#include "data/sheets/advertising.h"
#include "data/sheets/common.h"
#include "data/sheets/gifts.h"
#include "data/sheets/levels.h"
#include "data/sheets/offers.h"
#include "data/table_rules.h"
#include "engine/draw/stage.h"
#include "features/balloon/sheets.h"
#include "features/collection/sheets.h"
#include "features/crown/sheets.h"
#include "features/gift_bag/sheets.h"
#include "features/magma/sheets.h"
#include "features/pass/sheets.h"
#include "features/race/sheets.h"
#include "features/treasure/sheets.h"
#include "features/war/sheets.h"
#include "features/wheel/sheets.h"
#include "features/win_streak/sheets.h"
#include "frame/constants/storage_keys.h"
#include "frame/hooks.h"
#include "frame/language/language_sheet.h"
#include "tests/support/test_scene.h"

namespace game {
namespace {

using engine::Format;
using Gift = GiftConfigure::Sheet1;

constexpr int kIosShift = 10'000;

class Tables : public testing::Test, public tests::TestScene {
 protected:
  Tables() { tables.LoadData(); }

  template <class Row>
  std::span<const Row> All() const {
    return tables.GetList<Row>();
  }
  template <class Row>
  const Row& Need(const auto& key) const {
    const Row* row = tables.Get<Row>(key);
    if (row == nullptr) throw std::runtime_error(Format("{0} has no row {1}", Row::kSheet, key));
    return *row;
  }
  // "Name{0}" for 1 to `count`, which are all that the game asks for.
  template <class Row>
  std::vector<Row> Numbered(std::string_view pattern, int count) const {
    std::vector<Row> rows;
    for (int n = 1; n <= count; ++n) rows.push_back(Need<Row>(Format(pattern, n)));
    const std::string next = Format(pattern, count + 1);
    EXPECT_FALSE(tables.Get<Row>(next)) << "the game never uses " << next;
    return rows;
  }
  template <class Row>
  void NeedAll(std::string_view ids) const {
    for (const std::string_view id : engine::Words(ids)) Need<Row>(id);
  }

  engine::OrderedMap<int, int> Items(int gift) const {
    try {
      return engine::FromJson<engine::OrderedMap<int, int>>(Need<Gift>(gift).content);
    } catch (const engine::JsonError& error) {
      throw std::runtime_error(Format("gift {0}: {1}", gift, error.what()));
    }
  }
  // On iOS a product is found under another id, so a reward must not be a product.
  void ExpectReward(int gift) const { EXPECT_EQ(Need<Gift>(gift).CommodityID, "") << "gift " << gift; }
  void ExpectProduct(int gift) const { EXPECT_NE(Need<Gift>(gift).CommodityID, "") << "gift " << gift; }
  float PriceInShop(int entry) const { return Need<Gift>(Need<Shop::Sheet1>(entry).Propid).Price; }

  Hooks hooks;
  ExcelMgr tables{scene, hooks, SheetCatalogue()};
};

TEST_F(Tables, EverySheetLoadsWithAllItsColumns) {
  EXPECT_THAT(errors, testing::IsEmpty());
  std::vector<std::string> names;
  for (const SheetKind& kind : SheetCatalogue()) {
    const std::string text = scene.assets.Read(Format("tables/{0}.tsv", kind.name)).value();
    EXPECT_EQ(SheetText(text).Columns(), kind.columns()) << kind.name;
    names.emplace_back(kind.name);
  }
  EXPECT_THAT(scene.assets.List("tables", ".tsv"), testing::UnorderedElementsAreArray(names));
}

TEST_F(Tables, TheRowsThatAreAskedForByNameExist) {
  NeedAll<Common::Sheet1>(
      "RecoverLife MandatoryGame HardMultiple SuperHardMultiple LevelFrontNotPop TurntableActivityStart "
      "TurntableVictoryPopup DailyBonusLevel LevelChestMaxLevel StarChestStart StarChestMaxLevel "
      "ThirdOrderActivityStart BeginnerPackContinuedTime BeginnerPackCoolingTime RemoveAdsStart "
      "ResurrectionActivityStart ResurrectionActivityMaxMony EndlessTreasureStart EndlessTreasureBStart "
      "EndlessTreasureBEnd EndlessTreasureAStart1 EndlessTreasureAEnd1 EndlessTreasureAStart2 EndlessTreasureAEnd2 "
      "FreeAdvertisingStart MysteryBoxStart MysteryBoxNum MysteryBoxTime WinCoinADSStart WinCoinADSDayLimit "
      "EmailOpenLevel CompetitionStart CompetitionEnd CloudArchiveOpenLevel CloudArchiveUploadInterval");
  NeedAll<SpecialGiftBag::Sheet1>(
      "SpecialGiftBagStart SpecialGiftBagTime SpecialGiftBagTimeStart SpecialGiftBagTimeEnd ThreeInOneGiftBagTimeStart "
      "ThreeInOneGiftBagTimeEnd ChristmasGiftPackageStart ChristmasGiftPackageEnd SpecialGiftBagWinAndFailNum");
  NeedAll<RacingActivity::common>("time startLevel endPopupTiem");
  NeedAll<RegimentalWarfareActivity::common>("time startLevel");
  NeedAll<HotAirBalloonActivity::common>("startLevel startTime endTime intervalPeriod");
  NeedAll<MagmaActivity::common>("startLevel startEndTime cd");
  NeedAll<IndividualCompetition::Common>("level");
  NeedAll<DoublingIndividualCompetition::Common>("level");
  NeedAll<AdStartegy::Common>("1");
  NeedAll<AdStartegy::Local>(
      "addlife tryagain revive success pause fail spin logindouble freerewards play mysteryrewards levelrewards "
      "starrewards winreward spindouble bountytreasure bountytreasure_a bountytreasure_b");
  Numbered<Common::Sheet1>("DailyBonus{0}Wheel1Day", 4);
  Numbered<HotAirBalloonActivity::common>("stage{0}", 3);
  Numbered<Turntable::Sheet1>("TurntableCoin{0}", 10);
  Need<RateUs::Sheet1>(1);
  EXPECT_EQ(Need<Guide::Sheet1>(6).level, 20) << "teams open at level 20, as text 10205 says";
  Need<Guide::Sheet1>(7);
}

TEST_F(Tables, GiftsFitARewardFormAndHoldKnownItems) {
  for (const auto& item : All<ItemType::Sheet1>()) {
    EXPECT_EQ(item.typeID, item.ID);
    EXPECT_EQ(Need<SpriteData::Sheet1>(item.IconID).Path,
              "Texture/Item/" + engine::EnumName(static_cast<GameDataEnum>(item.typeID)));
  }
  for (const Gift& gift : All<Gift>()) {
    const auto items = Items(gift.ID);
    EXPECT_TRUE(items.size() >= 1 && items.size() <= 8) << gift.ID;
    for (const auto& [item, amount] : items) {
      const auto* kind = tables.Get<ItemType::Sheet1>(item);
      ASSERT_TRUE(kind) << "gift " << gift.ID << ", item " << item;
      // Times are in seconds. Given in minutes, one would be over before the next level is.
      const bool isTime = kind->Describe.ends_with("(s)");
      EXPECT_GE(amount, isTime ? 300 : 1) << "gift " << gift.ID << ", " << kind->Describe;
      EXPECT_TRUE(!isTime || amount % (amount < 3600 ? 60 : 3600) == 0)
          << "gift " << gift.ID << ": players see only the whole hours of " << amount << " seconds";
    }
  }
}

TEST_F(Tables, EveryProductHasItsOwnIdAndATwinForIos) {
  std::set<std::string> productIds;
  for (const Gift& gift : All<Gift>()) {
    EXPECT_EQ(gift.Price > 0, !gift.CommodityID.empty()) << gift.ID;
    if (gift.CommodityID.empty()) continue;
    EXPECT_EQ(gift.Describe.find(','), std::string::npos) << gift.ID << ": a comma ends a field of the analytics";
    EXPECT_TRUE(productIds.insert(gift.CommodityID).second) << gift.CommodityID;
    const Gift& twin = Need<Gift>(gift.ID > kIosShift ? gift.ID - kIosShift : gift.ID + kIosShift);
    EXPECT_EQ(twin.content, gift.content);
    EXPECT_EQ(twin.Price, gift.Price) << gift.ID;
  }
}

TEST_F(Tables, RewardsAreGiftsOfEveryPlatform) {
  for (const int fixedId : {1, 163, 352, 424, 425}) ExpectReward(fixedId);
  for (const std::string_view id :
       engine::Words("FullLife ADLife ADStep Hammer Horiz Vert Dice Bomb Cube Planes InitCoin "
                     "FreeAdvertisingStartRewardGift")) {
    ExpectReward(Need<Common::Sheet1>(id).Reward);
  }
  const std::pair<const char*, int> series[] = {
      {"DailyBonus1Wheel{0}Day", 7}, {"DailyBonus2Wheel{0}Day", 7},      {"DailyBonus3Wheel{0}Day", 7},
      {"DailyBonus4Wheel{0}Day", 7}, {"ThirdOrderActivityReward{0}", 3}, {"FreeAdvertisingStartReward{0}", 5}};
  for (const auto& [pattern, count] : series) {
    for (const auto& row : Numbered<Common::Sheet1>(pattern, count)) ExpectReward(row.Reward);
  }
  for (const auto& row : Numbered<Resurrection::Sheet1>("ContinuousFail{0}", 7)) ExpectReward(row.Reward);
  for (const auto& row : Numbered<Turntable::Sheet1>("BoxReward{0}", 2)) ExpectReward(row.Reward);
  for (const auto& row : All<Guide::Sheet1>()) {
    if (row.Gift != 0) ExpectReward(row.Gift);
  }
  ExpectReward(Need<DoublingIndividualCompetition::Common>("joinRewards").Consume);
}

TEST_F(Tables, ColumnsThatAreNamedAfterRewardsHoldThem) {
  // Some of their rows have none, or a product or a picture instead.
  constexpr std::string_view kMixed[] = {"Common_Sheet1", "EndlessTreasure_Sheet1", "SpriteData_Sheet1",
                                         "Turntable_Sheet1"};
  for (const SheetKind& kind : SheetCatalogue()) {
    if (std::ranges::count(kMixed, kind.name) > 0) continue;
    const std::string text = scene.assets.Read(Format("tables/{0}.tsv", kind.name)).value();
    const std::vector<std::string_view> columns = SheetText(text).Columns();
    for (const std::string_view line : engine::Split(text, '\n') | std::views::drop(1)) {
      auto cells = engine::Split(line, '\t');
      cells.resize(line.empty() ? 0 : columns.size());
      for (size_t i = 0; i < cells.size(); ++i) {
        if (columns[i].find("eward") == std::string_view::npos) continue;
        for (const std::string_view number : engine::Split(cells[i], ',')) {
          const Gift* gift = tables.Get<Gift>(engine::Parse<int>(number).value_or(0));
          EXPECT_TRUE(gift && gift->CommodityID.empty()) << kind.name << ": '" << number << "' is no reward";
        }
      }
    }
  }
}

TEST_F(Tables, AGuideUnlocksTheBoosterThatItGives) {
  using enum GameDataEnum;
  const std::pair<const char*, GameDataEnum> boosters[] = {{ProConst::FRONT_PROPS_UNLOCK, BOMB},
                                                           {ProConst::HAMMER_UNLOCK, HAMMER},
                                                           {ProConst::HORIZR_UNLOCK, HORIZ},
                                                           {ProConst::VERT_UNLOCK, VERT},
                                                           {ProConst::DICER_UNLOCK, DICE}};
  for (const auto& [mark, booster] : boosters) {
    for (const auto& guide : All<Guide::Sheet1>()) {
      const bool gives = guide.Gift != 0 && Items(guide.Gift).Find(static_cast<int>(booster));
      EXPECT_EQ(guide.Unlock == mark, gives) << guide.Desc;
    }
  }
}

TEST_F(Tables, AGuideHasItsOwnFormAndStartsOnOneThatExists) {
  for (const auto& guide : All<Guide::Sheet1>()) {
    for (const std::string& form : {Format("Guide{0}", guide.id), guide.WindowName}) {
      EXPECT_TRUE(scene.assets.Read(Format("templates/UIPrefabs/Forms/{0}.tpl", form))) << form;
    }
  }
}

// The pass, the collect event and the team events each add up their gifts, and the sum has to fit a reward form too.
TEST_F(Tables, RewardsThatAreAddedUpShareEightItems) {
  std::map<std::string_view, std::set<int>> items;  // by event
  const auto add = [&](std::string_view event, std::initializer_list<int> gifts) {
    for (const int gift : gifts) {
      ExpectReward(gift);
      for (const auto& [item, amount] : Items(gift)) items[event].insert(item);
    }
  };
  for (const auto& row : All<PassCheck::Sheet1>()) {
    add("the pass", {row.reward.at(0), row.reward.at(1)});
    EXPECT_EQ(Need<PassCheck2::Sheet1>(row.id).reward, row.reward);
  }
  for (const auto& row : All<CollectActivity::Sheet1>()) add("the collect event", {row.Gift});
  for (const auto& row : All<RacingActivity::level>()) add("the team race", {row.reward1, row.reward2, row.reward3});
  for (const auto& row : All<RacingActivity::reward>()) add("the team race", {row.GiftPack});
  for (const auto& row : All<RegimentalWarfareActivity::level>()) {
    add("the tug of war", {row.personalReward, row.teamReward});
  }
  for (const auto& [event, kinds] : items) EXPECT_LE(kinds.size(), 8u) << "in the gifts of " << event;
}

// The wheel, the holiday pack and the team events' rankings show one item of a gift, though they pay all.
TEST_F(Tables, PrizesWithRoomForOneItemHoldOne) {
  std::vector<int> gifts;
  for (const auto& row : Numbered<Turntable::Sheet1>("TurntableReward{0}", 8)) gifts.push_back(row.Reward);
  for (const auto& row : All<RacingActivity::reward>()) gifts.push_back(row.GiftPack);
  for (const auto& row : All<RegimentalWarfareActivity::level>()) {
    gifts.insert(gifts.end(), {row.personalReward, row.teamReward});
  }
  for (const auto& gear : All<InternalPurchaseLayering::GearPosition>()) {
    gifts.push_back(Need<Shop::Sheet1>(gear.ChristmasGiftPackage).Propid);
  }
  for (const int gift : gifts) EXPECT_EQ(Items(gift).size(), 1u) << "gift " << gift;
}

// Players wouldn't see anything else, or wouldn't get it.
TEST_F(Tables, SomeGiftsHoldOnlyCertainItems) {
  const auto expectOnly = [&](std::initializer_list<int> kinds, const Common::Sheet1& row) {
    for (const auto& [item, amount] : Items(row.Reward)) {
      EXPECT_EQ(std::ranges::count(kinds, item), 1) << row.id << " must not hold item " << item;
    }
  };
  constexpr int kCoins = 1, kLife = 2, kMoves = 15, kNoAds = 17;
  expectOnly({kLife}, Need<Common::Sheet1>("FullLife"));
  expectOnly({kLife}, Need<Common::Sheet1>("ADLife"));
  expectOnly({kMoves}, Need<Common::Sheet1>("ADStep"));
  expectOnly({kCoins, kNoAds}, Need<Common::Sheet1>("RemoveAdsReward"));
  for (const auto& row : Numbered<Common::Sheet1>("WinCoinADSReward{0}", 3)) expectOnly({kCoins}, row);
  // The board takes moves and special pieces.
  for (const auto& row : Numbered<Resurrection::Sheet1>("ContinuousFail{0}", 7)) expectOnly({kMoves, 5, 6, 7, 16}, row);
}

// More would be sold unseen, or reach out of the form.
TEST_F(Tables, OffersHoldWhatTheirFormsHaveRoomFor) {
  const auto expectAtMost = [&](size_t kinds, int entry) {
    EXPECT_LE(Items(Need<Shop::Sheet1>(entry).Propid).size(), kinds) << "shop entry " << entry;
  };
  const auto expectCoinsAnd = [&](size_t others, int entry) {
    EXPECT_TRUE(Items(Need<Shop::Sheet1>(entry).Propid).Find(1)) << "shop entry " << entry << " would offer 0 coins";
    expectAtMost(1 + others, entry);
  };
  expectCoinsAnd(4, Need<Common::Sheet1>("BeginnerPackStart").Reward);
  for (const auto& gear : All<InternalPurchaseLayering::GearPosition>()) {
    expectCoinsAnd(4, gear.SpecialGiftPackage);
    expectAtMost(6, gear.ResurrectionGiftBag);
  }
  for (const auto& trio : All<SpecialGiftBag::ThreeInOneGift>()) {
    auto missing = Items(Need<Shop::Sheet1>(trio.GiftPackageTotal).Propid);
    for (const int pack : {trio.GiftPackage1, trio.GiftPackage2, trio.GiftPackage3}) {
      expectAtMost(4, pack);
      for (const auto& [item, amount] : Items(Need<Shop::Sheet1>(pack).Propid)) missing[item] -= amount;
    }
    for (const auto& [item, amount] : missing) {
      EXPECT_EQ(amount, 0) << "The three packs of row " << trio.id << " and their bundle differ in item " << item;
    }
  }
}

TEST_F(Tables, TheShopShowsAllThatItSells) {
  for (const auto& entry : All<Shop::Sheet1>()) {
    if (entry.Type != 1 && entry.Type != 2) continue;
    auto unseen = Items(entry.Propid);
    const auto show = [&](std::initializer_list<int> kinds) {
      return std::ranges::count_if(kinds, [&](int kind) { return unseen.Erase(kind); }) > 0;
    };
    EXPECT_TRUE(show({1})) << "shop entry " << entry.id << " would offer 0 coins";
    const bool isCard = entry.Type == 1;
    const bool hasBoosters = isCard && show({11, 12, 13, 14}), hasEndlessPieces = isCard && show({8, 9, 10});
    if (hasBoosters && hasEndlessPieces) show({4});  // endless lives
    EXPECT_EQ(unseen.size(), 0u) << "shop entry " << entry.id;
  }
}

TEST_F(Tables, NoPlaceOrLevelBetweenTwoIsMissing) {
  const auto check = [&]<class Row>(const Row&) {
    for (int place = 1; place <= tables.GetCount<Row>(); ++place) Need<Row>(place);
  };
  check(PassCheck::Sheet1());
  check(PassCheck2::Sheet1());
  check(CompetitionLevel::Sheet2());
  check(IndividualCompetition::Sheet3());
  check(HotAirBalloonActivity::reward());
  check(RacingActivity::reward());
  check(RacingActivity::level());
  check(RegimentalWarfareActivity::level());
}

TEST_F(Tables, WeightsAddUpToAThousand) {
  const auto check = [&](const auto& rows) {
    int sum = 0;
    for (const auto& row : rows) {
      ExpectReward(row.Reward);
      sum += row.Consume;
    }
    EXPECT_EQ(sum, 1000) << rows.front().id;
  };
  check(Numbered<Common::Sheet1>("StarChestReward{0}", 5));
  check(Numbered<Common::Sheet1>("LevelChestReward{0}", 5));
  check(Numbered<Common::Sheet1>("MysteryBoxReward{0}", 3));
  check(Numbered<Common::Sheet1>("WinCoinADSReward{0}", 3));
  check(Numbered<Turntable::Sheet1>("TurntableReward{0}", 8));
}

TEST_F(Tables, TheShopSellsProductsUnderTextsAndPicturesThatExist) {
  const LanguageSheet texts = LoadLanguage(scene, LanguageType::EN);
  for (const auto& entry : All<Shop::Sheet1>()) {
    ExpectProduct(entry.Propid);
    if (entry.Type == 1 || entry.Type == 2) {
      Need<SpriteData::Sheet1>(entry.icon);
    } else {
      EXPECT_EQ(entry.icon, 0) << entry.id << ": its picture is in a template";
    }
    EXPECT_TRUE(entry.Type != 4 || entry.Propid == 341) << "the season pass is sold as gift 341";
    for (const int text : {entry.Title, entry.Mark}) EXPECT_TRUE(text == 0 || texts.contains(text)) << text;
    EXPECT_TRUE(entry.Mark == 0 || entry.Discount == 0) << entry.id << ": the ribbon would cover the discount";
    EXPECT_TRUE(!entry.Disposable || entry.id == entry.Propid)
        << entry.id << " isn't its product's number: whoever bought an earlier one-time offer under it won't see this";
  }
  Need<Shop::Sheet1>(Need<Common::Sheet1>("BeginnerPackStart").Reward);
  ExpectProduct(Need<Common::Sheet1>("RemoveAdsReward").Reward);
  for (const auto& step : All<EndlessTreasure::Sheet1>()) {
    step.Type == 3 ? ExpectProduct(step.Reward) : ExpectReward(step.Reward);
    EXPECT_EQ(step.ADNum > 0, step.Type == 2) << step.id;
    EXPECT_TRUE(step.Type != 2 || step.List == 1) << step.id << ": both lists would count the same videos";
    EXPECT_TRUE(step.Line == "B" && (step.List == 1 || step.List == 2)) << step.id << " would never come";
  }
}

TEST_F(Tables, TheBalloonRacesTextsNameTheWinsOfTheirStage) {
  const std::pair<const char*, std::array<int, 2>> stages[] = {
      {"stage1", {3302, 3312}}, {"stage2", {3304, 3314}}, {"stage3", {3305, 3316}}};
  for (const LanguageInfo& language : kLanguages) {
    const LanguageSheet texts = LoadLanguage(scene, language.type);
    for (const auto& [stage, ids] : stages) {
      const std::string wins = engine::ToText(Need<HotAirBalloonActivity::common>(stage).Num);
      for (const int id : ids) {
        EXPECT_THAT(texts.at(id).language, testing::HasSubstr(wins)) << "in text " << id << ", " << language.name;
      }
    }
  }
}

TEST_F(Tables, TheCrownContestsPagesFitTheirTables) {
  const auto steps = All<DoublingIndividualCompetition::Doubling>();
  EXPECT_EQ(steps.size(), 5) << "see templates/events/crown/Schedule.tpl";
  EXPECT_EQ(steps.back().Multiple, 5) << "see text 10407";
  EXPECT_EQ(tables.GetCount<IndividualCompetition::Sheet3>(), 10) << "see text 10424";
  EXPECT_TRUE(All<DoublingIndividualCompetition::Sheet3>().empty()) << "both pay by IndividualCompetition_Sheet3";
}

TEST_F(Tables, OfAGroupOfOffersOnlyTheLastCanBeBoughtAgain) {
  const auto offers = All<Shop::Sheet1>();
  for (const auto& offer : offers) {
    const bool isLast = std::ranges::none_of(
        offers, [&](const auto& other) { return other.ReplaceID == offer.ReplaceID && other.Sort > offer.Sort; });
    EXPECT_TRUE(offer.ReplaceID == 0 || offer.Disposable != isLast) << offer.id;
  }
}

TEST_F(Tables, EveryPictureThatARowNamesIsDrawn) {
  std::set<std::string> named;
  for (const auto& sprite : All<SpriteData::Sheet1>()) named.insert({sprite.Path, sprite.Reward});
  for (const auto& entry : All<Shop::Sheet1>()) {
    if (!entry.Skin.empty()) named.insert((entry.Type == 1 ? "Texture/Panel/" : "Texture/Shop/") + entry.Skin);
  }
  for (const auto& stage : All<PassCheck::Sheet1>()) named.insert("Texture/PassCheck/" + stage.boxSkin);
  for (const auto& stage : All<PassCheck2::Sheet1>()) named.insert("Texture/PassCheck/" + stage.boxSkin);
  for (const auto& rank : All<IndividualCompetition::Sheet3>()) {
    named.insert("Texture/IndividualCompetition/" + rank.skin);
  }
  named.erase("");
  for (const std::string& name : named) EXPECT_TRUE(scene.stage.pictures.Find(name)) << name;
}

TEST_F(Tables, PayersMeetOffersInTheOrderOfTheirPrices) {
  using Gear = InternalPurchaseLayering::GearPosition;
  const auto expectRising = [&](const std::vector<int>& gears, int Gear::*offer) {
    float before = 0;
    for (const int gear : gears) {
      const float price = PriceInShop(Need<Gear>(gear).*offer);
      EXPECT_GT(price, std::exchange(before, price)) << "gear " << gear;
    }
  };
  for (const auto& payer : All<InternalPurchaseLayering::Sheet1>()) {
    expectRising(payer.ThreeInOneGiftPack, &Gear::ThreeInOneGiftPack);
    expectRising(payer.ChristmasGiftPackage, &Gear::ChristmasGiftPackage);
    expectRising(payer.ResurrectionGiftBag, &Gear::ResurrectionGiftBag);
    expectRising(payer.SpecialGiftPackage, &Gear::SpecialGiftPackage);
    for (const std::string& condition : payer.Consume) {
      EXPECT_NO_THROW(ConditionHolds(condition, 0));
      EXPECT_THAT(condition, testing::ContainsRegex("^(LastPayment|CumulativePayment(Times|PayAmount))"));
    }
  }
  EXPECT_TRUE(All<InternalPurchaseLayering::Sheet1>().back().Consume.empty()) << "some players would get no offers";

  EXPECT_EQ(Need<Gear>(1).ResurrectionGiftBag, 21) << "who has never paid is offered the shop's row 21";
  for (const Gear& gear : All<Gear>()) {
    const auto& trio = Need<SpecialGiftBag::ThreeInOneGift>(gear.id);
    EXPECT_EQ(trio.GiftPackageTotal, gear.ThreeInOneGiftPack);
    const float singly =
        PriceInShop(trio.GiftPackage1) + PriceInShop(trio.GiftPackage2) + PriceInShop(trio.GiftPackage3);
    EXPECT_NEAR(100 - 100 * PriceInShop(trio.GiftPackageTotal) / singly,
                Need<Shop::Sheet1>(trio.GiftPackageTotal).Discount, 1);
  }
}

// The shop sells the usual heaps of coins. One for the lowest price is missing there, so it is reckoned by the dollar.
TEST_F(Tables, TheHolidayPackHasAsManyMoreCoinsAsItSays) {
  constexpr int kCoins = 1, kHeap = 2;
  auto heaps = All<Shop::Sheet1>() | std::views::filter([](const auto& entry) { return entry.Type == kHeap; });
  for (const auto& gear : All<InternalPurchaseLayering::GearPosition>()) {
    const auto& pack = Need<Shop::Sheet1>(gear.ChristmasGiftPackage);
    const float price = PriceInShop(pack.id), factor = 1 + pack.Discount / 100.f;
    const auto usual =
        std::ranges::min(heaps, {}, [&](const auto& heap) { return std::abs(PriceInShop(heap.id) - price); });
    const float coins = Items(usual.Propid)[kCoins] * price / PriceInShop(usual.id) * factor;
    EXPECT_NEAR(Items(pack.Propid)[kCoins], coins, coins / 100) << "in the shop's row " << pack.id;
    EXPECT_NEAR(pack.OriginalPrice, price * factor, 0.01) << "in the shop's row " << pack.id;
  }
}

// A player who has entered the cup stays in it until the end that it had then, even if the table is corrected later.
// Whoever has bought the holiday pack is offered no other pack until it ends.
TEST_F(Tables, TheDatedEventsLastFromAMondayToAMonday) {
  constexpr int kWeek = 7 * 86400, kMonday = 4 * 86400;
  const auto check = [&](int start, int end, int weeks) {
    EXPECT_EQ(start % kWeek, kMonday) << start;
    EXPECT_EQ(end % kWeek, kMonday) << end;
    EXPECT_LT(start, end);
    EXPECT_LE(end - start, weeks * kWeek) << "longer than " << weeks << " weeks";
  };
  check(Need<Common::Sheet1>("CompetitionStart").Consume, Need<Common::Sheet1>("CompetitionEnd").Consume, 12);
  check(Need<SpecialGiftBag::Sheet1>("ChristmasGiftPackageStart").Consume,
        Need<SpecialGiftBag::Sheet1>("ChristmasGiftPackageEnd").Consume, 2);
}

// In hours or days, their times would open them for a few seconds.
TEST_F(Tables, WeeklyEventsLastFromADayToAWeek) {
  const auto check = [](int start, int end) {
    EXPECT_TRUE(end - start >= 86400 && end - start <= 7 * 86400) << start << " to " << end;
  };
  for (const auto& time : All<IndividualCompetition::Time>()) check(time.Start, time.End);
  for (const auto& time : All<DoublingIndividualCompetition::Time>()) check(time.Start, time.End);
  for (const auto& time : All<WinStreakConfig::Common>()) check(time.StartTime, time.EndTime);
  check(Need<RacingActivity::common>("time").Start, Need<RacingActivity::common>("time").End);
  check(Need<RegimentalWarfareActivity::common>("time").Start, Need<RegimentalWarfareActivity::common>("time").End);
  using Balloon = HotAirBalloonActivity::common;  // may last for weeks
  EXPECT_GE(Need<Balloon>("endTime").Num - Need<Balloon>("startTime").Num, 86400);
  for (const std::string pack : {"SpecialGiftBagTime", "ThreeInOneGiftBagTime"}) {
    check(Need<SpecialGiftBag::Sheet1>(pack + "Start").Consume, Need<SpecialGiftBag::Sheet1>(pack + "End").Consume);
  }
  const int treasureEnd = Need<Common::Sheet1>("EndlessTreasureBEnd").Consume;
  check(Need<Common::Sheet1>("EndlessTreasureBStart").Consume, treasureEnd);
  for (const auto& step : All<EndlessTreasure::Sheet1>()) EXPECT_LT(step.OpeningTime, treasureEnd) << step.id;
}

TEST_F(Tables, TheMapEndsInTheTrophyWhoseLevelsAreItsOwn) {
  const int rows = tables.GetCount<Level::Sheet1>();
  for (int level = 1; level <= rows; ++level) {
    EXPECT_EQ(static_cast<LevelBtnEnum>(Need<Level::Sheet1>(level).Type) == LevelBtnEnum::Trophy, level == rows);
  }
  for (int stage = 1; stage <= tables.GetCount<CompetitionLevel::Sheet1>(); ++stage) {
    const auto& row = Need<CompetitionLevel::Sheet1>(stage);
    EXPECT_EQ(row.level, 90000 + stage);
  }
}

TEST_F(Tables, EachSegmentOfTheMapIsDressed) {
  for (int segment = 0, level = 1; segment < 40; level = 11 + 12 * segment++) {
    const MapLand::Sheet1 land = LandOf(tables, level);
    const std::string dress = Format("templates/home/lands/{0}/Map{1}.tpl", land.Land, segment % 4 + 1);
    EXPECT_TRUE(scene.assets.Read(dress)) << "from level " << level;
    EXPECT_TRUE(scene.stage.pictures.Find("places/border_" + land.Land)) << land.Land;
    EXPECT_TRUE(scene.stage.pictures.Find("places/level_" + land.Backdrop)) << land.Backdrop;
  }
  for (const auto& row : All<MapLand::Sheet1>()) {
    const int segmentStart = std::max(row.Level - (row.Level + 1) % 12, 1);
    EXPECT_EQ(LandOf(tables, segmentStart).Land, row.Land) << "no segment of the map begins at level " << row.Level;
    const int again = row.Level + All<MapLand::Sheet1>().back().Level + 1;
    EXPECT_EQ(LandOf(tables, again).Land, row.Land) << "at level " << again;
  }
  EXPECT_EQ(LandOf(tables, 90001).Backdrop, "morning") << "The trophy cup is played by day.";
}

TEST_F(Tables, ListsAndConditionsAreWellFormed) {
  for (const auto& rule : All<LowDifficultyLevelOptimization::Sheet1>()) {
    EXPECT_LT(rule.level.at(1), rule.Startlevel.at(0));
    EXPECT_LE(rule.Startlevel.at(0), rule.Startlevel.at(1));
    for (const std::string& condition : rule.JudgingConditions) EXPECT_NO_THROW(ConditionHolds(condition, 0));
  }
  EXPECT_EQ(All<LowDifficultyLevelOptimization::Sheet1>().back().Startlevel.at(1), 1000000) << "leaves out level packs";
  EXPECT_TRUE(std::ranges::is_sorted(All<Resurrection::Sheet2>(), {}, &Resurrection::Sheet2::Fail));
  for (const auto& reward : All<WinStreakConfig::Reward>()) {
    EXPECT_LE(reward.Level, Need<WinStreakConfig::Common>(reward.CommonId).LevelCount);
  }
  const auto& lastGift = All<WinStreakConfig::Reward>().back();
  EXPECT_EQ(lastGift.Level, Need<WinStreakConfig::Common>(lastGift.CommonId).LevelCount) << "no gift at the end";
  for (const auto& outcome : All<MagmaActivity::Sheet3>()) {
    const int survivors = engine::Parse<int>(outcome.id).value_or(0);
    EXPECT_TRUE(survivors >= 1 && survivors <= 12) << outcome.id;
  }
  for (const auto& event : All<TrackEventData::Adjust>()) {
    const auto rule = AdjustEventInfo::From(event);
    EXPECT_TRUE(rule && rule->wrongBrackets == 0 && rule->NeedsNumber() == rule->lower.has_value()) << event.adjustID;
  }
  EXPECT_THAT(Need<AdStartegy::Local>("addlife").CDs,
              testing::EndsWith(Format(";{0}", Need<Common::Sheet1>("ADLife").Consume)));
  for (const char* page : {"spin", "freerewards"}) {
    const int limit = Need<AdStartegy::Local>(page).TheDailyLimit;
    EXPECT_TRUE(limit < 0 || limit >= 5) << page << " offers five videos a day";
  }
  std::string numbers = Need<RateUs::Sheet1>(1).OpenLevels;
  for (const auto& placement : All<AdStartegy::Local>()) numbers += ';' + placement.CDs;
  for (const std::string_view number : engine::Split(numbers, ';')) EXPECT_TRUE(engine::Parse<int>(number)) << number;
}

}  // namespace
}  // namespace game
