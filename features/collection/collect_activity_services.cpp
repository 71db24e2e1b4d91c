#include "features/collection/collect_activity_services.h"

#include <algorithm>

#include "account/identity/strategy_info_services.h"
#include "analytics/level_report.h"
#include "data/all_level_data.h"
#include "data/claim.h"
#include "data/eliminate_data.h"
#include "data/excel_mgr.h"
#include "data/level_worth.h"
#include "data/temporary_data.h"
#include "deriz/eliminate.h"
#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/core/scene.h"
#include "features/collection/sheets.h"
#include "frame/constants/analytics_names.h"
#include "frame/constants/topics.h"
#include "frame/language/language_mgr.h"
#include "frame/store/data_mgr.h"
#include "frame/time/time_mgr.h"

namespace game {
namespace {

using deriz::EliminateItemType;

constexpr int kFirstKind = 1, kLastKind = 11;

struct CollectActivityStrategyInfoData {
  int level = 0, id = 0;
  CollectActivityTexts texts;
  std::vector<int> tabulation;

  void Fields(auto& f) { f("level", level), f("id", id), texts.Fields(f), f("tabulation", tabulation); }
};

int CountOf(deriz::Eliminate& level, EliminateItemType kind) {
  const auto made = level.GetSyntheticInfo();
  switch (kind) {
    case EliminateItemType::Missle:
      return made.missleCount;
    case EliminateItemType::Vertical:
      return made.verticalCount;
    case EliminateItemType::Horizon:
      return made.horizonCount;
    case EliminateItemType::Bomb:
      return made.bombCount;
    case EliminateItemType::Exchange:
      return made.exchangeCount;
    default:
      return level.GetItemDestroyCount(kind);
  }
}

}  // namespace

void CollectActivityServices::Init() {
  subscriptions.Clear();
  CollectionProgress.clear();
  context.Get<StrategyInfoServices>().Add(
      "CollectActivity",
      [this](const auto&, const std::string& text, engine::LocalTime end) { StrategyInfoAction(text, end); });
  subscriptions.Add(ProConst::MESSAGE_UPDATE_VICTORY, this, &CollectActivityServices::Victory);
  subscriptions.Add(ProConst::MESSAGE_UPDATE_ENTER_GAME, [this] { CollectionProgress.clear(); });
  subscriptions.Add(ProConst::MESSAGE_DAY_CHANGED, this, &CollectActivityServices::Read);
  Read();
}

void CollectActivityServices::Read() {
  record = context.store.GetObjectData<CollectActivityDate>(ProConst::DATA_COLLECT_ACTIVITY);
  if (IsRunning() && !IsPlayable(record)) {
    context.scene.log.Error("the saved collect event cannot be played");
    Close();
  }
  FollowClock();
}

void CollectActivityServices::StrategyInfoAction(const std::string& text, engine::LocalTime endTime) {
  const engine::Log& log = context.scene.log;
  CollectActivityStrategyInfoData offer;
  if (!log.Guard("the collect event's strategy", [&] { offer = engine::FromJson<decltype(offer)>(text); })) return;
  log.Info("收集活动  " + text);
  // An event that was completed early is not offered again before its end.
  if (IsRunning() || SecondsUntil(context.time, record.EndTime) > 1 || SecondsUntil(context.time, endTime) < 1 ||
      context.Get<AllLevelData>().CurrentMaxLevel() < offer.level) {
    return;
  }

  CollectActivityDate event{.id = offer.id,
                            .EndTime = endTime,
                            .tabulation = std::move(offer.tabulation),
                            .texts = offer.texts,
                            .popup = true,
                            .collectActivitysheet1 = context.tables.GetIntDic<CollectActivity::Sheet1>()};
  if (!IsPlayable(event))
    return log.Error("the collect event's strategy names no stages, or an unknown stage or piece");
  const auto lacks = [&](int text) { return context.language.GetLanguageStr(text).empty(); };
  if (lacks(event.texts.introduceTitle) || lacks(event.texts.introduceDescribe)) {
    log.Warning("the collect event's strategy lacks an introduceTitle or introduceDescribe, or its text");
  }
  CollectionProgress.clear();
  record = std::move(event);
  FollowClock();
}

const CollectActivity::Sheet1* CollectActivityServices::GetSheet(const CollectActivityDate& event, int key) const {
  return event.collectActivitysheet1 ? event.collectActivitysheet1->Find(key)
                                     : context.tables.Get<CollectActivity::Sheet1>(key);
}

bool CollectActivityServices::IsPlayable(const CollectActivityDate& event) const {
  const auto isStage = [&](int key) { return GetSheet(event, key) && GetSheet(event, key)->Collect > 0; };
  return event.id >= kFirstKind && event.id <= kLastKind && event.index >= 0 && event.Num >= 0 &&
         event.index < std::ssize(event.tabulation) && std::ranges::all_of(event.tabulation, isStage);
}

CollectActivity::Sheet1 CollectActivityServices::StageAt(int index) const {
  const bool inChain = index >= 0 && index < std::ssize(record.tabulation);
  const CollectActivity::Sheet1* row = inChain ? GetSheet(record, record.tabulation[index]) : nullptr;
  return row ? *row : CollectActivity::Sheet1{};
}

CollectItemEnum CollectActivityServices::GetCollectItemEnum(int index) const {
  if (index < record.index) return CollectItemEnum::Receive;
  return index == record.index ? CollectItemEnum::Unlock : CollectItemEnum::Lock;
}

// Opens the event that is due, even if a wrong date has ended it before.
void CollectActivityServices::FollowClock() {
  if (!IsRunning() && IsPlayable(record) && !HasPassed(context.time, record.EndTime)) {
    record.collectActivityEnum = CollectActivityEnum::Open;
    Save();
    context.messages.SendMessage(ProConst::MESSAGE_MAIN_COLLECT_INIT);
  }
  if (!IsRunning()) return endTimer.Stop();
  endTimer.At(record.EndTime, [this] {
    Close();
    context.messages.SendMessage(ProConst::MESSAGE_COLLECT_CLOSE);
  });
}

void CollectActivityServices::OpenPopUp() {
  record.popup = false;
  Save();
}

int CollectActivityServices::NowCollectNum() const {
  return CountLevel(context.temporary.InLevel == context.Get<AllLevelData>().CurrentMaxLevel());
}

int CollectActivityServices::CountLevel(bool counts) const {
  if (!IsRunning()) return 0;
  if (test != 0) return test;
  if (!counts) return 0;
  if (countOfLostBoard) return *countOfLostBoard;
  return WorthOf(context, context.temporary.LevelEnum).Total() *
         CountOf(context.eliminate, static_cast<EliminateItemType>(record.id));
}

void CollectActivityServices::Victory(const EliminateData& win) {
  CollectionProgress.clear();
  if (!IsRunning()) return;
  std::vector<int> targets;
  for (int index = 0; index < std::ssize(record.tabulation); ++index) targets.push_back(StageAt(index).Collect);
  CollectionProgress = FillStages(targets, record.index, record.Num, CountLevel(win.ClearanceNewLevel));

  for (const CollectStep& step : CollectionProgress) {
    if (!step.Fills()) {
      record.Num = step.to;
      return Save();
    }
    Claim(context, StageAt(step.index).Gift, {"CollectActivityServices"}, [this] {
      ++record.index;
      record.Num = 0;
      Save();
    });
    const char* collected = record.CollectsSpecials() ? "prop" : "element";
    LevelReport(context).Add(context.temporary.InLevel, collected, record.index).Send(ProConst::COLLECT_ACTIVITY);
  }
  // The chain is full. The widget announces the end when it has shown the last gift.
  record.collectActivitysheet1.reset();
  Close();
}

void CollectActivityServices::Close() {
  record.collectActivityEnum = CollectActivityEnum::NotOpen;
  record.popup = false;
  Save();
}

void CollectActivityServices::Save() { context.store.SaveObjectData(ProConst::DATA_COLLECT_ACTIVITY, record); }

}  // namespace game
