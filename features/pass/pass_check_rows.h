#pragma once

#include <span>
#include <string>

#include "features/pass/pass_check_services.h"
#include "features/pass/sheets.h"
#include "frame/lists/scroll_view.h"

namespace game {

// What a stage's row is bound to.
struct PassCheckData {
  int index = 0;
  PassCheck::Sheet1 Sheet1;
};

// The heads of the two columns.
class PassCheckTitle : public ScrollViewItem {
 public:
  using ScrollViewItem::ScrollViewItem;
  void Create() override;
};

// A row with a padlock, the child "Lock", that bursts when the paid side is bought.
class PassCheckLockedRow : public ScrollViewItem {
 public:
  using ScrollViewItem::ScrollViewItem;
  void Create() override;

 protected:
  bool IsVip() const;
  void ShowLock(bool shown);

 private:
  engine::Routine Unlock();
};

// A stage: the free gift on the left, the paid one on the right.
class PassCheckBox : public PassCheckLockedRow {
 public:
  using PassCheckLockedRow::PassCheckLockedRow;
  void Fields(auto& f) { f("popScale", Scale); }
  void Create() override;
  void RefreshData() override;
  void LogOff() override { keyed.Clear(); }

  int Index() const { return m_PassCheckData.index; }
  // Does nothing unless the gift is claimable.
  void Claim(PassCheckEnum track);

 private:
  engine::Object& Side(PassCheckEnum track) const { return object.Need(track == PassCheckEnum::L ? "L" : "R"); }
  void ShowIterm();
  void ShowSide(PassCheckEnum track);
  engine::Routine PlayMarker(std::string state, Topic<> answer);
  void BtnItem(PassCheckEnum track);
  void BtnBox(PassCheckEnum track);
  engine::Routine PopRewards(GiftContent items, engine::Ref<engine::Object> from);

  float Scale = 1;  // of the items that pop out of a claimed gift
  PassCheckData m_PassCheckData;
  Subscriptions keyed{context.messages};  // to the messages for its stage
};

// The last row: the coins that badges beyond the stages have banked.
class PassCheckBounsBank : public PassCheckLockedRow {
 public:
  using PassCheckLockedRow::PassCheckLockedRow;
  void Create() override;
  void RefreshData() override;

 private:
  void Grow(std::span<const PassCheckProgressBar> segments);
  void ShowReached(bool reached);
  void ShowCoins(float coins);

  int coin = 0;
};

}  // namespace game
