#include "features/gift_bag/gift_bag_forms.h"

#include "features/gift_bag/gift_bag_packs.h"
#include "features/gift_bag/gift_bag_services.h"
#include "frame/forms/ui_mgr.h"
#include "frame/language/lauguage.h"
#include "frame/time/countdown.h"
#include "kit/rewards/general_reward_item.h"

namespace game {

namespace {

constexpr SaleTerms PackTerms(const char* reason, const char* shownAs, const char* closedAs) {
  return {.reason = reason,
          .runsUntil = [](const Context& context) { return context.Get<GiftBagServices>().EndDateTime().ticks; },
          .beforeGrant = [](Context& context) { context.Get<GiftBagServices>().Purchase(); },
          .afterSale = AfterSale::Closes,
          .shownAs = shownAs,
          .closedAs = closedAs,
          .boughtAs = "SpecialGiftBag"};
}

constexpr SaleTerms kThreeInOneTerms = PackTerms("SpecialGiftBagUIForm", "SpecialGiftBag", nullptr);

}  // namespace

const SaleTerms kSpecialTerms = PackTerms("SpecialGiftBagUIForm", "SpecialGiftBag", "SpecialGiftBag");
const SaleTerms kChristmasTerms =
    PackTerms("ChristmasGiftPackageUIForm", "ChristmasGiftPackage", "ChristmasGiftPackage");
namespace {

constexpr int kMoreText = 3202, kSaveText = 4003, kCoinsText = 10804;

using CellFormat = void (GeneralRewardItem::*)(std::string_view, int, GameDataEnum);

// Items beyond the last cell are still granted.
void FillCells(const engine::Object& cells, const GiftContent& items, CellFormat format) {
  auto item = items.begin();
  for (engine::Object* cell : cells.Children()) {
    cell->SetActive(item != items.end());
    if (item == items.end()) continue;
    const GiftItemType& shown = (item++)->second;
    (cell->Need<GeneralRewardItem>().*format)(shown.Path, shown.num, shown.typeID);
  }
}

GiftBagForm* FormOf(UIMgr& ui, SpecialGiftBagSkinEnum skin) {
  switch (skin) {
    case SpecialGiftBagSkinEnum::SpecialGiftPackage:
      return ui.ShowUIForms<SpecialGiftBagUIForm>();
    case SpecialGiftBagSkinEnum::ChristmasGiftPackage:
      return ui.ShowUIForms<ChristmasGiftPackageUIForm>();
    case SpecialGiftBagSkinEnum::ThreeInOneGiftPack:
      return ui.ShowUIForms<ThreeInOneGiftPackUIForm>();
  }
  return nullptr;
}

}  // namespace

bool GiftBagForm::Show(Context& context, SpecialGiftBagSkinEnum skin) {
  GiftBagForm* form = FormOf(context.ui, skin);
  if (form) form->Init();
  return form != nullptr;
}

void GiftBagForm::Init() {
  const auto& slot = context.Get<GiftBagServices>();
  const std::vector<Offer> offers =
      OffersOfPack(context, slot.GetSpecialGiftBagData().skin, slot.GetSpecialGiftBagGearEnum());
  if (!Present(Terms(), offers.empty() ? std::nullopt : std::optional(offers.front()))) return;
  Bind<Countdown>("Timer").For(slot.GetTime());
  SetText("_BuyText", offers.front().Price());
  Fill(offers);
}

const SaleTerms& SpecialGiftBagUIForm::Terms() const { return kSpecialTerms; }

void SpecialGiftBagUIForm::Fill(std::span<const Offer> offers) {
  const Offer& offer = offers.front();
  Bind<Lauguage>("_Sale").SetLauguageID(kDiscountText, offer.row.Discount);
  SetText("_CoinText", engine::ToText(offer.gift.AmountOf(GameDataEnum::CION)));
  GiftContent others;
  for (const auto& [id, item] : offer.gift.Content) {
    if (item.typeID != GameDataEnum::CION) others[id] = item;
  }
  FillCells(Bind("_Item"), others, &GeneralRewardItem::Init);
}

const SaleTerms& ChristmasGiftPackageUIForm::Terms() const { return kChristmasTerms; }

void ChristmasGiftPackageUIForm::Fill(std::span<const Offer> offers) {
  const Offer& offer = offers.front();
  SetText("_OldBuyText", "$" + engine::ToText(offer.row.OriginalPrice));
  Bind<Lauguage>("_Sale").SetLauguageID(kMoreText, offer.row.Discount);
  Bind<Lauguage>("_CoinText").SetLauguageID(kCoinsText, offer.gift.AmountOf(GameDataEnum::CION));
}

const SaleTerms& ThreeInOneGiftPackUIForm::Terms() const { return kThreeInOneTerms; }

void ThreeInOneGiftPackUIForm::Fill(std::span<const Offer> offers) {
  Bind<Lauguage>("_BuyDiscountText").SetLauguageID(kSaveText, offers.front().row.Discount);
  for (int number = 1; number < std::ssize(offers); ++number) ShowReward(number, offers[number]);
}

void ThreeInOneGiftPackUIForm::ShowReward(int number, const Offer& offer) {
  SetText(engine::Format("_BuyText{0}", number), offer.Price());
  FillCells(Bind(engine::Format("_Item{0}", number)), offer.gift.Content, &GeneralRewardItem::Init2);
  OnButton(engine::Format("_Buy{0}", number),
           [this, single = Sale{kThreeInOneTerms, offer, sale->shownAt}] { single.Buy(object); });
}

}  // namespace game
