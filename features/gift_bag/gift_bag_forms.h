#pragma once

#include <span>

#include "features/gift_bag/special_gift_bag_data.h"
#include "kit/offers/offer_form.h"

namespace game {

extern const SaleTerms kSpecialTerms;
extern const SaleTerms kChristmasTerms;

// Shows the pack that holds the shared slot, at the price of the slot's gear.
class GiftBagForm : public OfferForm {
 public:
  using OfferForm::OfferForm;

  // Shows and fills the form of that pack. False if there is none.
  static bool Show(Context& context, SpecialGiftBagSkinEnum skin);
  void Init();

 protected:
  virtual const SaleTerms& Terms() const = 0;
  // The first offer is the one that the button "_Buy" sells. Its price is shown already.
  virtual void Fill(std::span<const Offer> offers) = 0;
};

class SpecialGiftBagUIForm : public GiftBagForm {
 public:
  using GiftBagForm::GiftBagForm;

 private:
  const SaleTerms& Terms() const override;
  void Fill(std::span<const Offer> offers) override;
};

class ChristmasGiftPackageUIForm : public GiftBagForm {
 public:
  using GiftBagForm::GiftBagForm;

 private:
  const SaleTerms& Terms() const override;
  void Fill(std::span<const Offer> offers) override;
};

// Buying any of its packs, or all three at once, closes the slot.
class ThreeInOneGiftPackUIForm : public GiftBagForm {
 public:
  using GiftBagForm::GiftBagForm;

 private:
  const SaleTerms& Terms() const override;
  void Fill(std::span<const Offer> offers) override;
  void ShowReward(int number, const Offer& offer);
};

}  // namespace game
