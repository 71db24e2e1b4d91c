#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <thread>

#include "frame/constants/storage_keys.h"
#include "frame/hooks.h"
#include "frame/native_names.h"
#include "frame/time/clock_set_back.h"
#include "frame/time/network_time.h"
#include "tests/support/test_app.h"

namespace game {
namespace {

using engine::AddSeconds;
using engine::DateTime;
using engine::SecondsBetween;
using testing::ElementsAre;

constexpr int kHour = 3600;

DateTime At(std::string_view iso) { return DateTime::FromIso(iso).value(); }

TEST(Dates, WeeksRunFromMondayToSunday) {
  EXPECT_EQ(TimeMgr::DayOfWeek(At("2024-03-10")), 7);
  EXPECT_EQ(TimeMgr::FirstDayWeek(At("2024-03-10T18:00")), At("2024-03-04"));
  EXPECT_EQ(TimeMgr::FirstDayWeek(At("2024-03-04")), At("2024-03-04"));
  EXPECT_TRUE(TimeMgr::InSameWeek(At("2024-03-06"), At("2024-03-10T23:59:59")));
  EXPECT_FALSE(TimeMgr::InSameWeek(At("2024-03-06"), At("2024-03-11")));
  EXPECT_FALSE(TimeMgr::InSameWeek(At("2024-03-06"), At("2024-03-03T23:59:59")));
}

TEST(Dates, OnlyALaterMomentIsAhead) {
  EXPECT_TRUE(TimeMgr::IsNextDay(At("2024-03-10T00:10"), At("2024-03-09T23:50")));
  EXPECT_FALSE(TimeMgr::IsNextDay(At("2024-03-10T23:50"), At("2024-03-10T00:10")));
  EXPECT_FALSE(TimeMgr::IsNextDay(At("2024-03-08"), At("2024-03-10")));
  EXPECT_EQ(TimeMgr::GetSubSeconds(At("2024-03-10T00:10"), At("2024-03-10")), 600);
  EXPECT_EQ(TimeMgr::GetSubSeconds(At("2024-03-10"), At("2024-03-10T00:10")), 0);
  EXPECT_EQ(TimeMgr::ConvertUtcTime(1704067200), At("2024-01-01"));
}

// Only the clocks run, so that no service has timers of its own.
struct Clocks : testing::Test, tests::TestApp {
  void StartClocks() {
    app.store.Init();
    time.Init();
  }
  void HearServer(engine::UtcTime truth) { time.SetServerTime({AddSeconds(truth, 8 * kHour)}); }
  int64_t SavedOffset() { return app.store.GetObjectData<int64_t>(ProConst::DATA_SPECIAL_SERVER_TIME_OFFSET, -1); }
  auto Note() {
    return [this](int left) { fired.push_back(left); };
  }

  TimeMgr time{context};
  std::vector<int> fired;
};

struct Timers : Clocks {
  Timers() { StartClocks(); }
};

TEST_F(Timers, TagsBeginAt1001AndNeverRepeat) {
  EXPECT_EQ(time.SetTimeout(1, {}), 1001);
  time.ClearTimers();
  EXPECT_EQ(time.SetTimeout(1, {}), 1002);
}

TEST_F(Timers, WhatWasOverBeforeTheStartEndsAtOnce) {
  time.SetTimeout(0, [this] { fired.push_back(0); });
  Step();
  EXPECT_THAT(fired, ElementsAre(0));
}

TEST_F(Timers, CallbacksGetTheFiringsLeft) {
  const int twice = time.SetInterval(3, Note(), 2);
  Wait(2.9);
  EXPECT_THAT(fired, ElementsAre());
  Wait(10);
  EXPECT_EQ(time.GetTimer(twice), nullptr);
  {
    const engine::Hold endless = time.HoldTimer(time.SetInterval(1, Note(), -1));
    Wait(2.5);
  }
  Wait(5);
  EXPECT_THAT(fired, ElementsAre(1, 0, -2, -3));
}

TEST_F(Timers, ASkippedGapPassesAtOnceButFiresOnlyOnceACheck) {
  const engine::UtcTime before = time.GetUtcDateTime();
  const int tag = time.SetInterval(250, Note(), -1);
  scene.clock.Skip(600);
  Step();
  EXPECT_NEAR(SecondsBetween(before, time.GetUtcDateTime()), 600, 0.1);
  EXPECT_EQ(fired.size(), 1u);
  Wait(5);
  EXPECT_EQ(fired.size(), 2u);
  EXPECT_NEAR(time.GetTimer(tag)->tm, 105, 0.1);
}

TEST_F(Timers, ACountdownWritesItsTextForAsLongAsThatLives) {
  auto& text = scene.root.Add("Text").Add<engine::Text>();
  time.SetCountdown(65, &text, CountdownEnum::UpperLimitMinute, Note());
  EXPECT_EQ(text.GetText(), "01:05");
  Wait(6);
  EXPECT_EQ(text.GetText(), "00:59");
  text.object.Destroy();
  Wait(60);
  EXPECT_THAT(fired, ElementsAre(0));
}

TEST_F(Timers, CountdownsToTheSameMomentAgree) {
  auto &early = scene.root.Add("Early").Add<engine::Text>(), &late = scene.root.Add("Late").Add<engine::Text>();
  time.SetCountdown(30.5, &early, CountdownEnum::UpperLimitMinute, Note());
  Wait(0.7);
  time.SetCountdown(30.5, &late, CountdownEnum::UpperLimitMinute, Note());
  Wait(1);
  EXPECT_EQ(early.GetText(), late.GetText());
}

TEST_F(Timers, AZeroTimeoutThatRestartsItselfDoesNotHangTheGame) {
  std::function<void()> again = [&] {
    fired.push_back(0);
    time.SetTimeout(0, again);
  };
  again();
  Wait(3);
  EXPECT_THAT(fired.size(), testing::AllOf(testing::Ge(3u), testing::Le(5u)));
}

TEST_F(Timers, CallbacksMayFailAndChangeTheList) {
  time.SetTimeout(1, [] { throw std::runtime_error("broken"); });
  time.SetTimeout(1, [&] { time.SetInterval(0, Note(), 1); });
  time.SetInterval(
      3, [&](int) { time.ClearTimers(); }, -1);
  time.SetInterval(3, Note(), 5);
  Wait(5);
  EXPECT_THAT(fired, ElementsAre(0));
  EXPECT_THAT(errors, ElementsAre(testing::HasSubstr("broken")));
}

TEST_F(Clocks, TheServerCorrectsTheDeviceAndFixesTheTimeZone) {
  scene.clock.utcOffset = 8 * kHour;
  StartClocks();
  EXPECT_FALSE(time.IsServerTime());
  EXPECT_EQ(time.GetUtcServerTime(), AddSeconds(time.GetDateTime(), -8 * kHour));

  const engine::UtcTime truth = AddSeconds(scene.clock.Utc(), -90);
  HearServer(truth);
  EXPECT_EQ(SavedOffset(), 90);
  EXPECT_EQ(time.GetUtcDateTime(), truth);
  EXPECT_EQ(time.GetUtcServerTime(), truth);

  scene.clock.utcOffset = kHour;
  HearServer(truth);
  EXPECT_EQ(SavedOffset(), 90);
  TimeMgr nextRun(context);
  nextRun.Init();
  EXPECT_EQ(nextRun.GetUtcDateTime(), truth);
  EXPECT_EQ(nextRun.GetDateTime(), AddSeconds(truth, 8 * kHour));
}

TEST_F(Clocks, AZoneOfNoHoursIsKeptToo) {
  StartClocks();
  HearServer(scene.clock.Utc());
  scene.clock.utcOffset = kHour;
  HearServer(scene.clock.Utc());
  EXPECT_EQ(time.GetDateTime().ticks, time.GetUtcDateTime().ticks);
}

TEST_F(Clocks, AnImpossibleServerTimeIsRefusedAndAStoredOneForgotten) {
  app.store.Init();
  app.store.SaveObjectData(ProConst::DATA_SPECIAL_SERVER_TIME_OFFSET, int64_t{-250'000'000'000});
  time.Init();
  const engine::UtcTime now = scene.clock.Utc();
  EXPECT_EQ(time.GetUtcDateTime(), now);
  for (const char* absurd : {"0001-01-01", "1970-01-01", "9999-12-31"}) HearServer({At(absurd)});
  EXPECT_FALSE(time.IsServerTime());
  EXPECT_EQ(time.GetUtcDateTime(), now);
}

// A typical daily feature, and one start of the game after another.
struct EachStart : Clocks {
  EachStart() {
    app.store.Init();
    context.hooks.clockSetBack = [this](const ClockSetBack& clock) {
      clock.Day(claimed);
      clock.End(gift);
    };
  }
  // Starts the game at this date, in UTC, and claims the daily gift, which is due from 06:00. Returns whether there was
  // one.
  bool StartAt(const char* date, int zone = 0) {
    scene.clock.Set({At(date)});
    app.store.SaveObjectData(ProConst::DATA_INIT_START_TIME_OFFSET, InitStartTimeOffset{.Offset = zone * 3600.0});
    run = std::make_unique<TimeMgr>(context);
    run->Init();
    return Claim();
  }
  bool Claim() {
    if (claimed >= run->Today(6)) return false;
    claimed = run->GetDateTime();
    return true;
  }

  engine::LocalTime claimed{At("2026-01-01")}, gift;
  std::unique_ptr<TimeMgr> run;
};

TEST_F(EachStart, EachDayBeginsOnceWhateverTheDeviceShows) {
  const struct {
    const char* date;
    bool pays;
  } starts[] = {
      {"2026-01-05T09:00", true},  {"2026-01-05T23:00", false}, {"2026-01-06T05:59", false},
      {"2026-01-06T06:00", true},  {"2026-05-10T12:00", true},  {"2026-05-11T12:00", true},
      {"2027-05-11T12:00", true},  {"2026-01-06T12:00", false}, {"2026-01-07T12:00", false},
      {"2026-01-08T12:00", false}, {"2026-01-09T12:00", false}, {"2026-01-10T12:00", true},
      {"1970-01-01T00:00", false}, {"2026-01-10T13:00", false}, {"2026-01-11T13:00", true},
  };
  for (const auto& start : starts) EXPECT_EQ(StartAt(start.date), start.pays) << start.date;
}

TEST_F(EachStart, EachDayPaysOnceAlsoWithPhonesInTwoZones) {
  EXPECT_TRUE(StartAt("2026-01-05T05:30", /*zone=*/1));
  EXPECT_FALSE(StartAt("2026-01-05T08:00"));
  EXPECT_TRUE(StartAt("2026-01-07T05:30")) << "still the 6th";
  EXPECT_TRUE(StartAt("2026-01-07T10:00", /*zone=*/1));
}

TEST_F(EachStart, OnlineADayWaitsForTheServersWord) {
  ASSERT_TRUE(StartAt("2026-01-05T12:00"));
  SetOnline();
  EXPECT_FALSE(StartAt("2026-01-08T12:00"));
  run->SetServerTime({AddSeconds(At("2026-01-05T13:00"), 8 * kHour)});
  EXPECT_FALSE(Claim());
  EXPECT_FALSE(StartAt("2026-01-09T12:00"));
  run->ContinueOffline();
  EXPECT_TRUE(Claim());
}

TEST_F(EachStart, WhatIsClaimedBeforeTheServerAnswersIsNotDueAgain) {
  SetOnline();
  EXPECT_TRUE(StartAt("2026-01-05T12:00")) << "nothing precedes the first day";
  run->ContinueOffline();
  EXPECT_FALSE(Claim());

  claimed = {};
  EXPECT_TRUE(StartAt("2025-12-01T12:00")) << "the date is behind";
  EXPECT_FALSE(Claim());
}

TEST_F(EachStart, DatesSavedUnderAClockThatWasAheadAreSetBack) {
  StartAt("2026-01-05T12:00");
  gift = AddSeconds(run->GetDateTime(), kHour);
  StartAt("2027-01-05T12:00");
  EXPECT_EQ(gift, At("2026-01-05T13:00"));
  claimed = run->GetDateTime();
  StartAt("2026-01-05T12:10");
  EXPECT_EQ(claimed, At("2026-01-05T12:10"));
  EXPECT_EQ(gift, At("2026-01-05T13:00"));

  StartAt("2027-01-05T12:00");
  gift = AddSeconds(run->GetDateTime(), kHour);
  for (const char* start : {"2026-01-05T12:10", "2026-01-05T12:20"}) {
    StartAt(start);
    EXPECT_EQ(gift, At("2026-01-05T13:10")) << start;
  }
}

TEST_F(EachStart, WithoutADateTheGameGoesOnFromTheLatest) {
  ASSERT_TRUE(StartAt("2026-01-05T12:00", /*zone=*/1));
  run->SetServerTime({At("2026-01-05T20:00")});
  gift = AddSeconds(run->GetDateTime(), 5 * kHour);
  for (const char* lost : {"2025-11-20T00:01", "2015-01-01T00:01", "1970-01-01T00:01"}) {
    EXPECT_FALSE(StartAt(lost, /*zone=*/1)) << lost;
    EXPECT_EQ(run->GetDateTime(), At("2026-01-05T13:00")) << lost;
  }
  EXPECT_FALSE(StartAt("1970-01-01T03:01", /*zone=*/1));
  EXPECT_EQ(run->GetDateTime(), At("2026-01-05T16:00")) << "three hours later";

  EXPECT_TRUE(StartAt("2026-01-06T12:00", /*zone=*/1));
  EXPECT_EQ(gift, At("2026-01-05T18:00"));
}

TEST(Days, ARunningGameAnnouncesEachDayAtItsHour) {
  tests::TestApp game;
  game.StartWithoutForms();
  const TimeMgr& clock = game.app.time;
  engine::LocalTime today = game.app.time.Today(6);
  game.sent.clear();
  for (int day = 1; day <= 10; ++day) {
    const engine::LocalTime next = game.app.time.NextDay(6);
    EXPECT_EQ(SecondsBetween(std::exchange(today, next), next), 24 * kHour);
    game.scene.clock.Skip(SecondsBetween(clock.GetDateTime(), next) - 2);
    game.Wait(1);
    EXPECT_LT(game.app.time.Today(6), next);
    game.Wait(2);
    EXPECT_EQ(game.app.time.Today(6), next);
  }
  EXPECT_EQ(std::ranges::count(game.sent, "MESSAGE_DAY_CHANGED"), 20);  // midnight is told, too
}

TEST_F(Clocks, ADeviceThatHasLostItsDateIsCorrectedUntilItGetsItBack) {
  const engine::UtcTime truth{At("2026-12-24T18:00:07")};
  app.store.Init();
  for (const char* lost : {"1970-01-01", "2023-05-01"}) {
    scene.clock.Set({At(lost)});
    TimeMgr run(context);
    run.Init();
    run.SetServerTime({AddSeconds(truth, 8 * kHour)});
    EXPECT_EQ(run.GetUtcDateTime(), truth) << lost;

    const std::pair<DateTime, DateTime> laterStarts[] = {
        {AddSeconds(At(lost), 2 * kHour), AddSeconds(truth, 2 * kHour)},
        {AddSeconds(truth, 24 * kHour), AddSeconds(truth, 24 * kHour)},
    };
    for (const auto& [device, shown] : laterStarts) {
      scene.clock.Set({device});
      TimeMgr nextRun(context);
      nextRun.Init();
      EXPECT_EQ(nextRun.GetUtcDateTime(), shown) << lost << ", then " << device.ToIso();
    }
  }
}

TEST_F(Clocks, TheBridgesOffsetCountsUnlessTestModeFollowsTheDevice) {
  platform.SetAgent(kClockBridge, [](auto, auto) { return engine::Platform::Value(std::string("30")); });
  StartClocks();
  EXPECT_EQ(SecondsBetween(time.GetUtcDateTime(), scene.clock.Utc()), 30);

  app.temporary.IsDebugMode = true;
  time.SetTimeCheating(false);
  HearServer(AddSeconds(scene.clock.Utc(), 500));
  scene.resumed.Raise();
  EXPECT_EQ(time.parvessa.UtcNow(), scene.clock.Utc());
  EXPECT_EQ(SavedOffset(), 0);
}

// Answers one request on the loopback address with 2026-01-05 11:58:00.5.
class TimeServer {
 public:
  enum class Reply { Whole, Short, FromAStranger };

  explicit TimeServer(Reply reply) {
    sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
    socklen_t size = sizeof address;
    EXPECT_EQ(bind(udp, reinterpret_cast<sockaddr*>(&address), size), 0);
    getsockname(udp, reinterpret_cast<sockaddr*>(&address), &size);
    port = ntohs(address.sin_port);
    serving = std::thread([this, reply] { Serve(reply); });
  }
  ~TimeServer() {
    serving.join();
    close(udp);
    close(stranger);
  }

  int port = 0;

 private:
  void Serve(Reply reply) const {
    uint32_t packet[12];
    sockaddr client;
    socklen_t size = sizeof client;
    EXPECT_EQ(recvfrom(udp, packet, sizeof packet, 0, &client, &size), 48);
    EXPECT_EQ(ntohl(packet[0]), 0x1B000000u);
    packet[10] = htonl(static_cast<uint32_t>(SecondsBetween(At("1900-01-01"), At("2026-01-05T11:58"))));
    packet[11] = htonl(0x80000000);
    sendto(reply == Reply::FromAStranger ? stranger : udp, packet, reply == Reply::Short ? 44 : 48, 0, &client, size);
  }

  const int udp = socket(AF_INET, SOCK_DGRAM, 0), stranger = socket(AF_INET, SOCK_DGRAM, 0);
  std::thread serving;
};

TEST(NetworkTime, ReplacesTheOtherCorrections) {
  const TimeServer server(TimeServer::Reply::Whole);
  tests::TestApp game({}, {.ntpHost = "127.0.0.1", .ntpPort = server.port});
  game.scene.clock.Set({At("2026-01-05T12:00")});
  game.StartWithoutForms();
  std::optional<engine::LocalTime> told;
  game.app.time.parvessa.SetAction([&](engine::LocalTime now) { told = now; });
  game.app.time.parvessa.UpdateNetworkTimeOffset();
  game.Step();
  EXPECT_EQ(told, AddSeconds(game.scene.clock.Local(), -119));
}

TEST(NetworkTime, ComesOnlyFromAWholeReplyOfTheServerThatWasAsked) {
  for (const auto reply : {TimeServer::Reply::Short, TimeServer::Reply::FromAStranger}) {
    const TimeServer server(reply);
    EXPECT_EQ(AskNetworkTime("127.0.0.1", server.port, std::chrono::milliseconds(200)), std::nullopt);
  }
}

}  // namespace
}  // namespace game
