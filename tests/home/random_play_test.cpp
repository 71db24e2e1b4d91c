#include "engine/core/random.h"
#include "frame/constants/asset_names.h"
#include "levelflow/eliminate_services.h"
#include "tests/home/home_app.h"

namespace game {
namespace {

using engine::Vec2;

// Mostly presses what can be pressed, since taps at random places would seldom get anywhere.
class RestlessPlayer : public tests::HomeApp {
 public:
  explicit RestlessPlayer(uint64_t seed) : dice(seed) {}

  void Act() {
    const int choice = dice.Whole(0, 1000);
    if (choice < 2) {
      app.Afresh();
      app.ui.ShowUIForms(ProConst::LEVEL_LOAGING_UI_FROMS);
    } else if (choice < 20) {
      WinTheLevel();
    } else if (choice < 70) {
      Back();
    } else if (choice < 400) {
      Drag(Anywhere(), std::vector<Vec2>(3, engine::Turned({dice.Real(5.f, 90.f), 0}, dice.Real(0.f, 360.f))));
    } else {
      Tap(choice < 600 ? Anywhere() : OnAButton());
    }
    Step(dice.Whole(0, 45));
  }

 private:
  Vec2 Anywhere() { return {dice.Real(0.f, 720.f), dice.Real(0.f, 1280.f)}; }

  Vec2 OnAButton() {
    const BaseUIForm* top = app.ui.CurrentShowUIFormsTop();
    const std::vector<engine::Object*> buttons = engine::VisibleButtons(top ? top->object : scene.root);
    return buttons.empty() ? Anywhere() : engine::ToScreen(*buttons[dice.Whole(0, static_cast<int>(buttons.size()))]);
  }

  void WinTheLevel() {
    if (app.temporary.IsInLevel && Forms().empty()) Get<EliminateServices>().GameWinned(0, 2);
  }

  engine::Random dice;
};

// The parameter is the level at which the player begins.
using RandomPlay = testing::TestWithParam<int>;

TEST_P(RandomPlay, AnHourNeverFailsNorBlocksTheScreenForLong) {
  const int newest = GetParam();
  RestlessPlayer player(newest);
  player.Reach(newest);
  player.Start();
  const engine::Clock& clock = player.scene.clock;
  double lastFree = 0;
  int returns = 0;
  while (clock.Real() < 3600) {
    player.Act();
    returns += player.TimesSent("Message_Main_Icon_Services_end");
    player.sent.clear();
    if (player.Top() != "OccludeUIForm") lastFree = clock.Real();
    ASSERT_LT(clock.Real() - lastFree, 15);
    ASSERT_TRUE(player.app.temporary.IsInLevel || !player.Forms().empty()) << "an empty screen at " << clock.Real();
    ASSERT_THAT(player.errors, testing::IsEmpty());
  }
  EXPECT_GT(returns, 0) << "the player never came back from a won level";
}

INSTANTIATE_TEST_SUITE_P(FromLevel, RandomPlay, testing::Values(1, 7, 27));

}  // namespace
}  // namespace game
