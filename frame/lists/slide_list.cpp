#include "frame/lists/slide_list.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "engine/content/template.h"
#include "engine/ui/rect.h"
#include "engine/ui/scroll_view.h"
#include "frame/layout/fitting.h"
#include "frame/resources/object_pool_mgr.h"

namespace game {
namespace {

using engine::Rect;
using engine::Vec2;

// How the content is laid out in its viewport, in the order of `SlideDirection`.
struct ContentLayout {
  engine::Anchors anchors;
  Vec2 pivot;
  Vec2 growth;    // Towards the later rows.
  int rowsAhead;  // Added to the scroll position.
};
constexpr ContentLayout kLayouts[] = {
    {{{0, 0}, {1, 0}}, {1, 0}, {-1, 0}, 1},
    {{{0, 0}, {0, 1}}, {0, 0}, {1, 0}, 0},
    {{{0, 0}, {1, 0}}, {0, 0}, {0, 1}, 1},
    {{{0, 1}, {1, 1}}, {0, 1}, {0, -1}, 0},
};

const ContentLayout& LayoutOf(SlideDirection direction) { return kLayouts[static_cast<size_t>(direction)]; }

}  // namespace

Rect* SlidingRows::View() const {
  const auto* scroller = object.Above<engine::ScrollView>();
  return scroller ? &Rect::Of(scroller->object) : nullptr;
}

void SlidingRows::Rebuild(const Plan& plan) {
  const float viewLength = Along(View()->Size());
  rowLength = Along(plan.rowSize) * plan.scale;
  if (!(rowLength > 0)) throw std::runtime_error("the row " + item + " has no size");
  pitch = rowLength + itemInterval;
  thresholds = plan.thresholds;
  window = {.mCount = std::max(plan.count, 0),
            .mMaxShowCount = static_cast<int>(viewLength / rowLength) + plan.spareRows};
  scrolls = pitch * static_cast<float>(window.mCount) > viewLength;
  LayOutContent();

  for (const auto& row : std::exchange(rows, {})) {
    if (row) RetireRow(row->object);
  }
  for (int& index = window.mMaxIndex; index < std::min(window.mMaxShowCount, window.mCount); ++index) {
    auto& row = MakeRow().Need<BaseSliderItem>();
    row.object.SetScale(plan.scale);
    row.object.SetActive(true);
    rows.emplace_back(row);
    BindRow(row, index, index);
  }
}

void SlidingRows::LayOutContent() {
  Rect& content = Rect::Of(object);
  const float length = pitch * static_cast<float>(window.mCount);
  content.SetAnchors(LayoutOf(direction).anchors);
  content.SetPivot(LayoutOf(direction).pivot);
  Upright() ? content.SetHeight(length) : content.SetWidth(length);
  content.SetAnchored({});
}

engine::Vec3 SlidingRows::GetPos(int index) const {
  const Vec2 middle = Rect::Of(object).Size() / 2;
  const Vec2 across = Upright() ? Vec2{middle.x, 0} : Vec2{0, middle.y};
  return across + LayoutOf(direction).growth * (pitch / 2 + pitch * static_cast<float>(index));
}

float SlidingRows::RowsScrolled() const {
  const ContentLayout& layout = LayoutOf(direction);
  const float scrolled = -engine::Dot(Rect::Of(object).Anchored(), layout.growth);
  return std::abs(scrolled + rowLength * static_cast<float>(layout.rowsAhead)) / pitch;
}

void SlidingRows::BindRow(BaseSliderItem& row, int index, int windowEnd) {
  row.object.SetPosition(GetPos(index));
  row.Init(index, windowEnd, window.mMaxShowCount);
}

void SlidingRows::Update() { Scroll(); }

void SlidingRows::Scroll() {
  if (!scrolls) return;
  const int endBefore = window.mMaxIndex;
  switch (window.Follow(RowsScrolled(), thresholds)) {
    case SlideWindow::Move::None:
      break;
    case SlideWindow::Move::Forward:
      std::ranges::rotate(rows, rows.begin() + 1);
      BindRow(*rows.back(), endBefore, endBefore);
      break;
    case SlideWindow::Move::Backward:
      std::ranges::rotate(rows, rows.end() - 1);
      BindRow(*rows.front(), window.mMinIndex, window.mMaxIndex);
      break;
    case SlideWindow::Move::Jump:
      for (int k = 0; k < std::ssize(rows); ++k) BindRow(*rows[k], window.mMinIndex + k, endBefore);
      break;
  }
}

void SlideList::Init() {
  Rebuild({.count = mCount, .rowSize = TemplateSize(), .scale = GetScale(), .spareRows = 4, .thresholds = {3, 2}});
}

void SlideList::UpdateSlideList() {
  window.mMinIndex = 0;
  window.mMaxIndex = std::min(window.mMaxShowCount, window.mCount);
  Scroll();
}

float SlideList::GetScale() {
  const Rect* view = View();
  if (view == nullptr) throw std::runtime_error(object.Path() + " is in no scroll view");
  return FitScale(TemplateSize().x, view->Width(), 0, Fitting::Always);
}

engine::Object& SlideList::MakeRow() { return engine::Instantiate(item, object, engine::Switched::Off); }

Vec2 SlideList::TemplateSize() {
  if (templateSize == Vec2{}) {
    engine::Object& sample = MakeRow();
    templateSize = Rect::Of(sample).Size();
    sample.Destroy();
  }
  return templateSize;
}

void SlideItemBase::SetCount(int count) {
  const Rect* view = View();
  if (view == nullptr) return;
  const Vec2 size = Rect::Of(context.pools.PreloadingPrefab(item, 1)).Size();
  const float scale = FitScale(size.x, view->Width(), adaptationNum, grows ? Fitting::Always : Fitting::WhenTooLarge);
  Rebuild({.count = count, .rowSize = size, .scale = scale, .spareRows = 10, .thresholds = {5, 3}});
}

engine::Object& SlideItemBase::MakeRow() { return context.pools.TakePrefab(item, object); }

void SlideItemBase::RetireRow(engine::Object& row) { context.pools.SavePrefab(item, row); }

}  // namespace game
