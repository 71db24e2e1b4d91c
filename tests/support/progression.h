// Brings the events that wins advance into a given state, through their saved records.
#pragma once

#include <regex>

#include "data/excel_mgr.h"
#include "features/collection/collect_activity_services.h"
#include "features/collection/names.h"
#include "features/ladder/names.h"
#include "features/ladder/third_order_activity_services.h"
#include "features/pass/names.h"
#include "features/pass/pass_check_services.h"
#include "frame/constants/topics.h"
#include "frame/store/data_mgr.h"
#include "frame/time/time_mgr.h"
#include "tests/support/test_app.h"

namespace tests {

// Call it before the start. Calendar, streak and collect event will have nothing to show for years.
inline void SkipProgressionPopUps(game::DataMgr& store) {
  game::Preferences& saved = store.GetPreferences();
  saved.SetText("Daily_Bouns", R"({"SignInTime":"2099-01-01"})");
  saved.SetText("WinStreak-WinStreakData", R"({"isJoin":true,"EndDateTime":"2099-01-01","ReceivedList":[3,5,8,12]})");
  saved.SetText("Data_Collect_Activity", R"({"EndTime":"2099-01-01"})");
}

// Call it before the start. Changes the number in a row of the common sheet.
inline void Tune(TestApp& game, const std::string& id, int value) {
  constexpr const char* kSheet = "tables/Common_Sheet1.tsv";
  const std::regex row("\n(" + id + "\t[^\t]*\t)\\d+");
  game.WriteAsset(kSheet,
                  std::regex_replace(game.scene.assets.Read(kSheet).value(), row, "\n$01" + std::to_string(value)));
}

// Call the rest while the game runs.
template <class Service, class Record>
Service& Load(game::Context& context, const char* key, const Record& record) {
  context.store.SaveObjectData(key, record);
  context.Get<Service>().Init();
  return context.Get<Service>();
}

// A season that is not the player's first, with badges that have been shown.
inline game::PassCheckServices& SetSeason(game::Context& context, game::PassCheckServicesEnum state,
                                          double secondsLeft = 86400, int badges = 0) {
  game::PassCheckServicesData season;
  season.passCheckServicesEnum = state;
  season.endDateTime = engine::AddSeconds(context.time.GetDateTime(), secondsLeft);
  season.badge = season.obtainBadge = badges;
  season.first = false;
  auto& pass = Load<game::PassCheckServices>(context, game::ProConst::DATA_PASS_CHECK, season);
  context.messages.SendMessage(game::ProConst::MESSAGE_PASSCHECK_UPDATE);
  return pass;
}

// Sets a collect event of six stages that ends in a day.
inline game::CollectActivityServices& SetCollectEvent(game::Context& context, int kind, int index = 0, int num = 0,
                                                      bool popup = false) {
  game::CollectActivityDate event;
  event.id = kind;
  event.collectActivityEnum = game::CollectActivityEnum::Open;
  event.index = index;
  event.Num = num;
  event.EndTime = engine::AddDays(context.time.GetDateTime(), 1);
  event.tabulation = {1, 2, 3, 4, 5, 6};
  event.popup = popup;
  auto& collect = Load<game::CollectActivityServices>(context, game::ProConst::DATA_COLLECT_ACTIVITY, event);
  context.messages.SendMessage(game::ProConst::MESSAGE_MAIN_COLLECT_INIT);
  return collect;
}

inline game::ThirdOrderActivityServices& SetLadder(game::Context& context, int wins) {
  const game::ThirdOrderActivityData ladder{1, wins, static_cast<game::ThirdOrderActivityStageEnum>(wins)};
  return Load<game::ThirdOrderActivityServices>(context, game::ProConst::THIRD_ORDER_ACTIVITY, ladder);
}

}  // namespace tests
