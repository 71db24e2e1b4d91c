#include <algorithm>

#include "account/identity/account.h"
#include "app/app.h"
#include "deriz/manager/eliminate_manager.h"
#include "deriz/manager/level_run.h"
#include "engine/core/format.h"
#include "features/teams/team_services.h"
#include "standins/server/server.h"
#include "tests/pilot/mistreatment/killer.h"
#include "tests/pilot/object_names.h"
#include "tests/pilot/player/player.h"

namespace pilot {
namespace {

using standins::Ending;

constexpr double kSecondsPerDay = 24 * 3600;
constexpr double kWinsADay = 4.5;
constexpr float kMaxLifeSeconds = 150;
// A player who has not been free for longer than this may be stuck, and no kill must hide that.
constexpr double kMaxSecondsOnForms = 30;
// A silent store costs a minute. A player who has lost more than that to it is neither sent shopping nor disturbed by
// the monkey until the map or the board is free again.
constexpr double kPatienceWithTheStore = 90;
constexpr int kUnluckyOneIn = 4;  // processes, in which levels are lost or continued and lives run short
constexpr int kTeamLevel = 20;
constexpr int kMonkeyOneIn = 12, kNewWeatherOneIn = 25, kShoppingOneIn = 4;  // of the player's taps

constexpr const char* kTroubled[] = {"server", "store", "video", "interstitial", "signin"};
constexpr Ending kTroubles[] = {Ending::Cancel, Ending::Fail, Ending::Silent};
// A reply to these that comes late, or after its time-out, makes the server and the game disagree.
constexpr const char* kDelayedPaths[] = {"v2/userSaveData",
                                         "v1/completeUserEmail",
                                         "v1/multiCompleteUserEmail",
                                         "v1/givingLifeInTeam",
                                         "v1/receiveWelfareTeamMsg",
                                         "v2/joinTeam",
                                         "v1/createTeam",
                                         "v1/leaveTeam",
                                         "v3/joinGroup",
                                         "v3/queryGroup",
                                         "v6/launch",
                                         "v1/queryTeamTreasureInfo",
                                         "v1/queryHistoryTeamTreasureInfo",
                                         "v1/queryHistoryTeamBattleInfo",
                                         "v1/userRegister",
                                         "v1/userBind",
                                         "v1/uploadArchive",
                                         "v1/downloadArchive",
                                         "v2/userLogin"};
constexpr int kDelays[] = {0, 0, 0, 0, 0, 0, 2, 8, 20};
constexpr int kSlowReplyOneIn = 20;  // of all: they overtake each other, as on any phone
constexpr const char* kMails[] = {R"(server mail 3 {"title":"A gift","itemInfo":{"1":70,"11":1}})",
                                  R"(server mail 6 {"nickname":"QW5u"})"};

constexpr double kUntilTheNextUpload = 65;  // On the map the game may also take the other phone's save over.

constexpr int kWrongDateOneIn = 25, kFlightOneIn = 25;  // starts
constexpr int kFarthestEast = 9, kFarthestWest = -8;
constexpr double kWrongDates[] = {
    -40 * kSecondsPerDay, 3 * 3600, kSecondsPerDay, 3 * kSecondsPerDay, 30 * kSecondsPerDay, 400 * kSecondsPerDay};

// One run of the game, from its start to the kill. The simulated player plays at the usual pace. Now and then the
// monkey takes over, and network, server, store and advertisements fail or recover.
class Mistreatment {
 public:
  Mistreatment(Pilot& pilot, Witness& witness)
      : pilot(pilot),
        witness(witness),
        dice(~pilot.options.run.seed),
        killer(witness, dice, pilot.scene.clock),
        player(pilot) {}

  [[noreturn]] void Run() try {
    const bool isUnlucky = OneIn(kUnluckyOneIn);
    player.mood = isUnlucky ? Player::Mood::Easy : Player::Mood::Hurried;
    const engine::Hold cutting = isUnlucky ? pilot.stepped.On([this] { CutLevelShort(); }) : engine::Hold();
    const engine::Hold interfering = player.did.On([this](std::string_view action) {
      pilot.scene.log.Info(engine::Format("the player: {0}", action));
      Interfere();
    });
    const engine::Hold ageing = witness.stepped.On([this, life = dice.Real(0, kMaxLifeSeconds)] {
      if (pilot.scene.clock.Stepped() > life && player.SecondsSinceFree() < kMaxSecondsOnForms) killer.LightFuse();
    });
    pilot.network.latency = [of = engine::Random(dice.Bits())]() mutable {
      return of.Whole(0, kSlowReplyOneIn) == 0 ? of.Real(2, 8) : of.Real(0.05f, 0.8f);
    };
    if (OneIn(kFlightOneIn)) {
      Count("flight");
      witness.SetZone(dice.Whole(kFarthestWest, kFarthestEast + 1));
    }
    if (OneIn(kWrongDateOneIn)) {
      Count("wrong date");
      witness.SetDate(AnyOf(kWrongDates));
    }
    ChangeWeather();
    pilot.Start();
    player.GoHome();
    Count("got to the map");
    for (;; DoSomething(), player.GoHome()) witness.Compare();
  } catch (const Player::Stuck&) {
    pilot.Do("picture stuck");
    throw;
  }

 private:
  void Count(const char* event) { ++witness.ledger.tally[event]; }
  bool OneIn(int chances) { return dice.Whole(0, chances) == 0; }
  template <class List>
  std::ranges::range_value_t<List> AnyOf(const List& list) {
    return list[dice.Whole(0, static_cast<int>(std::size(list)))];
  }

  void ChangeWeather() {
    pilot.scene.devices.platform.reachability = OneIn(7) ? engine::Reachability::None : engine::Reachability::Local;
    for (const char* who : kTroubled) pilot.phone.sheet.SetAnswer(who, OneIn(5) ? AnyOf(kTroubles) : Ending::Ok);
    pilot.network.Order("", OneIn(3) ? "others off" : "others on");  // or the player would never win a prize
    for (const char* path : kDelayedPaths)
      pilot.network.Order("", engine::Format("delay {0} {1}", path, AnyOf(kDelays)));
    pilot.network.Order("", engine::Format("lose {0}", AnyOf(kDelayedPaths)));
  }

  void CutLevelShort() {
    deriz::LevelRun* level = pilot.app.eliminate.GetManager().Run();
    const bool isFresh = level && level->loop.IsAtRest() && pilot.app.eliminate.GetInteractionUsedCount() == 0;
    if (isFresh && level->moves.Left() > 1 && !level->tutorial.ShouldTutoral()) pilot.Do("moves 1");
  }

  void Interfere() {
    if (OneIn(kNewWeatherOneIn)) ChangeWeather();
    if (player.SecondsSinceFree() > kPatienceWithTheStore) return;
    if (OneIn(kShoppingOneIn)) ShopInTheLevel();
    if (OneIn(kMonkeyOneIn)) pilot.Do(engine::Format("monkey {0}", dice.Real(0.01f, 0.1f)));
  }

  // Goes from the continue form to the shop and buys something. The player deals with what follows.
  void ShopInTheLevel() {
    for (const char* button : {"LevelResurreclUIForm/_CoinRoot", "ShopUIForm/Shop11/_Buy"}) {
      if (ShownNamed(pilot.scene.root, button).empty()) return;
      pilot.Do(engine::Format("tap {0}", button));
      pilot.Wait(1);
    }
    Count("purchase in a level");
  }

  void DoSomething() {
    const double days =
        engine::SecondsBetween(witness.ledger.firstStart, witness.ledger.Truth(pilot.scene.clock)) / kSecondsPerDay;
    const bool isBehind = player.Wins() < kWinsADay * (days + 2);
    if (OneIn(isBehind ? 2 : 150)) return PlayALevel();
    if (NeedsATeam() && OneIn(3)) return RunErrand("join");
    if (OneIn(30)) return RunErrand("buy");
    if (OneIn(300)) return RunErrand(AnyOf(RareErrands()).name);
    if (OneIn(100)) return RunErrand(OneIn(2) ? "change-team" : "leave");
    if (!ShownNamed(pilot.scene.root, "EmailEntrance/_Entrance").empty() && OneIn(3)) return RunErrand("mail");
    if (OneIn(15)) return SendMail();
    if (OneIn(60)) return player.GiveUp();  // or the player would never need a mate's life
    if (pilot.options.platform == engine::PlatformKind::IOS && OneIn(IsSignedIn() ? 20 : 4)) return SignInOrOut();
    if (IsSignedIn() && OneIn(15)) return pilot.Wait(kUntilTheNextUpload);
    if (OneIn(250)) return ForgetUser();
    if (OneIn(150)) return pilot.Do("restart");
    if (OneIn(30)) return pilot.Do(engine::Format("away {0}", dice.Whole(1, 600)));
    if (OneIn(20)) return pilot.Do("monkey 0.3");
    const Errand round = AnyOf(DailyRounds());
    if (!ShownNamed(pilot.scene.root, round.actions.front()).empty()) player.Run(round);
  }

  void PlayALevel() {
    player.PlayUntil([this, wins = player.Wins()] { return player.Wins() > wins; });
  }
  void RunErrand(std::string_view name) { player.Run(ErrandNamed(name)); }
  bool NeedsATeam() const {
    return player.NewestLevel() >= kTeamLevel && !pilot.app.context.Get<game::TeamServices>().IsTeam();
  }
  bool ServerKnowsUser() const {
    const auto& user = pilot.app.context.Get<game::Account>().m_user;
    return user && pilot.network.EmbeddedServer().store.Has("user/" + user->Userid);
  }
  // Lets the server forget the user, as after a clean-up or when an old backup is restored.
  void ForgetUser() {
    if (!ServerKnowsUser()) return;
    Count("forgotten by the server");
    witness.mails.ServerForgets();
    pilot.Do("server forget");
  }
  bool IsSignedIn() const { return !pilot.app.context.Get<game::Account>().GetLoginChannelName().empty(); }
  // The entrance is hidden.
  void SignInOrOut() {
    pilot.Do("tap SettingsTab");
    pilot.Wait(1);
    // The game may have restarted meanwhile, with a copy from the cloud.
    if (ShownNamed(pilot.scene.root, "SettingsUIForm").empty()) return;
    pilot.Do("reveal SaveYourProgress");
    for (const char* button : {"SaveYourProgress", "_AppleLogin", "_AppleLogout", "_GreenButton"}) {
      if (ShownNamed(pilot.scene.root, button).empty()) continue;
      pilot.Do(engine::Format("tap {0}", button));
      if (button[0] == '_') Count(button);
      pilot.Wait(0.5);
    }
  }
  // Sends a mail and restarts the game, which then asks for new mails.
  void SendMail() {
    if (!ServerKnowsUser()) return;
    pilot.Do(AnyOf(kMails));
    pilot.Do("restart");
  }

  Pilot& pilot;
  Witness& witness;
  engine::Random dice;
  Killer killer;
  Player player;
};

void Report(const Pilot& pilot, const Ledger& ledger) {
  std::vector<std::string> lines;
  for (const auto& [what, count] : ledger.tally) lines.push_back(engine::Format("{0}\t{1}", what, count));
  std::ranges::sort(lines);
  for (const std::string& line : lines) pilot.Say(line);
  pilot.Say(engine::Format("{0} starts, {1} wins, {2} orders", ledger.starts, ledger.wins, ledger.orders.size()));
  for (const auto& [product, owed] : ledger.owed) {
    if (owed > 0) throw Discrepancy("lost: nobody has delivered " + product);
  }
}

}  // namespace

void LearnMistreatmentWords(Pilot& pilot) {
  if (pilot.options.ledger.empty()) return;
  Witness& witness = pilot.Keep<Witness>(pilot, pilot.options.ledger);
  pilot.Learn("mistreat", [&](Arguments) { Mistreatment(pilot, witness).Run(); });
  pilot.Learn("audit", [&](Arguments) {
    witness.Compare();
    Report(pilot, witness.ledger);
  });
}

}  // namespace pilot
