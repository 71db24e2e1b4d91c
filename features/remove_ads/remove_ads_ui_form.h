#pragma once

#include "frame/forms/base_item.h"
#include "kit/offers/offer_form.h"

namespace game {

extern const SaleTerms kRemoveAdsFormTerms;
extern const SaleTerms kRemoveAdsPanelTerms;

// It is filled, and reported as shown, only the first time.
class RemoveAdsUIForm : public OfferForm {
 public:
  using OfferForm::OfferForm;

  static void Show(Context& context);

 private:
  void Init();
  void Buy() override;
};

// A tile on another form that sells the same at one tap, for as long as it is on offer.
class RemoveAdsWinUIForm : public BaseItem {
 public:
  using BaseItem::BaseItem;
  void Start() override;

 private:
  void OnOpen();
};

}  // namespace game
