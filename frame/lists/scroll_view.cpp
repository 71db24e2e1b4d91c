#include "frame/lists/scroll_view.h"

#include <ranges>

#include "engine/core/scene.h"
#include "engine/ui/rect.h"
#include "engine/ui/scroll_view.h"
#include "frame/layout/fitting.h"
#include "frame/resources/object_pool_mgr.h"

namespace game {
namespace {

using engine::Rect;

constexpr float kEdgeMargin = 1;  // In world units.
constexpr engine::Vec2 kTopMiddle{0.5f, 1};

ScrollViewItem* ShownRow(const engine::Object& child) {
  auto* row = child.Get<ScrollViewItem>();
  return row != nullptr && row->Show ? row : nullptr;
}

void Release(ScrollViewItem* row) {
  if (row == nullptr) return;
  row->Show = false;
  row->LogOff();
}

float TopOf(const ScrollViewItem& row) { return Rect::Of(row.object).Anchored().y; }

void SetTop(ScrollViewItem& row, float top) { Rect::Of(row.object).SetAnchored({0, top}); }

}  // namespace

bool ScrollViewItem::IsFirst() const { return view && view->FindFirst() == this; }

bool ScrollViewItem::IsLast() const { return view && view->FindEnd() == this; }

void ScrollViewItem::OnRecyclingItem() {
  if (!Show || !view) return;
  const engine::Box own = Rect::Of(object).InWorld();
  const engine::Box sight = Rect::Of(*object.Parent()->Parent()).InWorld();
  // A row leaves only once its neighbour would not ask for it again at once.
  const float farOut = kEdgeMargin + object.Parent()->ToWorld().Direction({0, view->spacing + 1}).y;
  if (IsFirst()) {
    if (own.min.y >= sight.max.y + farOut) view->OnRemoveHead();
    if (sight.max.y >= own.max.y - kEdgeMargin) view->OnAddHead();
  }
  if (IsLast()) {
    if (sight.min.y <= own.min.y + kEdgeMargin) view->OnAddEnd();
    if (own.max.y <= sight.min.y - farOut) view->OnRemoveEnd();
  }
}

void ScrollView::Init(std::function<void(engine::Object& row)> action) {
  content = object.Need<engine::ScrollView>().Content();
  OnAddHead();
  contentH();
  rowMade = std::move(action);
}

void ScrollView::ClearData() {
  scrollData.Clear();
  if (!content) return;
  const std::vector<ScrollViewItem*> rows = Rows();
  for (ScrollViewItem* row : rows | std::views::reverse) {
    Release(row);
    context.pools.SavePrefab(row->object.Name(), row->object);
  }
  content->SetHeight(0);
}

void ScrollView::UpdateH() {
  for (size_t round = 0; round < scrollData.GetDataCount().size(); ++round) {
    const auto run = scrollData.GetRun();
    const std::vector<ScrollViewItem*> rows = Rows();
    for (ScrollViewItem* row : rows | std::views::reverse) row->OnRecyclingItem();
    if (scrollData.GetRun() == run) return;  // The view is full.
  }
}

void ScrollView::AllRefresh() {
  for (ScrollViewItem* row : Rows()) {
    if (row->Show) row->RefreshData();
  }
}

void ScrollView::contentH() { content->SetHeight(AppointItemH(-1)); }

float ScrollView::AppointItemH(int index) {
  float height = topMargin;
  for (int at = 0; const ScrollItemData& item : scrollData.GetDataCount()) {
    try {
      height += PitchOf(context.pools.PreloadingPrefab(item.InstantiateName, 1));
    } catch (...) {
      scene.log.Error(" content的高度 " + item.InstantiateName);
      throw;
    }
    if (at++ == index) break;
  }
  return height;
}

void ScrollView::OnAddHead() {
  const ScrollItemData* item = scrollData.GetHeadData();
  if (item == nullptr) return;
  const ScrollViewItem* below = FindFirst();
  ScrollViewItem& row = GetChildItem(*item);
  row.RefreshData();
  row.object.SetIndex(0);
  if (!headerName.empty()) content->object.Need(headerName).SetIndex(0);
  SetTop(row, below ? TopOf(*below) + PitchOf(row.object) : -topMargin);
}

void ScrollView::OnAddEnd() {
  const ScrollItemData* item = scrollData.GetEndData();
  if (item == nullptr) return;
  const ScrollViewItem* above = FindEnd();
  ScrollViewItem& row = GetChildItem(*item);
  row.object.SetIndex(-1);
  row.RefreshData();
  SetTop(row, above ? TopOf(*above) - PitchOf(above->object) : -topMargin);
}

void ScrollView::OnRemoveHead() {
  if (scrollData.RemoveHeadData()) Release(FindFirst());
}

void ScrollView::OnRemoveEnd() {
  if (scrollData.RemoveEndData()) Release(FindEnd());
}

ScrollViewItem* ScrollView::FindFirst() const {
  for (int i = 0; content && i < content->object.ChildCount(); ++i) {
    if (ScrollViewItem* row = ShownRow(content->object.Child(i))) return row;
  }
  return nullptr;
}

ScrollViewItem* ScrollView::FindEnd() const {
  for (int i = content ? content->object.ChildCount() : 0; i-- > 0;) {
    if (ScrollViewItem* row = ShownRow(content->object.Child(i))) return row;
  }
  return nullptr;
}

ScrollViewItem& ScrollView::GetChildItem(const ScrollItemData& item) {
  const auto bind = [&](ScrollViewItem& row) -> ScrollViewItem& {
    row.Show = true;
    row.obj = item.obj;
    return row;
  };
  for (ScrollViewItem* row : Rows()) {
    if (!row->Show && row->object.Name() == item.InstantiateName) return bind(*row);
  }
  ScrollViewItem& row = bind(MakeRow(item.InstantiateName));
  row.Init();
  if (rowMade) rowMade(row.object);
  return row;
}

ScrollViewItem& ScrollView::MakeRow(const std::string& pool) {
  engine::Object& made = context.pools.TakePrefab(pool, content->object);
  Rect& rect = Rect::Of(made);
  rect.SetAnchors(engine::Anchors::At(kTopMiddle));
  rect.SetPivot(kTopMiddle);
  made.SetScale(ScaleFor(made));
  if (auto* forwarder = made.Get<DragForwarder>()) forwarder->Scroll = object.Need<engine::ScrollView>();

  ScrollViewItem& row = made.Get<ScrollViewItem>() ? made.Need<ScrollViewItem>() : made.Add<ScrollViewItem>();
  row.view = this;
  return row;
}

std::vector<ScrollViewItem*> ScrollView::Rows() const {
  std::vector<ScrollViewItem*> rows;
  for (int i = 0; content && i < content->object.ChildCount(); ++i) {
    if (auto* row = content->object.Child(i).Get<ScrollViewItem>()) rows.push_back(row);
  }
  return rows;
}

float ScrollView::ScaleFor(engine::Object& row) const {
  return adapts && content ? FitScale(Rect::Of(row).Width(), content->Width(), adaptationNum, Fitting::Always) : 1;
}

float ScrollView::PitchOf(engine::Object& row) const { return Rect::Of(row).Height() * ScaleFor(row) + spacing; }

}  // namespace game
