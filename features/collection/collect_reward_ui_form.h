#pragma once

#include <functional>
#include <span>
#include <string>
#include <vector>

#include "data/gift_data.h"
#include "frame/forms/base_ui_form.h"

namespace game {

class ItemCell;

// Shows gifts of the collect event, which have been granted, and at a tap flies each item to its counter. After the
// last, the form closes and the action runs once.
class CollectRewardUIForm : public BaseUIForm {
 public:
  using BaseUIForm::BaseUIForm;
  void Fields(auto& f) { BaseUIForm::Fields(f), f("effect", arrivalEffect); }
  void Display() override;
  void Hiding() override;

  // Shows several gifts, added up.
  void Init(std::span<const int> giftIds, std::function<void()> action);
  // Shows the first item of one gift. It is lifted out of `slot`, which is hidden, and carried along a curve from the
  // first of `points` to the last.
  void Init(engine::Object& slot, std::vector<engine::Vec3> points, int giftId, std::function<void()> action);

 private:
  struct Shown {
    GiftItemType item;
    engine::Ref<ItemCell> cell;
  };

  // Returns false if it can't show the items. Then the form closes, and they fly to their counters before `action`
  // runs.
  bool Begin(const GiftContent& items, std::function<void()> action);
  void AddCell(const GiftItemType& item, engine::Object& parent);
  void ShowPrompt(bool shown);
  void OnTap(std::function<engine::Routine()> leave);
  engine::Routine Lift(engine::Ref<engine::Object> carrier, std::vector<engine::Vec3> points);
  engine::Routine Drop(engine::Ref<engine::Object> carrier);
  engine::Routine rewardFly();
  engine::Routine Fly(Shown shown, engine::Ref<engine::Object> counter);
  void GiveBackCells();

  std::string arrivalEffect;
  std::vector<Shown> GiftItemTypeList;
  std::function<void()> endAction;
};

}  // namespace game
