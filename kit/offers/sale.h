// How most of the shop's goods and most offers are sold, from the tap on a price to the reward form.
#pragma once

#include "engine/core/date_time.h"
#include "payment/store/offer.h"
#include "payment/store/order_origins.h"

namespace engine {
class Object;
}

namespace game {

// What becomes of the seller after a sale. Except for the first, the pop-up queue goes on when the reward has landed.
enum class AfterSale { Stays, ClosesUnreported, Closes, ClosesAfterReward };

// All that differs from one seller to the next.
struct SaleTerms {
  const char* reason;     // for the inventory's records, and the seller's name
  bool announce = false;  // The inventory announces the goods at once, and not only when they reach their counters.
  // When the current run of the offer ends, in ticks, if it comes more than once.
  int64_t (*runsUntil)(const Context&) = nullptr;
  void (*beforeGrant)(Context&) = nullptr;
  void (*afterGrant)(Context&) = nullptr;
  AfterSale afterSale = AfterSale::Stays;

  // What analytics call the offer in each event; null: the event is not sent.
  const char* shownAs = nullptr;
  const char* closedAs = nullptr;
  const char* boughtAs = nullptr;
};

// Grants the goods of an order that came too late for its seller. The offer still counts as bought.
void GrantLate(Context& context, const SaleTerms& terms, const OrderOrigin& origin, const GiftContent& goods);

// One showing of an offer.
struct Sale {
  void ReportShown(Context& context) const;
  void ReportClosed(Context& context) const;
  // The goods are granted and booked even if `seller` is gone by then.
  void Buy(engine::Object& seller) const;

  SaleTerms terms;
  Offer offer;
  engine::LocalTime shownAt = {};
};

}  // namespace game
