#pragma once

#include <algorithm>

#include "analytics/tracker.h"
#include "data/all_level_data.h"
#include "engine/core/format.h"
#include "features/free_rewards/names.h"
#include "features/wheel/names.h"
#include "frame/constants/storage_keys.h"
#include "kit/pop_ups/pop_up_services.h"
#include "tests/support/no_offers.h"
#include "tests/support/progression.h"
#include "tests/support/test_app.h"
#include "tests/support/without_competitions.h"

namespace tests {

// The game on a screen whose pixels are canvas units.
class HomeApp : public TestApp {
 public:
  explicit HomeApp(std::string dataFolder = "", game::Settings settings = {}, standins::NetworkSettings servers = {})
      : TestApp({.screen = {720, 1280}, .dataFolder = std::move(dataFolder)}, std::move(settings), std::move(servers)) {
  }

  // A map of plain levels, except for those in `kinds`, and the trophy above them.
  void WriteLevels(int count, const std::map<int, game::LevelBtnEnum>& kinds = {}) const {
    std::string sheet = "id\tType\n";
    for (int level = 1; level <= count; ++level) {
      sheet +=
          engine::Format("{0}\t{1}\n", level, kinds.contains(level) ? kinds.at(level) : game::LevelBtnEnum::Normal);
    }
    WriteAsset("tables/Level_Sheet1.tsv", sheet + engine::Format("{0}\t5\n", count + 1));
  }

  // Call it before the start. Passes all levels below this one with two stars.
  void Reach(int newest) {
    game::LevelDict levels;
    for (int level = 1; level < newest; ++level) levels.Set(level, {.Star = 2, .Type = game::LevelBtnType::Pass});
    levels.Set(newest, {.Type = game::LevelBtnType::Unlock});
    app.store.SaveObjectData("AllLevelDataNew", Dictionary2String(levels));
  }

  void SkipGuides() { app.store.SaveObjectData(game::ProConst::GUIDE_STEP, std::vector{1, 2, 3, 4, 5, 6}); }

  // Marks the introductions of the free rewards and the wheel as seen.
  void SkipVideoPopUps() {
    app.store.GetPreferences().SetText(game::ProConst::FREE_ADVERTISING_SERVICES_DATE, R"({"freeAdvertisingEnum":1})");
    app.store.GetPreferences().SetText(game::ProConst::TURNTABLE_ACTIVITY, R"({"popUp":1})");
  }

  // Gives the teams' race and war no dates, so that they never begin.
  void SkipTeamEvents() const {
    WriteAsset("tables/RacingActivity_common.tsv", "ID\tStart\tEnd\ntime\t0\t0\n");
    WriteAsset("tables/RegimentalWarfareActivity_common.tsv", "id\tStart\tEnd\ntime\t0\t0\n");
  }

  // No pop-ups come but those of these priorities.
  void StartOnTheMap(int newest, const std::vector<int>& popUps = {}) {
    Reach(newest);
    SkipGuides();
    SkipVideoPopUps();
    SkipTeamEvents();
    SkipOffers(app.store);
    SkipProgressionPopUps(app.store);
    WithoutCompetitions(*this);
    Start();
    Get<game::PopUpServices>().KeepOnly(popUps);
    Wait(1);
  }

  bool Shows(std::string_view form) const { return app.ui.GetCurrentShowUIForm(form) != nullptr; }
  bool Sees(std::string_view child) const { return Child(child).ActiveInTree(); }
  int Has(game::GameDataEnum kind) const { return app.inventory.GetData(kind); }
  int Coins() const { return Has(game::GameDataEnum::CION); }
  std::string Top() const { return app.ui.CurrentShowUIFormsTopName(); }
  std::string Saved(std::string_view key) { return app.store.GetPreferences().GetText(key).value_or("none"); }
  int TimesSent(std::string_view message) const { return static_cast<int>(std::ranges::count(sent, message)); }

  // One step for each move of the finger.
  void Drag(engine::Vec2 from, const std::vector<engine::Vec2>& moves) {
    scene.input.Press(from);
    Step();
    for (const engine::Vec2 move : moves) {
      scene.input.Move(from += move);
      Step();
    }
    scene.input.Release(from);
    Step();
  }
};

}  // namespace tests
