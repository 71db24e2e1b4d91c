#include "kit/rewards/preview_ui_form.h"

#include <algorithm>

#include "data/gift_configure_data.h"
#include "engine/core/format.h"
#include "engine/ui/rect.h"
#include "engine/ui/stack.h"
#include "engine/ui/text.h"
#include "frame/forms/ui_mgr.h"
#include "frame/language/language_mgr.h"
#include "frame/layout/coordinate_transformation.h"

namespace game {
namespace {

using engine::Rect;
using engine::Vec2;

struct Side {
  Vec2 pivot;
  float arrowAngle;
};
// By direction, as the lifts below.
constexpr Side kSides[] = {{{0.5f, 0}, 0}, {{0.5f, 1}, 180}, {{0, 0.5f}, 270}, {{1, 0.5f}, 90}};

constexpr int kMaxInOneRow = 4, kGridColumns = 3;
constexpr float kOnlyRow = 55, kUpperRow = 150, kLowerRow = 70;
constexpr float kGridFoot = 60, kGridPitch = 100;

// How far a cell is from the middle of its row, in widths of a cell.
float OffCentre(int column, int inRow) { return static_cast<float>(column) - static_cast<float>(inRow - 1) / 2; }

}  // namespace

void BubbleForm::Create() {
  Btn = Bind("_Btn");
  dialogue = Bind("_dialogue");
  dialoguebg2 = Bind("_dialoguebg2");
  Text = Bind<engine::Text>("_Text");
}

Vec2 BubbleForm::AnchorAt(const engine::Object& widget) const { return engine::PointIn(object, widget); }

void BubbleForm::Place(PreviewDirection direction, Vec2 anchor, Lift lift) {
  const Side& side = kSides[static_cast<int>(direction)];
  dialogue->SetPosition({anchor.x, anchor.y + lift.arrow});
  dialogue->SetAngle(side.arrowAngle);

  Rect& bubble = Rect::Of(*dialoguebg2);
  bubble.SetPivot(side.pivot);
  bubble.SetSizeDelta(dialoguebg2->Need<engine::Column>().ContentSize());
  dialoguebg2->SetPosition({anchor.x, anchor.y + lift.bubble});
  const float shift = CoordinateTransformation::DeviationOutViewHorizontal(bubble, Rect::Of(object));
  dialoguebg2->SetPosition({anchor.x + shift, anchor.y + lift.bubble});
}

bool BubbleForm::LeavesScreen() const {
  return CoordinateTransformation::DeviationOutViewVertical(Rect::Of(*dialoguebg2), Rect::Of(object)) != 0;
}

void BubbleForm::Dismiss() {
  Click();
  OnClose();
}

void PreviewUIForm::Create() {
  BubbleForm::Create();
  dialoguebg = Bind("_dialoguebg");
  RigisterButtonDownObjectEvent(Btn, [this] { Dismiss(); });
}

void PreviewUIForm::Hiding() {
  BubbleForm::Hiding();
  GiveBackCells();
}

void PreviewUIForm::Show(const engine::Object& widget, PreviewDirection direction, int giftId, PreviewCells cells,
                         Vec2 offset) {
  if (auto* form = ContextOf(widget).ui.ShowUIForms<PreviewUIForm>()) {
    form->Init(direction, giftId, form->AnchorAt(widget) + offset, cells);
  }
}

void PreviewUIForm::ShowGrid(const engine::Object& widget, const GiftContent& items) {
  if (auto* form = ContextOf(widget).ui.ShowUIForms<PreviewUIForm>()) {
    form->Init2(PreviewDirection::Up, items, form->AnchorAt(widget), kShopPreview, kGridColumns);
  }
}

void PreviewUIForm::Init(PreviewDirection direction, int giftId, Vec2 anchor, PreviewCells cells, int lauguageID,
                         const std::vector<std::string>& values) {
  Init(direction, context.Get<GiftConfigureData>().ContentOf(giftId), anchor, cells, lauguageID, values);
}

void PreviewUIForm::Init(PreviewDirection direction, const GiftContent& items, Vec2 anchor, PreviewCells cells,
                         int lauguageID, const std::vector<std::string>& values) {
  const int count = static_cast<int>(items.size());
  const bool twoRows = count > kMaxInOneRow;
  const int upper = twoRows ? (count + 1) / 2 : count;
  Begin({Width * static_cast<float>(upper), twoRows ? 2 * Height : Height}, lauguageID, values);

  for (int index = 0; const auto& [id, item] : items) {
    const bool below = index >= upper;
    const int column = below ? index - upper : index;
    const float y = below ? kLowerRow : (twoRows ? kUpperRow : kOnlyRow);
    ItemCell& cell = AddCell(item, cells, {Width * OffCentre(column, below ? count - upper : upper), y});
    if (auto* joined = cell.object.Get<CollectRewardItem>())
      joined->ShowPlus(cells.unit == UnitEnum::Racing && column > 0);
    ++index;
  }
  PlaceOnScreen(direction, anchor);
}

void PreviewUIForm::Init2(PreviewDirection direction, const GiftContent& items, Vec2 anchor, PreviewCells cells,
                          int columns, int lauguageID, const std::vector<std::string>& values) {
  const int count = static_cast<int>(items.size()), rows = (count + columns - 1) / columns;
  Begin({Width * static_cast<float>(columns), Height * static_cast<float>(rows)}, lauguageID, values);

  for (int index = 0; const auto& [id, item] : items) {
    const int row = index / columns, inRow = std::min(columns, count - row * columns);
    AddCell(item, cells,
            {Width * OffCentre(index % columns, inRow), kGridFoot + kGridPitch * static_cast<float>(rows - 1 - row)});
    ++index;
  }
  PlaceOnScreen(direction, anchor);
}

void PreviewUIForm::Init(PreviewDirection direction, Vec2 anchor, int lauguageID) {
  Begin({}, lauguageID, {});
  PlaceOnScreen(direction, anchor);
}

void PreviewUIForm::Begin(Vec2 panelSize, int lauguageID, const std::vector<std::string>& values) {
  GiveBackCells();
  Rect::Of(*dialoguebg).SetSizeDelta(panelSize);
  context.language.ShowText(lauguageID, *Text);
  Text->SetText(engine::FormatList(context.language.GetLanguageStr(lauguageID), values));
  Text->object.SetActive(lauguageID != 0);
}

ItemCell& PreviewUIForm::AddCell(const GiftItemType& item, PreviewCells cells, Vec2 position) {
  ItemCell& cell = ItemCell::Take(context, cells.pool, *dialoguebg, position);
  cell.object.SetScale(cells.scale);
  cell.ShowReward(item, cells.unit);
  ObjectPoolList.emplace_back(cell);
  return cell;
}

void PreviewUIForm::GiveBackCells() {
  for (const engine::Ref<ItemCell>& cell : std::exchange(ObjectPoolList, {})) {
    if (cell) cell->GiveBack();
  }
}

void PreviewUIForm::PlaceOnScreen(PreviewDirection direction, Vec2 anchor) {
  using enum PreviewDirection;
  static constexpr Lift kLifts[] = {{50, 55}, {-50, -45}, {-50, -45}, {50, 55}};
  const auto place = [&](PreviewDirection side) { Place(side, anchor, kLifts[static_cast<int>(side)]); };
  place(direction);
  if ((direction == Up || direction == Down) && LeavesScreen()) place(direction == Up ? Down : Up);
}

void PreviewTextUIForm::Init(PreviewDirection direction, std::string_view text, Vec2 anchor) {
  static constexpr Lift kLifts[] = {{50, 45}, {-50, -45}, {-50, -45}, {70, 45}};
  RigisterButtonObjectEvent(Btn, [this] { Dismiss(); });
  Text->SetText(text);
  Place(direction, anchor, kLifts[static_cast<int>(direction)]);
}

}  // namespace game
