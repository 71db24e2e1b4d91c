#pragma once

#include <string>

#include "frame/forms/base_ui_form.h"
#include "frame/lists/slide_list.h"

namespace game {

// The lives that mates have given, to be taken one by one. It closes when none is left.
class FreeLivesUIForm : public BaseUIForm {
 public:
  using BaseUIForm::BaseUIForm;
  void Create() override;
  void OnClose() override { CloseUIForm(); }

  void Init();
  void Claim(const std::string& emailId);
};

// The content of a mail that brings a life.
struct EmailteamGiveLifeDate {
  std::string nickname;  // the giver's, in Base64
  void Fields(auto& f) { f("nickname", nickname); }
};

class FreeLivesItem : public BaseSliderItem {
 public:
  using BaseSliderItem::BaseSliderItem;
  using BaseSliderItem::Init;
  void Create() override;

  void Init(int id, int mMaxIndex, int mMaxShowCount) override;

 private:
  std::string emailId;
};

}  // namespace game
