#pragma once

#include <array>
#include <deque>
#include <string>
#include <string_view>

#include "frame/forms/base_item.h"
#include "frame/lists/slide_window.h"

namespace engine {
class Rect;
}

namespace game {

// A row of a slide list. It is bound to one index after another, and fetches what it shows itself.
class BaseSliderItem : public BaseItem {
 public:
  using BaseItem::BaseItem;
  using BaseItem::Init;
  virtual void Init(int /*id*/, int /*mMaxIndex*/, int /*mMaxShowCount*/) {}
};

// Where the later rows lie.
enum class SlideDirection { Left, Right, Up, Down };
constexpr std::array<std::string_view, 4> EnumNames(SlideDirection) { return {"Left", "Right", "Up", "Down"}; }

// A long run of equal rows of which only those around the view exist. It sits on the content of a `Scroller` and sets
// that content's anchors, pivot and length.
class SlidingRows : public BaseItem {
 public:
  using BaseItem::BaseItem;
  void Fields(auto& f) { f("item", item), f("direction", direction), f("spacing", itemInterval); }
  void Update() override;

  // The position of the row with this index.
  engine::Vec3 GetPos(int index) const;
  const SlideWindow& Window() const { return window; }
  // In the order of their indices.
  const std::deque<engine::Ref<BaseSliderItem>>& Rows() const { return rows; }

 protected:
  struct Plan {
    int count;
    engine::Vec2 rowSize;  // As the template has it.
    float scale;
    int spareRows;  // Beyond those that fit the view.
    SlideWindow::Thresholds thresholds;
  };

  // The scroll view's rectangle; null if there is none above.
  engine::Rect* View() const;
  // Goes back to the start, and makes new rows for the first indices.
  void Rebuild(const Plan& plan);
  void Scroll();

  virtual engine::Object& MakeRow() = 0;
  virtual void RetireRow(engine::Object& row) = 0;

  std::string item;
  SlideWindow window;

 private:
  bool Upright() const { return direction == SlideDirection::Up || direction == SlideDirection::Down; }
  float Along(engine::Vec2 size) const { return Upright() ? size.y : size.x; }
  void LayOutContent();
  float RowsScrolled() const;
  void BindRow(BaseSliderItem& row, int index, int windowEnd);

  SlideDirection direction = SlideDirection::Down;
  float itemInterval = 0;
  float rowLength = 0, pitch = 0;
  bool scrolls = false;
  SlideWindow::Thresholds thresholds{};
  std::deque<engine::Ref<BaseSliderItem>> rows;
};

// Its rows are copies of the template `item`, always scaled to the view's width.
class SlideList : public SlidingRows {
 public:
  using SlidingRows::SlidingRows;

  // Rebuilds the list with `mCount` rows.
  void Init() override;
  // Lets the rows catch up with content that was moved right after `Init`.
  void UpdateSlideList();
  // The view's width divided by the template's.
  float GetScale();
  // The size of a row on screen.
  engine::Vec2 RowSize() { return TemplateSize() * GetScale(); }

  int mCount = 0;

 private:
  engine::Object& MakeRow() override;
  void RetireRow(engine::Object& row) override { row.Destroy(); }
  engine::Vec2 TemplateSize();

  engine::Vec2 templateSize;
};

// Its rows come from the pool `item`, and shrink to the view's width less a margin.
class SlideItemBase : public SlidingRows {
 public:
  using SlidingRows::SlidingRows;
  void Fields(auto& f) { SlidingRows::Fields(f), f("margin", adaptationNum), f("grow", grows); }

  // Rebuilds the list. Outside a scroll view the rows stay as they are.
  void SetCount(int count);

 private:
  engine::Object& MakeRow() override;
  void RetireRow(engine::Object& row) override;

  float adaptationNum = 20;
  bool grows = false;  // Rows narrower than the view are fitted too.
};

}  // namespace game
