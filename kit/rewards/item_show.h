#pragma once

#include "data/gift_data.h"
#include "frame/forms/base_item.h"

namespace engine {
class Image;
}

namespace game {

// One item of a reward: its icon and its amount. Cells come from the pool ProConst::ITEM_SHOW.
class ItemShow : public BaseItem {
 public:
  using BaseItem::BaseItem;
  void Create() override;

  static ItemShow& Take(Context& context, engine::Object& parent, const GiftItemType& item, engine::Vec2 position = {});
  void GiveBack();

  void Show(const GiftItemType& item);
  void FadeIn(float startTime, float time);

  const GiftItemType& Item() const { return giftItemType; }
  engine::Object& Icon() const;

 private:
  engine::Ref<engine::Image> image;
  engine::Ref<engine::Text> text;
  GiftItemType giftItemType;
};

// Marks a position for a cell. `appears` and `flies` say how many steps the cell waits before it does so. The form
// decides how long a step is.
class RewardItemData : public engine::Component {
 public:
  using Component::Component;
  void Fields(auto& f) { f("appears", SequentialOrderOfOccurrence), f("flies", FlyOutInSequence); }

  int GetSequentialOrderOfOccurrence() const { return SequentialOrderOfOccurrence; }
  int GetFlyOutInSequence() const { return FlyOutInSequence; }

 private:
  int SequentialOrderOfOccurrence = 0, FlyOutInSequence = 0;
};

// Hides the images and texts of a branch now, and brings them back after `startTime`.
void FadeIn(engine::Object& obj, float startTime, float time);

}  // namespace game
