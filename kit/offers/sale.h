// From the tap on a price to the reward form: the one way in which the shop and the offers sell.
#pragma once

#include "engine/core/date_time.h"
#include "payment/store/offer.h"

namespace engine {
class Object;
}

namespace game {

// What becomes of the seller after a sale. But for the first, the pop-up queue goes on when the reward has landed.
enum class AfterSale { Stays, ClosesUnreported, Closes, ClosesAfterReward };

// All that differs from one seller to the next.
struct SaleTerms {
  const char* reason;     // for the inventory's records
  bool announce = false;  // The inventory tells of the goods at once, and not only when they have flown to it.
  void (*beforeGrant)(Context&) = nullptr;
  void (*afterGrant)(Context&) = nullptr;
  AfterSale afterSale = AfterSale::Stays;

  // What analytics call the offer in each event; null: the event is not sent.
  const char* shownAs = nullptr;
  const char* closedAs = nullptr;
  const char* boughtAs = nullptr;
};

// One showing of an offer.
struct Sale {
  void ReportShown(Context& context) const;
  void ReportClosed(Context& context) const;
  // The goods are granted and booked also if `seller` is gone by then.
  void Buy(engine::Object& seller) const;

  SaleTerms terms;
  Offer offer;
  engine::LocalTime shownAt = {};
};

}  // namespace game
