#include "kit/offers/sale.h"

#include "analytics/game_track_data.h"
#include "analytics/level_report.h"
#include "data/excel_mgr.h"
#include "data/gift_configure_data.h"
#include "frame/constants/analytics_names.h"
#include "frame/forms/ui_mgr.h"
#include "frame/time/time_mgr.h"
#include "kit/offers/offer_form.h"
#include "kit/pop_ups/pop_up_services.h"
#include "kit/rewards/reward_ui_form2.h"
#include "payment/store/in_app_purchase_services.h"

namespace game {
namespace {

using Seller = engine::Ref<engine::Object>;

LevelReport ReportOn(Context& context, const Sale& sale, const char* name) {
  LevelReport report(context);
  report.Add(sale.offer.gift.Price, sale.offer.gift.ID, name);
  return report;
}

int SecondsShown(const Context& context, const Sale& sale) {
  return static_cast<int>(TimeMgr::GetSubSeconds(context.time.GetDateTime(), sale.shownAt));
}

void ReportBought(Context& context, const Sale& sale, const PurchaseDetail& detail) {
  if (sale.terms.boughtAs == nullptr) return;
  const bool first = context.Get<GameTrackData>().PayTimes.Get() == 1;
  const std::string withMoney = engine::ToText(detail.purchaseType == PurchaseDetail::kPaidWithMoney);
  ReportOn(context, sale, sale.terms.boughtAs)
      .Add(SecondsShown(context, sale), first, withMoney)
      .Send(ProConst::TRACK_BUY_CHANGE);
}

OfferForm* OpenFormOf(const Seller& seller) { return seller && seller->Active() ? seller->Get<OfferForm>() : nullptr; }

// No seller is left after a restart, which has also ended the queue.
void AfterReward(Context& context, AfterSale after, const Seller& seller) {
  if (after == AfterSale::Stays || !seller) return;
  if (after != AfterSale::ClosesAfterReward) return context.Get<PopUpServices>().NextPopUp();
  if (OfferForm* form = OpenFormOf(seller)) form->OnClose();
}

void Complete(Context& context, const Sale& sale, const Seller& seller, const PurchaseDetail& detail) {
  const SaleTerms& terms = sale.terms;
  if (terms.beforeGrant) terms.beforeGrant(context);
  context.Get<GiftConfigureData>().ReceiveGift(sale.offer.gift, terms.reason, terms.announce);
  if (auto* reward = context.ui.ShowUIForms<RewardUIForm2>()) {
    reward->Init(
        sale.offer.gift, [&context, after = terms.afterSale, seller] { AfterReward(context, after, seller); }, "");
  }
  if (terms.afterGrant) terms.afterGrant(context);
  if (sale.offer.row.Disposable) MarkBought(context, sale.offer.row.id);
  ReportBought(context, sale, detail);

  OfferForm* form = OpenFormOf(seller);
  if (form && terms.afterSale == AfterSale::ClosesUnreported) form->CloseUIForm();
  if (form && terms.afterSale == AfterSale::Closes) form->Close();
}

}  // namespace

void GrantLate(Context& context, const SaleTerms& terms, const OrderOrigin& origin, const GiftContent& goods) {
  const bool stillRuns = terms.runsUntil == nullptr || terms.runsUntil(context) == origin.end;
  if (stillRuns && terms.beforeGrant) terms.beforeGrant(context);
  context.Get<GiftConfigureData>().ReceiveGift(goods, terms.reason, terms.announce);
  if (stillRuns && terms.afterGrant) terms.afterGrant(context);
  const auto* row = context.tables.Get<Shop::Sheet1>(origin.place);
  if (row && row->Disposable) MarkBought(context, row->id);
}

void Sale::ReportShown(Context& context) const {
  if (terms.shownAs) ReportOn(context, *this, terms.shownAs).Payer().Send(ProConst::TRACK_SHOW_ACTIVITY);
}

void Sale::ReportClosed(Context& context) const {
  if (terms.closedAs == nullptr) return;
  ReportOn(context, *this, terms.closedAs).Add(SecondsShown(context, *this)).Send(ProConst::TRACK_CLOSE_ACTIVITY);
}

void Sale::Buy(engine::Object& seller) const {
  Context& context = ContextOf(seller);
  OrderOrigins::Note(context, offer.gift.CommodityID,
                     {terms.reason, offer.row.id, terms.runsUntil ? terms.runsUntil(context) : 0});
  context.Get<InAppPurchaseServices>().BuyProduct(
      offer.gift.CommodityID,
      [&context, sale = *this, seller = Seller(seller)](const std::string&, const PurchaseDetail& detail) {
        Complete(context, sale, seller, detail);
      });
}

}  // namespace game
