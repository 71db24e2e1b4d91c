#include "kit/offers/offer_form.h"

#include "engine/ui/text.h"
#include "frame/time/time_mgr.h"
#include "kit/pop_ups/pop_up_services.h"

namespace game {

void OfferForm::Create() {
  OnButton("_Close", [this] { OnClose(); });
  OnButton("_Buy", [this] {
    if (sale) Buy();
  });
}

bool OfferForm::Present(const SaleTerms& terms, std::optional<Offer> offer) {
  if (!offer) {
    sale.reset();
    OnClose();
    return false;
  }
  sale = Sale{terms, *std::move(offer), context.time.GetDateTime()};
  sale->ReportShown(context);
  return true;
}

void OfferForm::SetText(std::string_view child, std::string_view text) const {
  Bind<engine::Text>(child).SetText(text);
}

void OfferForm::OnClose() {
  if (!object.Active()) return;
  Close();
  context.Get<PopUpServices>().NextPopUp();
}

void OfferForm::Close() {
  CloseUIForm();
  if (sale) sale->ReportClosed(context);
}

}  // namespace game
