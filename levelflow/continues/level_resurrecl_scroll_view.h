#pragma once

#include <functional>

#include "data/gift_data.h"
#include "engine/motion/curve.h"
#include "frame/forms/base_item.h"

namespace game {

class PassCheckResurrectionItem;
class ResurrectionActivityItem;
class ScrollRectBase;

// The dot of one page.
class LevelResurreclNavigationBtn : public BaseItem {
 public:
  using BaseItem::BaseItem;

  void Selected();
  void Unselected();
};

// The row of dots below the pages. Its children are the dots.
class LevelResurreclNavigation : public BaseItem {
 public:
  using BaseItem::BaseItem;

  // From now on the dots follow the view, and a tap on one turns to its page.
  void Follow(ScrollRectBase& scrollRectBase);
  // A single page needs no dot.
  void ShowDots(int pages);
  void EndDragItem(int num);
};

// The offers below the continue form, a page for each that applies: a pack, and the season pass.
class LevelResurreclScrollView : public BaseItem {
 public:
  using BaseItem::BaseItem;
  using BaseItem::Init;
  void Fields(auto& f) { f("slidingTime", MainPageSlidingTime), f("slidingCurve", MainPageSlidingCurve); }
  void Create() override;

  // `resurrection` runs when the pass has been bought, `resurrectionActivity` when the pack has been applied.
  void Init(const GiftContent& giftData, std::function<void()> resurrection,
            std::function<void()> resurrectionActivity);
  int GetShowPageNum() const { return showPageNum; }

 private:
  void ResurrectionActivity(std::function<void()> action);
  void PassCheckResurrectionActivity(const GiftContent& giftData, std::function<void()> action);
  void ScrollRectInit();
  void DropEndedSeason();

  float MainPageSlidingTime = 0;
  engine::Ease MainPageSlidingCurve{};
  engine::Ref<ScrollRectBase> scrollRectBase;
  engine::Ref<engine::Object> content;
  engine::Ref<LevelResurreclNavigation> Navigation;
  engine::Ref<ResurrectionActivityItem> pack;
  engine::Ref<PassCheckResurrectionItem> pass;
  int showPageNum = 0;
};

}  // namespace game
