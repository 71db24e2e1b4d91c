#include "levelflow/entry/level_arrow_ui_form.h"

#include <algorithm>
#include <utility>

#include "data/boosters.h"
#include "data/excel_mgr.h"
#include "data/gift_configure_data.h"
#include "engine/ui/text.h"
#include "features/shop/shop_ui_form.h"
#include "frame/forms/ui_mgr.h"
#include "frame/language/lauguage.h"
#include "frame/sound_mgr.h"
#include "frame/store/data_mgr.h"
#include "kit/rewards/reward_animation_ui_form2.h"
#include "kit/rewards/reward_ui_form2.h"
#include "levelflow/difficulty_panel.h"
#include "levelflow/entry/prop_messages.h"
#include "levelflow/level_entry.h"

namespace game {
namespace {

struct PropDescription {
  GameDataEnum kind;
  const char* picture;  // a child of the form
  int title, description;
  const char* pack;  // its row of the common sheet
};
// clang-format off
constexpr PropDescription kProps[] = {
    {GameDataEnum::HAMMER, "Hammer",   512, 513, "Hammer"},
    {GameDataEnum::HORIZ,  "Horizon",  514, 515, "Horiz"},
    {GameDataEnum::VERT,   "Vertical", 516, 517, "Vert"},
    {GameDataEnum::DICE,   "Shuffle",  518, 519, "Dice"},
    {GameDataEnum::CUBE,   "Cube",     189, 190, "Cube"},
    {GameDataEnum::BOMB,   "Bomb",     191, 192, "Bomb"},
    {GameDataEnum::PLANES, "Planes",   193, 194, "Planes"},
};
// clang-format on

const PropDescription* DescriptionOf(GameDataEnum kind) {
  const PropDescription* prop = std::ranges::find(kProps, kind, &PropDescription::kind);
  return prop == std::end(kProps) ? nullptr : prop;
}

}  // namespace

void LevelArrowUIForm::Create() {
  window = Bind<DifficultyPanel>("Window");
  title = Bind<Lauguage>("Title");
  pictures = Bind("Pictures");
  amountText = Bind<engine::Text>("Amount");
  description = Bind<Lauguage>("Description");
  buyButton = Bind("Buy");
  priceText = Bind<engine::Text>("Price");
  collectButton = Bind("Collect");
  coins = Bind("Coins");
  OnTap(Bind("_Close"), [this] { OnClose(); });

  for (const PropDescription& prop : kProps) {
    ListenToProp(subscriptions, prop.kind, [this, kind = prop.kind] { MessageClose(kind); });
  }
}

void LevelArrowUIForm::Display() {
  LevelForm::Display();
  context.sound.PlayAudioEffect("UI_PopUp");
}

void LevelArrowUIForm::OnClose() {
  Click();
  CloseUIForm();
  if (const auto action = std::exchange(Action, nullptr)) action();
}

void LevelArrowUIForm::MessageClose(GameDataEnum changed) {
  if (IsShown() && changed == onSale) OnClose();
}

void LevelArrowUIForm::Init(int lv, deriz::PropType propType) {
  Sell(lv, InventoryKindOf(propType));
  OnPayingTap(*buyButton, [this] {
    CloseUIForm();
    Buy("LevelArrowUIFormGuannei");
  });
}

void LevelArrowUIForm::Init(int lv, GameDataEnum gameData) {
  Sell(lv, gameData);
  OnPayingTap(*buyButton, [this] { Buy("LevelArrowUIFormOutside"); });
}

void LevelArrowUIForm::Init(GameDataEnum gameData, int Propid, std::function<void()> action) {
  Action = std::move(action);
  onSale = GameDataEnum::NORMAL;
  window->SetDifficultyPopup(LevelBtnEnum::Normal);
  Describe(gameData, Propid);
  OnTap(*collectButton, [this, Propid] { Collect(Propid); });
}

void LevelArrowUIForm::Sell(int lv, GameDataEnum kind) {
  Action = nullptr;
  window->SetDifficultyPopup(KindOfPlayedLevel(context, lv));
  const PropDescription* prop = DescriptionOf(kind);
  if (prop == nullptr) return;

  const Common::Sheet1 pack = context.tables.Tunable(prop->pack);
  onSale = kind;
  BuyNum = pack.Consume;
  ArrowNum = pack.Reward;
  priceText->SetText(engine::ToText(BuyNum));
  Describe(kind, ArrowNum);
}

void LevelArrowUIForm::Describe(GameDataEnum kind, int giftId) {
  const bool selling = onSale != GameDataEnum::NORMAL;
  buyButton->SetActive(selling);
  coins->SetActive(selling);
  collectButton->SetActive(!selling);
  const PropDescription* prop = DescriptionOf(kind);
  if (prop == nullptr) return;

  for (engine::Object* picture : pictures->Children()) picture->SetActive(picture->Name() == prop->picture);
  title->SetLauguageID(prop->title);
  description->SetLauguageID(prop->description);
  const GiftData* gift = context.Get<GiftConfigureData>().GetShopExcelData(giftId);
  const int amount = gift ? gift->AmountOf(kind) : 0;
  amountText->SetText(amount > 0 ? engine::Format("x{0}", amount) : "");
}

void LevelArrowUIForm::Buy(const char* reason) {
  if (!PayAndReceive(reason)) UIMgrExtension::ShowShopUI(context, "LevelArrowUIForm", /*inLevelShop=*/true);
}

bool LevelArrowUIForm::PayAndReceive(const char* reason) {
  auto purchase = context.store.Transaction();
  if (!context.inventory.AddData(GameDataEnum::CION, -BuyNum, reason, /*sendMessage=*/true)) return false;
  CloseUIForm();
  context.Get<GiftConfigureData>().ReceiveGift(ArrowNum, reason, /*sendMessage=*/true);
  purchase.Commit();
  context.sound.PlayAudioEffect("UI_BuyProps");
  return true;
}

void LevelArrowUIForm::Collect(int giftId) {
  const GiftContent gift = context.Get<GiftConfigureData>().ContentOf(giftId);
  const auto action = std::exchange(Action, nullptr);
  if (gift.size() == 1) {  // Nothing that this form hasn't shown.
    const RewardAnimationData shown[] = {{gift.begin()->second, pictures}};
    CloseUIForm();
    return RewardAnimationUIForm2::Fly(context, shown, action);
  }
  CloseUIForm();
  if (auto* reward = context.ui.ShowUIForms<RewardUIForm2>()) return reward->Init(giftId, action, "");
  if (action) action();
}

}  // namespace game
