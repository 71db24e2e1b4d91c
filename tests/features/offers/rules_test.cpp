#include <gmock/gmock.h>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "features/gift_bag/pack_windows.h"
#include "features/shop/shop_rows.h"
#include "features/treasure/endless_treasure_services.h"
#include "payment/store/payer_tiers.h"

namespace game {
namespace {

engine::UtcTime Utc(const char* text) { return {*engine::DateTime::FromIso(text)}; }

std::string IdsOf(const ShopRows& rows) {
  std::vector<int> ids;
  for (const Shop::Sheet1* row : rows) ids.push_back(row->id);
  return engine::Join(ids, " ");
}

Shop::Sheet1 Row(int id, bool once, int group, int sort, int type = 1) {
  Shop::Sheet1 row;
  row.id = id;
  row.Type = type;
  row.Disposable = once;
  row.ReplaceID = group;
  row.Sort = sort;
  return row;
}

TEST(ShopRows, OneTimeRowsComeInTurnAndLastingOnesWaitForThem) {
  constexpr bool kOnce = true, kLasting = false;
  const std::vector chain{Row(3, kLasting, 1, 3), Row(2, kOnce, 1, 2), Row(1, kOnce, 1, 1)};
  const struct {
    std::vector<Shop::Sheet1> table;
    std::vector<int> bought;
    const char* shown;
  } kCases[] = {
      {chain, {}, "1"},
      {chain, {1}, "2"},
      {chain, {1, 2, 3}, "3"},
      {{Row(1, kLasting, 1, 1), Row(2, kOnce, 1, 2)}, {}, "1 2"},
      {{Row(1, kOnce, 1, 5), Row(2, kOnce, 1, 5), Row(3, kOnce, 2, 9)}, {}, "1 2 3"},
      {{Row(1, kOnce, 0, 0), Row(2, kOnce, 0, 0)}, {1}, "2"},
      {{Row(1, kOnce, 1, 0), Row(2, kLasting, 1, 1), Row(3, kOnce, 2, 0)}, {}, "2 3"},
  };
  for (const auto& each : kCases) {
    const auto bought = [&](int id) { return std::ranges::count(each.bought, id) > 0; };
    EXPECT_EQ(IdsOf(GiftPackageDisplay(each.table, bought)), each.shown) << "case " << &each - kCases;
  }
}

TEST(ShopRows, TheLastPassLeadsAndCoinsComeLast) {
  const std::vector table{Row(1, false, 0, 0, 2), Row(2, false, 0, 0),    Row(3, false, 7, 0),
                          Row(4, false, 0, 0, 4), Row(5, false, 0, 0, 4), Row(6, false, 0, 0, 3)};
  const ShopRows all = GiftPackageDisplay(table, [](int) { return false; });
  EXPECT_EQ(IdsOf(InShopOrder(all, /*passOnSale=*/true)), "5 3 2 1");
  EXPECT_EQ(IdsOf(InShopOrder(all, /*passOnSale=*/false)), "3 2 1");
}

TEST(PayerTiers, TheFirstRuleWhoseConditionsAllHoldCounts) {
  const Payer payer{.daysSincePayment = 30, .payments = 3, .total = 3.99f};
  const struct {
    std::vector<std::string> conditions;
    bool holds;
    int errors = 0;
  } kCases[] = {
      {{}, true},
      {{"LastPayment>=30", "CumulativePaymentTimes==3"}, true},
      {{"LastPayment>=30", "CumulativePaymentTimes<3"}, false},
      {{"CumulativePaymentPayAmount>3.99"}, false},
      {{"CumulativePaymentPayAmount=3.99"}, true},
      {{"LastPayment/CumulativePaymentTimes>10"}, false},
      {{"CumulativePaymentTimes3"}, false},
      {{"Unknown>99"}, true},
      {{"LastPayment>many"}, false, 1},
  };
  for (const auto& each : kCases) {
    engine::Log log;
    int errors = 0;
    const engine::Hold listening = log.written.On([&](auto, auto) { ++errors; });
    std::vector<InternalPurchaseLayering::Sheet1> rules(2);
    rules[0].Consume = each.conditions;
    EXPECT_EQ(TierOf(rules, payer, log), &rules[each.holds ? 0 : 1]) << engine::Join(each.conditions, ",");
    EXPECT_EQ(errors, each.errors);
  }
}

TEST(PayerTiers, TheGearIsTheFirstAboveTheLargestPayment) {
  const auto priceOf = [](int gear) -> std::optional<float> {
    return gear == 9 ? std::nullopt : std::optional(std::array{0.f, 0.99f, 1.99f, 4.99f, 9.99f}.at(gear));
  };
  const struct {
    std::vector<int> gears;
    float largest;
    int gear;
  } kCases[] = {{{2, 3, 4}, 0.99f, 2}, {{2, 3, 4}, 4.99f, 4}, {{2, 3, 4}, 20, 4},
                {{2, 0, 4}, 20, 2},    {{0, 2}, 0, 0},        {{9, 2, 9}, 20, 2}};
  for (const auto& each : kCases) {
    EXPECT_EQ(ChooseGear(each.gears, each.largest, priceOf), each.gear) << "case " << &each - kCases;
  }
}

TEST(PackWindows, AFortnightlyPackKeepsToItsWeeksAndMayReachIntoTheNext) {
  const engine::UtcTime origin = Utc("2026-01-05");
  const FortnightlyWindow fromFriday{.remainder = 1, .start = 4 * kSecondsPerDay, .end = 8 * kSecondsPerDay};
  const std::pair<const char*, const char*> kCases[] = {
      {"2026-01-08T23:59:59", nullptr},      {"2026-01-09", "2026-01-13"}, {"2026-01-12", nullptr},
      {"2026-01-19T23:59:59", "2026-01-20"}, {"2026-01-20", nullptr},      {"2025-12-20", nullptr}};
  for (const auto& [now, end] : kCases) {
    EXPECT_EQ(EndOfPack(fromFriday, WeekNumber(origin, Utc(now)), Utc(now)),
              end ? std::optional(Utc(end)) : std::nullopt)
        << now;
  }
}

TEST(PackWindows, ASeasonsPackIsSoldOnceInEachSeason) {
  const EventWindow<> season{Utc("2026-12-21"), Utc("2027-01-04")};
  const engine::UtcTime lastYear = Utc("2026-01-05");
  EXPECT_EQ(EndOfPack(season, &lastYear, season.start), season.end);
  EXPECT_FALSE(EndOfPack(season, &season.end, season.start));
  EXPECT_FALSE(EndOfPack(season, nullptr, season.end));
}

TEST(TreasureWeek, CountsFromTheLastSecondOfTheSundayBefore) {
  for (const char* moment : {"2026-01-05", "2026-01-07T10:00", "2026-01-11T23:59:59.999"}) {
    EXPECT_EQ(EndlessTreasureServices::MondayBeforeDawn({Utc(moment)}).ToIso(), "2026-01-04T23:59:59");
  }
}

}  // namespace
}  // namespace game
