#include "features/remove_ads/remove_ads_ui_form.h"

#include "engine/core/format.h"
#include "engine/ui/text.h"
#include "features/remove_ads/remove_ads_services.h"
#include "frame/forms/ui_mgr.h"
#include "frame/time/time_mgr.h"
#include "kit/pop_ups/pop_up_services.h"

namespace game {

const SaleTerms kRemoveAdsFormTerms{.reason = "RemoveAdsUIForm",
                                    .announce = true,
                                    .afterSale = AfterSale::ClosesAfterReward,
                                    .shownAs = "RemoveAds",
                                    .closedAs = "RemoveAds",
                                    .boughtAs = "RemoveAds"};
const SaleTerms kRemoveAdsPanelTerms{
    .reason = "RemoveAdsWinUIForm", .announce = true, .afterSale = AfterSale::ClosesUnreported};
namespace {

std::string CoinsOf(const Offer& offer) { return engine::ToText(offer.gift.AmountOf(GameDataEnum::CION)); }

}  // namespace

void RemoveAdsUIForm::Show(Context& context) {
  auto* form = context.ui.ShowUIForms<RemoveAdsUIForm>();
  form ? form->Init() : context.Get<PopUpServices>().NextPopUp();
}

void RemoveAdsUIForm::Init() {
  if (sale) {
    sale->shownAt = context.time.GetDateTime();
  } else if (Present(kRemoveAdsFormTerms, context.Get<RemoveAdsServices>().GetOffer())) {
    SetText("_CoinNum", CoinsOf(sale->offer));
    SetText("_BuyText", sale->offer.Price());
  }
}

// The verification of an earlier purchase may bring it for free while the form is open.
void RemoveAdsUIForm::Buy() { context.Get<RemoveAdsServices>().IsOpen() ? OfferForm::Buy() : OnClose(); }

void RemoveAdsWinUIForm::Start() {
  ReceiveMessage(ProConst::MESSAGE_REMOVE_ADS, this, &RemoveAdsWinUIForm::OnOpen);
  OnOpen();
  const std::optional<Offer>& offer = context.Get<RemoveAdsServices>().GetOffer();
  if (!offer) return;
  Bind<engine::Text>("_CoinNum").SetText(CoinsOf(*offer));
  Bind<engine::Text>("_BuyText").SetText(offer->Price());
  OnButton("_Buy", [this, sale = Sale{kRemoveAdsPanelTerms, *offer}] { sale.Buy(object); });
}

// The template hides the button, so that the tile doesn't flash up before the first step has called this.
void RemoveAdsWinUIForm::OnOpen() {
  const bool open = context.Get<RemoveAdsServices>().IsOpen();
  object.SetActive(open);
  Bind("_Buy").SetActive(open);
}

}  // namespace game
