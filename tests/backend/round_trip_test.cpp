#include <set>

#include "frame/text/utility.h"
#include "standins/server/server.h"
#include "standins/server/wire.h"
#include "tests/support/backend_client.h"
#include "tests/support/mutate.h"
#include "tests/support/process.h"

namespace game {
namespace {

using DidorEzir::Utility::GetMD5Hash;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

// Every operation, against the embedded server or through sockets against the server's own program.
class Tour : public tests::BackendClient {
 public:
  using BackendClient::BackendClient;

  std::vector<std::string> Run() {
    a = NewUser(R"({"PlayerLevel":9999,"UserNickName":"QQ=="})");
    b = NewUser(R"({"PlayerLevel":40,"UserNickName":"Qg=="})");
    network.Order(a, "others off");
    Users();
    Archive();
    Teams();
    TeamEvents();
    MailAndLaunch();
    Groups();
    SeniorGroups();
    Transactions();
    Removal();
    return TakeRequests();
  }

 private:
  void Users() {
    const std::string c = Ask(sdk.UserUidLogin("apple-1", "apple")).serverUserInfo->userId;
    EXPECT_EQ(Ask(sdk.UserUidLogin("apple-1", "apple")).serverUserInfo->userId, c);
    EXPECT_EQ(Ask(sdk.UserUidBind(a, "apple", "apple-1")).serverUserInfo->userId, c);
    EXPECT_EQ(Ask(sdk.UserUidBind(a, "apple", "apple-2")).code, 200);
    EXPECT_EQ(Ask(sdk.UserUidBind(a, "apple", "apple-3")).code, 1003);

    EXPECT_EQ(Ask(sdk.UserOverrideData(c, R"({"x":1,"userData":{"p":1,"q":1}})")).code, 200);
    EXPECT_EQ(Ask(sdk.UserSaveData(c, R"({"y":2,"userData":"{\"q\":2}"})")).code, 200);
    EXPECT_EQ(Ask(sdk.UserSaveData(c, R"({"x":3,"userData":7})")).code, 1001);
    EXPECT_EQ(Ask(sdk.UserOverrideData(c, "{}")).code, 1001);
    EXPECT_EQ(Ask(sdk.QueryUserData(c)).serverUserInfo->data, R"({"x":1,"userData":{"p":1,"q":2},"y":2})");
    EXPECT_EQ(Ask(sdk.DeleteUser(c)).code, 200);
    EXPECT_EQ(Ask(sdk.UserLogin(c)).code, 1002);
    EXPECT_NE(Ask(sdk.UserUidLogin("apple-1", "apple")).serverUserInfo->userId, c);

    const std::string project = std::exchange(sdk.GetSDKConfig()->projectId, "another");
    EXPECT_EQ(Ask(sdk.UserLogin(a)).code, 1004);
    sdk.GetSDKConfig()->projectId = project;
    sdk.AddDataEvent(a, "event", true);
    Step();
  }

  void Archive() {
    std::string bytes;
    for (engine::Random random(1); bytes.size() < 5 << 20;)
      bytes += std::string(99, char(random.Bits())) + "\r\n--\r\n\r\n";
    WriteAsset("up.zip", bytes);
    const auto upload = [&](const std::string& code) {
      return Ask(sdk.UploadArchive(a, ownAssets.path, "/up.zip", code));
    };
    EXPECT_EQ(Ask(sdk.DownloadArchive(a, ownAssets.path, "/down.zip")).code, 1004);
    const std::string first = upload("any").uploadCode;
    const std::string second = Ask(sdk.DownloadArchive(a, ownAssets.path, "/down.zip")).uploadCode;
    EXPECT_TRUE(engine::ReadFile(ownAssets.path + "/down.zip") == bytes);
    WriteAsset("up.zip", "small");
    EXPECT_EQ(upload(first).code, 1004);
    EXPECT_EQ(upload(second).code, 200);
  }

  void Teams() {
    team = Ask(sdk.TeamCreate(a, {"Item2", "Crumb Club", "Hello", 1, 10})).team.id;
    const Res_TeamCreate again = Ask(sdk.TeamCreate(a, {"Item2", "Another", "", 1, 0}));
    EXPECT_TRUE(again.code == 1005 && again.team.id == team);
    EXPECT_EQ(Ask(sdk.TeamEdit(a, {"Item3", "Edited", 20, 1})).code, 200);
    EXPECT_EQ(Ask(sdk.TeamQuery(b)).teamBaseInfoList.at(0).id, team);
    const TeamBaseInfo found = Ask(sdk.TeamSearch("UMB cl")).teamBaseInfoList.at(0);
    EXPECT_TRUE(found.id == team && found.curMemberCount == 1 && found.maxMemberCount == 50);
    const Team joined = Ask(sdk.TeamJoin(b, team)).team;
    EXPECT_TRUE(joined.minJoinLevel == 20 && joined.score == 10039 && joined.leaderId == GetMD5Hash(a));

    EXPECT_EQ(Ask(sdk.TeamChat(a, "Good morning", "")).code, 200);
    const Res_TeamQueryMsg chat = Ask(sdk.TeamQueryMsg(b, ""));
    EXPECT_THAT(chat.teamMsgList.back().content, HasSubstr("Good morning"));
    EXPECT_FALSE(Ask(sdk.TeamQueryMsg(b, chat.teamMsgMd5)).isUpdate);

    const std::string request = Ask(sdk.TeamApplyHelps(a, 5, "")).teamMsgList.back().id;
    EXPECT_EQ(Ask(sdk.TeamGivingLife(b, request)).code, 200);
    EXPECT_NE(Ask(sdk.TeamGivingLife(b, request)).code, 200);
    EXPECT_EQ(Ask(sdk.EmailQuery(a)).userEmailsList->size(), 1);
    const std::string gift = Ask(sdk.TeamSendWelfareMsg(a, "season", "")).teamMsgList.back().id;
    EXPECT_EQ(Ask(sdk.TeamReceiveWelfareMsg(b, gift)).code, 200);

    EXPECT_THAT(*Ask(sdk.TeamAddAdmin(a, GetMD5Hash(b))).adminList, ElementsAre(GetMD5Hash(b)));
    EXPECT_EQ(Ask(sdk.TeamQueryInfo(team)).team.adminList->size(), 1);
    EXPECT_THAT(*Ask(sdk.TeamRemoveAdmin(a, GetMD5Hash(b))).adminList, IsEmpty());
  }

  // Which of the two events runs depends on the day, and the server's own program goes by the system's date.
  void TeamEvents() {
    Ask(sdk.TeamJoin(NewUser(), team));
    EXPECT_FALSE(Ask(sdk.QueryUserTeamData(a)).userTeamData.isBattleLessMinMember);
    const size_t before = requests.size();
    const std::string battle = Ask(sdk.QueryTeamBattleInfo(a)).battleId;
    const std::string race = Ask(sdk.QueryTeamTreasureInfo(a)).treasureId;
    Ask(sdk.QueryHistoryTeamBattleInfo(battle, a));
    Ask(sdk.QueryHistoryTeamTreasureInfo(race, a));
    Ask(sdk.CompleteTeamTreasure(race, a));
    for (size_t i = before; i < requests.size(); ++i) {
      requests[i] = std::make_shared<standins::Traffic>(requests[i]->path);
    }
  }

  void MailAndLaunch() {
    network.Order(a, R"(mail 3 {"title":"Two  blanks"})");
    const LaunchParams all{{1, 2, 3, 4, 5, 6, 7, 8}, {1, 2, 3, 4, 5}};
    const Res_Launch launch = Ask(sdk.Launch(a, all));
    EXPECT_TRUE(launch.userTeamId == team && launch.serverUserInfo->userId == a && launch.refreshSecond == 60);
    EXPECT_EQ(launch.topInfoDictionary->Find(1)->size(), 100);
    const entry::TopInfo best = launch.topInfoDictionary->Find(2)->at(0);
    EXPECT_TRUE(best.encryptUserId == GetMD5Hash(a) && best.teamId == team && best.teamName == "Crumb Club");
    EXPECT_THAT(*launch.topInfoDictionary->Find(3), IsEmpty());
    const entry::TeamTopInfo first = Ask(sdk.QueryTopInfo(b, {5})).teamTopInfoDictionary.Find(5)->at(0);
    EXPECT_TRUE(first.id == team && first.curMemberCount == 3 && first.maxMemberCount == 50);
    EXPECT_EQ(Ask(sdk.QueryFameInfo()).fameInfosList.at(0).fameMemberInfoList.at(0).md5UserId, GetMD5Hash(a));
    EXPECT_EQ(Ask(sdk.Launch(b, {})).code, 200);

    const std::vector<UserEmail> mails = *launch.userEmailsList;
    EXPECT_EQ(mails.at(1).content, R"({"title":"Two  blanks"})");
    EXPECT_EQ(Ask(sdk.EmailRead(a, mails[1].id)).code, 200);
    EXPECT_EQ(Ask(sdk.EmailComplete(a, mails[0].id, "")).code, 200);
    EXPECT_EQ(Ask(sdk.EmailMultiComplete(a, {mails[1].id, mails[0].id}, "")).code, 1001);
    EXPECT_EQ(Ask(sdk.EmailQuery(a)).userEmailsList->at(0).status, Constants::email_status_read);
    EXPECT_EQ(Ask(sdk.EmailMultiComplete(a, {mails[1].id}, "")).code, 200);

    const ConfigInfo common = launch.configInfoList->at(0);
    EXPECT_TRUE(common.isUpdate && common.md5 == GetMD5Hash(common.value));
    const auto configuration = Ask(sdk.QueryConfigInfo(a, {{1, common.md5}})).configInfoList;
    EXPECT_TRUE(!configuration.at(0).isUpdate && configuration.at(2).isUpdate);
    EXPECT_FALSE(Ask(sdk.QueryVersionUpdateInfo(a)).isUpdate);
  }

  void Groups() {
    const int64_t start = Ask(sdk.QueryServerTime()).curServerTime, end = start + 3'600'000;
    const std::string group = Ask(sdk.GroupJoin({a, start, end, "of a", 0})).groupId;
    EXPECT_EQ(*Ask(sdk.GroupJoin({b, start, end, "of b", 0})).memberInfoDict->Find(GetMD5Hash(a)), "of a");
    EXPECT_EQ(Ask(sdk.GroupSaveData(b, group, "new of b", 0)).code, 200);
    EXPECT_EQ(*Ask(sdk.GroupQuery(group, 0)).memberInfoDict->Find(GetMD5Hash(b)), "new of b");
    EXPECT_EQ(Ask(sdk.GroupQueryByCode({a, start, end, 0})).groupId, group);
  }

  void SeniorGroups() {
    const std::string group = Ask(sdk.SeniorGroupJoin(1, b, "of b")).seniorGroup->id;
    EXPECT_EQ(Ask(sdk.SeniorGroupJoin(1, a, "of a")).seniorGroupTop->userTopIndex, 2);
    EXPECT_EQ(Ask(sdk.SeniorGroupSaveData(b, group, "new of b", 1)).code, 200);
    EXPECT_EQ(Ask(sdk.SeniorGroupQuery(a, group, 1)).seniorGroupTop->memberInfoDict.begin()->second, "new of b");
    EXPECT_EQ(Ask(sdk.SeniorGroupAward(a, group, 1)).awardInfoDict.Find("top")->index, 2);
    EXPECT_EQ(Ask(sdk.SeniorGroupAward(a, group, 1)).code, 1001);
    EXPECT_EQ(Ask(sdk.Launch(a, {{8}})).seniorGroupInfoList->size(), 1);
  }

  void Transactions() {
    const std::string id = engine::FromJson<TextMap>(Ask(sdk.CreateTransaction(a, "coins", 1)).transactionInfo)["id"];
    EXPECT_EQ(Ask(sdk.QueryTransaction(a, id)).productId, "coins");
    EXPECT_EQ(Ask(sdk.QueryTransaction(b, id)).code, 1001);
    EXPECT_EQ(Ask(sdk.QueryMultiTransaction(a, {id})).transactionInfos->at(0).status, 2);
    network.Order(a, "pay " + id);
    EXPECT_EQ(Ask(sdk.QueryMultiTransaction(a, {id})).transactionInfos->at(0).status, 1);
    EXPECT_THAT(Ask(sdk.QueryWeChatOpenId("code")).openId, Not(IsEmpty()));
  }

  void Removal() {
    EXPECT_NE(Ask(sdk.TeamKickMember(b, GetMD5Hash(a))).code, 200);
    EXPECT_EQ(Ask(sdk.TeamKickMember(a, GetMD5Hash(b))).code, 200);
    EXPECT_EQ(Ask(sdk.TeamQueryMsg(b, "")).code, 1005);
    EXPECT_EQ(Ask(sdk.TeamLeave(a)).code, 200);
    network.Order(a, "forget");
    EXPECT_NE(Ask(sdk.QueryTopInfo(b, {1})).topInfoDictionary.Find(1)->at(0).encryptUserId, GetMD5Hash(a));
  }

  std::string a, b, team;
};

TEST(RoundTrip, EveryOperationGivesTheSameInProcessAndThroughSockets) {
  const std::vector<std::string> inProcess = Tour().Run();
  std::set<std::string_view> paths;
  for (const std::string& line : inProcess) paths.insert(engine::Words(line)[0]);
  EXPECT_EQ(paths.size(), 55);

  const engine::TemporaryFolder folder;
  const tests::ServerProcess server(folder.path);
  EXPECT_EQ(Tour({.backend = server.address}).Run(), inProcess);
}

// Before each request, gives the server damaged copies of it, in the state that the real one will find. Whatever these
// change is undone.
class Vandal : public engine::Http {
 public:
  engine::Hold Send(engine::Jobs& jobs, engine::HttpRequest request,
                    std::function<void(engine::HttpReply)> answer) override {
    Damage(request);
    return network->Send(jobs, std::move(request), std::move(answer));
  }

  standins::Network* network = nullptr;
  standins::Deployment deployment;
  std::set<std::string> accepted;  // the paths that have carried out a damaged request

 private:
  void Damage(const engine::HttpRequest& request) {
    standins::Server& server = network->EmbeddedServer();
    standins::Request sound{request.method, request.address.substr(request.address.find(standins::kOperationRoot))};
    for (const auto& [name, value] : request.headers) {
      if (name == "Content-Type") sound.contentType = value;
    }
    for (const auto& [bytes, file] : request.body) sound.body += file.empty() ? bytes : "PK";
    const bool isPacked = sound.contentType == "application/x-msgpack";
    const std::string plain = isPacked ? deployment.Transform(sound.body) : sound.body;

    const standins::Database::Transaction undone(server.store);
    standins::Request damaged = sound;
    for (int round = 0; round < 100; ++round) {
      damaged.body = plain;
      for (int times = random.Whole(1, 3); times > 0; --times) {
        tests::Mutate(damaged.body, std::string_view("\0\1\x7f\x80\x91\xc0\xd2\xff{}\"-9e", 14), random);
      }
      if (round == 0) damaged.body = std::string(100'000, '\x91');  // lists in lists
      if (isPacked) damaged.body = deployment.Transform(damaged.body);
      const standins::Response response = server.Handle(damaged);
      EXPECT_EQ(response.status, 200) << sound.path << ": " << response.body;
      if (isPacked && standins::CodeOf(deployment.Transform(response.body.substr(0, 16))) == 200) {
        accepted.insert(sound.path);
      }
    }
    EXPECT_EQ(server.Handle(sound).status, 200) << sound.path;
  }

  engine::Random random{9};
};

TEST(RoundTrip, DamagedRequestsHarmNoOperation) {
  Vandal vandal;
  Tour tour({}, {.http = &vandal});
  vandal.network = &tour.network;
  vandal.deployment = tour.scene.assets.Settings<standins::Deployment>("HCSdkSettings");
  tour.Run();
  EXPECT_GT(vandal.accepted.size(), 35);  // most of the others take nothing but ids
}

struct OverTime : testing::Test, tests::BackendClient {
  void SetDate(const char* date) { scene.clock.Set({*engine::DateTime::FromIso(date)}); }
  std::string Strategies(const std::string& user) {
    std::string text;
    const Res_Launch launch = Ask(sdk.Launch(user, {{4}}));
    for (const UserStrategy& strategy : *launch.userStrategyList) {
      text += engine::Format("{0} {1} h {2}\n", strategy.id, std::lround(strategy.remainingTime / 3.6e6),
                             strategy.strategyInfoList.at(0));
    }
    return text;
  }
};

TEST_F(OverTime, RacePointsAddUpAndStayInTheHistory) {
  SetDate("2026-01-09T12:00");
  const std::string user = NewUser();
  network.Order(user, "others off");
  Ask(sdk.TeamCreate(user, {"Item1", "Racers", "", 1, 0}));
  const std::string race = Ask(sdk.QueryTeamTreasureInfo(user)).treasureId;
  for (const int points : {2, 3}) {
    Ask(sdk.UserSaveData(user, engine::Format(R"({"userData":{"RacingActivityDataNum":{0}}})", points)));
  }
  EXPECT_EQ(Ask(sdk.QueryTeamTreasureInfo(user)).sumItemCount, 5);
  SetDate("2026-01-16T12:00");
  const Res_TeamTreasureInfo past = Ask(sdk.QueryHistoryTeamTreasureInfo(race, user));
  EXPECT_EQ(past.sumItemCount, 5);
  EXPECT_THAT(past.teamMemberList->at(0).userData, HasSubstr(R"("RacingActivityDataNum":5)"));
}

TEST_F(OverTime, AnUnpaidTransactionExpiresAfterAnHour) {
  const std::string user = NewUser();
  const std::string id = engine::FromJson<TextMap>(Ask(sdk.CreateTransaction(user, "coins", 1)).transactionInfo)["id"];
  scene.clock.Skip(3600);
  Step();
  EXPECT_EQ(Ask(sdk.QueryMultiTransaction(user, {id})).transactionInfos->at(0).status, 5);
  EXPECT_THROW(network.Order(user, "pay " + id), std::runtime_error);
}

TEST_F(OverTime, StrategiesFollowTheCalendarUnlessTheOperatorSaysOtherwise) {
  const std::string user = NewUser();
  SetDate("2026-01-02T00:00");
  EXPECT_THAT(Strategies(user), HasSubstr(R"({"_id":"InternalPurchaseLayering","content":{}})"));
  EXPECT_THAT(Strategies(user), HasSubstr(R"(PassCheck-0 696 h {"_id":"PassCheck","content":{"level":34}})"));
  EXPECT_THAT(Strategies(user),
              HasSubstr(R"(72 h {"_id":"CollectActivity","content":{"level":54,"id":1,)"
                        R"("introduceTitle":3411,"introduceDescribe":3412,"tabulation":[1,2,3,4,5,6]}})"));
  SetDate("2026-01-05T00:00");
  EXPECT_THAT(Strategies(user), Not(HasSubstr("CollectActivity")));
  SetDate("2026-02-08T00:00");
  EXPECT_THAT(Strategies(user), testing::AllOf(HasSubstr("PassCheck-1 "), HasSubstr(R"("id":8,)"), HasSubstr("[101,")));
  SetDate("2025-12-27T00:00");
  EXPECT_THAT(Strategies(user), testing::AllOf(HasSubstr("PassCheck--1 120 h"), HasSubstr(R"("id":10,)")));

  network.Order(user, R"(strategy PassCheck 7200 {"level":2})");
  network.Order(user, "strategy CollectActivity 0");
  EXPECT_THAT(Strategies(user), testing::AllOf(HasSubstr(R"(2 h {"_id":"PassCheck","content":{"level":2}})"),
                                               Not(HasSubstr("34")), Not(HasSubstr("CollectActivity"))));
}

}  // namespace
}  // namespace game
