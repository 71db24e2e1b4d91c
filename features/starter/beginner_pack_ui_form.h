#pragma once

#include "frame/forms/base_item.h"
#include "kit/offers/offer_form.h"

namespace game {

extern const SaleTerms kStarterTerms;

class BeginnerPackRewardItem : public BaseItem {
 public:
  using BaseItem::BaseItem;
  using BaseItem::Init;

  void Init(std::string_view iconPath, int amount, GameDataEnum kind);
};

class BeginnerPackUIForm : public OfferForm {
 public:
  using OfferForm::OfferForm;
  void Hiding() override;

  // Shows and fills the form.
  static void Show(Context& context);
  void Init();

 private:
  void GiveBackCells();
};

}  // namespace game
