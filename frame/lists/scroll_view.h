#pragma once

#include <any>
#include <functional>
#include <span>
#include <string>
#include <vector>

#include "frame/forms/base_item.h"
#include "frame/lists/scroll_data.h"

namespace engine {
class Rect;
class ScrollView;
}  // namespace engine

namespace game {

class ScrollView;

// Base of a row's component that takes drags and hands them on; the list tells it to whom.
class DragForwarder {
 public:
  engine::Ref<engine::ScrollView> Scroll;

 protected:
  ~DragForwarder() = default;
};

// A row of a `ScrollView`. The first and the last one ask for neighbours, or to be released, at the view's edges.
class ScrollViewItem : public BaseItem {
 public:
  using BaseItem::BaseItem;
  void Update() override { OnRecyclingItem(); }

  // Called when the row has been bound to `obj`.
  virtual void RefreshData() {}
  // Called when the row has been released.
  virtual void LogOff() {}

  void OnRecyclingItem();
  bool IsFirst() const;
  bool IsLast() const;

  bool Show = false;  // Bound to an item, not waiting for one.
  std::any obj;

 private:
  friend class ScrollView;
  engine::Ref<ScrollView> view;
};

// A list from the top down, of rows of several kinds and heights, of which only those in sight exist. It sits beside a
// `Scroller`. Fill it with `ClearData`, `AddData`, `Init` and `UpdateH`, in this order.
class ScrollView : public UIBehaviour {
 public:
  using UIBehaviour::UIBehaviour;
  void Fields(auto& f) {
    f("spacing", spacing), f("top", topMargin), f("header", headerName);
    f("adapt", adapts), f("margin", adaptationNum);
  }

  void AddData(std::span<const ScrollItemData> items) { scrollData.AddData(items); }
  // Adds an item before all others, without a row for it.
  void AddData(ScrollItemData item) { scrollData.AddData(std::move(item)); }
  void ClearData();

  // Shows the first row. `action` is called with each later row that has been made.
  void Init(std::function<void(engine::Object& row)> action = {});
  // Fills the view at once, rather than by a row in each step.
  void UpdateH();
  void AllRefresh();

  // Gives the content the height of all items.
  void contentH();
  // The distance from the content's top to the end of the item `index`, spacing included. If no item has this index, it
  // is the height of all items.
  float AppointItemH(int index);

  void OnAddHead();
  void OnRemoveHead();
  void OnAddEnd();
  void OnRemoveEnd();
  ScrollViewItem* FindFirst() const;
  ScrollViewItem* FindEnd() const;

  const ScrollData<ScrollItemData>& Data() const { return scrollData; }

 private:
  friend class ScrollViewItem;

  ScrollViewItem& GetChildItem(const ScrollItemData& item);
  ScrollViewItem& MakeRow(const std::string& pool);
  std::vector<ScrollViewItem*> Rows() const;
  float ScaleFor(engine::Object& row) const;
  float PitchOf(engine::Object& row) const;

  float spacing = 0, topMargin = 0, adaptationNum = 0;
  bool adapts = true;
  std::string headerName;  // A child of the content that stays its first.
  engine::Ref<engine::Rect> content;
  std::function<void(engine::Object& row)> rowMade;
  ScrollData<ScrollItemData> scrollData;
};

}  // namespace game
