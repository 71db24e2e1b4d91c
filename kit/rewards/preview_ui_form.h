#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "data/gift_data.h"
#include "frame/constants/asset_names.h"
#include "frame/forms/base_ui_form.h"
#include "kit/rewards/item_cell.h"

namespace game {

// The side of its anchor on which a bubble opens.
enum class PreviewDirection { Up = 0, Down = 1, Left = 2, Right = 3 };

// What a preview makes of a gift's items.
struct PreviewCells {
  const char* pool;
  float scale;
  UnitEnum unit;
};
inline constexpr PreviewCells kShopPreview{ProConst::PreviewRewardItem, 0.7f, UnitEnum::Shop};
inline constexpr PreviewCells kPassPreview{ProConst::PassCheckRewardItem, 0.7f, UnitEnum::Shop};
inline constexpr PreviewCells kCollectPreview{ProConst::CollectRewardItem, 0.7f, UnitEnum::Collect};
inline constexpr PreviewCells kRacingPreview{ProConst::CollectRewardItem, 0.85f, UnitEnum::Racing};

// A speech bubble that points at a widget and stays on the screen. A touch anywhere closes it.
class BubbleForm : public BaseUIForm {
 public:
  using BaseUIForm::BaseUIForm;
  void Create() override;
  void OnClose() override { CloseUIForm(); }

  // The position of another form's widget, in this form's coordinates.
  engine::Vec2 AnchorAt(const engine::Object& widget) const;

 protected:
  // How far above the anchor the bubble and its arrow stand.
  struct Lift {
    float bubble, arrow;
  };

  void Place(PreviewDirection direction, engine::Vec2 anchor, Lift lift);
  bool LeavesScreen() const;
  void Dismiss();

  engine::Ref<engine::Object> Btn, dialogue, dialoguebg2;
  engine::Ref<engine::Text> Text;
};

// Shows what a gift holds, or says a line about it.
class PreviewUIForm : public BubbleForm {
 public:
  using BubbleForm::BubbleForm;
  void Fields(auto& f) { BubbleForm::Fields(f), f("width", Width), f("height", Height); }
  void Create() override;
  void Hiding() override;

  // These show the form at a widget, with `Init` and with `Init2` for three columns.
  static void Show(const engine::Object& widget, PreviewDirection direction, int giftId, PreviewCells cells,
                   engine::Vec2 offset = {});
  static void ShowGrid(const engine::Object& widget, const GiftContent& items);

  // Shows the items in one row, or in two if there are more than four. The text `lauguageID`, with `values` filled in,
  // goes with them unless it is 0.
  void Init(PreviewDirection direction, int giftId, engine::Vec2 anchor, PreviewCells cells, int lauguageID = 0,
            const std::vector<std::string>& values = {});
  void Init(PreviewDirection direction, const GiftContent& items, engine::Vec2 anchor, PreviewCells cells,
            int lauguageID = 0, const std::vector<std::string>& values = {});
  void Init2(PreviewDirection direction, const GiftContent& items, engine::Vec2 anchor, PreviewCells cells, int columns,
             int lauguageID = 0, const std::vector<std::string>& values = {});
  // Shows only the text.
  void Init(PreviewDirection direction, engine::Vec2 anchor, int lauguageID);

 private:
  void Begin(engine::Vec2 panelSize, int lauguageID, const std::vector<std::string>& values);
  ItemCell& AddCell(const GiftItemType& item, PreviewCells cells, engine::Vec2 position);
  void GiveBackCells();
  void PlaceOnScreen(PreviewDirection direction, engine::Vec2 anchor);

  float Width = 120, Height = 100;  // of a cell's place
  engine::Ref<engine::Object> dialoguebg;
  std::vector<engine::Ref<ItemCell>> ObjectPoolList;
};

// A line of text in a bubble that never flips.
class PreviewTextUIForm : public BubbleForm {
 public:
  using BubbleForm::BubbleForm;

  void Init(PreviewDirection direction, std::string_view text, engine::Vec2 anchor);
};

}  // namespace game
