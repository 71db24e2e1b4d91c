#include <gmock/gmock.h>

#include "account/identity/server_service.h"
#include "backend/halcyra_sdk.h"
#include "engine/ui/input_field.h"
#include "engine/ui/scroll_view.h"
#include "features/teams/chat/team_messages.h"
#include "features/teams/forms/enter_name_ui_form.h"
#include "features/teams/forms/team_info_ui_form.h"
#include "features/teams/names.h"
#include "tests/features/social/team_app.h"

namespace game {
namespace {

using testing::HasSubstr;

struct Unanswered : tests::TeamApp, testing::Test {
  void SetUp() override { StartOnline(21); }

  std::string Find(const std::string& name) {
    std::string id;
    Teams().TeamSearch(name, [&](const auto& found) { id = found->teamBaseInfoList.at(0).id; });
    Wait(0.5);
    return id;
  }
  int Found(const std::string& name) {
    int code = 0;
    Teams().TeamCreate({.name = name, .status = 1}, [&](const auto& reply) { code = reply ? reply->code : -1; });
    Wait(1);
    return code;
  }
  std::string Chat() {
    std::string texts;
    for (const engine::Text* text : Child("ChatFace").All<engine::Text>()) {
      if (text->object.ActiveInTree()) texts += text->GetText() + "\n";
    }
    return texts;
  }
  void Say(const std::string& text) {
    auto& field = Child("ChatInput").Need<engine::InputField>();
    field.SetText(text);
    field.ended.Raise(text);
  }
};

TEST_F(Unanswered, AJoinWhoseReplyIsLostIsFoundInTheListOfMembers) {
  Join("Early Birds");
  const std::string other = Find("Master Bakers");
  Order("lose v2/joinTeam");
  bool joined = false;
  Teams().TeamJoin("test", other, [&](const auto& reply) { joined = Succeeded(reply); });
  Wait(2);
  EXPECT_TRUE(joined);
  EXPECT_EQ(Teams().GetMyTeam()->name, "Master Bakers");
}

TEST_F(Unanswered, NoChatIsShownOrSentUntilItIsKnownWhichTeamThePlayerIsIn) {
  Join("Early Birds");
  Visit("TeamTab");
  Wait(6);
  TeamInfoUIForm::Visit(context, Find("Tea and Scones"));
  Wait(1);
  Order("lose v2/joinTeam");
  Order("lose v3/queryTeamInfo 2");
  Tap("_Join");
  Wait(1);
  Tap("_Yes");
  Wait(2);
  EXPECT_EQ(Teams().GetMyTeam()->name, "Early Birds");
  bool said = true;
  Teams().TeamChat("Hello", [&](bool success) { said = success; });
  EXPECT_FALSE(said);
  Wait(11);
  EXPECT_EQ(Teams().GetMyTeam()->name, "Tea and Scones");
  EXPECT_EQ(Top(), "MainUIForm");
}

TEST_F(Unanswered, LeavingWithoutAReplySucceeds) {
  Join("Early Birds");
  Order("lose v1/leaveTeam");
  bool left = false;
  Teams().TeamLeave([&](bool success) { left = success; });
  Wait(2);
  EXPECT_TRUE(left);
  EXPECT_FALSE(Teams().IsTeam());
}

TEST_F(Unanswered, AfterALostReplyTheTeamShowsWhetherTheCaptainsOrderWorked) {
  Found("Cakes");
  Skip(11 * 60);  // A first mate joins.
  Teams().TeamQueryInfo(Teams().GetTeamID(), /*myTeam=*/true, [](const auto&) {});
  Wait(1);
  std::string mate;
  for (const auto& member : Teams().GetTeamQueryInfoDatas()) {
    if (member.md5ID != OwnPublicId(context)) mate = member.md5ID;
  }
  const auto role = [&] { return RoleOf(mate, *Teams().GetMyTeam()); };

  int done = 0;
  Order("lose v1/addTeamAdmin");
  Order("lose v1/removeTeamAdmin");
  Order("lose v1/kickTeamMember");
  Teams().TeamAddAdmin(mate, [&](const auto& reply) { done += Succeeded(reply); });
  Wait(1);
  EXPECT_EQ(role(), Teamadmin::DeputyCaptain);
  Teams().TeamRemoveAdmin(mate, [&](bool success) { done += success; });
  Wait(1);
  EXPECT_EQ(role(), Teamadmin::None);
  Teams().TeamKickMember(1, mate, [&](bool success) { done += success; });
  Wait(1);
  EXPECT_EQ(MemberCount(*Teams().GetMyTeam()), 1);
  EXPECT_EQ(done, 3);
}

TEST_F(Unanswered, WhereTheServerIsSilentJoiningAndFoundingAskOnce) {
  const std::string team = Find("Early Birds");
  phone.sheet.SetAnswer("server", standins::Ending::Silent);
  int answers = 0;
  const auto count = [&](const auto& reply) { answers += !reply; };
  Teams().TeamJoin("test", team, count);
  Wait(16);
  EXPECT_EQ(answers, 1);
  Teams().TeamCreate({.name = "Cakes", .status = 1}, count);
  Wait(16);
  EXPECT_EQ(answers, 2);
}

TEST_F(Unanswered, AFoundingWhoseReplyIsLostIsPaidOnceWithTheTeam) {
  const int coins = Coins();
  Order("lose v1/createTeam");
  EXPECT_EQ(Found("Cakes"), -1);
  EXPECT_EQ(Coins(), coins);
  EXPECT_EQ(Found("Pies"), 200);
  EXPECT_EQ(Teams().GetMyTeam()->name, "Cakes");
  EXPECT_EQ(Coins(), coins - 100);
  // A phone on which the founding has failed takes over the save of the one where it worked.
  app.store.SaveObjectData("Data_Founded_Teams", std::vector<std::string>{"Cakes"});
  Teams().TeamQueryInfo(Teams().GetTeamID(), true, [](const auto&) {});
  Wait(1);
  EXPECT_EQ(Coins(), coins - 100);
}

TEST_F(Unanswered, ALaunchReplyThatIsOlderThanTheTeamDoesNotChangeIt) {
  Order("delay v6/launch 3");
  Get<ServerService>().FirstStartLaunch({});
  Wait(0.5);
  Join("Early Birds");
  Get<ServerService>().FirstStartLaunch({});  // Its own reply comes later.
  for (int i = 0; i < 5; ++i) {
    Wait(1);
    EXPECT_TRUE(Teams().IsTeam());
  }
  EXPECT_EQ(Teams().GetMyTeam()->name, "Early Birds");
  Order("kick");
  Get<ServerService>().FirstStartLaunch({});
  Wait(4);
  EXPECT_FALSE(Teams().IsTeam());
}

TEST_F(Unanswered, ALaunchThatAnswersLateLeavesWhatWasFoundAndChosen) {
  const auto launch = [this] {
    Get<ServerService>().FirstStartLaunch({});
    Wait(1);
  };
  Visit("TeamTab");
  Child("SearchInput").Need<engine::InputField>().SetText("Tea and");
  Tap("SearchBtn");
  Wait(1);
  launch();
  EXPECT_EQ(Teams().GetSearchList().size(), 1);
  Tap("CreateTab");
  Wait(1);
  Tap("_CreateTeamTypeLeftBtn");
  Wait(1);
  launch();
  EXPECT_EQ(Child("_CreateTeamType").Need<engine::Text>().GetText(), "Closed");
  Tap("SearchTab");
  Wait(1);
  EXPECT_GT(Teams().GetSearchList().size(), 1);
  Child("Teams").Need<engine::ScrollView>().SetVertical(0.5);
  launch();
  EXPECT_NEAR(Child("Teams").Need<engine::ScrollView>().Position().y, 0.5, 0.01);
}

TEST_F(Unanswered, ATextThatDoesNotGetThroughComesBackIntoTheEmptyField) {
  Join("Early Birds");
  Visit("TeamTab");
  Wait(6);
  Order("lose v2/chatInTeam");
  Say("I arrive");
  Wait(8);
  EXPECT_EQ(Child("ChatInput").Need<engine::InputField>().GetText(), "");
  const auto left = [&] { return Child("ChatInput").Need<engine::InputField>().GetText(); };
  phone.sheet.SetAnswer("server", standins::Ending::Cancel);
  Say("I get lost");
  Wait(3);
  EXPECT_EQ(left(), "");
  phone.sheet.SetAnswer("server", standins::Ending::Ok);
  Wait(8);
  EXPECT_EQ(left(), "I get lost");
  SetOnline(false);
  Say("In a flight");
  EXPECT_EQ(left(), "In a flight");
}

TEST_F(Unanswered, AnAnswerThatComesLateTakesNothingNewerAwayAndStaysInItsTeam) {
  Join("Early Birds");
  Visit("TeamTab");
  Wait(6);
  Order("delay v2/chatInTeam 8");
  Say("I am early");
  EXPECT_TRUE(Sees("Sending"));
  Wait(1);
  Order(R"(say 5 {"chatContent":"I am new"})");
  Wait(6);
  EXPECT_THAT(Chat(), HasSubstr("I am new"));
  Wait(7);
  EXPECT_THAT(Chat(), AllOf(HasSubstr("I am early"), HasSubstr("I am new")));

  Say("I was here");
  Order("reply v2/chatInTeam 500");
  Say("I get lost");
  Wait(5);
  Order("delay v3/queryTeamMsg 2");
  Join("Master Bakers");
  EXPECT_THAT(Chat(), testing::Not(HasSubstr("I am")));
  Wait(6);
  EXPECT_THAT(Chat(), testing::Not(HasSubstr("I was here")));
  EXPECT_EQ(Child("ChatInput").Need<engine::InputField>().GetText(), "");
  EXPECT_FALSE(Sees("Sending"));
}

TEST_F(Unanswered, ASecondTextAppearsSoonAfterTheFirst) {
  Join("Early Birds");
  Visit("TeamTab");
  Wait(8.5);
  Order("delay v2/chatInTeam 2");
  Say("First");
  Wait(1);
  Say("Second");
  Wait(2.2);
  EXPECT_THAT(Chat(), AllOf(HasSubstr("First"), HasSubstr("Second")));
}

// A life that is given, and a gift that is taken, pay once: at once, after a lost reply, or with the next start.
TEST_F(Unanswered, WhatIsEarnedInTheChatIsPaidOnce) {
  Join("Early Birds");
  std::vector<TeamMsg> chat;
  Subscriptions listening(app.messages);
  listening.Add(ProConst::MESSAGE_UPDATE_TEAM_CHAT_RCTH, [&](const TeamChatData& change) { chat = change.Add; });
  Teams().TeamQueryMsg(nullptr);
  Wait(1);
  Teams().RefreshTeamMsgDic();
  const std::string request = std::ranges::find_if(chat, [](const auto& m) { return ReadRequest(m).has_value(); })->id;
  const std::string gift = std::ranges::find_if(chat, [](const auto& m) { return ReadGift(m).has_value(); })->id;
  listening.Clear();

  const int coins = Coins();
  bool paid = false;
  const auto note = [&](bool success) { paid = success; };
  Order("lose v1/givingLifeInTeam");
  Teams().TeamGivingLife(request, note);
  Wait(1);
  EXPECT_TRUE(paid);
  EXPECT_EQ(Coins(), coins + 20);
  EXPECT_EQ(Teams().GetTeam().Help, 11);

  Order("lose v1/receiveWelfareTeamMsg");
  Order("lose v3/queryTeamMsg 2");
  Teams().TeamReceiveWelfareMsg(gift, note);
  Wait(1);
  EXPECT_FALSE(paid);
  EXPECT_EQ(Coins(), coins + 20);
  Teams().Init();
  Wait(11);
  EXPECT_EQ(Coins(), coins + 120);
  Teams().TeamReceiveWelfareMsg(gift, note);
  Wait(1);
  EXPECT_FALSE(paid);
  EXPECT_EQ(Coins(), coins + 120);
}

TEST_F(Unanswered, AClaimThatNeverArrivedPaysNothingAndMayBeRepeated) {
  Join("Early Birds");
  Visit("TeamTab");
  Wait(6);
  const int coins = Coins();
  SetOnline(false);
  Tap("VIPTeam/_Button");
  Wait(1);
  SetOnline();
  Wait(8);
  EXPECT_EQ(Coins(), coins);
  Tap("VIPTeam/_Button");
  Wait(1);
  EXPECT_EQ(Coins(), coins + 100);
}

TEST_F(Unanswered, AClaimMadeAgainBringsWhatTheFirstHasEarned) {
  Join("Early Birds");
  Visit("TeamTab");
  Wait(6);
  const int coins = Coins();
  Order("lose v1/receiveWelfareTeamMsg");
  Order("lose v3/queryTeamMsg");
  Tap("VIPTeam/_Button");
  Wait(1);
  EXPECT_EQ(Coins(), coins);
  Tap("VIPTeam/_Button");
  Wait(1);
  EXPECT_EQ(Coins(), coins + 100);
}

TEST_F(Unanswered, AListThatIsOlderThanAClaimIsIgnored) {
  Join("Early Birds");
  Visit("TeamTab");
  Wait(6);
  for (const auto& [button, gift, order] : {std::tuple{"VIPTeam/_Button", 100, "delay v1/receiveWelfareTeamMsg 2"},
                                            {"OtherAskLivesItem/_Button", 20, "lose v1/givingLifeInTeam"}}) {
    const int coins = Coins();
    SetOnline(false);
    Tap(button);
    Wait(1);
    SetOnline();
    Order("delay v3/queryTeamMsg 2");
    Order(order);
    Tap(button);
    Wait(1);
    Teams().TeamQueryMsg(nullptr);
    Wait(8);
    EXPECT_EQ(Coins(), coins + gift) << button;
  }
}

TEST_F(Unanswered, ALifeThatWasGivenStaysGivenInAnOlderList) {
  Join("Early Birds");
  Visit("TeamTab");
  Wait(6);
  Order(R"(say 5 {"chatContent":"Hello"})");
  Order("delay v3/queryTeamMsg 2");
  Teams().TeamQueryMsg(nullptr);
  Tap("OtherAskLivesItem/_Button");
  Wait(3);
  EXPECT_THAT(Chat(), HasSubstr("1/5"));
}

TEST_F(Unanswered, ARequestForLivesWhoseReplyIsLostBeginsItsWait) {
  Join("Early Birds");
  Wait(6);
  Order("lose v3/applyHelpInTeam");
  bool asked = false;
  Teams().TeamApplyHelps([&](bool success) { asked = success; });
  Wait(1);
  EXPECT_TRUE(asked);
  EXPECT_GT(Teams().IsChatAskLivesDateTime(), 0);
}

TEST_F(Unanswered, ARequestForLivesFromAnotherPhoneBeginsItsWaitHereToo) {
  Join("Early Birds");
  Order("others off");
  const engine::Hold request = Get<HalcyraSdk>().TeamApplyHelps(UserId(), 5, "{}").Then([](const auto&) {});
  Wait(1);
  Skip(3600);
  Wait(6);
  EXPECT_NEAR(Teams().IsChatAskLivesDateTime(), 3 * 3600, 20);
}

TEST_F(Unanswered, ANameThatTheServerDidNotTakeIsNotThePlayers) {
  const std::string name = Teams().GetName();
  context.ui.ShowUIForms<EnterNameUIForm>()->Init(/*isForce=*/false, nullptr);
  Child("_InputField").Need<engine::InputField>().SetText("Rosie");
  phone.sheet.SetAnswer("server", standins::Ending::Fail);
  Tap("_Btn");
  Wait(1);
  EXPECT_FALSE(Shows("EnterNameUIForm"));
  EXPECT_EQ(Teams().GetName(), name);
}

TEST_F(Unanswered, TheTeamHearsTheNamesOfThoseWhoJoin) {
  Join("Early Birds");
  Visit("TeamTab");
  Wait(6);
  EXPECT_THAT(Chat(), testing::Not(HasSubstr("\n joined")));
}

TEST_F(Unanswered, ARequestThatIsFilledUpIsNotCounted) {
  TeamMsg request{.id = "1", .category = Constants::team_msg_category_help, .md5SenderId = "mate"};
  for (const auto& [given, counted] : {std::pair{R"(["a"])", 1}, {R"(["a"," "])", 0}}) {
    request.content = engine::Format(R"({"sumProgress":2,"curProgress":{0}})", given);
    EXPECT_EQ(CountTips({request}, "me").askLivesNum, counted);
  }
}

}  // namespace
}  // namespace game
