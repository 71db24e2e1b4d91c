#pragma once

#include <gmock/gmock.h>

#include "data/eliminate_data.h"
#include "data/game_data.h"
#include "data/temporary_data.h"
#include "kit/pop_ups/pop_up_services.h"
#include "tests/home/home_app.h"
#include "tests/support/hand_played_ads.h"

namespace game {

using testing::ElementsAre;
using testing::IsEmpty;

// The map at level 58 on a Monday noon, without pop-ups and with no event running.
struct RewardsApp : testing::Test, tests::HomeApp {
  void SetUp() override { Begin(); }
  void TearDown() override { EXPECT_THAT(errors, IsEmpty()); }

  void Begin() {
    Reach(58);
    SkipGuides();
    Start();
    Get<PopUpServices>().KeepOnly({});
    Wait(2);
    tracking = Get<Tracker>().tracked.On(
        [this](const std::string& name, const auto& details) { tracked[name].push_back(engine::Join(details, " ")); });
    coinsAtStart = Coins();
  }

  int CoinsGained() const { return Coins() - coinsAtStart; }
  void TapAnywhere() { Tap({100, 300}); }
  // Lets the game's clocks run without playing every step.
  void Skip(double seconds) {
    scene.clock.Skip(seconds);
    Wait(2.1);
  }
  void WaitFor(std::string_view form) {
    for (int step = 0; step < 1800 && Top() != form; ++step) Step();
    ASSERT_EQ(Top(), form);
  }

  // Sends only the message by which the events hear of a win.
  void AnnounceWin(LevelBtnEnum kind = LevelBtnEnum::Normal, bool newLevel = true) {
    app.temporary.InLevel = 58;
    app.temporary.LevelEnum = kind;
    app.messages.SendMessage(ProConst::MESSAGE_UPDATE_VICTORY,
                             {.Level = 58, .ClearanceNewLevel = newLevel, .Type = kind});
  }

  tests::HandPlayedAds videos{*this};
  std::map<std::string, std::vector<std::string>> tracked;  // each event's details, joined by blanks

 private:
  int coinsAtStart = 0;
  engine::Hold tracking;
};

}  // namespace game
