#include "kit/events/ranking_list.h"

#include <algorithm>

#include "engine/ui/scroll_view.h"
#include "frame/forms/base_ui_form.h"

namespace game {

using engine::Rect;

void RankingList::Create() {
  view = Bind<ScrollView>("_ScrollView");
  content = Bind("_SlideList");
  pinned = Bind("Pinned");
}

void RankingList::Fill(const std::string& pool, int count, Scroll scroll) {
  std::vector<ScrollItemData> rows;
  for (int index = 0; index < count; ++index) rows.push_back({pool, index});
  Fill(rows, scroll);
}

void RankingList::Fill(std::span<const ScrollItemData> rows, Scroll scroll) {
  auto& scroller = view->object.Need<engine::ScrollView>();
  Rect& rect = Rect::Of(*content);
  const float before = scroll == Scroll::Stay ? rect.Anchored().y : 0;
  if (scroll == Scroll::ToTop) scroller.StopMovement();
  view->ClearData();
  view->AddData(rows);
  view->Init([this](engine::Object& row) {
    if (auto* form = object.Above<BaseUIForm>()) form->RebaseSortingOrders(row);
  });
  const float travel = std::max(0.0f, rect.Height() - scroller.Viewport().Height());
  rect.SetAnchored({rect.Anchored().x, std::clamp(before, 0.0f, travel)});
  view->UpdateH();
  Bind("_NoNetwork").SetActive(rows.empty());
  Pin(-1);
}

void RankingList::Pin(int index) {
  const auto& rows = view->Data().GetDataCount();
  ScrollViewItem* row = index >= 0 && index < std::ssize(rows) ? PinnedRowFor(rows[index].InstantiateName) : nullptr;
  ownRowBottom.reset();
  if (row != nullptr) {
    for (engine::Object* kind : pinned->Children()) kind->SetActive(kind == &row->object);
    row->object.SetScale(Rect::Of(*pinned).Width() / Rect::Of(row->object).Width());
    row->obj = rows[index].obj;
    row->RefreshData();
    ownRowBottom = view->AppointItemH(index);
  }
  LateUpdate();
}

ScrollViewItem* RankingList::PinnedRowFor(const std::string& pool) const {
  const engine::Object* row = pinned->ChildCount() == 1 ? &pinned->Child(0) : pinned->Find(pool);
  return row ? row->Get<ScrollViewItem>() : nullptr;
}

void RankingList::LateUpdate() {
  pinned->SetActive(ownRowBottom && engine::PointIn(*content, *pinned).y >= -*ownRowBottom);
}

}  // namespace game
