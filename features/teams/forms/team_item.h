#pragma once

#include "frame/lists/slide_list.h"

namespace game {

// A team that is offered or was found. A tap shows it, to be joined.
class TeamItem : public BaseSliderItem {
 public:
  using BaseSliderItem::BaseSliderItem;
  using BaseSliderItem::Init;
  void Create() override;

  void Init(int id, int mMaxIndex, int mMaxShowCount) override;

 private:
  void OnButton();

  std::string teamId;
};

}  // namespace game
