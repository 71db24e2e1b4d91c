#include <gmock/gmock.h>

#include "engine/core/record.h"
#include "features/mail/email_details.h"
#include "features/ranking/leaderboard_services.h"
#include "features/teams/chat/chat_merge.h"
#include "features/teams/chat/team_messages.h"
#include "features/teams/dfa_algorithm.h"
#include "frame/text/text_units.h"
#include "kit/people/foreign_json.h"
#include "tests/features/social/team_app.h"
#include "tests/support/mutate.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

constexpr int kRequest = 4, kText = 5, kGift = 8;

TeamMsg Message(std::string id, int category, std::string sender, int64_t time, std::string content) {
  return {std::move(id), category, std::move(sender), "", std::move(content), time};
}
TeamMsg Text(std::string id, int64_t time) { return Message(id, kText, "mate", time, R"({"chatContent":"Hi"})"); }
TeamMsg Request(std::string id, std::string sender, int64_t time, std::vector<std::string> givers = {},
                int wanted = 5) {
  return Message(id, kRequest, sender, time, engine::ToJson(AskLivesItemData{wanted, givers}));
}
TeamMsg Gift(std::string id, int64_t time, std::vector<std::string> takers = {}) {
  return Message(id, kGift, "mate", time, engine::ToJson(VIPTeamData{takers, R"({"Type":"vip"})"}));
}

std::string Ids(const std::vector<TeamMsg>& messages) {
  std::string ids;
  for (const TeamMsg& message : messages) ids += (ids.empty() ? "" : " ") + message.id;
  return ids;
}

TEST(ChatMerge, TellsWhatIsNewChangedAndGone) {
  const struct {
    const char* what;
    std::vector<TeamMsg> before, now;
    const char *added, *modified, *removed;
    int waiting;
  } cases[] = {
      {"what waits for the player ends up lowest",
       {},
       {Text("text", 1000), Request("request", "mate", 500), Gift("gift", 100), Request("own", "me", 2000)},
       "text own request gift",
       "",
       "",
       2},
      {"answered ones keep to their time",
       {},
       {Text("text", 1000), Request("request", "mate", 500, {"me"}), Gift("gift", 100, {"me"})},
       "gift request text",
       "",
       "",
       0},
      {"the same list", {Text("a", 1), Gift("b", 2)}, {Text("a", 1), Gift("b", 2)}, "", "", "", 1},
      {"another has given", {Request("a", "mate", 1)}, {Request("a", "mate", 1, {"x"})}, "", "a", "", 1},
      {"a text and a gift leave", {Text("a", 1), Gift("b", 2)}, {Text("c", 3)}, "c", "", "a b", 0},
      {"an id comes twice", {}, {Text("a", 1), Text("a", 2)}, "a", "", "", 0},
      {"requests out of bounds count for nothing",
       {},
       {Request("none", "mate", 1, {}, 0), Request("huge", "mate", 2, {}, 2'000'000'000)},
       "none huge",
       "",
       "",
       0},
      {"and are not filled when they leave", {Request("huge", "mate", 2, {}, 2'000'000'000)}, {}, "", "", "huge", 0},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.what);
    std::vector<TeamMsg> held;
    MergeChat(held, c.before, "me");
    const TeamChatData change = MergeChat(held, c.now, "me");
    EXPECT_EQ(Ids(change.Add), c.added);
    EXPECT_EQ(Ids(change.Modify), c.modified);
    EXPECT_EQ(Ids(change.Remove), c.removed);
    const TeamTips tips = CountTips(held, "me");
    EXPECT_EQ(tips.askLivesNum + tips.welfareNum, c.waiting);
  }
}

TEST(ChatMerge, ARequestThatLeavesTheListIsFilledUp) {
  std::vector<TeamMsg> held{Request("a", "mate", 1, {"x", "y"})};
  const TeamChatData change = MergeChat(held, {}, "me");
  EXPECT_THAT(change.Remove, IsEmpty());
  ASSERT_EQ(Ids(change.Modify), "a");
  EXPECT_THAT(ReadRequest(change.Modify[0])->curProgress, ElementsAre("x", "y", " ", " ", " "));
}

TEST(ForeignTexts, NoDamageMakesAReaderThrow) {
  const std::string seeds[] = {
      Request("", "", 0, {"a", "b"}).content, Gift("", 0, {"a"}).content,
      R"({"chatContent":"Grüße","param":"{\"PassCheckVip\":\"2027-01-01T00:00:00\"}","kickedNickname":"QQ=="})",
      R"({"PlayerLevel":30,"PlayerStars":"55","CompetitionEndTime":"2027-01-01T00:00:00Z","HeadName":"head3"})",
      R"({"title":"a","content":"b","category":8,"itemInfo":{"1":5},"strategyInfo":{"userData":"{\"PlayerLevel\":3}"}})"};
  using namespace Constants;
  constexpr int kCategories[] = {team_msg_category_help, team_msg_category_welfare, team_msg_category_chat,
                                 team_msg_category_kick, team_msg_category_chat};
  engine::Random random(18);
  std::vector<TeamMsg> held;
  for (int round = 0; round < 3000; ++round) {
    std::string text = seeds[round % std::size(seeds)];
    for (int times = random.Whole(1, 4); times > 0; --times) tests::Mutate(text, "{}[]\",:\\-9e.", random);
    const int category = round % 4 ? kCategories[round % std::size(seeds)] : random.Whole(0, 9);
    const auto read = [&] {
      const TeamMsg message = Message(engine::ToText(round % 7), category, "mate", round, text);
      MergeChat(held, {message}, "me");
      CountTips(held, "me");
      ReadKick(message);
      ReadText(message);
      ReadParam(text).VipEnd();
      ReadForeign<TeamQueryInfoData>(text);
      ReadForeign<LeaderboardData>(text);
      ToEmailDetails({.content = text});
      ReadMembers(text);
      CutToUnits(text, 20);
    };
    ASSERT_NO_THROW(read()) << text;
  }
}

TEST(TextUnits, ACutNeverSplitsACharacter) {
  EXPECT_EQ(UnitCount("aж語😀"), 5);
  EXPECT_EQ(CutToUnits("aж語😀", 4), "aж語");
  EXPECT_EQ(CutToUnits("aж語😀", 5), "aж語😀");
}

TEST(WordFilter, FindsTheLongestWordInAnyCaseAndScript) {
  tests::TestApp game;
  game.WriteAsset("tables/Censorship_Sheet1.tsv", "id\tcontent\n1\tbad\n2\tBADGER\n3\tдурак\n");
  game.StartWithoutForms();
  auto& filter = game.Get<DFAAlgorithm>();
  filter.InitFilter();
  for (const auto& [text, shown] : {std::pair{"ты ДУРАК", "ты *****"},
                                    {"A Badger!", "a ******!"},
                                    {"badge", "***ge"},
                                    {"😀bbad ba", "😀b*** ba"},
                                    {"b a d", "b a d"}}) {
    EXPECT_EQ(filter.StringCheckAndReplace(text), shown);
    EXPECT_EQ(filter.IsSensitiveWords(text), std::string_view(shown).find('*') != std::string_view::npos) << text;
  }
}

}  // namespace
}  // namespace game
