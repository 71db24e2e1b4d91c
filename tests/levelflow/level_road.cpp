#include "tests/levelflow/level_road.h"

#include "analytics/tracker.h"
#include "deriz/board/level/drawn_level.h"
#include "deriz/board/level/level_text.h"
#include "deriz/board/pages/page.h"
#include "deriz/manager/eliminate_manager.h"
#include "deriz/tools/simple_player.h"
#include "frame/constants/storage_keys.h"
#include "home/main_ui_form.h"
#include "kit/pop_ups/pop_up_services.h"
#include "tests/support/no_offers.h"

namespace game {
namespace {

constexpr int kLevels = 120;

std::string LevelSheet() {
  const std::map<int, int> kinds{{LevelRoad::kHard, 2},
                                 {LevelRoad::kAlsoHard, 2},
                                 {LevelRoad::kSuperHard, 3},
                                 {LevelRoad::kCoins, 4},
                                 {kLevels + 1, 5}};
  std::string sheet = "id\tType\treduceStep\tABType\tCDType\n";
  for (int level = 1; level <= kLevels + 1; ++level) {
    const int kind = kinds.contains(level) ? kinds.at(level) : 1;
    sheet += engine::Format("{0}\t{1}\t{2}\t{1}\t{1}\n", level, kind, level == LevelRoad::kWithSheetMove ? 1 : 0);
  }
  return sheet;
}

std::string LevelText(const std::string& head) {
  std::string drawing = head + "\npage\n";
  for (int row = 0; row < 7; ++row) drawing += "? ? ? ? ? ? ?\n";
  return deriz::ToCoverString(deriz::CompileDrawnLevel(drawing).cover);
}

}  // namespace

LevelRoad::LevelRoad(engine::PlatformKind kind, ABCDTagEnum group, std::string dataFolder)
    : TestApp({.dataFolder = std::move(dataFolder)}), group(group) {
  platform.kind = kind;
  WriteAsset("tables/Level_Sheet1.tsv", LevelSheet());
  WriteAsset("tables/CompetitionLevel_Sheet1.tsv", engine::Format("id\tType\tlevel\n1\t2\t{0}\n", kStage));
  WriteAsset("tables/LowDifficultyLevelOptimization_Sheet1.tsv", "id\n");
  WriteAsset("tables/Guide_Sheet1.tsv", "id\n");
  WriteAsset(engine::Format("eliminate/level/main/{0}.txt", kBroken), "");
  for (const char* table : {"e_level_step", "e_level_difficulty"})
    WriteAsset(engine::Format("levels/{0}.csv", table), "");
}

void LevelRoad::Begin() {
  preferences.Set("__local__._KEYS_", ProConst::Data_ABCD_TAG);
  preferences.Set(engine::Format("__local__.{0}", ProConst::Data_ABCD_TAG), engine::ToText(group));
  tests::SkipOffers(app.store);
  StartWithoutForms();
  Get<PopUpServices>().KeepOnly({});
  app.screen.GetUGUIScreen(scene);
  app.store.SaveObjectData(ProConst::FRONT_PROPS_UNLOCK, true);
  tracking =
      Get<Tracker>().tracked.On([this](const std::string& name, const Details& details) { tracked[name] = details; });
  app.eliminate.SetLoadLevelABData([this](const std::string& path) -> std::string {
    if (hasBrokenLevel && path.ends_with(engine::Format("/{0}.txt", kBroken))) return "no level";
    return LevelText(path.ends_with(engine::Format("/{0}.txt", kStage)) ? "moves 20  goals Deriz3 7" : drawing);
  });
}

void LevelRoad::Reach(int newest) {
  LevelDict levels;
  for (int level = 1; level < newest; ++level) levels.Set(level, {.Star = 2, .WinNum = 1, .Type = LevelBtnType::Pass});
  levels.Set(newest, {.Type = LevelBtnType::Unlock});
  Get<AllLevelData>().SetLevel(0, levels);
}

void LevelRoad::BuildMap() {
  app.ui.ShowUIForms<MainUIForm>()->Init();
  Wait(1);
  app.ui.CloseALLUIForms(false);
}

void LevelRoad::OpenFront(int level, std::function<void()> endAction) {
  app.ui.ShowUIForms<LevelFrontUIForm>()->Init(level, std::move(endAction));
  Wait(0.3);
}

void LevelRoad::OpenStage(int stage) {
  Get<CompetitionServices>().SetPopUp();
  Get<CompetitionServices>().SetLevel(stage);
  app.ui.ShowUIForms<LevelFrontUIForm>()->CompetitionInit(stage, nullptr);
  Wait(0.3);
}

void LevelRoad::TapPlay() {
  Tap("_Play");
  Settle();
}

void LevelRoad::Settle(const std::function<bool()>& done) {
  Wait(0.2);
  const auto busy = [&] { return app.eliminate.HasLevel() && !deriz::IsSettled(Board()) && !(done && done()); };
  for (int step = 0; busy(); ++step) {
    if (step > 10'000) throw std::runtime_error("the board does not come to rest");
    Step();
  }
}

void LevelRoad::PlayOut(const std::function<bool()>& done) {
  for (int move = 0; !Board().outcome.HasEnded() && !(done && done()); ++move) {
    if (move > 100) throw std::runtime_error("the level does not end");
    if (!Board().outcome.IsInWinState()) deriz::Touch(Board(), deriz::HintedMove(Board()).value());
    Settle(done);
  }
  Step();
}

int LevelRoad::OnBoard(deriz::EliminateItemType type) const {
  int count = 0;
  for (const auto& cell : Board().Page().GetGrids()) {
    count += cell && cell->GetDerizItem() && cell->GetDerizItem()->GetItemType() == type;
  }
  return count;
}

}  // namespace game
