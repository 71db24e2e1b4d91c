#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/core/event.h"
#include "engine/core/ordered_map.h"
#include "features/treasure/sheets.h"
#include "frame/context.h"
#include "frame/messages/message_center.h"
#include "frame/time/clock_set_back.h"
#include "frame/time/end_timer.h"
#include "frame/time/windows.h"

namespace game {

// The `Type` of a node's row.
enum class TreasureNodeType { Free = 1, Video = 2, Paid = 3 };

enum class EndlessTreasureItemDataEnum { None = 0, Open = 1 };

struct EndlessTreasureData {
  int id = 0;  // a row of EndlessTreasure::Sheet1

  void Fields(auto& f) { f("id", id); }
};

using TreasureList = std::vector<EndlessTreasureData>;

struct EndlessTreasureItemData {
  engine::OrderedMap<int, TreasureList> dic;  // by list, from 1; the first node is the next to be claimed
  engine::LocalTime startDataTime;
  engine::LocalTime endDataTime;  // also tells one chain from another
  engine::LocalTime popUpTime;
  int ADNum = 0;  // videos watched since the last node that took any
  EndlessTreasureItemDataEnum endlessTreasureItemDataEnum = EndlessTreasureItemDataEnum::None;

  void Fields(auto& f) {
    f("dic", dic);
    f("startDataTime", startDataTime);
    f("endDataTime", endDataTime);
    f("popUpTime", popUpTime);
    f("ADNum", ADNum);
    f("endlessTreasureItemDataEnum", endlessTreasureItemDataEnum);
  }
  void SetBack(const ClockSetBack& clock) {
    clock.Start(startDataTime);
    clock.Start(popUpTime);
    // A chain ends with its week, so its end stays, unless the wrong date was in a later week when the chain began.
    if (engine::SecondsBetween(startDataTime, endDataTime) > kSecondsPerWeek) clock.End(endDataTime);
  }
};

// The weekly chain of treasures, on the local clock. New chains have the two lists of line B; one of line A, with a
// single list, is only played to its end.
class EndlessTreasureServices {
 public:
  static constexpr int kLineA = 1, kLineB = 2;
  static constexpr const char* kSeller = "EndlessTreasure";  // for orders that come late, and its settled weeks

  explicit EndlessTreasureServices(Context& context)
      : context(context), subscriptions(context.messages), expiry(context.time) {}

  // Also clears a chain that is over, and fills the next.
  void Init();

  // The last second of the Sunday before that moment's week. All offsets of the tables count from it.
  static engine::LocalTime MondayBeforeDawn(engine::LocalTime time);
  // Seconds from now until such an offset; 0 once it has passed.
  double SecondsUntilOffset(int offset) const;
  double RemainingTime() const;

  // Whether a new chain can be filled now. Each week has one, whatever date the device shows meanwhile.
  bool IsOpenActivity() const;
  // Whether the player has come far enough.
  bool IsOpen() const;
  // Whether nothing is left.
  bool IsRemainingRewards() const;
  bool RedDotg() const;
  bool IsPopUp() const;
  void SetPopUpTime(engine::LocalTime dateTime);
  void OpenActivity();

  // A chain that ends while its form is open stays until that has closed.
  void ShowUIFrom(const std::string& show_method);
  void HideUIFrom();

  int GetLine() const { return Line; }
  TreasureList GetTotalRewar(int line, int activityOpeningId) const;
  const TreasureList& GetEndlessTreasureDataList(int index) const;
  engine::LocalTime GetEndDateTime() const { return record.endDataTime; }
  // The gift of a list's first node; 0 for an empty list.
  int GetRewardID(int index) const;
  int GetAD() const { return record.ADNum; }
  void AddAD();

  // Grants the gift, and takes the first node off the list if the chain that ends at `dateTime` still runs.
  int ReceiveRaward(int index, engine::LocalTime dateTime, int reward);

  // For the form that is open by then, which need not be the one on which the video or the purchase began.
  engine::Event<> videoCounted;
  engine::Event<int /*index*/, int /*reward*/> nodeTaken;

 private:
  bool Running() const { return record.endlessTreasureItemDataEnum == EndlessTreasureItemDataEnum::Open; }
  void Load();
  void Read();
  void SetLine(int line);
  engine::LocalTime EndOfWeeksChain() const;
  void Filling();
  void Expire();
  TreasureNodeType FirstTypeOf(const TreasureList& list) const;
  void Track(const char* event, std::vector<std::string> details) const;
  void Save();

  Context& context;
  Subscriptions subscriptions;
  EndlessTreasureItemData record;
  int Line = kLineB;
  bool OpenUIForm = false, expiredMeanwhile = false;
  std::string showMethod;
  EndTimer expiry;
};

}  // namespace game
