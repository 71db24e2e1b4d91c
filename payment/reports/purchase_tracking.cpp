#include "payment/reports/purchase_tracking.h"

#include "account/identity/server_service.h"
#include "analytics/game_track_data.h"
#include "analytics/level_report.h"
#include "analytics/tracker_extension.h"
#include "data/all_level_data.h"
#include "data/eliminate_data.h"
#include "data/game_data.h"
#include "data/temporary_data.h"
#include "deriz/eliminate.h"
#include "engine/core/scene.h"
#include "frame/constants/analytics_names.h"
#include "frame/constants/topics.h"
#include "frame/dialogs/room_to_save.h"
#include "frame/messages/message_center.h"
#include "frame/time/time_mgr.h"
#include "payment/store/in_app_purchase.h"
#include "payment/store/in_app_purchase_services.h"
#include "payment/store/taken_orders.h"

namespace game {
namespace {

using namespace ProConst;

bool IsRealPayment(const PurchaseDetail& detail) { return detail.valid == 1 && detail.purchaseType != 0; }

// Truncates in single precision, as the server has always had it: 4.99 becomes 498.
int Hundredths(float amount) { return static_cast<int>(amount * 100); }

}  // namespace

PurchaseTracking::PurchaseTracking(Context& context) : context(context) {
  auto& store = context.Get<InAppPurchase>();
  listeners.push_back(store.OnBeforePurchaseCompleted().On([this](const std::string& error, const auto& detail) {
    if (error.empty()) NoteCoins(detail);
  }));
  listeners.push_back(store.OnPurchaseCompleted().On([this](const std::string& error, const auto&) {
    if (!error.empty()) ReportFailure(error);
  }));
  // The store says this only once, so on a full disk the booking waits, as the order does.
  listeners.push_back(store.OnVerifyPurchaseCompleted().On([this, &context](const auto& error, const auto& detail) {
    if (error.empty()) context.scene.routines.Run(WithRoomToSave(context, [this, detail] { OnVerified(detail); }));
  }));
  listeners.push_back(store.OnPurchaseCanceled().On([this] { ReportFailure("Purchase Cancel"); }));
}

const ProductDetail* PurchaseTracking::ProductBeingBought() const {
  return context.Get<InAppPurchaseServices>().GetProductDetail(context.notes.PurchaseProductId);
}

void PurchaseTracking::NoteCoins(const PurchaseDetail& detail) {
  if (TakenOrders::Contains(context, detail.orderId)) return;  // The store has reported it before.
  context.notes.CoinCountBeforePay = context.inventory.GetData(GameDataEnum::CION);
  LevelReport(context).Add(context.notes.CoinCountBeforePay).Send(TRACK_GOLD_COUNT_ON_PAY);
}

void PurchaseTracking::ReportFailure(const std::string& errcode) {
  const ProductDetail* product = ProductBeingBought();
  if (product == nullptr) return;
  const GameTrackData& counters = context.Get<GameTrackData>();
  LevelReport report(context);
  report.Add(product->price, product->productName, product->productId, counters.PayTimes.Get() == 1).Coins();
  report.Add(context.temporary.InLevel, counters.ContinueWinTimes.Get(), counters.ContinueFailTimes.Get());
  report.SecondsSinceStart().Add(errcode).Send(TRACK_IN_APP_PURCHASER_ORDER_FAIL);
}

// `detail` tells best what was bought, since another purchase may have begun by now.
void PurchaseTracking::OnVerified(const PurchaseDetail& detail) {
  const ProductDetail* product = context.Get<InAppPurchaseServices>().GetProductDetail(detail.productId);
  if (product == nullptr) product = ProductBeingBought();
  auto booking = context.store.Transaction();
  if (product == nullptr || !TakenOrders::Book(context, detail.orderId)) return;

  BookPrice(product->price);
  ReportOrder(detail, *product);
  if (IsRealPayment(detail)) ReportPayment(product->price);
  context.messages.SendMessage(MESSAGE_UPDATE_PAG, detail);
  context.messages.SendMessage(MESSAGE_UPDATE_LEVEL_STRATEGY_CONSUME, LevelStrategyEndEnum::pay);
  booking.Commit();
}

void PurchaseTracking::BookPrice(float price) {
  GameTrackData& counters = context.Get<GameTrackData>();
  counters.PayAmount.Add(price);
  if (price > counters.MaxPayAmount.Get()) counters.MaxPayAmount.Set(price);
  counters.PayDateTime.Set(context.time.GetDateTime());
}

void PurchaseTracking::ReportOrder(const PurchaseDetail& detail, const ProductDetail& product) {
  const GameTrackData& counters = context.Get<GameTrackData>();
  const TemporaryData& run = context.temporary;
  LevelReport order(context);
  order.Add(detail.orderId, product.priceCurrencyCode, product.price, product.productName, product.productId);
  order.Add(counters.PayTimes.Get() == 1).Coins().Add(run.CoinCountBeforePay).Inventory().Add(run.ShopEnter);
  order.NewestLevel().Blank().Add(counters.ContinueWinTimes.Get(), counters.ContinueFailTimes.Get());
  order.SecondsSinceStart().Add(IsRealPayment(detail)).Blank().Payer().AlmostWon();
  order.Send(TRACK_IN_APP_PURCHASER_ORDER_FINISH);
  if (!run.IsInLevel) return;

  LevelReport inLevel(context);
  inLevel.Head(context.Get<AllLevelData>().CurrentMaxLevel(), context.eliminate.GetLevelBasicInfor().difficulty);
  inLevel.Blank(3).Add(product.productName, product.productId).Retries().Add(product.price).Coins();
  inLevel.Send(TRACK_DUNGEON_PAY);
}

void PurchaseTracking::ReportPayment(float price) {
  TrackerExtension::TrackUserPay(context, price);
  LevelReport(context).Send("pay_user");
  LevelReport(context).Send("active_py");

  const GameTrackData& counters = context.Get<GameTrackData>();
  UserData fields;
  engine::WriteJson(*fields["sumPay"], Hundredths(counters.PayAmount.Get()));
  engine::WriteJson(*fields["lastPayTime"], TrackerExtension::TimeStamp(context));
  engine::WriteJson(*fields["maxPay"], Hundredths(counters.MaxPayAmount.Get()));
  context.Get<ServerService>().UserSaveData(fields, /*isUserData=*/false, /*SaveObjectData=*/true, nullptr);
}

}  // namespace game
