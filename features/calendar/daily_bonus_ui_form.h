#pragma once

#include <vector>

#include "engine/core/date_time.h"
#include "kit/events/event_form.h"
#include "kit/rewards/item_cell.h"

namespace game {

// An item of a day's gift, with a tick.
class DailyBonusRewardItem : public ItemCell {
 public:
  using ItemCell::ItemCell;

  GiftItemType item;
};

// One day: a sweet whose wrapper hides the gift until it is claimed.
class DailyBonusItem : public BaseItem {
 public:
  using BaseItem::BaseItem;
  using BaseItem::Init;

  void Init(int id);
  void SetShow(bool wrapped);
  engine::Routine OpenAnimation();
  void Hook();

  // The cells that hold an item.
  const std::vector<engine::Ref<DailyBonusRewardItem>>& Cells() const { return cells; }

 private:
  std::vector<engine::Ref<DailyBonusRewardItem>> cells;
};

// The calendar. It claims today's gift by itself, unwraps it and hands it to the reward form; nothing else closes it.
class DailyBonusUIForm : public EventForm {
 public:
  using EventForm::EventForm;
  void Create() override;
  void Hiding() override;

  void Init();
  // Another way to end: the day's items fly straight from the calendar to their counters.
  void FlyTarget(int slot);

 private:
  void Countdown();
  void ReceiveRaward();
  engine::Routine HandOut(int slot, int giftId);
  engine::Routine FlyAndLeave(int slot);
  void FlyCopy(const DailyBonusRewardItem& cell, engine::Object& counter, float delay);
  void Track(const char* event) const;

  std::vector<engine::Ref<DailyBonusItem>> DayLise;
  engine::LocalTime OpenUIFormTime;
  engine::Hold claim, midnight;
};

}  // namespace game
