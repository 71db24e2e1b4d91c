#include <gtest/gtest.h>

#include <set>

#include "engine/core/clock.h"
#include "engine/core/random.h"
#include "engine/core/record.h"
#include "tests/support/mutate.h"

namespace engine {
namespace {

enum class Flavour { Plain, Berry };

struct Order {
  int count = 5;
  float price = 0.1f;
  Flavour flavour = Flavour::Berry;
  OrderedMap<int, std::string> names;
  std::optional<bool> paid;
  UtcTime due;
  void Fields(auto& f) {
    f("count", count), f("price", price), f("flavour", flavour), f("names", names), f("paid", paid), f("due", due);
  }
};

TEST(Record, KeepsTheOrderOfFieldsAndKeys) {
  const Order order{.names = {{9, "nine"}, {2, "two"}}, .due = {{15}}};
  const std::string text = R"({"count":5,"price":0.1,"flavour":1,"names":{"9":"nine","2":"two"},"paid":null,)"
                           R"("due":"0001-01-01T00:00:00.0000015Z","dueTicks":15})";
  EXPECT_EQ(ToJson(order), text);
  EXPECT_EQ(ToJson(FromJson<Order>(text)), text);
}

TEST(Record, ReadsLeniently) {
  const auto order =
      FromJson<Order>(R"({"count":"7","price":null,"names":{"1":2},"due":"0001-01-02","dueTicks":0,"x":1})");
  EXPECT_EQ(order.count, 7);
  EXPECT_EQ(order.price, 0.1f);
  EXPECT_EQ(*order.names.Find(1), "2");
  EXPECT_EQ(order.due.ticks, kTicksPerDay);
  EXPECT_EQ(FromJson<Order>(R"({"due":"nonsense","dueTicks":9})").due.ticks, 9);
}

std::string ObjectOf(int members) {
  std::string text = "{\"count\":1";
  for (int i = 0; i < members; ++i) text += Format(",\"{0}\":1", i);
  return text + '}';
}

TEST(Record, RefusesMalformedAndUnsuitableValues) {
  for (const std::string& text :
       {std::string("{"), std::string("[1]"), std::string(R"({"count":"many"})"),
        std::string(R"({"count":3000000000})"), std::string(R"({"price":1e999})"),
        std::string(R"({"due":"2026-02-30"})"), std::string(100'000, '['), ObjectOf(100'000)}) {
    EXPECT_THROW(FromJson<Order>(text), JsonError) << text.substr(0, 40);
  }
  EXPECT_THROW(json::AsText(*JsonValue()), JsonError);
  EXPECT_NO_THROW(FromJson<Order>(ObjectOf(3'000)));
  std::string manyObjects = "[{}";
  for (int i = 0; i < 50'000; ++i) manyObjects += R"(,{"count":1})";
  EXPECT_EQ(FromJson<std::vector<Order>>(manyObjects + ']').size(), 50'001u);
}

TEST(Json, WhateverIsReadComesBackTheSame) {
  constexpr std::string_view kSeed =
      R"({"a":[1,-2.5e3,true,null],"b":{"c":"\u00fc\n","c":"twice"},"d":[{},[],""],"e":18446744073709551615})";
  Random random(3);
  int read = 0;
  for (int round = 0; round < 5000; ++round) {
    std::string text(kSeed);
    for (int times = random.Whole(1, 4); times > 0; --times) tests::Mutate(text, "{}[]\",:\\-+9e.u/*\xff", random);
    try {
      const std::string written = JsonValue::Parse(text).Dump();
      EXPECT_EQ(JsonValue::Parse(written).Dump(), written) << text;
      ++read;
    } catch (const JsonError&) {
    }
  }
  EXPECT_GT(read, 300);
}

TEST(Dates, ReadAndWriteIsoTexts) {
  const std::pair<const char*, const char*> cases[] = {
      {"2026-12-24T18:00", "2026-12-24T18:00:00"},
      {"2024-02-29T23:59:59.1234567Z", "2024-02-29T23:59:59.1234567"},
      {"2026-01-01T01:30:00.50+08:00", "2025-12-31T17:30:00.5"},
      {"0001-01-01T00:00:00+08:00", "0001-01-01T00:00:00"},
      {"2026-02-29", "none"},
      {"2026-12-24T24:00", "none"},
      {"2026-12-24T18:00 or so", "none"},
  };
  for (const auto& [text, expected] : cases) {
    const auto date = DateTime::FromIso(text);
    EXPECT_EQ(date ? date->ToIso() : "none", expected);
  }
  EXPECT_EQ(DateTime::FromIso("1970-01-01")->ticks, kUnixEpochTicks);
  EXPECT_EQ(DateTime::FromIso("2026-12-27")->Weekday(), 0);
  EXPECT_EQ(AddDays(DateTime{5}, -1).ticks, 0);
  EXPECT_EQ(AddDays(DateTime{5}, 1e30).ToIso(), "9999-12-31T23:59:59.9999999");
}

TEST(ClockTest, ASkippedGapPassesInTheNextStepAndIsNotCountedAsStepped) {
  Clock clock;
  clock.Skip(59);
  EXPECT_EQ(clock.Real(), 0);
  for (int i = 0; i < 60; ++i) clock.Advance();
  EXPECT_EQ(clock.Stepped(), 1);
  EXPECT_EQ(clock.Utc().ToIso(), "2026-01-05T12:01:00");
}

TEST(RandomTest, IsTheSameEverywhereAndStaysInItsRange) {
  EXPECT_EQ(Random(0).Bits(), 0xE220A8397B1DCDAF);
  Random random(7);
  std::set<int> seen;
  for (int i = 0; i < 200; ++i) seen.insert(random.Whole(-2, 2));
  EXPECT_EQ(seen, (std::set{-2, -1, 0, 1}));
  EXPECT_EQ(random.Whole(3, 3), 3);
}

TEST(Texts, FormatNumbersAndFillPatternsInOnePass) {
  EXPECT_EQ(Format("{1} {0} {2} {x}", "{1}", 0.1f), "0.1 {1} {2} {x}");
  EXPECT_EQ(ToText(1.0 / 3), "0.333333333333333");
  EXPECT_EQ(ToFixed(0.125, 2) + ToFixed(2.5, 0), "0.122");
  EXPECT_EQ(ToPadded(-7, 3), "-007");
  EXPECT_EQ(Parse<int>(" +12 "), 12);
  EXPECT_FALSE(Parse<int>("12x") || Parse<int>("99999999999") || Parse<float>("nan"));
}

}  // namespace
}  // namespace engine
