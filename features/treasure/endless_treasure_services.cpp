#include "features/treasure/endless_treasure_services.h"

#include <algorithm>

#include "analytics/level_report.h"
#include "data/claim.h"
#include "data/excel_mgr.h"
#include "data/sheets/common.h"
#include "data/start_level.h"
#include "engine/core/scene.h"
#include "features/treasure/endless_treasure_form.h"
#include "features/treasure/names.h"
#include "features/treasure/sheets.h"
#include "frame/constants/analytics_names.h"
#include "frame/constants/topics.h"
#include "frame/forms/ui_mgr.h"
#include "frame/store/data_mgr.h"
#include "frame/time/time_mgr.h"
#include "kit/events/settled_windows.h"
#include "kit/pop_ups/pop_up_services.h"

namespace game {
namespace {

constexpr const char* kStartRow = "EndlessTreasureBStart";
constexpr const char* kEndRow = "EndlessTreasureBEnd";

const char* WordFor(TreasureNodeType type) {
  switch (type) {
    case TreasureNodeType::Free:
      return "free";
    case TreasureNodeType::Video:
      return "advert";
    case TreasureNodeType::Paid:
      return "pay";
  }
  return "";
}

}  // namespace

void EndlessTreasureServices::Init() {
  subscriptions.Add(ProConst::MESSAGE_DAY_CHANGED, this, &EndlessTreasureServices::Expire);
  Read();
}

void EndlessTreasureServices::Load() {
  record = context.store.GetObjectData<EndlessTreasureItemData>(ProConst::MYSTERY_ENDLESS_TREASURE_SERVICES_DATA);
  // A new release may have taken some out of the table.
  const auto isGone = [this](const auto& node) { return !context.tables.Get<EndlessTreasure::Sheet1>(node.id); };
  for (auto& [key, list] : record.dic) {
    std::erase_if(list, isGone);
    // A new release may also ask for fewer videos than have been watched: then one more is enough.
    if (FirstTypeOf(list) != TreasureNodeType::Video) continue;
    record.ADNum = std::min(record.ADNum, context.tables.Get<EndlessTreasure::Sheet1>(list.front().id)->ADNum - 1);
  }
}

void EndlessTreasureServices::Read() {
  Line = context.store.GetObjectData(ProConst::MYSTERY_ENDLESS_TREASURE_SERVICES_LINE, -1);
  if (Line == -1) SetLine(kLineB);
  Load();

  if (Running() && RemainingTime() == 0) {
    record.endlessTreasureItemDataEnum = EndlessTreasureItemDataEnum::None;
    record.dic.clear();
    record.ADNum = 0;
    Save();
  }
  if (!Running()) {
    if (Line != kLineB) SetLine(kLineB);
    if (!context.tables.Get<Common::Sheet1>(kStartRow))
      context.scene.log.Error("配置表缺少EndlessTreasureBStart字段，请检查");
    if (IsOpenActivity()) Filling();
  }
  expiry.Stop();
  if (Running()) expiry.At(record.endDataTime, [this] { Expire(); });
}

void EndlessTreasureServices::SetLine(int line) {
  Line = line;
  context.store.SaveObjectData(ProConst::MYSTERY_ENDLESS_TREASURE_SERVICES_LINE, line);
}

void EndlessTreasureServices::Save() {
  context.store.SaveObjectData(ProConst::MYSTERY_ENDLESS_TREASURE_SERVICES_DATA, record);
}

void EndlessTreasureServices::Filling() {
  for (const int index : {1, 2}) record.dic[index] = GetTotalRewar(kLineB, index);
  record.endlessTreasureItemDataEnum = EndlessTreasureItemDataEnum::Open;
  record.startDataTime = context.time.GetDateTime();
  record.endDataTime = EndOfWeeksChain();
  auto together = context.store.Transaction();
  SettledWindows::Note(context, kSeller, {record.endDataTime});
  Save();
  together.Commit();
}

// An open form keeps its chain. Only the dates are read again, since they may have been set back.
void EndlessTreasureServices::Expire() {
  expiredMeanwhile = OpenUIForm;
  if (OpenUIForm) return Load();
  Read();
  context.messages.SendMessage(ProConst::MESSAGE_ENDLESS_TREASURE_CHANGE_STATE);
}

engine::LocalTime EndlessTreasureServices::MondayBeforeDawn(engine::LocalTime time) {
  return engine::AddSeconds(TimeMgr::FirstDayWeek(time), -1);
}

engine::LocalTime EndlessTreasureServices::EndOfWeeksChain() const {
  return engine::AddSeconds(MondayBeforeDawn(context.time.GetDateTime()), context.tables.Tunable(kEndRow).Consume);
}

double EndlessTreasureServices::SecondsUntilOffset(int offset) const {
  return SecondsUntil(context.time, engine::AddSeconds(MondayBeforeDawn(context.time.GetDateTime()), offset));
}

double EndlessTreasureServices::RemainingTime() const { return SecondsUntil(context.time, record.endDataTime); }

bool EndlessTreasureServices::IsOpenActivity() const {
  const auto* start = context.tables.Get<Common::Sheet1>(kStartRow);
  return !Running() && start && SecondsUntilOffset(start->Consume) == 0 &&
         SecondsUntil(context.time, EndOfWeeksChain()) > 0 &&
         !SettledWindows::Contains(context, kSeller, {EndOfWeeksChain()});
}

bool EndlessTreasureServices::IsOpen() const { return HasReached(context, "EndlessTreasureStart"); }

bool EndlessTreasureServices::IsRemainingRewards() const {
  return std::ranges::all_of(record.dic, [](const auto& list) { return list.second.empty(); });
}

bool EndlessTreasureServices::RedDotg() const {
  return std::ranges::any_of(record.dic,
                             [this](const auto& list) { return FirstTypeOf(list.second) == TreasureNodeType::Free; });
}

bool EndlessTreasureServices::IsPopUp() const {
  return TimeMgr::IsNextDay(context.time.GetDateTime(), record.popUpTime);
}

void EndlessTreasureServices::SetPopUpTime(engine::LocalTime dateTime) {
  record.popUpTime = dateTime;
  Save();
}

void EndlessTreasureServices::OpenActivity() {
  context.messages.SendMessage(ProConst::MESSAGE_ENDLESS_TREASURE_CHANGE_STATE);
}

void EndlessTreasureServices::ShowUIFrom(const std::string& show_method) {
  EndlessTreasureForm* form = Line == kLineA
                                  ? static_cast<EndlessTreasureForm*>(context.ui.ShowUIForms<EndlessTreasureA>())
                                  : context.ui.ShowUIForms<EndlessTreasureB>();
  if (form == nullptr) return context.Get<PopUpServices>().NextPopUp();
  OpenUIForm = true;
  form->Init();
  showMethod = show_method;
  Track(ProConst::BOUNTYTREASURE_SHOW, {});
}

void EndlessTreasureServices::HideUIFrom() {
  OpenUIForm = false;
  if (expiredMeanwhile) Expire();
}

TreasureList EndlessTreasureServices::GetTotalRewar(int line, int activityOpeningId) const {
  TreasureList nodes;
  if (line != kLineA && line != kLineB) return nodes;
  for (const EndlessTreasure::Sheet1& row : context.tables.GetList<EndlessTreasure::Sheet1>()) {
    if (row.Line == (line == kLineA ? "A" : "B") && row.List == activityOpeningId) nodes.push_back({row.id});
  }
  return nodes;
}

const TreasureList& EndlessTreasureServices::GetEndlessTreasureDataList(int index) const {
  static const TreasureList kNoNodes;
  const TreasureList* list = record.dic.Find(index);
  return list ? *list : kNoNodes;
}

TreasureNodeType EndlessTreasureServices::FirstTypeOf(const TreasureList& list) const {
  const auto* row = list.empty() ? nullptr : context.tables.Get<EndlessTreasure::Sheet1>(list.front().id);
  return static_cast<TreasureNodeType>(row ? row->Type : 0);
}

int EndlessTreasureServices::GetRewardID(int index) const {
  const TreasureList& list = GetEndlessTreasureDataList(index);
  const auto* row = list.empty() ? nullptr : context.tables.Get<EndlessTreasure::Sheet1>(list.front().id);
  return row ? row->Reward : 0;
}

void EndlessTreasureServices::AddAD() {
  ++record.ADNum;
  Save();
  videoCounted.Raise();
}

int EndlessTreasureServices::ReceiveRaward(int index, engine::LocalTime dateTime, int reward) {
  const TreasureList& list = GetEndlessTreasureDataList(index);
  const TreasureNodeType type = FirstTypeOf(list);
  const auto position = std::ssize(GetTotalRewar(Line, index)) - std::ssize(list) + 1;
  Track(ProConst::BOUNTYTREASURE_GET, {index == 1 ? "for_advert" : "for_pay", WordFor(type), engine::ToText(position)});

  const bool takesNode = (OpenUIForm || record.endDataTime == dateTime) && !list.empty();
  Claim(context, reward, {.reason = "EndlessTreasureServices", .announce = true}, [&] {
    if (!takesNode) return;
    if (type == TreasureNodeType::Video) record.ADNum = 0;
    record.dic[index].erase(list.begin());
    Save();
  });

  if (IsRemainingRewards()) context.messages.SendMessage(ProConst::MESSAGE_ENDLESS_TREASURE_CHANGE_STATE);
  context.messages.SendMessage(ProConst::MESSAGE_ENDLESS_TREASURE_CHANGE_REDDOTG);
  if (takesNode) nodeTaken.Raise(index, reward);
  return reward;
}

void EndlessTreasureServices::Track(const char* event, std::vector<std::string> details) const {
  LevelReport(context).NewestLevel().Coins().Add(showMethod).AddEach(details).Send(event);
}

}  // namespace game
