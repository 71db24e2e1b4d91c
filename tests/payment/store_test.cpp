#include <gmock/gmock.h>

#include "analytics/game_track_data.h"
#include "app/pop_ups/late_orders.h"
#include "engine/system/platform.h"
#include "frame/dialogs/confirm_ui_form.h"
#include "frame/dialogs/global_loading_ui_form.h"
#include "payment/store/in_app_purchase.h"
#include "payment/store/in_app_purchase_services.h"
#include "payment/store/oopa_services.h"
#include "tests/support/full_disk.h"
#include "tests/support/hand_played_store.h"
#include "tests/support/test_app.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using tests::HandPlayedStore;

constexpr const char* kCompleted = "OnPurchaseCompletedEvent";
constexpr const char* kQueried = "OnQueryPurchasesAsyncCallbackEvent";

std::string Query(const std::vector<std::string>& records, const char* type = "inapp") {
  return engine::Format(R"({"skuType":"{0}","purchaseDetail":[{1}]})", type, engine::Join(records, ","));
}

struct Store : testing::Test, tests::TestApp {
  explicit Store(const std::string& saveFolder = "") : TestApp({.dataFolder = saveFolder}) { StartWithoutForms(); }

  void Buy(const std::string& product) {
    Get<InAppPurchaseServices>().BuyProduct(product, [this, product](auto&, auto&) { delivered.push_back(product); });
  }
  void Complete(const char* product, const char* order, const char* error = "") const {
    store.Say(kCompleted, HandPlayedStore::Record(product, order, error));
  }
  bool Waiting() const { return app.ui.GetCurrentShowUIForm<GlobalLoadingUIForm>() != nullptr; }
  int Coins() const { return app.inventory.GetData(GameDataEnum::CION); }
  std::vector<std::string> Pending() {
    std::vector<std::string> products;
    for (const auto& order : app.store.GetObjectData<std::vector<PurchaseDetail>>("Data_Purchase_Detail")) {
      products.push_back(order.productId);
    }
    return products;
  }

  HandPlayedStore store{scene};
  std::vector<std::string> delivered;
};

TEST(StoreBridge, TheSetUpTextLeavesOutEmptyLists) {
  EXPECT_EQ(InAppPurchaseSdkBase::IdsToString({"a", "b"}, {"s"}), "true@a#b@s");
  EXPECT_EQ(InAppPurchaseSdkBase::IdsToString({}, {"s"}), "true@s");
  EXPECT_EQ(InAppPurchaseSdkBase::IdsToString({}, {}), "true");
}

TEST_F(Store, OnlyItsOwnAnswerEndsAPurchaseAndOnlyOnce) {
  Buy("coins_11");
  Buy("coins_12");
  EXPECT_EQ(store.asked, "coins_11");
  Complete("coins_13", "other");
  Complete("coins_14", "failed", "declined");
  EXPECT_TRUE(Waiting());
  EXPECT_THAT(delivered, IsEmpty());

  Complete("coins_11", "first");
  EXPECT_FALSE(Waiting());
  Buy("coins_11");
  Complete("coins_11", "first");
  EXPECT_TRUE(Waiting()) << "an order that is heard again pays for no second purchase";
  store.Say(kCompleted, "{}");
  EXPECT_THAT(delivered, ElementsAre("coins_11", "coins_11"));

  Complete("coins_11", "unasked");
  EXPECT_EQ(delivered.size(), 2u);
  EXPECT_THAT(Pending(), ElementsAre("coins_13", "coins_11"));
}

TEST_F(Store, AnAnswerToAQueryAlsoEndsThePurchaseOnce) {
  Buy("coins_11");
  store.Say(kQueried, Query({HandPlayedStore::Record("coins_11", "failed", "declined")}));
  EXPECT_TRUE(Waiting());
  store.Say(kQueried, Query({HandPlayedStore::Record("coins_12", "old"), HandPlayedStore::Record("coins_11", "new")}));
  EXPECT_FALSE(Waiting());
  Complete("coins_11", "new");
  EXPECT_THAT(delivered, ElementsAre("coins_11"));
  EXPECT_THAT(Pending(), ElementsAre("coins_12"));
}

TEST_F(Store, AfterAMinuteATapEndsTheWaitAndTheOrderComesLate) {
  Buy("coins_11");
  scene.clock.Skip(30);  // the phone is slow, so not all of the time has steps
  Wait(29);
  Tap({5, 5});
  EXPECT_TRUE(Waiting());
  Wait(2);
  Tap({5, 5});
  EXPECT_FALSE(Waiting());

  Buy("coins_12");
  EXPECT_EQ(store.asked, "coins_12");
  Complete("coins_11", "late");
  EXPECT_TRUE(Waiting());
  EXPECT_THAT(Pending(), ElementsAre("coins_11"));
  Complete("coins_12", "own");
  EXPECT_THAT(delivered, ElementsAre("coins_12"));
}

TEST_F(Store, WhatIsPaidAndWaitsToBeDeliveredIsNotPaidForAgain) {
  Complete("coins_11", "late");
  Buy("coins_11");
  Wait(0.1);
  EXPECT_EQ(store.asked, "");
  EXPECT_FALSE(Waiting());
  EXPECT_THAT(delivered, ElementsAre("coins_11"));
  EXPECT_THAT(Pending(), IsEmpty());

  Buy("coins_11");
  Wait(0.1);
  EXPECT_EQ(store.asked, "coins_11");
}

TEST_F(Store, AFailedOrCancelledPurchaseDeliversNothingAndFreesTheStore) {
  std::vector<std::string> cancelled;
  const Subscription listening =
      app.messages.AddMsgListener(ProConst::MESSAGE_UPDATE_PAG_FAIL, [&](const std::optional<ProductDetail>& product) {
        cancelled.push_back(product ? product->priceDisplay : "none");
      });
  Buy("coins_12");
  Complete("coins_12", "", "declined");
  Buy("coins_12");
  store.Say("OnPurchaseCanceledEvent");
  Buy("unknown");
  store.Say("OnPurchaseCanceledEvent");
  EXPECT_FALSE(Waiting());
  EXPECT_THAT(cancelled, ElementsAre("$ 4.99", "none"));

  Buy("coins_13");
  store.finish();
  EXPECT_THAT(delivered, ElementsAre("coins_13"));
  EXPECT_THAT(Pending(), IsEmpty());
}

TEST_F(Store, ACompletionThatFailsHalfWayIsUndoneAndItsOrderKept) {
  Get<InAppPurchaseServices>().BuyProduct("coins_11", [this](auto&, auto&) {
    app.inventory.AddData(GameDataEnum::CION, 1000, "test", false);
    throw std::runtime_error("no such form");
  });
  store.finish();
  EXPECT_EQ(Coins(), 0);
  EXPECT_THAT(Pending(), ElementsAre("coins_11"));
}

struct StoreOnAFullDisk : engine::TemporaryFolder, Store {
  StoreOnAFullDisk() : Store(path) {}
};

TEST_F(StoreOnAFullDisk, KeepsAPaidOrderAndItsPriceUntilThereIsRoom) {
  Buy("coins_11");
  {
    const tests::FullDisk full;
    store.finish();
    Wait(5);
  }
  EXPECT_THAT(Pending(), IsEmpty());
  Wait(5);
  EXPECT_THAT(Pending(), ElementsAre("coins_11"));
  EXPECT_FLOAT_EQ(Get<GameTrackData>().PayAmount.Get(), 1.99f);
}

TEST_F(StoreOnAFullDisk, SellsNothingUntilThereIsRoom) {
  {
    const tests::FullDisk full;
    Buy("coins_11");
    EXPECT_EQ(store.asked, "");
    EXPECT_EQ(TextOf("Title"), "Storage full");
  }
  Wait(5);
  EXPECT_EQ(store.asked, "") << "only a new tap buys";
  Buy("coins_11");
  EXPECT_EQ(store.asked, "coins_11");
}

TEST_F(StoreOnAFullDisk, TryingAgainAnswersNoQuestionThatWasOpen) {
  bool answered = false;
  app.ui.ShowUIForms<ConfirmUIForm>()->SetGreenButton(/*languageID=*/1713, [&] { answered = true; });
  const tests::FullDisk full;
  Complete("coins_11", "order-1");
  EXPECT_EQ(TextOf("Title"), "Storage full");
  Tap("_GreenButton");
  EXPECT_FALSE(answered);
}

TEST_F(Store, TheLast200OrdersAreRememberedForAllUsersAndTheListIsEachUsersOwn) {
  std::vector<std::string> records;
  for (int order = 0; order <= 200; ++order)
    records.push_back(HandPlayedStore::Record("coins_11", engine::ToText(order)));
  store.Say(kQueried, Query(records));
  app.store.SetUserId("another");
  EXPECT_FALSE(Get<OOPAServices>().IsPopUp());

  Complete("coins_12", "1");
  Complete("coins_13", "0");
  Complete("coins_14", "");
  Complete("coins_14", "");
  store.Say(kQueried, Query({HandPlayedStore::Record("coins_15", "subscribed")}, "subs"));
  EXPECT_THAT(Pending(), ElementsAre("coins_13", "coins_14", "coins_14"));
}

TEST_F(Store, AnUnknownProductStaysStoredAndHoldsUpNoOther) {
  auto& late = Get<OOPAServices>();
  Complete("of_a_later_version", "a");
  EXPECT_FALSE(late.IsPopUp());

  Complete("coins_11", "b");
  bool done = false;
  DeliverOrders(context, [&] { done = true; });
  EXPECT_EQ(Coins(), 1000);
  EXPECT_THAT(Pending(), ElementsAre("of_a_later_version"));
  Wait(2);
  Tap("_TapToContinueBtn");
  Wait(5);
  EXPECT_TRUE(done);
}

TEST_F(Store, MalformedReportsGrantNothingAndBlockNothing) {
  const std::string huge(1 << 20, 'x');
  GlobalLoadingUIForm::Show(context);
  for (const char* method : {"OnSetupFinishedEvent", kCompleted, "OnVerifyPurchaseCompletedEvent",
                             "OnPurchaseCanceledEvent", "OnRestoreCompletedEvent", kQueried}) {
    for (const std::string& text : std::vector<std::string>{
             "", "null", "{}", "[1]", R"({"productId":)", R"({"price":"much"})", R"({"skuType":"inapp"})", huge,
             HandPlayedStore::Record("coins_11", huge), Query({"null", "{}"}), std::string(100'000, '[')}) {
      store.Say(method, text);
    }
  }
  EXPECT_TRUE(Waiting()) << "the sign is somebody else's";
  GlobalLoadingUIForm::Close(context);
  EXPECT_FALSE(Waiting());
  EXPECT_EQ(Coins(), 0);
  EXPECT_THAT(Pending(), IsEmpty());

  Buy("coins_11");
  store.Say(kCompleted, "null");
  EXPECT_THAT(delivered, IsEmpty());
  store.finish();
  EXPECT_THAT(delivered, ElementsAre("coins_11"));
}

TEST_F(Store, RestoringIsForTheIPhoneAndOneAtATime) {
  std::vector<std::string> heard;
  const auto resume = [&](std::string name) {
    Get<InAppPurchaseServices>().ResumePurchase([&heard, name](const std::string& error, const ProductIds& ids) {
      heard.push_back(name + ":" + error + ":" + engine::Join(ids, ","));
    });
  };
  resume("android");
  EXPECT_FALSE(Waiting());
  platform.kind = engine::PlatformKind::IOS;
  resume("first");
  resume("second");
  store.Say("OnRestoreCompletedEvent", R"({"productIds":"a#b"})");
  resume("third");
  store.Say("OnRestoreCompletedEvent", R"({"error":"offline","productIds":"a"})");
  EXPECT_THAT(heard, ElementsAre("first::a,b", "third:offline:"));
  EXPECT_FALSE(Waiting());
}

TEST_F(Store, TheStoresPricesReplaceThoseOfKnownProducts) {
  Get<InAppPurchase>().OnUpdateProductData().Raise(
      {{"coins_11", {"other", 2.29f, "Other", "2,29 €", "EUR"}}, {"unknown", {}}});
  const ProductDetail& product = *Get<InAppPurchaseServices>().GetProductDetail("coins_11");
  EXPECT_EQ(
      std::tie(product.productId, product.productName, product.price, product.priceDisplay, product.priceCurrencyCode),
      std::tuple("coins_11", "Coins", 2.29f, "2,29 €", "EUR"));
  EXPECT_EQ(Get<InAppPurchaseServices>().GetProductDetail("unknown"), nullptr);
}

TEST_F(Store, TheSimulatedStoreSellsAfterASecondAndSubscribesAtOnce) {
  auto& sdk = app.startGame.Need<InAppPurchaseSdk>("InAppPurchase");
  auto simulated = std::make_unique<DefaultInAppPurchaseSdk>(app.time);
  simulated->SetInAppPurchaseSdk(sdk);
  sdk.Initialize(std::move(simulated), {}, {});
  std::vector<std::string> verified;
  const engine::Hold listening = sdk.OnVerifyPurchaseCompleted.On([&](auto&, const PurchaseDetail& detail) {
    verified.push_back(engine::Format("{0} {1}", detail.productId, detail.purchaseType));
  });

  Buy("coins_11");
  Get<InAppPurchase>().SubProduct("monthly");
  EXPECT_THAT(delivered, IsEmpty());
  Wait(2);
  EXPECT_THAT(delivered, ElementsAre("coins_11"));
  EXPECT_THAT(verified, ElementsAre("monthly 1", "coins_11 1"));
}

}  // namespace
}  // namespace game
