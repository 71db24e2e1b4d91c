#include "backend/wire/http_tools.h"
#include "backend/wire/wire_reader.h"
#include "engine/system/jobs.h"
#include "frame/text/utility.h"
#include "tests/support/backend_client.h"
#include "tests/support/mutate.h"

namespace game {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;
using testing::StartsWith;

std::string Bytes(std::string_view hex) {
  std::string bytes;
  for (const auto word : engine::Words(hex)) bytes += static_cast<char>(std::stoi(std::string(word), nullptr, 16));
  return bytes;
}

const std::string kLaunchReply =
    Bytes("92 cc c8 83 02 3c 81 04 92 90 96 a1 74 a1 6e a1 6c 03 32 07 09 92 01 02 06 91 a1 74");

// Notes the requests, and answers each with `reply`.
struct CannedHttp : engine::Http {
  engine::Hold Send(engine::Jobs& jobs, engine::HttpRequest request,
                    std::function<void(engine::HttpReply)> answer) override {
    got.push_back(std::move(request));
    return jobs.Later([answer, given = reply] { answer(given); });
  }
  std::string LastBody() const {
    std::string body;
    for (const auto& [bytes, file] : got.back().body) body += file.empty() ? bytes : *engine::ReadFile(file);
    return body;
  }

  std::vector<engine::HttpRequest> got;
  engine::HttpReply reply{.status = 200};
};

struct Wire : testing::Test, CannedHttp, tests::BackendClient {
  Wire() : BackendClient({}, {.http = this}) {
    sdk.Init(SdkConfig{.hostName = "h",
                       .port = 1,
                       .projectId = "p",
                       .version = "1.0.0",
                       .platformId = 2,
                       .channelId = 1,
                       .country = "de",
                       .language = "EN"});
  }
  template <class Reply>
  std::string Sent(Pending<Reply>) {
    return LastBody();
  }
  template <class Reply>
  static Reply Read(std::string_view hex) {
    return WireReader(Bytes(hex)).ReadReply<Reply>();
  }
};

TEST_F(Wire, ARequestIsARunOfValuesWithIntegersAtFullWidth) {
  const std::string one = "d2 00 00 00 01 ", two = "d2 00 00 00 02 ", pu = "a1 70 a1 75 ";
  const std::string launch = pu + "a2 45 4e " + two + one;
  const std::pair<std::string, std::string> kCases[] = {
      {Sent(sdk.UserLogin("u1")), "a1 70 a2 75 31 a5 31 2e 30 2e 30 d2 00 00 00 02"},
      {Sent(sdk.UserUidRegister()), "a1 70 a2 44 45 " + two + one + "a5 31 2e 30 2e 30 a0 a0 a0"},
      {Sent(sdk.Launch("u", {.topCategoryList = {1}})), launch + "90"},
      {Sent(sdk.Launch("u", {{1}, {}, {{2, "m"}}})), launch + "91 " + one + "90 91 92 " + two + "a1 6d"},
      {Sent(sdk.TeamEdit("u", {.minJoinLevel = 2, .status = 1})), pu + "a0 a0 " + one + two},
      {Sent(sdk.CompleteTeamTreasure("t", "u")), pu + "a1 74"},
      {Sent(sdk.EmailQuery("u")), pu + "a2 65 6e"},
      {Sent(sdk.EmailComplete("u", "m", "")), pu + "a1 6d a2 7b 7d"},
      {Sent(sdk.GroupQueryByCode({"u", 1, -1, 2, 1})),
       "a1 70 " + two + "a1 75 d3 00 00 00 00 00 00 00 01 d3 ff ff ff ff ff ff ff ff " + two + one},
      {Sent(sdk.TeamLeave(std::string(32, 'x'))).substr(0, 4), "a1 70 d9 20"},
      {Sent(sdk.TeamLeave(std::string(256, 'x'))).substr(0, 5), "a1 70 da 01 00"},
      {Sent(sdk.TeamLeave(std::string(65536, 'x'))).substr(0, 7), "a1 70 db 00 01 00 00"},
      {Sent(sdk.QueryMultiTransaction("u", std::vector<std::string>(16))).substr(0, 7), pu + "dc 00 10"},
  };
  for (const auto& [body, hex] : kCases) EXPECT_EQ(body, Bytes(hex)) << hex;

  SdkConfig& config = *sdk.GetSDKConfig();
  config.transformKey = 90;
  config.requestTimeOutSecond = 0;
  config.InitHttpsProtocol(true);
  EXPECT_THAT(Sent(sdk.UserLogin("u1")), StartsWith(Bytes("fb 2a")));
  EXPECT_EQ(got.back().address, "https://h:1/halcyraServer/v2/userLogin");
  EXPECT_EQ(got.back().timeOut, 15);
}

TEST_F(Wire, TheLaunchReplyIsReadByPositionAndNotAtAllIfCut) {
  reply.body = kLaunchReply;
  const Res_Launch launch = Ask(sdk.Launch("u", {}));
  EXPECT_EQ(launch.refreshSecond, 60);
  ASSERT_EQ(launch.teamTopInfoDictionary->Find(4)->size(), 1);
  EXPECT_EQ(launch.teamTopInfoDictionary->Find(4)->front().score, 7);
  EXPECT_EQ(launch.userTeamId, "t");
  EXPECT_FALSE(launch.userEmailsList || launch.userStrategyList);

  std::vector<std::string> hostile = {Bytes("92 cc c8 81 03 dd ff ff ff ff c0 c0"),
                                      Bytes("92 cc c8 81 09") + std::string(1'000'000, '\x91')};
  for (size_t size = 0; size < kLaunchReply.size(); ++size) hostile.push_back(kLaunchReply.substr(0, size));
  for (const std::string& body : hostile) {
    reply.body = body;
    EXPECT_FALSE(Await(sdk.Launch("u", {})));
    EXPECT_THAT(logged.back(), StartsWith("### Network is disable:"));
  }
}

TEST_F(Wire, ThePayloadIsReadOnlyForTheResultCodesThatHaveOne) {
  EXPECT_FALSE(Read<Res_UserLogin>("91 cc c8 c0").serverUserInfo);
  EXPECT_EQ(Read<Res_UserLogin>("91 cd 03 ea").code, 1002);
  EXPECT_THROW(Read<Res_UserLogin>("91 cc c8"), WireError);
  EXPECT_EQ(Read<Res_UserSaveData>("91 cc c8").code, 200);
  EXPECT_EQ(Read<Res_UserUidBind>("90 64 90 a1 75 c0").serverUserInfo->userId, "u");
  EXPECT_EQ(Read<Res_QueryServerTime>("91 d1 01 f4 d0 ff").curServerTime, -1);
  EXPECT_THROW(Read<Res_QueryServerTime>("92 cc c8 c0"), WireError);
  EXPECT_THROW(Read<Res_UserDelete>("91 ce 80 00 00 00"), WireError);

  const Team team = Read<Res_TeamCreate>("91 cd 03 ed a1 74 a0 a0 a0 32 00 07 00 a0 01 80").team;
  EXPECT_TRUE(team.id == "t" && team.score == 7 && !team.memberDictionary && !team.adminList);
  EXPECT_FALSE(Read<Res_EmailQuery>("92 cc c8 90").userEmailsList);
  EXPECT_EQ(Read<Res_EmailQuery>("92 cc c8 92 c0 95 a1 6d 03 a0 00 00").userEmailsList->size(), 1);
  const auto battle = Read<Res_TeamBattleInfo>("91 cc c8 a1 62 09 05 90 92 90 93 a1 6d c3 a1 64");
  EXPECT_TRUE(battle.endTime == 9 && battle.validTime == 5 && battle.teamMemberList->size() == 1);
  EXPECT_TRUE(battle.teamMemberList->front().isBan && battle.teamMemberList->front().userData == "d");
  // An unknown key before the team's, holding a value of every kind.
  EXPECT_EQ(Read<Res_Launch>("92 cc c8 82 09 98 c0 c3 ca 0 0 0 0 c4 01 0 d5 01 0 0 c7 01 01 0 81 d9 01 0 d1 0 0 ff "
                             "06 91 a1 74")
                .userTeamId,
            "t");
}

TEST_F(Wire, DamagedRepliesOnlyFail) {
  engine::Random random(5);
  const std::string alphabet = Bytes("00 01 04 80 81 90 91 9f a1 c0 c1 c6 c9 cf d3 db dc dd de df ff");
  const std::string seniors = Bytes("92 cc c8 92 9a a0 a0 1 2 3 4 5 81 a0 a0 80 80 93 80 91 92 a1 6d a0 1");
  EXPECT_EQ(WireReader(seniors).ReadReply<Res_SeniorGroup>().seniorGroupTop->userTopIndex, 1);
  int refused = 0;
  for (int round = 0; round < 5000; ++round) {
    std::string body = round % 2 ? kLaunchReply : seniors;
    for (int i = 0; i <= round % 3; ++i) tests::Mutate(body, alphabet, random);
    try {
      WireReader reader(body);
      if (round % 2) {
        reader.ReadReply<Res_Launch>();
      } else {
        reader.ReadReply<Res_SeniorGroup>();
      }
    } catch (const WireError&) {
      ++refused;
    }
  }
  EXPECT_GT(refused, 1000);
}

TEST_F(Wire, AFailedCheckOrAMissingStartSendsNothing) {
  const auto refuses = [&](auto request, const std::string& line) {
    EXPECT_FALSE(Await(std::move(request))) << line;
    EXPECT_EQ(logged.back(), "### " + line);
  };
  const std::string empty = " could not to be null or empty string";
  refuses(sdk.TeamJoin("", ""), "TeamJoin userId" + empty);
  refuses(sdk.UserSaveData("u", ""), "UserSaveData userId, userData" + empty);
  refuses(sdk.TeamChat("u", "", ""), "TeamChat content" + empty);
  refuses(sdk.EmailQuery(""), "complete user email userId" + empty);
  refuses(sdk.EmailMultiComplete("u", {}, ""), "complete user emailIdList could not to be null or empty");
  refuses(sdk.SeniorGroupJoin(0, "u", "d"), "SeniorGroupJoin category can not be less than 0");

  HalcyraSdk unstarted(scene);
  unstarted.Init(std::nullopt);
  const std::string notStarted = "SDK is not init.Please call HalcyraSdk.init() when launch application";
  refuses(unstarted.QueryServerTime(), notStarted);
  refuses(unstarted.UploadArchive("u", "", "", ""), notStarted);
  refuses(unstarted.DownloadArchive("u", "", ""), notStarted);
  unstarted.AddDataEvent("u", "e", true);
  EXPECT_THAT(got, IsEmpty());
}

TEST_F(Wire, TheLogHasASwitchAndNeverAWholeSecret) {
  std::string heard;
  for (const char* name : {"a", "b"}) sdk.RegisterLogEventHandleFunc([&, name](const auto&) { heard += name; });
  sdk.Log("### line");
  EXPECT_EQ(heard, "ab");

  WriteAsset("secret-user.zip", "x");
  reply.body = "200#secret-code";
  Ask(sdk.UploadArchive("secret-user", ownAssets.path, "/secret-user.zip", "secret-old"));
  EXPECT_EQ(logged.back(), "### UploadArchive res:200#***code");
  sdk.SetLogStatus(false);
  heard.clear();
  EXPECT_FALSE(Await(sdk.DownloadArchive("secret-\"user", ownAssets.path, "/in.zip")));
  EXPECT_EQ(LastBody(), R"({"projectId":"p","userId":"secret-\"user"})");
  EXPECT_EQ(logged.back(), R"(### sendContext:{"projectId":"p","userId":"***user"})");
  EXPECT_EQ(heard, "");
  EXPECT_THAT(logged, Not(Contains(HasSubstr("secret"))));
  EXPECT_THAT(errors, IsEmpty());
}

TEST_F(Wire, AnUploadIsAFormAndItsReplyALine) {
  WriteAsset("a.zip", "bytes");
  const std::tuple<int, const char*, int, const char*> kCases[] = {{200, "200#next\r\nmore", 200, "next"},
                                                                   {200, "200", 100, ""},
                                                                   {200, "1005", 1005, ""},
                                                                   {200, "", 100, ""},
                                                                   {500, "200#next", 100, ""},
                                                                   {0, "", 100, ""}};
  for (const auto& [status, line, code, uploadCode] : kCases) {
    reply = {.status = status, .body = line};
    const Res_UploadArchive record = Ask(sdk.UploadArchive("u", ownAssets.path, "/a.zip", "old"));
    EXPECT_TRUE(record.code == code && record.uploadCode == uploadCode) << line;
  }
  const std::string type = got.back().headers.at(0).second, boundary = "--" + type.substr(type.find('=') + 1);
  const std::string part = boundary + "\r\nContent-Disposition: form-data; name=";
  EXPECT_EQ(LastBody(), part + "\"file\"; filename=\"/a.zip\"\r\n\r\nbytes\r\n" + part + "\"userId\"\r\n\r\nu\r\n" +
                            part + "\"projectId\"\r\n\r\np\r\n" + part + "\"uploadCode\"\r\n\r\nold\r\n" + boundary +
                            "--");

  got.clear();
  WriteAsset("a\"b", "bytes");
  for (const char* name : {"/a\"b", "/missing"}) EXPECT_FALSE(Await(sdk.UploadArchive("u", ownAssets.path, name, "")));
  EXPECT_THAT(got, IsEmpty());
}

TEST_F(Wire, ADownloadAppendsOnlyAWholeReplyWhoseHeaderSays200) {
  const std::tuple<engine::HttpReply, int, const char*> kCases[] = {
      {{404, {{"Code", "200"}, {"uploadCode", "c"}}, "new"}, 200, "oldnew"},
      {{200, {{"code", "1004"}}, "new"}, 1004, "old"},
      {{200, {}, "new"}, 0, "old"},
      {{0, {{"code", "200"}}, "ne"}, 0, "old"}};
  for (const auto& [given, code, content] : kCases) {
    WriteAsset("a.zip", "old");
    reply = given;
    EXPECT_EQ(Await(sdk.DownloadArchive("u", ownAssets.path, "/a.zip")).value_or(Res_DownloadArchive{}).code, code);
    EXPECT_EQ(engine::ReadFile(ownAssets.path + "/a.zip"), content);
  }
}

TEST_F(Wire, DataEventsGoOutInThrees) {
  SdkConfig& config = *sdk.GetSDKConfig();
  config.campaign = "a\"b";
  sdk.refreshSdkConfig();
  EXPECT_EQ(config.baseLabel,
            R"({"version":"1.0.0","platform":2,"userCategory":"","country":"de","origin":"","campaign":"a\"b"})");
  config.baseLabel = "";
  for (const char* event : {"1", "2"}) sdk.AddDataEvent("u", event, false);
  EXPECT_THAT(got, IsEmpty());
  sdk.AddDataEvent("u", "3", false);
  const std::string event = " 94 a1 70 a1 75 a0 a1 ";
  EXPECT_EQ(LastBody(), Bytes("93" + event + "31" + event + "32" + event + "33"));
  sdk.AddDataEvent("u", "4", true);
  EXPECT_EQ(LastBody(), Bytes("91" + event + "34"));
}

TEST(FormEncoding, IsForEveryTypeButJson) {
  const TextMap parameters{{"a", "x y&é"}, {"b", R"({"c":1})"}};
  EXPECT_EQ(HttpTools::FormatPostParameters(parameters, "text/plain"), "a=x%20y%26%C3%A9&b=%7B%22c%22%3A1%7D");
  EXPECT_EQ(HttpTools::FormatPostParameters(parameters, " Application/JSON "), R"({"a":"x y&é","b":{"c":1}})");
}

TEST(Transport, AnHttpErrorIsQuietAndSilenceLastsFifteenSeconds) {
  tests::BackendClient client;
  client.sheet.SetAnswer("server", standins::Ending::Fail);
  EXPECT_FALSE(client.Await(client.sdk.QueryServerTime()));
  EXPECT_EQ(client.logged.back(), "### Req_QueryServerTime Serialize");

  client.sheet.SetAnswer("server", standins::Ending::Silent);
  const double start = client.scene.clock.Real();
  EXPECT_FALSE(client.Await(client.sdk.QueryServerTime()));
  EXPECT_NEAR(client.scene.clock.Real() - start, 15, 0.001);
  EXPECT_THAT(client.logged.back(), StartsWith("### Network is disable:"));
}

TEST(Transport, OverlappingCallsGetTheirOwnRepliesAndADroppedOneNone) {
  tests::BackendClient client;
  std::vector<std::string> answers;
  const auto ask = [&](const char* code) {
    return client.sdk.QueryWeChatOpenId(code).Then([&, code](const auto& reply) {
      EXPECT_THAT(reply->openId, HasSubstr(DidorEzir::Utility::GetMD5Hash(code)));
      answers.push_back(code);
    });
  };
  client.network.Order("", "delay v1/weChatQuerySession 2");
  const engine::Hold slow = ask("slow");
  ask("dropped while held back").End();
  client.network.Order("", "delay v1/weChatQuerySession 0");
  const engine::Hold quick = ask("quick");
  ask("dropped").End();
  EXPECT_THAT(answers, IsEmpty());
  client.Wait(3);
  EXPECT_THAT(answers, ElementsAre("quick", "slow"));
}

}  // namespace
}  // namespace game
