#pragma once

#include <optional>

#include "frame/forms/base_ui_form.h"
#include "kit/offers/sale.h"

namespace game {

// A pop-up that sells with its button "_Buy". However the player leaves it, the pop-up queue goes on.
class OfferForm : public BaseUIForm {
 public:
  using BaseUIForm::BaseUIForm;
  void Create() override;
  void OnClose() override;

  // Like `OnClose`, but the pop-up queue stays where it is.
  void Close();

 protected:
  // Puts the offer on sale and reports it as shown. If there is none, closes the form and returns false.
  bool Present(const SaleTerms& terms, std::optional<Offer> offer);
  void SetText(std::string_view child, std::string_view text) const;
  virtual void Buy() { sale->Buy(object); }

  std::optional<Sale> sale;
};

}  // namespace game
