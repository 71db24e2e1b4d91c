#include "kit/events/member_records.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/core/log.h"
#include "engine/core/record.h"
#include "tests/support/mutate.h"

namespace game {
namespace {

const engine::DateTime kDate = engine::DateTime::FromIso("2026-12-28T12:00").value();

TEST(MemberRecords, AreWrittenAsOtherPlayersExpect) {
  EXPECT_EQ(
      MemberText(GroupData{"Ann", 3, kDate, "head2"}),
      R"({"Name":"Ann","trophy":3,"PassCheckVip":"2026-12-28T12:00:00","PassCheckVipTicks":0,"HeadName":"head2"})");
  EXPECT_EQ(MemberText(IndividualCompetitionPlayer{{}, "Ann", 3, {}, ""}),
            R"({"id":null,"name":"Ann","crown":3,"PassCheckVip":"0001-01-01T00:00:00","PassCheckVipTicks":0,)"
            R"("HeadName":""})");
  EXPECT_EQ(MemberText(PersonHotAirBalloonData{2, {kDate}, "QW5u", "head2", kDate}),
            R"({"HotAirBalloonLevel":2,"HotAirBalloonDateTime":"2026-12-28T12:00:00Z"})");
}

TEST(MemberRecords, ABrokenTextCostsOnlyItsMember) {
  const GroupMembers<std::string> texts{{"a", "{"},  {"b", "null"}, {"c", R"({"trophy":1e99})"},
                                        {"d", "{}"}, {"e", "[1]"},  {"f", R"({"trophy":4,"PassCheckVip":null})"}};
  std::string keys;
  for (const auto& [key, member] : ReadMembers<GroupData>(texts, engine::Log())) keys += key;
  EXPECT_EQ(keys, "df");
}

TEST(MemberRecords, AHugeGroupCannotSwellTheSave) {
  GroupMembers<std::string> texts;
  for (int member = 0; member < 1000; ++member) texts[engine::ToText(member)] = "{}";
  EXPECT_EQ(ReadMembers<GroupData>(texts, engine::Log()).size(), 200u);
}

// Whatever is read names a real avatar, and can be saved and loaded again.
template <class Member>
void Fuzz(const std::string& sound) {
  engine::Random random(7);
  for (int round = 0; round < 3000; ++round) {
    std::string text = sound;
    for (int cuts = random.Whole(1, 4); cuts > 0; --cuts) tests::Mutate(text, R"({}[]":,\u-+.0123456789eTZ/)", random);
    for (const auto& [key, member] : ReadMembers<Member>({{"key", text}}, engine::Log())) {
      ASSERT_THAT(member.HeadName, testing::MatchesRegex("head[0-9]+"));
      const std::string saved = engine::ToJson(member);
      ASSERT_EQ(engine::ToJson(engine::FromJson<Member>(saved)), saved);
    }
  }
}

TEST(MemberRecords, SurviveDamagedTexts) {
  std::string name;
  while (name.size() < 170) name += "パン";
  Fuzz<GroupData>(MemberText(GroupData{name, 2147483647, kDate, "head2"}));
  Fuzz<IndividualCompetitionPlayer>(MemberText(IndividualCompetitionPlayer{"id", name, 3, kDate, "head30"}));
  Fuzz<PersonHotAirBalloonData>(engine::ToJson(PersonHotAirBalloonData{2, {kDate}, "QW5u", "head2", kDate}));
}

}  // namespace
}  // namespace game
