#include "features/treasure/endless_treasure_item.h"

#include "analytics/tracker_extension.h"
#include "data/gift_configure_data.h"
#include "engine/motion/clip_player.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "features/treasure/names.h"
#include "features/treasure/sheets.h"
#include "frame/constants/ad_placements.h"
#include "frame/constants/asset_names.h"
#include "frame/effects/put_grey.h"
#include "frame/language/lauguage.h"
#include "frame/resources/object_pool_mgr.h"
#include "frame/store/data_mgr.h"
#include "frame/time/time_mgr.h"
#include "kit/rewards/item_cell.h"
#include "kit/rewards/preview_ui_form.h"
#include "kit/rewards/rising_items.h"
#include "payment/ads/advertising_services.h"
#include "payment/store/in_app_purchase_services.h"
#include "payment/store/offer.h"
#include "payment/store/order_origins.h"

namespace game {
namespace {

constexpr int kFreeText = 2203, kWatchText = 2204, kVideosWatchedText = 2205;
constexpr float kLabelSize = 35, kVideosWatchedSize = 24, kCountdownSize = 23;
constexpr size_t kMaxIcons = 3;

}  // namespace

void EndlessTreasureItem::Create() {
  Parent = Bind("_Parent");
  Btn = Bind("_Btn");
  BtnTime = Bind<engine::Text>("_BtnTime");
  lock = Bind("_Lock");
  shade = Bind("Shade");
  Keep(Treasure().videoCounted.On([this] {
    if (!locked) ShowLabel();
  }));
}

const char* EndlessTreasureItem::AdPage() const {
  return InLayoutA() ? ProConst::AD_PAGE_BOUNTYTREASURE_A : ProConst::AD_PAGE_BOUNTYTREASURE_B;
}

void EndlessTreasureItem::Init(int index, const EndlessTreasure::Sheet1& row, bool behind) {
  listKey = index;
  node = row;
  locked = behind;
  Bind("_AD").SetActive(Type() == TreasureNodeType::Video);
  ShowReward();
  ShowLabel();
  RigisterButtonObjectEvent(Btn, {this, &EndlessTreasureItem::OnButton});

  lock->SetActive(behind);
  shade->SetActive(behind);
  videoButton.Stop();
  PutGrey::SetImagesToNormal(Btn, /*includeInactive=*/true);
  if (behind) return;
  if (GetTimeRemaining() > 0) return CountDown();
  if (Type() == TreasureNodeType::Video) OfferVideo();
}

void EndlessTreasureItem::MoveUp(int position) {
  ShowSkin(position);
  ShowLabel();
  if (position > 0) return;
  shade->SetActive(false);
  GetTimeRemaining() > 0 ? CountDown() : Unlock();
}

void EndlessTreasureItem::ShowReward() {
  Hiding();
  const GiftContent items = context.Get<GiftConfigureData>().ContentOf(node.Reward);
  if (items.size() > kMaxIcons) {
    return context.pools.TakePrefab(ProConst::EndlessTreasureRewardBox, *Parent)
        .Need<EndlessTreasureRewardBox>()
        .Init(node.Reward);
  }
  for (const auto& [id, item] : items) {
    ItemCell& icon = ItemCell::Take(context, ProConst::EndlessTreasureRewardItem, *Parent);
    icon.object.SetScale(items.size() == 1 ? Scale : items.size() == 2 ? Scale2 : Scale3);
    icon.ShowIcon(item);
  }
}

void EndlessTreasureItem::Hiding() {
  for (engine::Object* icon : Parent->Children()) context.pools.SavePrefab(icon->Name(), *icon);
}

void EndlessTreasureItem::ShowLabel() {
  auto& label = BtnTime->object.Need<Lauguage>();
  const bool countsVideos = Type() == TreasureNodeType::Video && !InLayoutA();
  if (countsVideos) {
    label.SetLauguageID(kVideosWatchedText, locked ? 0 : Treasure().GetAD(), node.ADNum);
  } else if (Type() == TreasureNodeType::Paid) {
    const std::optional<Offer> offer = FindOfferOfGift(context, node.Reward);
    label.SetLauguageID(0);
    BtnTime->SetText(offer ? offer->Price() : "");
  } else {
    label.SetLauguageID(Type() == TreasureNodeType::Free ? kFreeText : kWatchText);
  }
  BtnTime->SetFontSize(countsVideos ? kVideosWatchedSize : kLabelSize);
}

void EndlessTreasureItem::CountDown() {
  locked = true;
  lock->SetActive(true);
  PutGrey::SetImagesToGray(Btn, /*includeInactive=*/true);
  BtnTime->object.Need<Lauguage>().SetLauguageID(0);
  BtnTime->SetFontSize(kCountdownSize);
  const auto reopen = [this](int) {
    Init(listKey, node, /*behind=*/false);
    if (!locked) Unlock();
  };
  TimeMgr& time = context.time;
  countdown =
      time.HoldTimer(time.SetCountdown(GetTimeRemaining(), BtnTime.Get(), CountdownEnum::UpperLimitDay, reopen));
}

void EndlessTreasureItem::Unlock() {
  countdown.End();
  locked = false;
  lock->SetActive(true);
  lock->Need<engine::ClipPlayer>().Play("An_lock_big");
  OfferVideo();
}

void EndlessTreasureItem::OfferVideo() {
  TrackerExtension::TrackAdShowButton(context, AdPage());
  if (Type() == TreasureNodeType::Video) videoButton.Follow(*Btn, ProConst::AD_PAGE_BOUNTYTREASURE);
}

void EndlessTreasureItem::OnButton() {
  Click();
  if (locked) return;
  if (Type() == TreasureNodeType::Video) return WatchVideo();
  if (Type() == TreasureNodeType::Paid) return Buy();
  Treasure().ReceiveRaward(listKey, Treasure().GetEndDateTime(), Treasure().GetRewardID(listKey));
}

void EndlessTreasureItem::WatchVideo() {
  TrackerExtension::TrackAdClickButton(context, AdPage());
  const auto rewarded = [&treasure = Treasure(), &store = context.store, index = listKey, needed = node.ADNum,
                         end = Treasure().GetEndDateTime(),
                         reward = Treasure().GetRewardID(listKey)](const AdSdkData&) {
    auto transaction = store.Transaction();
    treasure.AddAD();
    if (treasure.GetAD() >= needed) treasure.ReceiveRaward(index, end, reward);
    transaction.Commit();
  };
  context.Get<AdvertisingServices>().ShowVideo(ProConst::AD_PAGE_BOUNTYTREASURE, rewarded, nullptr);
}

void EndlessTreasureItem::Buy() {
  const std::optional<Offer> offer = FindOfferOfGift(context, Treasure().GetRewardID(listKey));
  if (!offer) return;
  const auto paid = [&treasure = Treasure(), index = listKey, end = Treasure().GetEndDateTime(),
                     reward = offer->gift.ID](const std::string&, const PurchaseDetail&) {
    treasure.ReceiveRaward(index, end, reward);
  };
  OrderOrigins::Note(context, offer->gift.CommodityID,
                     {EndlessTreasureServices::kSeller, listKey, Treasure().GetEndDateTime().ticks});
  context.Get<InAppPurchaseServices>().BuyProduct(offer->gift.CommodityID, paid);
}

void EndlessTreasureItem::ReceiveRaward(int giftId) {
  RemoveButtonObjectEvent(Btn);
  Run(Rise(context.Get<GiftConfigureData>().ContentOf(giftId)));
}

engine::Routine EndlessTreasureItem::Rise(GiftContent items) {
  const RisingLook look{.pool = ProConst::EndlessTreasureRewardItem, .scale = Scale, .ease = engine::Ease::Linear};
  co_await RaiseItems(context, std::move(items), object, look);
  SendMessage(ProConst::MESSAGE_ENDLESS_TREASURE_RECEIVE, listKey);
}

void EndlessTreasureItemA::ShowSkin(int position) {
  Bind<engine::Image>("_Image1").SetPicture(Sprite1.at(position));
  Bind<engine::Image>("_Image2").SetPicture(Sprite2.at(position));
}

void EndlessTreasureRewardBox::Init(int reward) {
  OnButton("_Box", [this, reward] { PreviewUIForm::Show(Bind("_Box"), PreviewDirection::Up, reward, kShopPreview); });
}

}  // namespace game
