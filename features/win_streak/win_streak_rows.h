#pragma once

#include "features/win_streak/win_streak_services.h"
#include "frame/lists/scroll_view.h"

namespace game {

// A gift of the streak. Each child of "giftBoxSkins" is a look, with the children "open" and "close".
class WinStreakGiftBox : public BaseItem {
 public:
  using BaseItem::BaseItem;

  void SetGiftBoxSkin(int index, bool isReceived);
};

// A level of the path, bound to a `WinStreakRewardInfo`. A row with a gift box previews its gift, or claims it.
class WinStreakItem : public ScrollViewItem {
 public:
  using ScrollViewItem::ScrollViewItem;
  void Create() override;
  void RefreshData() override;

  int Level() const { return info.Level; }

 private:
  void OnButtonClick();

  WinStreakRewardInfo info;
  engine::Ref<WinStreakGiftBox> winStreakGiftBox;
};

// The top of the path, bound likewise. It only previews: the last gift is claimed through the pop-up.
class WinStreakUpItem : public ScrollViewItem {
 public:
  using ScrollViewItem::ScrollViewItem;
  void Create() override;
  void RefreshData() override;

 private:
  WinStreakRewardInfo info;
};

// Writes a level on a copy of the template "rewards/streak/Number", which turns green once the level is reached.
void ShowStreakNumber(const engine::Object& number, int level, bool reached);

}  // namespace game
