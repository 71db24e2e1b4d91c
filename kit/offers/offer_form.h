#pragma once

#include <optional>

#include "kit/events/event_form.h"
#include "kit/offers/sale.h"

namespace game {

// A pop-up that sells with its button "_Buy". However the player leaves it, the pop-up queue goes on.
class OfferForm : public EventForm {
 public:
  using EventForm::EventForm;
  void Create() override;
  void OnClose() override;

  // Without the queue.
  void Close();

 protected:
  // From now on this is on sale, and analytics have heard of it. Without an offer the form leaves, and returns false.
  bool Present(const SaleTerms& terms, std::optional<Offer> offer);
  void SetText(std::string_view child, std::string_view text) const;
  virtual void Buy() { sale->Buy(object); }

  std::optional<Sale> sale;
};

}  // namespace game
