// How the game reacts to the callbacks of a level that is being played.
#include "deriz/manager/eliminate_manager.h"
#include "deriz/tools/simple_player.h"
#include "frame/sound_mgr.h"
#include "tests/levelflow/level_road.h"
#include "tests/support/progression.h"

namespace game {
namespace {

using deriz::EliminateItemType;
using testing::ElementsAre;
using testing::IsEmpty;

struct BoardCallbacks : testing::Test, StartedRoad {
  BoardCallbacks() {
    drawing = "moves 20  goals Deriz1 900";
    Reach(12);
  }
  ~BoardCallbacks() override { EXPECT_THAT(errors, IsEmpty()); }

  const deriz::Host& Host() const { return Board().host; }
  void Move() {
    deriz::Touch(Board(), deriz::HintedMove(Board()).value());
    Settle();
  }
};

TEST_F(BoardCallbacks, MovesAreReportedInTheFirstFiveLevelsOnly) {
  Enter(5);
  Move();
  Move();
  EXPECT_THAT(tracked["use_steps"], ElementsAre("5", "2"));

  Levels().CloseLevel();
  tracked.clear();
  Enter(6);
  Move();
  EXPECT_FALSE(tracked.contains("use_steps"));
}

TEST_F(BoardCallbacks, TwoSpecialsAreReportedByName) {
  Enter(12);
  Move();
  Host().OnPropGroupTriggered(EliminateItemType::Bomb, EliminateItemType::Vertical);
  EXPECT_THAT(tracked["exchange_preitem"], ElementsAre("12", "0", "Bomb", "Vertical", "1", "19"));
}

TEST_F(BoardCallbacks, TheSwitchesInALevelHoldForTheWholeGame) {
  Enter(12);
  Host().OnMusicAndSoundChanged(true, false);
  EXPECT_TRUE(app.sound.GetVoice());
  EXPECT_FALSE(app.sound.GetMusic());
}

TEST_F(BoardCallbacks, TheSettingsAreAChanceForAnAdvertisement) {
  Enter(12);
  Host().OnSetButtonClicked();
  EXPECT_THAT(videos.shown, IsEmpty());
  videos.interstitialsReady = true;
  Host().OnSetButtonClicked();
  EXPECT_THAT(videos.shown, ElementsAre("pause"));
}

TEST_F(BoardCallbacks, TheCollectEventCountsItsPieceOnTheNewestLevelOnly) {
  tests::SetCollectEvent(context, static_cast<int>(EliminateItemType::Deriz3));
  Enter(12);
  EXPECT_THAT(Board().settings.syntheticPopPropTypes, ElementsAre(EliminateItemType::Deriz3));
  Levels().CloseLevel();
  Enter(11);
  EXPECT_THAT(Board().settings.syntheticPopPropTypes, IsEmpty());
}

}  // namespace
}  // namespace game
