#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/core/date_time.h"
#include "engine/core/ordered_map.h"
#include "features/collection/collect_stages.h"
#include "features/collection/names.h"
#include "features/collection/sheets.h"
#include "frame/context.h"
#include "frame/messages/message_center.h"
#include "frame/time/clock_set_back.h"
#include "frame/time/end_timer.h"

namespace game {

struct EliminateData;

enum class CollectActivityEnum { NotOpen = 0, Open = 1 };
// A stage that is still to come, the current one, a filled one.
enum class CollectItemEnum { Lock = 0, Unlock = 1, Receive = 2 };

// The ids of an event's texts. Only the introduction's are shown.
struct CollectActivityTexts {
  int failTitle = 0, failDescribe = 0, introduceTitle = 0, introduceDescribe = 0;
  int quitDescribeCollectAndThirdOrder = 0, quitDescribeCollect = 0;

  void Fields(auto& f) {
    f("failTitle", failTitle), f("failDescribe", failDescribe);
    f("introduceTitle", introduceTitle), f("introduceDescribe", introduceDescribe);
    f("quitDescribeCollectAndThirdOrder", quitDescribeCollectAndThirdOrder),
        f("quitDescribeCollect", quitDescribeCollect);
  }
};

struct CollectActivityDate {
  // Pieces of a colour count when they are cleared, special pieces when they are made.
  bool CollectsSpecials() const { return id >= 7; }
  std::string Picture() const { return "Texture/CollectActivity/Deriz" + std::to_string(id); }

  int id = 1;  // the EliminateItemType that is collected
  CollectActivityEnum collectActivityEnum = CollectActivityEnum::NotOpen;
  int index = 0;  // of the current stage in `tabulation`
  int Num = 0;    // collected for it
  engine::LocalTime EndTime;
  std::vector<int> tabulation;  // the stages' ids, in their order
  CollectActivityTexts texts;
  bool popup = false;  // The introduction is still to be shown.
  std::optional<engine::OrderedMap<int, CollectActivity::Sheet1>> collectActivitysheet1;  // as it was at the start

  void Fields(auto& f) {
    f("id", id), f("collectActivityEnum", collectActivityEnum), f("index", index), f("Num", Num);
    f("EndTime", EndTime), f("tabulation", tabulation), texts.Fields(f);
    f("popup", popup), f("collectActivitysheet1", collectActivitysheet1);
  }
  void SetBack(const ClockSetBack& clock) { clock.Keep(EndTime); }
};

// The collect event, which the server's strategy starts. New levels that are won add their pieces of one kind to a
// chain of stages. As a stage fills up, its gift is granted.
class CollectActivityServices {
 public:
  explicit CollectActivityServices(Context& context)
      : context(context), subscriptions(context.messages), endTimer(context.time) {}
  void Init();

  bool IsRunning() const { return record.collectActivityEnum == CollectActivityEnum::Open; }
  const CollectActivityDate& GetCollectActivityDate() const { return record; }
  int GetSurplusTime() const { return static_cast<int>(SecondsUntil(context.time, record.EndTime)); }
  // The row of the stage at a position in the chain; all zero if there is none.
  CollectActivity::Sheet1 StageAt(int index) const;
  CollectItemEnum GetCollectItemEnum(int index) const;

  bool IsPopUp() const { return record.popup && IsRunning(); }
  void OpenPopUp();

  // What the level that is being played would add if it were won now.
  int NowCollectNum() const;
  int CountLevel(bool counts) const;
  // What the last win has done, for the widget to animate. It is returned only once.
  std::vector<CollectStep> TakeCollectionProgress() { return std::exchange(CollectionProgress, {}); }

  int test = 0;                         // set by the test tools: unless it is 0, each level counts this much
  std::optional<int> countOfLostBoard;  // the count of a won level that is recorded only after a restart

 private:
  void StrategyInfoAction(const std::string& text, engine::LocalTime endTime);
  const CollectActivity::Sheet1* GetSheet(const CollectActivityDate& event, int key) const;
  bool IsPlayable(const CollectActivityDate& event) const;
  void Read();
  void FollowClock();
  void Victory(const EliminateData& win);
  void Close();
  void Save();

  Context& context;
  Subscriptions subscriptions;
  EndTimer endTimer;
  CollectActivityDate record;
  std::vector<CollectStep> CollectionProgress;
};

}  // namespace game
