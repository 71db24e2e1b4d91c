#include <thread>

#include "engine/system/jobs.h"
#include "tests/support/loopback_server.h"
#include "tests/support/test_scene.h"

namespace engine {
namespace {

using testing::EndsWith;
using testing::HasSubstr;
using tests::LoopbackServer;

struct HttpTest : testing::Test, tests::TestScene {
  HttpReply Fetch(HttpRequest request) {
    std::vector<HttpReply> replies;
    const auto mainThread = std::this_thread::get_id();
    const Hold hold = scene.devices.http.Send(scene.jobs, std::move(request), [&](HttpReply reply) {
      EXPECT_EQ(std::this_thread::get_id(), mainThread);
      replies.push_back(std::move(reply));
    });
    EXPECT_TRUE(replies.empty());
    Step(3);
    EXPECT_EQ(replies.size(), 1u);
    return replies.at(0);
  }
  const std::string file = ownAssets.path + "/download";
};

TEST_F(HttpTest, PostsBytesAndFilesWithTheirExactLength) {
  LoopbackServer server("HTTP/1.1 404 No\r\nUpload-Code: 7\r\nContent-Length: 4\r\n\r\ngone");
  const std::string bytes("\0\1\xff", 3), large(100'000, 'z');
  WriteFile(file, large);
  const HttpReply reply = Fetch({"POST",
                                 server.Address(),
                                 {{"Content-Type", "multipart/form-data; boundary=b"}},
                                 {{"--b\r\n\r\n" + bytes}, {.file = file}, {"\r\n--b--"}}});
  EXPECT_THAT(server.Request(), HasSubstr("Content-Length: 100017\r\n"));
  EXPECT_THAT(server.Request(), HasSubstr("boundary=b\r\n"));
  EXPECT_THAT(server.Request(), EndsWith("\r\n\r\n--b\r\n\r\n" + bytes + large + "\r\n--b--"));
  EXPECT_EQ(reply.status, 404);
  EXPECT_EQ(reply.Header("upload-code"), "7");
  EXPECT_EQ(reply.body, "gone");
}

TEST_F(HttpTest, ADownloadGoesOnAtItsOffsetAndNeverSpoilsTheFile) {
  const std::pair<const char*, const char*> cases[] = {
      {"206 Rest\r\nContent-Range: bytes 3-5/6\r\nContent-Length: 3\r\n\r\ndef", "abcdef"},
      {"200 All\r\nContent-Length: 6\r\n\r\nABCDEF", "ABCDEF"},
      {"206 Other\r\nContent-Range: bytes 1-3/6\r\nContent-Length: 3\r\n\r\nbcd", "abc"},
      {"500 Sorry\r\nContent-Length: 3\r\n\r\nbad", "abc"},
  };
  for (const auto& [reply, expected] : cases) {
    LoopbackServer server(std::string("HTTP/1.1 ") + reply);
    WriteFile(file, "abc");
    int64_t told = 3;
    Fetch(
        {.address = server.Address(), .intoFile = file, .offset = 3, .progress = [&](int64_t bytes) { told = bytes; }});
    EXPECT_THAT(server.Request(), HasSubstr("Range: bytes=3-\r\n"));
    EXPECT_EQ(ReadFile(file), expected);
    EXPECT_EQ(told, std::ssize(*ReadFile(file)));
  }
}

TEST_F(HttpTest, ADownloadFollowsARedirect) {
  const LoopbackServer present("HTTP/1.1 200 OK\r\nContent-Length: 4\r\n\r\nhere"),
      former("HTTP/1.1 301 Moved\r\nLocation: " + present.Address() + "\r\nContent-Length: 4\r\n\r\ngone");
  Fetch({.address = former.Address(), .intoFile = file});
  EXPECT_EQ(ReadFile(file), "here");
}

TEST_F(HttpTest, EveryFailureCallsBackWithItsReason) {
  const LoopbackServer hanging("", LoopbackServer::Then::Hang),
      halfWay("HTTP/1.1 200 OK\r\nContent-Length: 9\r\n\r\nhalf");
  const std::string absent = LoopbackServer("").Address();
  for (const std::string& address :
       {hanging.Address(), halfWay.Address(), absent, std::string("file:///etc/hostname")}) {
    const HttpReply reply = Fetch({.address = address, .timeOut = 0.3});
    EXPECT_EQ(reply.status, 0) << address;
    EXPECT_NE(reply.failure, "") << address;
  }
  const LoopbackServer stalling("HTTP/1.1 200 OK\r\nContent-Length: 9\r\n\r\n", LoopbackServer::Then::Hang);
  EXPECT_NE(Fetch({.address = stalling.Address(), .stallTimeOut = 1}).failure, "");
}

TEST_F(HttpTest, AConnectionServesTheNextRequestAndNoneIsRepeatedIfItBreaks) {
  const std::string done = "HTTP/1.1 200 OK\r\nContent-Length: 0\r\n\r\n";
  LoopbackServer server(done, LoopbackServer::Then::Close, {done, "", done});
  std::vector<int> results;
  for (const char* body : {"first", "second", "third", "fourth"}) {
    results.push_back(Fetch({"POST", server.Address(), {}, {{body}}, 5}).status);
  }
  EXPECT_THAT(results, testing::ElementsAre(200, 200, 0, 200));
  EXPECT_THAT(server.Request(), testing::ContainsRegex("first.*second.*third.*fourth$"));
}

TEST_F(HttpTest, AReplyIsDroppedIfItsFormIsDestroyed) {
  const LoopbackServer server("HTTP/1.1 200 OK\r\nContent-Length: 0\r\n\r\n");
  auto& form = scene.root.Add("form").Add<Component>();
  form.Keep(scene.devices.http.Send(scene.jobs, {.address = server.Address()}, [](HttpReply) { FAIL(); }));
  form.object.Destroy();
  Step(2);
}

TEST_F(HttpTest, JobsAreDeliveredInTheOrderOfTheirStartWhateverFails) {
  std::string order;
  const Hold slow = scene.jobs.Start([](auto&) { std::this_thread::sleep_for(std::chrono::milliseconds(20)); },
                                     [&] { order += "slow "; });
  const Hold failing = scene.jobs.Start([](auto&) { throw std::runtime_error("burnt"); }, [&] { order += "failing"; });
  scene.Post([] { throw std::runtime_error("spilt"); });
  scene.Post([&] { order += "posted "; });
  Step();
  EXPECT_EQ(order, "posted slow failing");
  EXPECT_EQ(errors.size(), 2u);
}

}  // namespace
}  // namespace engine
