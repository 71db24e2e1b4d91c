#include "features/starter/beginner_pack_ui_form.h"

#include "data/item_amounts.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "features/starter/beginner_pack_services.h"
#include "frame/constants/asset_names.h"
#include "frame/forms/ui_mgr.h"
#include "frame/language/lauguage.h"
#include "frame/resources/object_pool_mgr.h"
#include "frame/time/countdown.h"
#include "kit/pop_ups/pop_up_services.h"

namespace game {

const SaleTerms kStarterTerms{
    .reason = "BeginnerPackUIForm",
    .afterGrant = [](Context& context) { context.Get<BeginnerPackServices>().OnPurchaseCompleted(); },
    .afterSale = AfterSale::ClosesUnreported,
    .shownAs = "BeginnerPack",
    .closedAs = "BeginnerPack",
    .boughtAs = "BeginnerPack"};
namespace {

constexpr float kCellScale = 0.65f;

}  // namespace

void BeginnerPackRewardItem::Init(std::string_view iconPath, int amount, GameDataEnum kind) {
  auto& icon = Bind<engine::Image>("image");
  icon.SetPicture(iconPath);
  icon.SetNativeSize();
  Unit::BeginnerPackItemUnit(Bind<engine::Text>("text"), kind, amount);
}

void BeginnerPackUIForm::Show(Context& context) {
  // The pack may have been delivered or have run out while the pop-up was queued.
  const bool onSale = context.Get<BeginnerPackServices>().GetSurplusTime() > 0;
  auto* form = onSale ? context.ui.ShowUIForms<BeginnerPackUIForm>() : nullptr;
  form ? form->Init() : context.Get<PopUpServices>().NextPopUp();
}

void BeginnerPackUIForm::Init() {
  const auto& pack = context.Get<BeginnerPackServices>();
  if (!Present(kStarterTerms, pack.GetBeginnerPackShop())) return;
  const Offer& offer = sale->offer;
  Bind<Countdown>("Timer").For(pack.GetSurplusTime());
  SetText("_BuyText", offer.Price());
  Bind<Lauguage>("_Sale").SetLauguageID(kDiscountText, offer.row.Discount);

  GiveBackCells();
  for (const auto& [id, item] : offer.gift.Content) {
    if (item.typeID == GameDataEnum::CION) {
      SetText("_CoinText", engine::ToText(item.num));
    } else {
      engine::Object& cell = context.pools.TakePrefab(ProConst::BeginnerPackRewardItem, Bind("_Item"));
      cell.SetScale(kCellScale);
      cell.Need<BeginnerPackRewardItem>().Init(item.Path, item.num, item.typeID);
    }
  }
}

void BeginnerPackUIForm::Hiding() {
  OfferForm::Hiding();
  GiveBackCells();
}

void BeginnerPackUIForm::GiveBackCells() {
  for (engine::Object* cell : Bind("_Item").Children())
    context.pools.SavePrefab(ProConst::BeginnerPackRewardItem, *cell);
}

}  // namespace game
