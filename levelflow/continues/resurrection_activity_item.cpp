#include "levelflow/continues/resurrection_activity_item.h"

#include <algorithm>
#include <optional>

#include "analytics/game_track_data.h"
#include "analytics/level_report.h"
#include "data/excel_mgr.h"
#include "data/gift_configure_data.h"
#include "data/item_amounts.h"
#include "data/sheets/offers.h"
#include "engine/core/log.h"
#include "engine/core/scene.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "frame/constants/analytics_names.h"
#include "frame/language/lauguage.h"
#include "frame/sound_mgr.h"
#include "frame/time/time_mgr.h"
#include "levelflow/continues/continues.h"
#include "payment/store/in_app_purchase_services.h"
#include "payment/store/purchase_detail.h"

namespace game {
namespace {

constexpr int kDiscountText = 1602;
constexpr int kRows = 3;
constexpr int kReportedPurchaseType = 2;

std::optional<int> RowOf(GameDataEnum kind) {
  using enum GameDataEnum;
  switch (kind) {
    case CION:
    case LIFE:
    case UNLIMITEDLIFE:
      return 0;
    case BOMB:
    case CUBE:
    case PLANES:
    case HAMMER:
    case HORIZ:
    case VERT:
    case DICE:
      return 1;
    case UNLIMITEDBOMB:
    case UNLIMITEDCUBE:
    case UNLIMITEDPLANES:
      return 2;
    default:
      return std::nullopt;
  }
}

// Returns the text for the amount.
engine::Text& ShowCell(engine::Object& cell, const GiftItemType& item) {
  cell.SetActive(true);
  auto& icon = cell.Need<engine::Image>("Icon");
  icon.SetPicture(item.Path);
  icon.SetNativeSize();
  return cell.Need<engine::Text>("Amount");
}

LevelReport ReportOn(Context& context, const GiftData& gift) {
  LevelReport report(context);
  report.Add(gift.Price, gift.ID, "ResurrectionActivity");
  return report;
}

int SecondsSince(const Context& context, engine::LocalTime then) {
  return static_cast<int>(TimeMgr::GetSubSeconds(context.time.GetDateTime(), then));
}

}  // namespace

void ResurrectionActivityItem::Create() {
  for (int row = 0; row < kRows; ++row) {
    shopItemData[row] = Bind(engine::Format("_shopItemData{0}", row + 1));
    shopItemDataStep[row] = Bind(engine::Format("_shopItemDataStep{0}", row + 1));
  }
  Title = Bind<Lauguage>("_Title");
  Price = Bind<engine::Text>("_Price");
  Discount = Bind("_Discount");
  DiscountText = Bind<Lauguage>("_DiscountText");
  Keep(Bind<engine::Button>("_Btn").tapped.On([this] { Buy(); }));
}

void ResurrectionActivityItem::Init(int id, std::function<void()> action) {
  const auto* row = context.tables.Get<Shop::Sheet1>(id);
  const GiftData* gift = row ? context.Get<GiftConfigureData>().GetShopExcelData(row->Propid) : nullptr;
  if (gift == nullptr) {
    scene.log.Warning(engine::Format("无法找到Prop->{0}", row ? row->Propid : 0));
    return object.SetActive(false);
  }
  offer = {*gift, context.time.GetDateTime(), std::move(action)};
  ShowLabels(*row);
  ShowItems();
  ReportOn(context, *gift).Payer().Send(ProConst::TRACK_SHOW_ACTIVITY);
}

void ResurrectionActivityItem::ShowLabels(const Shop::Sheet1& row) {
  Discount->SetActive(row.Discount != 0);
  DiscountText->SetLauguageID(kDiscountText, row.Discount);
  Title->SetLauguageID(row.Title);
  Price->SetText(engine::ToText(offer.gift.Price) + " $");
}

void ResurrectionActivityItem::ShowItems() {
  int used[kRows] = {};
  for (int row = 0; row < kRows; ++row) {
    for (engine::Object* cell : shopItemData[row]->Children()) cell->SetActive(false);
    shopItemDataStep[row]->SetActive(false);
  }
  for (const auto& [id, item] : offer.gift.Content) {
    const std::optional<int> row = RowOf(item.typeID);
    if (!row || used[*row] == shopItemData[*row]->ChildCount()) continue;
    Unit::ShopItemUnit(ShowCell(shopItemData[*row]->Child(used[*row]++), item), item.typeID, item.num);
  }
  for (int row = 0; row < kRows; ++row) shopItemData[row]->SetActive(used[row] > 0);

  // The moves stand at the first row that is empty, or else at the first of all.
  const auto firstEmpty = static_cast<int>(std::ranges::find(used, 0) - used);
  if (const GiftItemType* moves = MovesOf(offer.gift.Content)) SetSept(firstEmpty % kRows, *moves);
}

void ResurrectionActivityItem::SetSept(int num, const GiftItemType& step) {
  ShowCell(*shopItemDataStep[num], step).SetText(engine::Format("+{0}", step.num));
}

void ResurrectionActivityItem::Buy() {
  context.sound.PlayAudioEffect("UI_Btn");
  context.Get<InAppPurchaseServices>().BuyProduct(
      offer.gift.CommodityID, [&context = context, page = engine::Ref(*this), offer = offer](
                                  const std::string& error, const PurchaseDetail& detail) {
        OnPurchaseCompleted(context, offer, page && page->object.ActiveInTree(), error, detail);
      });
}

// If the player has left the form while the store was busy, the props are kept for another level, and the moves are
// paid in coins.
void ResurrectionActivityItem::OnPurchaseCompleted(Context& context, const Offer& offer, bool levelWaits,
                                                   const std::string& error, const PurchaseDetail& detail) {
  GiftContent rest = offer.gift.Content;
  if (levelWaits) {
    OnResurrectGame(context, ResurrectType::GiftPack);
    rest = ApplyToBoard(context, rest, {.missilesPerItem = 2});
  } else {
    rest = WithCoinsForMoves(context, rest);
  }
  context.Get<GiftConfigureData>().ReceiveGift(rest, "ResurrectionActivityItem", /*sendMessage=*/true);
  if (levelWaits && offer.action) offer.action();

  const bool first = context.Get<GameTrackData>().PayTimes.Get() == 1;
  const std::string ofReportedType = engine::ToText(error.empty() && detail.purchaseType == kReportedPurchaseType);
  ReportOn(context, offer.gift)
      .Add(SecondsSince(context, offer.ShowDateTime), first, ofReportedType)
      .Send(ProConst::TRACK_BUY_CHANGE);
}

void ResurrectionActivityItem::Close() const {
  ReportOn(context, offer.gift).Add(SecondsSince(context, offer.ShowDateTime)).Send(ProConst::TRACK_CLOSE_ACTIVITY);
}

}  // namespace game
