#pragma once

#include <gmock/gmock.h>

#include "account/identity/server_service.h"
#include "data/eliminate_data.h"
#include "features/balloon/hot_air_balloon_scervices.h"
#include "features/crown/doubling_individual_competition_services.h"
#include "features/magma/magma_activity_services.h"
#include "features/teams/team_services.h"
#include "frame/constants/topics.h"
#include "frame/text/utility.h"
#include "kit/vip/vip_services.h"
#include "tests/levelflow/level_road.h"
#include "tests/support/hand_played_store.h"
#include "tests/support/progression.h"

namespace game {

// A road whose levels cannot be won, with every feature that has a say in a loss under the test's control.
class LosingRoad : public LevelRoad {
 public:
  LosingRoad() {
    drawing = "moves 1  goals Deriz1 900";
    Begin();
    LogIn();
    SetOnline(false);
    Reach(12);
    SetCoins(0);
    listening.Add(ProConst::MESSAGE_UPDATE_FAIL, [this](const EliminateFailData& loss) { losses.push_back(loss); });
  }

  int Coins() const { return Has(GameDataEnum::CION); }
  void SetCoins(int coins) { Give(GameDataEnum::CION, coins - Coins()); }
  int Moves() const { return app.eliminate.GetCurrentStepCount(); }
  // Lets the game's clocks run without playing every step.
  void Skip(double seconds) {
    scene.clock.Skip(seconds);
    Wait(2);
  }

  // Plays until the continue form takes taps.
  void RunOut() {
    PlayOut();
    Wait(2);
  }
  void Lose(int level = 12) {
    Enter(level);
    RunOut();
  }
  // Waits for what the tap opens.
  void Press(std::string_view button) {
    Tap(button);
    Wait(0.5);
  }

  void StakeBalloons(int wins) {
    HotAirBalloonData& race = Get<HotAirBalloonScervices>().HotAirBalloonData;
    race.hotAirBalloonEnum = HotAirBalloonEnum::Open;
    race.Stage = 1;
    race.HotAirBalloonLevel = wins;
    race.PersonHotAirBalloonData[DidorEzir::Utility::GetMD5Hash(UserId())].HotAirBalloonLevel = wins;
  }
  void StakeStreak(int wins) {
    MagmaActivityData& run = Get<MagmaActivityServices>().MagmaActivityData;
    run.magmaActivityEnum = MagmaActivityEnum::Open;
    run.level = wins;
  }
  void StakeLadder() { tests::SetLadder(context, 2).Fail(); }
  void StakeCollection(int item) { tests::SetCollectEvent(context, item).test = 40; }
  void StakeMultiplier() {
    auto& crowns = Get<DoublingIndividualCompetitionServices>().IndividualCompetitionData;
    crowns.individualCompetitionEnum = IndividualCompetitionEnum::Open;
    crowns.doubling = 2;
  }

  void ReceiveTeamLives(int count) {
    SetOnline();
    for (int i = 0; i < count; ++i) Order("mail 6 {}");
    Get<TeamServices>().lives.EmailQuery();
    Step(3);
  }

  tests::HandPlayedStore store{scene};
  std::vector<EliminateFailData> losses;

 private:
  Subscriptions listening{app.messages};
};

}  // namespace game
