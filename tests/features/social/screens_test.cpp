#include <gmock/gmock.h>

#include <limits>
#include <set>

#include "data/eliminate_data.h"
#include "engine/core/record.h"
#include "engine/ui/image.h"
#include "engine/ui/scroll_view.h"
#include "features/mail/email_services.h"
#include "features/race/names.h"
#include "features/race/racing_activity_services.h"
#include "features/ranking/leaderboard_interface_service.h"
#include "features/teams/chat/chat_rows.h"
#include "features/teams/chat/reward_rows.h"
#include "features/teams/forms/team_info_ui_form.h"
#include "features/war/names.h"
#include "features/war/regimental_warfare_activity_services.h"
#include "frame/hooks.h"
#include "frame/text/base64_helper.h"
#include "frame/time/time_mgr.h"
#include "kit/events/ranking_list.h"
#include "kit/pager/scroll_rect_base.h"
#include "kit/people/head_item.h"
#include "kit/people/name_item.h"
#include "kit/rewards/item_cell.h"
#include "tests/features/social/team_app.h"
#include "tests/support/mutate.h"

namespace game {
namespace {

using testing::Contains;
using testing::Each;
using testing::ElementsAre;
using testing::EndsWith;
using testing::HasSubstr;
using testing::IsEmpty;

struct Screens : tests::TeamApp, testing::Test {
  void TearDown() override { EXPECT_THAT(errors, IsEmpty()); }

  const std::string& PictureOf(std::string_view name) const { return Child(name).Need<engine::Image>().PictureName(); }

  // The texts of that name that show below `top`.
  static std::vector<std::string> TextsIn(engine::Object& top, std::string_view name) {
    std::vector<std::string> texts;
    for (const engine::Text* text : top.All<engine::Text>()) {
      if (text->object.ActiveInTree() && text->object.Name() == name) texts.push_back(text->GetText());
    }
    return texts;
  }

  static void ExpectEachLineFits(engine::Object& top) {
    static const std::set<std::string> kForeign{"_Name",     "_Note",      "_Text",    "_HelpsNum",
                                                "_TeamName", "_TeamScore", "_Members", "titleText"};
    for (engine::Text* text : top.All<engine::Text>()) {
      if (!text->object.ActiveInTree() || !kForeign.contains(text->object.Name())) continue;
      EXPECT_LE(text->PreferredWidth() * text->Style().shrink, text->GetRect().Width() + 1) << text->object.Path();
    }
  }

  // Shows these players as the world's best. The game goes offline, so that the server can't replace them.
  engine::Object& ShowRanks(const std::vector<std::string>& players) {
    SetOnline(false);
    TopInfoDictionary lists;
    for (const std::string& player : players) lists[Constants::top_category_global].push_back({"other", player});
    Get<LeaderboardInterfaceService>().SetLeaderboardService(lists, {}, 60);
    app.messages.SendMessage(ProConst::MESSAGE_UPDATE_LEADERBOARD);
    Visit("RanksTab");
    return Child("Ranking");
  }

  void OpenMail(const std::string& content) {
    Order("mail 3 " + content);
    Get<EmailServices>().EmailQuery();
    Wait(1);
    Visit("EmailEntrance/_Entrance");
  }
};

std::string Player(std::string_view name, int level, std::string_view more = "") {
  return engine::Format(R"({"UserNickName":"{0}","PlayerLevel":{1}{2}})", Base64Helper::Base64Encode(name), level,
                        more);
}

std::string Emoji() {
  std::string text;
  for (int i = 0; i < 500; ++i) text += "😀";
  return text;
}

std::vector<std::string> Strangers() {
  constexpr int kMax = std::numeric_limits<int>::max();
  return {Player(std::string(1000, 'W'), kMax, R"(,"HeadName":"../x","weeklyHelps":2147483647)"),
          Player(Emoji(), 900, engine::Format(R"(,"TeamId":"x","TeamName":"{0}")", Emoji())),
          Player("{0}", 800),
          Player("Good", 700),
          Player("Low", -kMax - 1),
          R"({"PlayerLevel":[],"UserNickName":7})",
          "{\"PlayerLevel\":"};
}

TEST_F(Screens, TheRequiredLevelStopsBelowThePlayersAndANewBadgeShowsAtOnce) {
  WriteLevels(130);
  StartOnline(120);
  Teams().TeamCreate({.name = "Cakes", .status = 1}, [](const auto&) {});
  Wait(1);
  for (const char* button : {"TeamTab", "TeamInfoBtn", "_Edit", "_CreateTeamLogoBtn", "_Item3"}) Visit(button);
  std::vector<std::string> levels;
  for (const char* arrow : {"Left", "Right", "Right", "Right"}) {
    Tap(engine::Format("_CreateLevel{0}Btn", arrow));
    levels.push_back(TextOf("_CreateLevel"));
  }
  EXPECT_THAT(levels, ElementsAre("0", "50", "100", "100"));
  EXPECT_THAT(TextOf("_Text"), HasSubstr("150"));

  Wait(2);
  Visit("_CreateTeamBtn");
  EXPECT_EQ(Top(), "TeamInfoUIForm");
  EXPECT_EQ(TextOf("_RequiredLevel"), "100");
  EXPECT_THAT((std::vector{PictureOf("_Logo"), PictureOf("ChatBadge")}), Each(EndsWith("Item3")));
}

TEST_F(Screens, ABadgeThatTheCaptainHasChangedShowsWithTheNextVisit) {
  StartOnline(21);
  Join("Early Birds");
  const std::string badge = PictureOf("ChatBadge");
  Team outdated = *Teams().GetMyTeam();
  outdated.logo = "Item1";
  Teams().SetMyTeam(outdated);
  ASSERT_NE(PictureOf("ChatBadge"), badge);
  Visit("TeamTab");
  EXPECT_EQ(PictureOf("ChatBadge"), badge);
}

TEST_F(Screens, ThePlayersTeamPageShowsWhoComesWhileItIsOpen) {
  StartOnline(21);
  Teams().TeamCreate({.name = "Cakes", .status = 1}, [](const auto&) {});
  Wait(1);
  for (const char* button : {"TeamTab", "TeamInfoBtn"}) Visit(button);
  ASSERT_EQ(TextOf("_Members"), "1/50");
  Skip(601);
  Wait(6);
  EXPECT_EQ(TextOf("_Members"), "2/50");
}

TEST_F(Screens, ThePlayersTeamPageClosesWhenTheCaptainRemovesThePlayer) {
  StartOnline(21);
  Join("Early Birds");
  Visit("TeamTab");
  Visit("TeamInfoBtn");
  Visit("_Leave");
  Order("kick");
  Visit("_BlueButton");  // before the chat has reported it
  EXPECT_FALSE(Shows("TeamInfoUIForm"));

  Join("Early Birds");
  Visit("TeamInfoBtn");
  Order("kick");
  Wait(6);
  EXPECT_FALSE(Shows("TeamInfoUIForm"));
}

TEST_F(Screens, ARemovedRequestCountsUpBeforeItDisappears) {
  StartOnline(21);
  Join("Early Birds");
  Visit("TeamTab");
  SetOnline(false);
  Teams().InitTeamChatData({});
  Wait(1);
  Teams().InitTeamChatData({{"a", 4, "mate", "", engine::ToJson(AskLivesItemData{5, {"x", "y"}}), 1}});
  engine::Object& chat = Child("ChatFace");
  EXPECT_THAT(TextsIn(chat, "_NumText"), ElementsAre("2/5"));

  std::vector<std::string> counts;
  Teams().InitTeamChatData({});
  for (int step = 0; step < 60; ++step, Step()) {
    for (const std::string& count : TextsIn(chat, "_NumText")) {
      if (counts.empty() || counts.back() != count) counts.push_back(count);
    }
  }
  EXPECT_THAT(counts, testing::IsSupersetOf({"2/5", "3/5", "4/5"}));
  EXPECT_THAT(chat.All<AskLivesItem>(), IsEmpty());
}

TEST_F(Screens, OnlyThePlayersOwnMessageScrollsTheChatDown) {
  StartOnline(21);
  Join("Early Birds");
  Visit("TeamTab");
  SetOnline(false);
  std::vector<TeamMsg> list;
  const auto write = [&](const std::string& sender) {
    list.push_back({engine::ToText(list.size()), Constants::team_msg_category_chat, sender, "",
                    R"({"chatContent":"Hello"})", std::ssize(list)});
    Teams().InitTeamChatData(list);
  };
  for (int i = 0; i < 20; ++i) write("mate");
  Wait(1);
  engine::Rect& rows = engine::Rect::Of(Child("Chat/Rows"));
  rows.SetAnchored({0, -300});
  const float top = rows.InWorld().max.y;
  auto& view = *rows.object.Above<ScrollRectBase>();
  view.OnBeginDragInternal({});
  write("mate");
  view.OnDragInternal({});  // A finger that holds the list doesn't notice.
  view.OnEndDragInternal({});
  EXPECT_NEAR(rows.InWorld().max.y, top, 0.01);
  list.push_back({"request", Constants::team_msg_category_help, "mate", "", engine::ToJson(AskLivesItemData{5}), 99});
  Teams().InitTeamChatData(list);
  list.pop_back();  // It is complete, so its row disappears.
  Teams().InitTeamChatData(list);
  Wait(1);
  EXPECT_NEAR(rows.InWorld().max.y, top, 0.01);
  write(OwnPublicId(context));
  EXPECT_EQ(rows.Anchored().y, 0);
  rows.SetAnchored({0, -5});  // a list that springs back may miss its end a little
  write("mate");
  EXPECT_EQ(rows.Anchored().y, 0);
}

TEST_F(Screens, TheChatCanShowWhateverAMateSends) {
  StartOnline(21);
  Join("Early Birds");
  Visit("TeamTab");
  SetOnline(false);
  const std::pair<int, std::string> seeds[] = {
      {Constants::team_msg_category_help, engine::ToJson(AskLivesItemData{5, {"x", "y"}})},
      {Constants::team_msg_category_chat,
       R"({"chatContent":"Grüße 名字 😀","param":"{\"PassCheckVip\":\"2027-01-01T00:00:00\"}"})"},
      {Constants::team_msg_category_welfare,
       R"({"curProgress":["a"],"param":"{\"PassCheckVip\":\"2027-01-01T00:00:00\",\"Type\":\"vip\"}"})"},
      {Constants::team_msg_category_kick, R"({"md5UserId":"a","kickedNickname":"QQ=="})"}};
  engine::Random random(5);
  size_t texts = 0, requests = 0, gifts = 0;
  for (int round = 0; round < 600; ++round) {
    std::vector<TeamMsg> list;
    for (int i = 0; i < 6; ++i) {
      auto [category, text] = seeds[random.Whole(0, std::size(seeds))];
      // Mutations that keep the text readable reach the rows.
      const std::string_view alphabet = i == 0 ? "{}[]\",:\\" : "-0123456789eZ.\xf0\x9f\n";
      for (int times = random.Whole(0, 4); times > 0; --times) tests::Mutate(text, alphabet, random);
      if (i == 1) category = random.Whole(0, 10);
      // Each message changes twice before it is removed.
      list.push_back({engine::Format("{0}-{1}", round / 3, i), category, "mate", text.substr(0, 9), text, round});
    }
    Teams().InitTeamChatData(list);
    Step(2);
    ASSERT_THAT(errors, IsEmpty()) << engine::Join(std::vector{list[0].content, list[1].content, list[2].content},
                                                   "\n");
    engine::Object& chat = Child("ChatFace");
    texts += chat.All<ChatBoxItem>().size();
    requests += chat.All<AskLivesItem>().size();
    gifts += chat.All<VIPTeam>().size();
  }
  EXPECT_TRUE(texts > 200 && requests > 200 && gifts > 100) << texts << ' ' << requests << ' ' << gifts;
}

TEST_F(Screens, AnAvatarShowsEverywhereOnceItIsConfirmed) {
  StartOnline(21);
  const auto avatars = [this] { return std::vector{PictureOf("HeadPortrait/Picture"), PictureOf("Headitem/Picture")}; };
  for (const char* button : {"SettingsTab", "Headitem", "head3"}) Visit(button);
  Back();
  EXPECT_THAT(avatars(), Each(EndsWith("head6")));
  EXPECT_TRUE(Child("HeadPortrait/RedDot").Active());
  Visit("Headitem");
  Tap("_Btn");
  EXPECT_FALSE(Child("HeadPortrait/RedDot").Active()) << "who confirms the default is still asked to choose";
  Visit("Headitem");
  Tap("head3");
  Tap("_Btn");
  EXPECT_THAT(avatars(), Each(EndsWith("head3")));

  Join("Early Birds");
  EXPECT_THAT(Teams().GetTeamQueryInfoDatas(),
              Contains(testing::AllOf(testing::Field(&TeamQueryInfoData::md5ID, OwnPublicId(context)),
                                      testing::Field(&TeamQueryInfoData::HeadName, "head3"))));
}

TEST_F(Screens, AGoldenNameTurnsPlainWhenItsPassEnds) {
  StartOnline(21);
  const std::string end = engine::AddSeconds(app.time.GetUtcDateTime(), 8 * 3600 + 90).ToIso();
  engine::Object& ranks = ShowRanks({Player("Vip", 50, engine::Format(R"(,"PassCheckVip":"{0}")", end))});
  const auto& name = ranks.All<NameItem>().front()->object.Need<engine::Text>();
  ASSERT_EQ(name.GetText(), "Vip");
  Wait(86);
  EXPECT_TRUE(name.material);
  Wait(5);
  EXPECT_FALSE(name.material);
}

TEST_F(Screens, ThePlayersRowIsPinnedOnlyWhileItLiesBelowTheView) {
  StartOnline(21);
  std::vector<std::string> players;
  for (int i = 0; i < 60; ++i) players.push_back(Player("Other", i < 30 ? 50 : 5));
  engine::Object& ranks = ShowRanks(players);
  auto& scroller = ranks.Need<engine::ScrollView>("_ScrollView");
  for (const auto& [height, pinned] : {std::pair{1.f, true}, {0.5f, false}, {0.f, false}, {0.9f, true}}) {
    scroller.SetVertical(height);
    Step(2);
    EXPECT_EQ(ranks.Need("Pinned").Active(), pinned) << height;
  }
  EXPECT_THAT(TextsIn(ranks.Need("Pinned"), "_RankTxt"), ElementsAre("31"));
}

TEST_F(Screens, ARowThatScrollsToAnotherPlayerLosesTheNoteOfTheLast) {
  StartOnline(21);
  std::vector<std::string> players(30, Player("Mate", 50, R"(,"TeamId":"x","TeamName":"Cakes")"));
  players.resize(60, Player("Other", 40));
  engine::Object& ranks = ShowRanks(players);
  EXPECT_THAT(TextsIn(ranks, "_Note"), Contains("Cakes"));
  ranks.Need<engine::ScrollView>("_ScrollView").SetVertical(0);
  Wait(0.5);
  EXPECT_THAT(TextsIn(ranks, "_Name"), Contains("Other"));
  EXPECT_THAT(TextsIn(ranks, "_Note"), Each(""));
}

TEST_F(Screens, TeamsThatDidNotComeWithTheLaunchComeWithTheirPage) {
  network.Order("", "lose v2/queryTeam");
  StartOnline(21);
  ASSERT_FALSE(Teams().GetTeamQuery());
  network.Order("", "delay v2/queryTeam 2");
  Visit("TeamTab");
  EXPECT_THAT(TextsIn(Child("SearchFace"), "Words"), ElementsAre("Loading"));
  Wait(2);
  EXPECT_FALSE(Sees("_NoNetwork"));
  EXPECT_THAT(TextsIn(Child("TeamList"), "_Name"), Contains("Early Birds"));
}

TEST_F(Screens, AListWithoutAnybodyIsCalledEmptyAndNotOffline) {
  StartOnline(21);
  engine::Object& ranks = ShowRanks({Player("Good", 50)});
  Visit("_Region");
  EXPECT_THAT(TextsIn(ranks, "Words"), ElementsAre("This list is still empty."));
}

TEST_F(Screens, StrangeNamesAndMembersFitTheirRows) {
  StartOnline(21);
  engine::Object& ranks = ShowRanks(Strangers());
  EXPECT_THAT(TextsIn(ranks, "_Name"), testing::IsSupersetOf({"{0}", "Good"}));
  ExpectEachLineFits(ranks);

  Team team{.logo = "../x", .name = Emoji(), .maxMemberCount = -1, .score = std::numeric_limits<int>::min()};
  auto& members = team.memberDictionary.emplace();
  for (const std::string& member : Strangers()) members[engine::ToText(members.size())] = member;
  auto* form = app.ui.ShowUIForms<TeamInfoUIForm>();
  form->JoinInit(team, {});
  Wait(2);
  EXPECT_THAT(TextsIn(form->object, "_Name"), testing::IsSupersetOf({"{0}", "Good"}));
  EXPECT_THAT(PictureOf("_Logo"), EndsWith("Item1"));
  ExpectEachLineFits(form->object);
}

TEST_F(Screens, AMailShowsUpToThreeCellsOrElseTheBox) {
  StartOnline(21);
  const struct {
    std::string content;
    size_t cells;
    bool box;
  } cases[] = {
      {R"({"itemInfo":{"1":5,"5":1,"6":1}})", 3, false},
      {R"({"itemInfo":{"1":5,"5":1,"6":1,"7":1}})", 0, true},
      {R"({"itemInfo":{"1":5}})", 1, false},
      {engine::Format(R"({"title":"{0}","content":["{0}"],"category":"x"})", Emoji()), 0, false},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.content.substr(0, 50));
    OpenMail(c.content);
    ASSERT_EQ(Top(), "EmailUIForm");
    EXPECT_EQ(Child("giftDisplayRoot1").All<ItemCell>().size(), c.cells);
    EXPECT_EQ(Child("giftBoxButton").ActiveInTree(), c.box);
    ExpectEachLineFits(Child("titleText"));
    Tap("closeButton");
    Wait(3);
    if (Top() != "MainUIForm") {
      Tap("_TapToContinueBtn");
      Wait(4);
    }
  }
}

TEST_F(Screens, AMailWithAMistakeIsHiddenAndStaysOnTheServer) {
  StartOnline(21);
  size_t standing = 0;
  constexpr std::pair<const char*, const char*> kMails[] = {{R"(3 {"title":)", "JSON"},
                                                            {R"(3 {"itemInfo":"{\"1\":5O}"})", "itemInfo"},
                                                            {R"(3 {"itemInfo":5})", "itemInfo"},
                                                            {R"(3 {"itemInfo":{"99":5}})", "no item 99"},
                                                            {R"(3 {"itemInfo":{"1":-5}})", "-5 of item 1"},
                                                            {R"(8 {"itemInfo":{"1":5}})", "category 3"}};
  for (const auto& [content, mistake] : kMails) {
    Order(engine::Format("mail {0}", content));
    Get<EmailServices>().EmailQuery();
    Wait(1);
    EXPECT_FALSE(Get<EmailServices>().GetFirstEmail()) << content;
    EXPECT_EQ(errors.size(), ++standing) << content;
    EXPECT_THAT(std::exchange(errors, {}).back(), testing::HasSubstr(mistake));
  }
}

TEST_F(Screens, AMailCanBeLeftOnlyAfterItsCompletionHasFailed) {
  StartOnline(21);
  const int coins = Coins();
  OpenMail(R"({"itemInfo":{"1":500}})");
  SetOnline(false);
  for (const bool byKey : {true, false}) {
    const auto leave = [&] { byKey ? Back() : Tap({360, 20}); };
    leave();
    ASSERT_TRUE(Shows("EmailUIForm"));
    Tap("closeButton");
    Wait(4);
    ASSERT_TRUE(Shows("EmailUIForm"));
    leave();
    ASSERT_FALSE(Shows("EmailUIForm"));
    Visit("EmailEntrance/_Entrance");
  }
  EXPECT_EQ(Coins(), coins);
}

TEST_F(Screens, TheNextUserIsOfferedNeitherLivesNorMailsOfTheLast) {
  StartOnline(21);
  Order("mail 6 {}");
  Order(R"(mail 3 {"itemInfo":{"1":500}})");
  Teams().lives.EmailQuery();
  Get<EmailServices>().EmailQuery();
  Wait(1);
  ASSERT_EQ(Teams().lives.GetUserEmailsList().size(), 1);
  ASSERT_TRUE(Get<EmailServices>().GetFirstEmail());

  const std::string last = UserId();
  Get<Account>().DeleteCurrentAccount([](int, const std::string&) {});
  Wait(1);
  context.hooks.reload();
  Wait(5);
  ASSERT_NE(UserId(), last);
  EXPECT_THAT(Teams().lives.GetUserEmailsList(), IsEmpty());
  EXPECT_FALSE(Get<EmailServices>().GetFirstEmail());
}

// A team event and when it opens, by the game's own tables. The game starts on a Monday at noon.
template <class Service>
struct Opening {
  int level;
  double days;
  const char* entrance;
  Topic<> collect;

  bool Opens(tests::TeamApp& game, int newest) const {
    game.WriteLevels(90);
    game.StartOnline(newest);
    game.Join("Early Birds");
    game.Skip(days * 24 * 3600);
    return game.Get<Service>().IsOpen();
  }

  void Expect(const std::function<void(Service&)>& open) const {
    EXPECT_FALSE(Opens(*std::make_unique<tests::TeamApp>(), level - 1));
    tests::TeamApp game;
    ASSERT_TRUE(Opens(game, level));
    open(game.Get<Service>());
    game.Wait(1);

    EliminateData win;
    win.Type = LevelBtnEnum::SuperHard;
    win.ClearanceNewLevel = true;
    game.app.messages.SendMessage(ProConst::MESSAGE_UPDATE_VICTORY, win);
    game.sent.clear();
    game.app.messages.SendMessage(collect);
    EXPECT_EQ(game.TimesSent("Message_Main_Icon_Services"), 0);
    EXPECT_THAT(Screens::TextsIn(game.Child(entrance), "countIcon"), ElementsAre("+3"));
    game.Wait(3);
    EXPECT_EQ(game.TimesSent("Message_Main_Icon_Services"), 1);
  }
};

TEST(TeamEvents, TheRaceOpensAtLevel68AndPointsFlyIntoItsEntrance) {
  Opening<RacingActivityServices>{68, 3, "RacingEntrance", ProConst::MESSAGE_RACING_COMPETITION_COLLECT}.Expect(
      &RacingActivityServices::OpenActivity);
}

TEST(TeamEvents, TheWarOpensAtLevel80AndPointsFlyIntoItsEntrance) {
  Opening<RegimentalWarfareActivityServices>{80, 0, "RegimentalWarfareEntrance",
                                             ProConst::MESSAGE_REGIMENTAL_WARFARE_COMPETITION_COLLECT}
      .Expect([](auto& war) {
        war.Open();
        war.Join(nullptr);
      });
}

}  // namespace
}  // namespace game
