#pragma once

#include <string>
#include <vector>

#include "data/gift_data.h"
#include "features/treasure/endless_treasure_services.h"
#include "features/treasure/sheets.h"
#include "frame/forms/base_item.h"
#include "payment/ads/video_button.h"

namespace game {

// A node of the chain: its gift, and the button that claims it for nothing, for videos or for money.
class EndlessTreasureItem : public BaseItem {
 public:
  using BaseItem::BaseItem;
  using BaseItem::Init;
  void Fields(auto& f) { f("scale", Scale), f("scale2", Scale2), f("scale3", Scale3); }
  void Create() override;

  // `index` is the node's list. A node that stands `behind` another is locked.
  void Init(int index, const EndlessTreasure::Sheet1& row, bool behind);
  // Call it when the cell has moved up to `position` in its line. In the first position it unlocks, or begins to wait
  // for its time.
  void MoveUp(int position);
  // Gives the cell the look that belongs to a position.
  virtual void ShowSkin(int /*position*/) {}

  // Lets the claimed items rise, and then asks the form to take the cell away.
  void ReceiveRaward(int giftId);
  // Gives its icons back to their pools.
  void Hiding();

 private:
  TreasureNodeType Type() const { return static_cast<TreasureNodeType>(node.Type); }
  EndlessTreasureServices& Treasure() const { return context.Get<EndlessTreasureServices>(); }
  bool InLayoutA() const { return Treasure().GetLine() == EndlessTreasureServices::kLineA; }
  const char* AdPage() const;
  // The times are those of the chain's week, so once that is over, all nodes are open.
  double GetTimeRemaining() const {
    return Treasure().RemainingTime() > 0 ? Treasure().SecondsUntilOffset(node.OpeningTime) : 0;
  }

  void ShowReward();
  void ShowLabel();
  void CountDown();
  void Unlock();
  void OfferVideo();

  void OnDestroy() override { countdown.End(); }
  void OnButton();
  void WatchVideo();
  void Buy();
  engine::Routine Rise(GiftContent items);

  float Scale = 1, Scale2 = 1, Scale3 = 1;  // of the icons of a gift of one, two and three items
  engine::Ref<engine::Object> Parent, Btn, lock, shade;
  engine::Ref<engine::Text> BtnTime;
  int listKey = 0;
  EndlessTreasure::Sheet1 node;
  bool locked = true;
  VideoButton videoButton{context};
  engine::Hold countdown;
};

// In layout A each slot of the line has its own two pictures.
class EndlessTreasureItemA : public EndlessTreasureItem {
 public:
  using EndlessTreasureItem::EndlessTreasureItem;
  void Fields(auto& f) { EndlessTreasureItem::Fields(f), f("sprite1", Sprite1), f("sprite2", Sprite2); }

  void ShowSkin(int position) override;

 private:
  std::vector<std::string> Sprite1, Sprite2;
};

// Stands for a gift of more items than a cell can show. A tap lists them.
class EndlessTreasureRewardBox : public BaseItem {
 public:
  using BaseItem::BaseItem;
  using BaseItem::Init;

  void Init(int reward);
};

}  // namespace game
