#pragma once

#include "features/teams/names.h"
#include "frame/forms/base_ui_form.h"
#include "frame/lists/slide_list.h"

namespace game {

// Offers all badges. The choice goes out as MESSAGE_UPDATE_TEAM_SELECT_BADGE.
class SelectBadgeUIForm : public BaseUIForm {
 public:
  using BaseUIForm::BaseUIForm;
  void Create() override;
  void OnClose() override { CloseUIForm(); }

  void Init();
};

// Four badges side by side.
class SelectBadgeItem : public BaseSliderItem {
 public:
  using BaseSliderItem::BaseSliderItem;
  using BaseSliderItem::Init;
  void Create() override;

  void Init(int id, int mMaxIndex, int mMaxShowCount) override;

 private:
  std::string BadgeIn(int cell) const;

  int row = 0;
};

}  // namespace game
