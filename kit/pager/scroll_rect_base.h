#pragma once

#include <functional>

#include "engine/motion/sequence.h"
#include "engine/ui/scroll_view.h"
#include "kit/pager/pager.h"

namespace game {

// A scroll view that can come to rest on whole pages. Until `SetPageGrid` it scrolls like any other.
class ScrollRectBase : public engine::ScrollView {
 public:
  using ScrollView::ScrollView;
  void Fields(auto& f) {
    ScrollView::Fields(f);
    f("useDrag", UseDrag), f("speedCritical", pager.SpeedCritical), f("pageDistance", Page_PerOne);
  }
  void Disabled() override;
  void Update() override;

  // Lays the children of `grid` side by side, a canvas width and 10 apart. The content and the pages must have
  // `anchor=stretch`. A drag reaches only the pages from `clampMin` to `clampMax`.
  void SetPageGrid(engine::Object& grid, int count, int clampMin, int clampMax, float slidingTime,
                   engine::Easing slidingCurve);
  // Always slides. Nothing happens if that is the current page.
  void SetPage(int page);
  int CurrentPage() const { return pager.currentPage; }

  // Without `UseDrag` the view ignores the finger. Another component may still move it, through the `...Internal`
  // functions below.
  bool GetUseDrag() const { return UseDrag; }
  void SetUseDrag(bool use);
  void OnBeginDrag(const engine::PointerEvent& event) override;
  void OnDrag(const engine::PointerEvent& event) override;
  void OnEndDrag(const engine::PointerEvent& event) override;
  void OnBeginDragInternal(const engine::PointerEvent& event);
  void OnDragInternal(const engine::PointerEvent& event);
  void OnEndDragInternal(const engine::PointerEvent& event);

  // Each may be empty.
  std::function<void(int page)> DragPage;                       // `SetPage` begins.
  std::function<void(const engine::PointerEvent&)> Drag;        // The finger has moved.
  std::function<void(int page, bool fromSetPage)> EndDragItem;  // The page is decided, after every drag too.
  std::function<void()> UpdataPage;                             // A step of settling after a drag.
  std::function<void(int page)> mPageAniFinish;                 // The page has arrived.

 private:
  void OnBeginDragPage(const engine::PointerEvent& event);
  void OnDragPage(const engine::PointerEvent& event);
  void OnEndDragPage(const engine::PointerEvent& event);
  void OnUpdatePage();
  void ReportArrival(int page) const;

  Pager pager;
  bool UsePage = false, UseDrag = true;
  float Page_PerOne = 0;
  float MainPageSlidingTime = 0;
  engine::Easing MainPageSlidingCurve;
  engine::Handle slide;

  bool bDragging = false;
  bool bSendFinish = false;  // It has settled since the last drag.
  float BeginDragPos = 0, speed = 0;
};

}  // namespace game
