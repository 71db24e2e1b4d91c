#include "data/sheets/gifts.h"
#include "payment/store/in_app_purchase_services.h"
#include "tests/payment/monetised_app.h"
#include "tests/support/hand_played_store.h"

namespace game {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::StartsWith;

struct Purchases : testing::Test, MonetisedApp {
  Purchases() { StartAt(12); }

  std::string Costing(float price) const {
    const auto gifts = app.tables.GetList<GiftConfigure::Sheet1>();
    const auto found = std::ranges::find(gifts, price, &GiftConfigure::Sheet1::Price);
    if (found == gifts.end()) throw std::runtime_error("nothing has that price");
    return found->CommodityID;
  }
  void Begin(float price) {
    Get<InAppPurchaseServices>().BuyProduct(Costing(price), nullptr);
    TakeEvents();
    TakeCalls("");
  }

  tests::HandPlayedStore store{scene};
};

TEST_F(Purchases, ARealPaymentIsBookedAndReportedInOrder) {
  app.store.SaveObjectData("DataRemoveAds", true);  // or the removal of advertisements would come as a gift
  Begin(4.99f);
  app.temporary.IsInLevel = true;
  store.finish();
  EXPECT_THAT(TakeEvents(), ElementsAre("coins_current_pay_value(0)", StartsWith("order_finish(order-1,USD,4.99,"),
                                        StartsWith("dungeon_pay(12,"), "pay_user()", "active_py()"));
  EXPECT_THAT(TakeCalls("com.tavrin"),
              ElementsAre(testing::ContainsRegex("is_first_pay=True,.*is_true_pay=True,"), HasSubstr("pay_amount=4.99"),
                          StartsWith("trackUserSet {\"last_pay_time"), StartsWith("trackUserSetOnce {\"first_pay_time"),
                          R"(trackUserAdd {"total_revenue":4.99,"total_true_revenue":4.99})", "trackEvent tk_pay"));

  Begin(1.99f);
  store.finish();
  for (const char* method : {"OnPurchaseCompletedEvent", "OnVerifyPurchaseCompletedEvent"}) {
    store.Say(method, store.Record(Costing(1.99f), "order-2"));
  }
  EXPECT_EQ(Counters().PayTimes.Get(), 2) << "an order that the store repeats isn't a purchase";
  EXPECT_FLOAT_EQ(Counters().PayAmount.Get(), 6.98f);
  EXPECT_FLOAT_EQ(Counters().MaxPayAmount.Get(), 4.99f);
  EXPECT_EQ(TimesSent("Message_Update_Pag"), 2);
}

TEST_F(Purchases, ALateVerificationBooksItsOwnProductAndAnInvalidOneIsNotAPayment) {
  Begin(4.99f);
  store.Say("OnVerifyPurchaseCompletedEvent",
            engine::ToJson(PurchaseDetail{.productId = Costing(1.99f), .purchaseType = 2}));
  EXPECT_FLOAT_EQ(Counters().PayAmount.Get(), 1.99f);
  EXPECT_THAT(TakeCalls("com.tavrin"), ElementsAre(testing::ContainsRegex("pay_amount=1.99,.*is_true_pay=False")));
}

TEST_F(Purchases, AnErrorAndACancelAreReportedAndCountNothing) {
  Begin(1.99f);
  store.Say("OnPurchaseCompletedEvent", store.Record(store.asked, "", "no card"));
  EXPECT_THAT(TakeEvents(), ElementsAre(testing::MatchesRegex(R"(order_fail\(1.99,.*,no card\))")));
  Begin(1.99f);
  store.Say("OnPurchaseCanceledEvent");
  EXPECT_THAT(TakeCalls("com.tavrin"), Contains(testing::EndsWith("errcode=Purchase Cancel")));
  EXPECT_EQ(Counters().PayTimes.Get(), 0);
}

}  // namespace
}  // namespace game
