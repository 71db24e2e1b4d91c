#include "devtools/autoplayer/ai_matching.h"

#include "engine/system/input.h"
#include "tests/deriz/level_from.h"

namespace deriz::autoplayer {
namespace {

using testing::Contains;

class AutoPlayer : public testing::Test, protected MatchGame {
 protected:
  using MatchGame::Run;

  // Returns when the automatic player's cycle begins.
  void Begin(const std::map<Coord, std::string>& words, const std::string& head = "") {
    if (!player.isAutoMatching) player.UIToggleChange();
    Show(BoardT(words, head));
    StepUntil([this] { return player.LevelInPlay(); });
  }
  void Key(std::string_view key) {
    scene.input.PressKey(key);
    Step();
    scene.input.ReleaseKey(key);
    Step();
  }

  const std::map<Coord, std::string> kOneMatch = {{{11, 0}, "6"}, {{11, 1}, "6"}, {{11, 3}, "6"}};
  AIMatching player{game};
};

TEST_F(AutoPlayer, DragsTheBestMoveAndCountsIt) {
  auto words = kOneMatch;
  words[{0, 8}] = "Missle";
  player.autoTestTimce = 3;
  Begin(words, "goals 6 3, Coke 9  moves 12");
  EXPECT_EQ(player.autoTestTimce, 2);
  EXPECT_EQ(player.statistics.Level_StepMaxNoChange, 12);

  StepUntil([this] { return player.Now_LevelUsedStep() == 1; });
  Wait(0.5);
  EXPECT_EQ(game.GetItemDestroyCount(EliminateItemType::Deriz6), 3);
  EXPECT_EQ(TypeAt({0, 8}), EliminateItemType::Missle);
}

TEST_F(AutoPlayer, TapsAndWinsWithoutBonusTime) {
  Begin({{{11, 4}, "Horizon"}, {{11, 0}, "6"}}, "goals 6 1");
  StepUntil([this] { return Run().outcome.IsInWinState(); });
  Step(2);
  EXPECT_THAT(told, Contains("Winned 0"));
  EXPECT_EQ(player.Now_LevelUsedStep(), 1);
}

TEST_F(AutoPlayer, LeavesALevelAloneOutsideAutoMode) {
  Show(BoardT(kOneMatch));
  Wait(5);
  EXPECT_EQ(game.GetInteractionUsedCount(), 0);
}

TEST_F(AutoPlayer, MovesDuringAnEffectAreSkipped) {
  Begin(kOneMatch);
  Run().effects.Announce("effect_exchange");
  Wait(2.9);
  EXPECT_EQ(game.GetInteractionUsedCount(), 0);
  Wait(2);
  EXPECT_GT(game.GetInteractionUsedCount(), 0);
}

TEST_F(AutoPlayer, EachEffectReopensTheWindowWithItsOwnLength) {
  player.UIToggleChange();
  const auto length = [this] { return StepUntil([this] { return !player.IsBoosterCombaAndSwitchTime(); }); };
  for (const auto& [name, seconds] :
       {std::pair{"e_bg", 3.0}, {"ef_bomb", 0.5}, {"ef_line_hora", 0.5}, {"ef_extwo", 3.0}, {"ef_ice", 0.3}}) {
    player.ParticleSet("effect_exchange");
    player.ParticleSet(name);
    EXPECT_NEAR(length(), seconds, 0.01) << name;
  }

  player.SetColorTime(true);
  EXPECT_NEAR(StepUntil([this] { return !player.IsColorTime(); }), 3, 0.01);
}

TEST_F(AutoPlayer, KeysLogTheMovesStopTheSeriesAndSetTheSpeed) {
  Begin(kOneMatch);
  Wait(0.15);
  Key("c");
  EXPECT_THAT(logged, Contains("操作=Deriz6(11,3)和Deriz5(11,2)交换！分数=300合成类型=DERIZ"));

  player.autoTestTimce = 5;
  player.statistics.Record(9);
  Key("s");
  Wait(5);
  EXPECT_EQ(game.GetInteractionUsedCount(), 0);
  EXPECT_EQ(player.autoTestTimce + player.statistics.NowLevelALLTimce, 0);
  EXPECT_TRUE(player.isAutoMatching);

  for (const auto& [digits, speed] : {std::pair{"07", 7}, {"0", 7}, {"99999999999999", 100}}) {
    for (const char digit : std::string_view(digits)) Key(std::string("keypad ") + digit);
    Key("keypad enter");
    EXPECT_EQ(scene.speed, speed) << digits;
  }
}

TEST_F(AutoPlayer, RefusesAPlayCountThatIsNotANumber) {
  for (const char* text : {"4", "", "4x"}) player.AutoTestTimce(text);
  EXPECT_EQ(player.autoTestTimce, 4);
  EXPECT_EQ(std::exchange(errors, {}).size(), 1u);
}

}  // namespace
}  // namespace deriz::autoplayer
