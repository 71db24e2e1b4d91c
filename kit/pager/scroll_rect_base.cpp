#include "kit/pager/scroll_rect_base.h"

#include "engine/core/object.h"
#include "engine/core/step.h"
#include "engine/ui/rect.h"
#include "frame/context.h"
#include "frame/layout/ugui_screen.h"

namespace game {
namespace {

constexpr float kPageGap = 10;
constexpr float kSettlingShare = 5 * engine::kStep;  // of the way that is left, in each step
constexpr float kSettledWithin = 2;

}  // namespace

void ScrollRectBase::SetPageGrid(engine::Object& grid, int count, int clampMin, int clampMax, float slidingTime,
                                 engine::Easing slidingCurve) {
  MainPageSlidingTime = slidingTime;
  MainPageSlidingCurve = std::move(slidingCurve);
  pager.m_ClampMin = clampMin;
  pager.m_ClampMax = clampMax;
  pager.Page_Count = count;
  UsePage = true;
  if (horizontal) Page_PerOne = ContextOf(object).screen.UGUIScreenSize.x + kPageGap;

  const float allWidth = Page_PerOne * static_cast<float>(count - 1);
  Content().SetSizeDelta({allWidth, 0});
  for (int i = 0; i < grid.ChildCount(); ++i) {
    engine::Rect& page = engine::Rect::Of(grid.Child(i));
    page.SetAnchored({Page_PerOne * static_cast<float>(i) - allWidth / 2, 0});
    page.SetSizeDelta({-allWidth, 0});
  }
}

void ScrollRectBase::SetPage(int page) {
  if (page == pager.currentPage) return;
  pager.currentPage = page;
  if (DragPage) DragPage(page);
  slide.Stop();
  slide = engine::Sequence(object)
              .Scroll(*this, {pager.ScrollEndPos(), Position().y}, MainPageSlidingTime, MainPageSlidingCurve)
              .Then([this, page] { ReportArrival(page); })
              .Go();
  if (EndDragItem) EndDragItem(page, true);
}

void ScrollRectBase::SetUseDrag(bool use) {
  UseDrag = use;
  if (!use) bDragging = false;
}

// A drag that is under way is dropped without its end event.
void ScrollRectBase::Disabled() {
  ScrollView::Disabled();
  bDragging = false;
}

void ScrollRectBase::OnBeginDrag(const engine::PointerEvent& event) {
  if (UseDrag) OnBeginDragInternal(event);
}

void ScrollRectBase::OnDrag(const engine::PointerEvent& event) {
  if (UseDrag) OnDragInternal(event);
}

void ScrollRectBase::OnEndDrag(const engine::PointerEvent& event) {
  if (UseDrag) OnEndDragInternal(event);
}

void ScrollRectBase::OnBeginDragInternal(const engine::PointerEvent& event) {
  ScrollView::OnBeginDrag(event);
  if (UsePage) OnBeginDragPage(event);
}

void ScrollRectBase::OnBeginDragPage(const engine::PointerEvent& event) {
  slide.Stop();
  bDragging = true;
  bSendFinish = false;
  BeginDragPos = event.position.x - event.delta.x;
}

void ScrollRectBase::OnDragInternal(const engine::PointerEvent& event) {
  ScrollView::OnDrag(event);
  if (bDragging) OnDragPage(event);
}

void ScrollRectBase::OnDragPage(const engine::PointerEvent& event) {
  speed = event.delta.x;
  if (Drag) Drag(event);
}

void ScrollRectBase::OnEndDragInternal(const engine::PointerEvent& event) {
  ScrollView::OnEndDrag(event);
  if (bDragging) OnEndDragPage(event);
}

void ScrollRectBase::OnEndDragPage(const engine::PointerEvent& event) {
  pager.Turn(event.position.x - BeginDragPos, std::exchange(speed, 0));
  bDragging = false;
  if (EndDragItem) EndDragItem(pager.currentPage, false);
}

void ScrollRectBase::Update() {
  if (UsePage && !bDragging && !bSendFinish) OnUpdatePage();
}

// One step of settling on the page after a drag.
void ScrollRectBase::OnUpdatePage() {
  bool arrived = false;
  if (horizontal) {
    const float target = pager.ScrollEndPos();
    const float position = engine::Lerp(Position().x, target, kSettlingShare);
    arrived = std::abs(position - target) * Content().SizeDelta().x < kSettledWithin;
    SetHorizontal(arrived ? target : position);
  }
  if (UpdataPage) UpdataPage();
  if (!arrived) return;
  bSendFinish = true;
  ReportArrival(pager.currentPage);
}

// Calls a copy, since the callback may remove itself.
void ScrollRectBase::ReportArrival(int page) const {
  if (const auto callback = mPageAniFinish) callback(page);
}

}  // namespace game
