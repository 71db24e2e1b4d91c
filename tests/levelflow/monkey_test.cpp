#include <set>

#include "deriz/manager/eliminate_manager.h"
#include "deriz/tools/simple_player.h"
#include "engine/core/random.h"
#include "frame/constants/asset_names.h"
#include "frame/constants/storage_keys.h"
#include "kit/rewards/reward_ui_form2.h"
#include "levelflow/entry/level_arrow_ui_form.h"
#include "levelflow/lives/more_lives_ui_form.h"
#include "levelflow/lives/unlimited_more_lives_ui_form.h"
#include "tests/levelflow/losing_road.h"

namespace game {
namespace {

using enum GameDataEnum;

// Taps whatever it sees, presses the back key, and lets videos and purchases end whenever it likes. It plays without
// the map, and opens by itself what the map could open.
class Monkey : public LosingRoad {
 public:
  explicit Monkey(uint64_t seed) : random(seed) {
    drawing = "moves 2  goals Deriz1 7";
    hasBrokenLevel = false;
    Reach(kHard);
    BuildMap();
    for (const char* unlock : {ProConst::HAMMER_UNLOCK, ProConst::DICER_UNLOCK}) app.store.SaveObjectData(unlock, true);
  }

  void Act() {
    if (Forms() == Details{ProConst::MAIN_UI_FROMS}) app.ui.CloseUIForms(ProConst::MAIN_UI_FROMS);
    for (const std::string& form : Forms()) seen.insert(form);
    if (OneIn(40)) ChangeFortune();
    if (OneIn(4) && videos.finish) std::exchange(videos.finish, nullptr)();
    if (OneIn(4) && !store.asked.empty()) store.finish();

    if (Forms().empty() && !InLevel()) {
      OpenSomething();
    } else if (OneIn(8)) {
      Back();
    } else if (OneIn(8)) {
      Tap({random.Real(0, scene.screen.width), random.Real(0, scene.screen.height)});
    } else if (Forms().empty()) {
      PlayBoard();
    } else if (const std::vector<engine::Object*> buttons = Buttons(); !buttons.empty()) {
      Tap(*buttons[random.Whole(0, std::ssize(buttons))]);
    }
    Step(OneIn(2) ? random.Whole(0, 6) : random.Whole(0, 120));
  }

  // Gives everything that moves by itself time to finish. Returns whether the player can then do anything.
  bool FindsAWayOn() {
    if (!store.asked.empty()) store.finish();
    for (int second = 0; second < 30; ++second) {
      if (Forms().empty() ? !InLevel() || Board().IsWholeInteractionEnabled() : !Buttons().empty()) return true;
      Wait(1);
    }
    return false;
  }

  std::set<std::string> seen;

 private:
  bool OneIn(int chances) { return random.Whole(0, chances) == 0; }
  bool InLevel() const { return app.eliminate.GetManager().Run() != nullptr; }

  std::vector<engine::Object*> Buttons() const {
    std::vector<engine::Object*> buttons = engine::VisibleButtons(app.ui.VisibleForms().back()->object);
    std::erase_if(buttons, [](engine::Object* button) { return !engine::AimAt(*button).reached; });
    return buttons;
  }

  void PlayBoard() {
    if (OneIn(12)) return app.ui.ShowUIForms<LevelArrowUIForm>()->Init(app.temporary.InLevel, deriz::PropType::Hammer);
    if (!deriz::IsSettled(Board()) || Board().outcome.HasEnded()) return;
    if (const auto move = deriz::HintedMove(Board())) deriz::Touch(Board(), *move);
  }

  void OpenSomething() {
    const int levels[] = {12, kHard, kSuperHard, kCoins, std::min(Get<AllLevelData>().CurrentMaxLevel(), kCoins)};
    if (OneIn(6)) return app.ui.ShowUIForms<MoreLivesUIForm>()->Init(false);
    if (OneIn(10)) return app.ui.ShowUIForms<UnlimitedMoreLivesUIForm>()->FullLivesInit();
    if (OneIn(10)) return app.ui.ShowUIForms<RewardUIForm2>()->Init(24, nullptr, OneIn(2) ? "spindouble" : "");
    if (OneIn(10)) return OpenStage(3);
    OpenFront(std::min(levels[random.Whole(0, std::ssize(levels))], Get<AllLevelData>().CurrentMaxLevel()));
  }

  void ChangeFortune() {
    if (Get<AllLevelData>().CurrentMaxLevel() > kCoins && !InLevel() && Forms().empty()) Reach(kHard);
    SetCoins(random.Whole(0, 4000));
    if (OneIn(8)) Give(UNLIMITEDLIFE, 60);
    videos.ready = OneIn(2);
    tests::SetSeason(context, OneIn(2) ? PassCheckServicesEnum::ActivityStart : PassCheckServicesEnum::None);
    if (OneIn(6)) ReceiveTeamLives(1);
    SetOnline(OneIn(2));
    StakeStreak(random.Whole(0, 2));
  }

  engine::Random random;
};

TEST(LevelForms, SurviveHoursOfRandomTaps) {
  Monkey monkey(1);
  for (int act = 0; monkey.scene.clock.Real() < 2 * 3600; ++act) {
    monkey.Act();
    ASSERT_THAT(monkey.errors, testing::IsEmpty()) << "act " << act;
    if (act % 10 != 0) continue;
    ASSERT_TRUE(monkey.FindsAWayOn()) << "act " << act << ": " << engine::Join(monkey.Forms(), " ");
    for (const GameDataEnum kind : {CION, BOMB, CUBE, PLANES, HAMMER}) ASSERT_GE(monkey.Has(kind), 0);
    ASSERT_GE(monkey.Lives(), 0);
  }
  EXPECT_THAT(monkey.seen,
              testing::IsSupersetOf({"LevelFrontUIForm", "LevelArrowUIForm", "LevelWinUIForm", "LevelCoinWinUIForm",
                                     "LevelResurreclUIForm", "LevelQuitUIForm", "LevelRestartUIForm", "MoreLivesUIForm",
                                     "UnlimitedMoreLivesUIForm", "RewardUIForm2", "RewardAnimationUIForm2"}));
}

}  // namespace
}  // namespace game
