#include "data/eliminate_data.h"
#include "features/calendar/daily_bonus_services.h"
#include "features/collection/collect_activity_services.h"
#include "features/crown/doubling_individual_competition_services.h"
#include "features/crown/individual_competition_services.h"
#include "features/free_rewards/free_advertising_services.h"
#include "features/magma/magma_activity_services.h"
#include "features/mail/email_services.h"
#include "features/pass/pass_check_services.h"
#include "features/race/racing_activity_services.h"
#include "features/teams/chat/team_messages.h"
#include "features/teams/names.h"
#include "features/teams/team_services.h"
#include "features/treasure/endless_treasure_services.h"
#include "features/war/regimental_warfare_activity_services.h"
#include "features/wheel/turntable_activity_services.h"
#include "features/win_coins/win_coin_ads_services.h"
#include "features/win_streak/win_streak_services.h"
#include "kit/pop_ups/pop_up_services.h"
#include "tests/home/home_app.h"

namespace game {
namespace {

// The season of the pass ends on the next day, and a treasure chain on each Sunday. The teams' war ends on Thursday,
// when their race begins, which pays on the next Monday.
constexpr const char* kMonday = "2027-01-25T18:00";
constexpr int kEvenings = 8;
constexpr int kFalseDays = 4;  // Then the phone has the right date, until the last false one has passed.

// One start of the game on a phone whose save stays.
struct Evening : tests::HomeApp {
  using HomeApp::HomeApp;

  // Starts the game on this day by the phone's clock. A server with a clock of its own may have another day.
  void Begin(double dayOnThePhone) {
    scene.clock.Set(engine::AddSeconds(engine::UtcTime{*engine::DateTime::FromIso(kMonday)}, dayOnThePhone * 86400));
    if (!app.store.ContainsKey("Data_Team")) {
      Reach(85);
      SkipGuides();
    }
    Start();
    Get<PopUpServices>().KeepOnly({});
    Wait(2);
  }
  // Earns rewards that must be paid only once.
  void Earn() {
    Order(R"(mail 3 {"itemInfo":{"1":500}})");
    Get<IndividualCompetitionServices>().OpenActivity();
    Wait(1);
    for (int level = 85; level < 185; ++level) Win(level);
  }
  void Win(int level) {
    const EliminateData win{.Level = level, .ClearanceNewLevel = true, .Type = LevelBtnEnum::Normal};
    app.messages.SendMessage(ProConst::MESSAGE_UPDATE_VICTORY, win);
  }

  bool changesTeam = false;  // at each visit
};

// `take` claims all that a source offers at the moment, and returns how many rewards there were.
struct Source {
  const char* name;
  int (*take)(Evening& game);
};

int SpinTheWheel(Evening& game) {
  int spins = 0;
  while (game.Get<TurntableActivityServices>().Spin(/*ad=*/spins > 0)) ++spins;
  return spins;
}

int WatchForGifts(Evening& game) {
  auto& gifts = game.Get<FreeAdvertisingServices>();
  if (gifts.IsTurnOn()) {
    gifts.Open();
    gifts.TurnOn();
  }
  int taken = 0;
  while (gifts.EarnReward(gifts.Record(), /*announce=*/true)) ++taken;
  return taken;
}

int TakeCoinsForAWin(Evening& game) {
  auto& coins = game.Get<WinCoinADSServices>();
  int taken = 0;
  for (; coins.IsShow(); ++taken) coins.EarnRewards(coins.RewardsID(), [] {});
  return taken;
}

int SignIn(Evening& game) {
  return game.Get<DailyBonusServices>().ReceiveRaward(game.app.time.GetDateTime()).has_value();
}

int DigForTreasure(Evening& game) {
  auto& treasure = game.Get<EndlessTreasureServices>();
  int taken = 0;
  for (const int list : {1, 2}) {
    for (;; ++taken) {
      const TreasureList& nodes = treasure.GetEndlessTreasureDataList(list);
      const auto* node = nodes.empty() ? nullptr : game.context.tables.Get<EndlessTreasure::Sheet1>(nodes.front().id);
      if (!node || node->Type != static_cast<int>(TreasureNodeType::Free)) break;
      treasure.ReceiveRaward(list, treasure.GetEndDateTime(), node->Reward);
    }
  }
  return taken;
}

int OpenThePass(Evening& game) {
  auto& pass = game.Get<PassCheckServices>();
  int taken = !pass.EndAllReward().empty();
  if (pass.IsPopUp()) {
    pass.OpenPopUp();
    pass.TutorialEnd();
  }
  return taken + pass.Receive(0, PassCheckEnum::L).has_value();
}

template <class Crowns>
int RankByCrowns(Evening& game) {
  auto& crowns = game.Get<Crowns>();
  game.network.Order("", "others off");  // A single crown wins.
  const int paid = crowns.IsEndOfActivity() && crowns.ClaimRankReward(/*announce=*/true) != nullptr;
  if (crowns.IsOpenActivity()) {
    crowns.OpenActivity();
    game.Wait(1);
  }
  return paid;
}

int ReadMails(Evening& game) {
  auto& mails = game.Get<EmailServices>();
  int paid = 0;
  mails.EmailQuery();
  game.Wait(0.5);
  while (const EmailDetails* mail = mails.GetFirstEmail()) {
    const bool pays = !mails.ItemsOf(*mail).empty();
    bool settled = false;
    mails.Handle(*mail, [&](bool success) { settled = success; });
    game.Wait(0.5);
    if (!settled) break;
    mails.Deliver([] {});
    game.Wait(0.5);
    paid += pays;
  }
  return paid;
}

int JoinATeam(Evening& game) {
  auto& teams = game.Get<TeamServices>();
  if (teams.IsTeam() && !game.changesTeam) return 0;
  const char* name = teams.IsTeam() && teams.GetMyTeam()->name == "Early Birds" ? "Master Bakers" : "Early Birds";
  teams.TeamSearch(name, [&](const auto& found) {
    if (Succeeded(found)) teams.TeamJoin("test", found->teamBaseInfoList.at(0).id, [](const auto&) {});
  });
  game.Wait(0.5);
  teams.TeamQueryMsg(nullptr);
  game.Wait(0.5);

  std::vector<TeamMsg> chat;
  Subscriptions listening(game.app.messages);
  listening.Add(ProConst::MESSAGE_UPDATE_TEAM_CHAT_RCTH, [&](const TeamChatData& change) { chat = change.Add; });
  teams.RefreshTeamMsgDic();
  listening.Clear();
  int gifts = 0;
  for (const TeamMsg& message : chat) {
    if (ReadGift(message)) teams.TeamReceiveWelfareMsg(message.id, [&](bool success) { gifts += success; });
  }
  game.Wait(0.5);
  return gifts;
}

// A single level decides the race or the war.
void WinForTheTeam(Evening& game) {
  game.Win(85);
  game.Wait(1);
}
constexpr int kDecisive = 10'000;

int RaceWithTheTeam(Evening& game) {
  auto& race = game.Get<RacingActivityServices>();
  int paid = race.IsEnd() && !race.Settle("test").all.empty();
  if (race.IsOpen()) {
    race.OpenActivity();
    game.Wait(1);
  }
  race.SetNum(kDecisive);
  WinForTheTeam(game);
  race.QueryMessage();
  game.Wait(1);
  for (int chest = 0; chest < kRacingChests; ++chest) paid += race.ClaimTreasureChest(chest);
  return paid;
}

int FightForTheTeam(Evening& game) {
  auto& war = game.Get<RegimentalWarfareActivityServices>();
  const int paid = !war.ClaimRewards().gift.empty();
  if (war.IsOpen()) {
    war.Open();
    war.Join(nullptr);
    game.Wait(1);
  }
  war.SetNum(kDecisive);
  WinForTheTeam(game);
  return paid;
}

int RideAStreak(Evening& game) {
  auto& streak = game.Get<WinStreakServices>();
  streak.JoinActivity();
  if (streak.IsRunning()) streak.SetWinStreakCount(kDecisive);
  int taken = 0;
  for (const WinStreakRewardInfo& due : streak.GetCanRewardInfos())
    taken += streak.ReceiveReward(due.Level).has_value();
  return taken;
}

int CrossTheLake(Evening& game) {
  auto& challenge = game.Get<MagmaActivityServices>();
  if (challenge.IsOpen()) challenge.Open();
  if (!challenge.Join()) return 0;
  for (int step = 0; step < MagmaActivityData::kSteps; ++step) game.Win(85);
  challenge.End();
  return 1;
}

int FillTheCollection(Evening& game) {
  auto& collection = game.Get<CollectActivityServices>();
  const int before = collection.GetCollectActivityDate().index;
  if (!collection.IsRunning()) return 0;
  collection.test = kDecisive;
  game.Win(85);
  return collection.GetCollectActivityDate().index - before;
}

// Sources that don't depend on levels, sources that pay for new levels, and sources that need a team.
constexpr Source kAlone[] = {
    {"wheel", SpinTheWheel},
    {"free rewards", WatchForGifts},
    {"calendar", SignIn},
    {"treasure", DigForTreasure},
    {"coins for a win", TakeCoinsForAWin},
    {"season pass", OpenThePass},
    {"crowns", RankByCrowns<IndividualCompetitionServices>},
    {"mails", ReadMails},
};
constexpr Source kForWins[] = {{"streak", RideAStreak},
                               {"challenge", CrossTheLake},
                               {"crowns in a row", RankByCrowns<DoublingIndividualCompetitionServices>},
                               {"collection", FillTheCollection}};
constexpr Source kWithATeam[] = {{"welcome gifts", JoinATeam}, {"race", RaceWithTheTeam}, {"war", FightForTheTeam}};
using Takings = std::map<std::string, int>;

struct Habit {
  const char* what;
  std::vector<double> ahead;  // in days, for one start after another
  bool flies = false;         // in aeroplane mode while the date is wrong
  bool changesTeam = false;
};

Takings LiveAWeek(std::span<const Source> sources, const Habit& habit, bool serverHasAClock) {
  const engine::TemporaryFolder phone;
  Takings takings;
  for (int day = 0; day < kEvenings; ++day) {
    for (const double ahead : day < kFalseDays ? habit.ahead : std::vector{0.0}) {
      Evening game(phone.path);
      game.SetOnline(ahead == 0 || !habit.flies);
      game.changesTeam = habit.changesTeam;
      if (serverHasAClock) {
        const engine::UtcTime monday{*engine::DateTime::FromIso(kMonday)};
        game.network.Order("", "clock " + engine::AddSeconds(monday, day * 86400.0).ToIso());
      }
      game.Begin(day + ahead);
      if (takings.empty()) game.Earn();
      for (const Source& source : sources) takings[source.name] += source.take(game);
    }
  }
  return takings;
}

void ExpectNoMoreThanInAnHonestWeek(std::span<const Source> sources, std::span<const Habit> habits) {
  for (const bool serverHasAClock : {false, true}) {
    const Takings honest = LiveAWeek(sources, {"honest", {0}}, serverHasAClock);
    for (const Source& source : sources) EXPECT_GT(honest.at(source.name), 0) << source.name;
    for (const Habit& habit : habits) {
      for (const auto& [name, taken] : LiveAWeek(sources, habit, serverHasAClock)) {
        EXPECT_LE(taken, honest.at(name))
            << name << ", " << habit.what << (serverHasAClock ? ", with a server that knows the date" : "");
      }
    }
  }
}

const Habit kFalseDates[] = {{"further and further ahead", {0, 1, 3, 4, 0}},
                             {"back and ahead in a flight", {0, -1, 3, 0}, /*flies=*/true}};

TEST(NoSourceIsEndless, FalseDatesPayNoMoreThanAWeekOfHonestDays) {
  ExpectNoMoreThanInAnHonestWeek(kAlone, kFalseDates);
}

TEST(NoSourceIsEndless, NorDoNewLevelsPayMore) { ExpectNoMoreThanInAnHonestWeek(kForWins, kFalseDates); }

TEST(NoSourceIsEndless, NorDoTeamsPayMore) {
  std::vector<Habit> habits(std::begin(kFalseDates), std::end(kFalseDates));
  habits.push_back({"from team to team", {0, 4, 0}, /*flies=*/false, /*changesTeam=*/true});
  ExpectNoMoreThanInAnHonestWeek(kWithATeam, habits);
}

}  // namespace
}  // namespace game
