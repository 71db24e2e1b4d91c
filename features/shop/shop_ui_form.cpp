#include "features/shop/shop_ui_form.h"

#include "analytics/tracker.h"
#include "data/excel_mgr.h"
#include "engine/core/scene.h"
#include "engine/ui/canvas.h"
#include "engine/ui/scroll_view.h"
#include "features/pass/pass_check_offers.h"
#include "features/pass/pass_check_services.h"
#include "features/shop/shop_items.h"
#include "features/shop/shop_rows.h"
#include "frame/constants/analytics_names.h"
#include "frame/constants/asset_names.h"
#include "frame/constants/topics.h"
#include "frame/forms/ui_mgr.h"
#include "frame/resources/object_pool_mgr.h"
#include "frame/run_notes.h"
#include "kit/coins/cion_column.h"

namespace game {
namespace {

constexpr float kRowMargin = 20;

}  // namespace

void ShopUIForm::Create() {
  list = Bind<engine::ScrollView>("List");
  removeAdsRow = Bind("_RemoveAds");
  moreOffers = Bind("_MoreOffers");
  OnButton("_Close", [this] { OnClose(); });
  OnButton("_MoreOffers", [this] {
    scene.log.Info("点击 MoreOffers");
    InitMoreOffersShop();
  });

  ReceiveMessage(ProConst::MESSAGE_UPDATE_SHOW, this, &ShopUIForm::InitMoreOffersShop);
  ReceiveMessage(ProConst::MESSAGE_PASSCHECK_UPDATE, this, &ShopUIForm::InitMoreOffersShop);
  ReceiveMessage(ProConst::MESSAGE_MAIN_END_DRAG_ITEM, [this](int tab) {
    if (tab != NavigationID) InitMoreOffersShop();
  });
  ReceiveMessage(ProConst::MESSAGE_REMOVE_ADS, [this] { removeAdsRow->SetActive(false); });
}

void ShopUIForm::Display() {
  BaseUIForm::Display();
  scene.log.Info("商店显示");
  Bind<CionColumn>("Coins").Init();
  stay.Start();
}

void ShopUIForm::Hiding() {
  BaseUIForm::Hiding();
  scene.log.Info("商店关闭");
  stay.Stop();
}

void ShopUIForm::OnClose() {
  Click();
  scene.log.Info("点击关闭");
  CloseUIForm();
}

void ShopUIForm::InLevelShop() {
  Bind("_Close").SetActive(true);
  auto& background = Bind<engine::Rect>("Background");
  background.SetOffsets({}, background.OffsetMax());
  InitMoreOffersShop();
  list->SetVertical(1);
}

void ShopUIForm::InitMoreOffersShop() {
  for (const Row& row : std::exchange(rows, {})) {
    if (row.object) context.pools.SavePrefab(row.pool, *row.object);
  }
  removeAdsRow->SetActive(false);
  const ShopRows candidates =
      GiftPackageDisplay(context.tables.GetList<Shop::Sheet1>(), [this](int id) { return WasBought(context, id); });
  for (const Shop::Sheet1* row : InShopOrder(candidates, context.Get<PassCheckServices>().IsVipShow())) AddRow(*row);
  moreOffers->SetActive(false);

  SendMessage(ProConst::MESSAGE_REVISE_SORT_ORDER);
  if (object.Get<engine::Canvas>()) RebaseSortingOrders();
}

void ShopUIForm::AddRow(const Shop::Sheet1& row) {
  const auto type = static_cast<ShopRowType>(row.Type);
  if (type == ShopRowType::Pass) {
    TakeRow(ProConst::SHOP_PASS_CHECK_ITEM, row.id).Need<PassCheckShopItem>().Init();
  } else if (const std::optional<Offer> offer = FindOffer(context, row.id)) {
    const char* pool = type == ShopRowType::Card ? ProConst::SHOP_BIG_ITEM : ProConst::SHOP_SMALL_ITEM;
    TakeRow(pool, row.id).Need<ShopItem>().Init(*offer);
  }
}

engine::Object& ShopUIForm::TakeRow(const char* pool, int id) {
  const engine::Rect& content = list->Content();
  engine::Object& row = context.pools.TakePrefab(pool, content.object);
  row.SetName(engine::Format("Shop{0}", id));
  rows.push_back({pool, row});
  const float needed = engine::Rect::Of(row).Width() + kRowMargin;
  if (needed > content.Width()) row.SetScale(content.Width() / needed);
  return row;
}

void UIMgrExtension::ShowShopUI(Context& context, const std::string& enterPage, bool inLevelShop) {
  context.notes.ShopEnter = enterPage;
  auto* shop = context.ui.ShowUIForms<ShopUIForm>();
  if (shop != nullptr && inLevelShop) shop->InLevelShop();
  context.Get<Tracker>().TrackEvent(ProConst::TRACK_ENTER_STORE, {enterPage});
}

}  // namespace game
