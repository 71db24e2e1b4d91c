#include <regex>

#include "data/excel_mgr.h"
#include "data/game_data.h"
#include "data/sheets/gifts.h"
#include "frame/store/data_mgr.h"
#include "frame/time/time_mgr.h"
#include "tests/home/home_app.h"

namespace game {
namespace {

TEST(SavedDates, NoneStaysAYearAheadAndAddedTimeKeepsItsLength) {
  using enum GameDataEnum;
  tests::HomeApp game;
  const engine::UtcTime truth = game.scene.clock.Utc();
  game.scene.clock.Set(AddDays(truth, 365));
  game.Reach(100);
  game.StartWithoutForms();
  for (const auto& item : game.app.tables.GetList<ItemType::Sheet1>()) {
    game.app.inventory.AddData(static_cast<GameDataEnum>(item.typeID), 600, "test", /*sendMessage=*/true);
  }
  game.app.time.SetServerTime({AddSeconds(truth, kServerZoneSeconds)});
  for (const GameDataEnum kind : {UNLIMITEDBOMB, UNLIMITEDCUBE, UNLIMITEDPLANES, COLLECT_DOUBLE}) {
    EXPECT_EQ(game.Has(kind), 600) << engine::EnumName(kind);
  }

  // Each date is saved as a count of ticks, too.
  const std::regex ticks(R"re((?:^|":)(\d{18}))re");
  for (const auto& [key, record] : game.app.store.GetCurrentUserData()) {
    const std::string text = record.Dump();
    for (std::sregex_iterator date(text.begin(), text.end(), ticks), end; date != end; ++date) {
      EXPECT_LT(std::stoll((*date)[1]), AddDays(truth, 30).ticks)
          << "app/saved_dates.cpp has to name " << key << ", which holds " << text;
    }
  }
}

}  // namespace
}  // namespace game
