#include "commerce/offers/treasure/endless_treasure_item.h"

#include "commerce/offers/common/offer.h"
#include "commerce/store/in_app_purchase_services.h"
#include "data/data_mgr.h"
#include "data/gift_configure_data.h"
#include "engine/motion/clip_player.h"
#include "engine/motion/sequence.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "frame/effects/put_grey.h"
#include "frame/language/lauguage.h"
#include "frame/pro_const.h"
#include "frame/resources/object_pool_mgr.h"
#include "frame/sound_mgr.h"
#include "frame/time/time_mgr.h"
#include "monetisation/ads/advertising_services.h"
#include "monetisation/analytics/tracker_extension.h"
#include "rewards/common/item_cell.h"
#include "rewards/forms/preview_ui_form.h"

namespace game {
namespace {

constexpr int kFreeText = 2203, kWatchText = 2204, kVideosWatchedText = 2205;
constexpr float kLabelSize = 35, kVideosWatchedSize = 24, kCountdownSize = 23;
constexpr size_t kMostIcons = 3;

constexpr float kRiseInterval = 0.5f, kSoundInterval = 0.4f;
constexpr float kGrowSeconds = 0.2f, kFadeSeconds = 0.5f, kRiseSeconds = 0.4f, kRiseHeight = 100;

// In two columns, but for a single item.
engine::Vec2 RiseStart(int item, int count) {
  const int row = item / 2;
  return {count == 1 ? 0.f : item % 2 == 0 ? -50.f : 50.f, 100 - 50 * static_cast<float>(row)};
}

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
  Bind("_AD").SetActive(Type() == TreasureNodeType::Video);
  ShowReward();
  ShowLabel();
  RigisterButtonObjectEvent(Btn, {this, &EndlessTreasureItem::OnButton});

  locked = behind;
  lock->SetActive(behind);
  shade->SetActive(behind);
  PutGrey::SetImagesToNormal(Btn, /*includeInactive=*/true);
  if (behind) return;
  if (GetTimeRemaining() > 0) return CountDown();
  if (Type() == TreasureNodeType::Video) TrackerExtension::TrackAdShowButton(context, AdPage());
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
  if (items.size() > kMostIcons) {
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
    label.SetLauguageID(kVideosWatchedText, Treasure().GetAD(), node.ADNum);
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
  TrackerExtension::TrackAdShowButton(context, AdPage());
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
  context.Get<InAppPurchaseServices>().BuyProduct(offer->gift.CommodityID, paid);
}

void EndlessTreasureItem::ReceiveRaward(int giftId) {
  RemoveButtonObjectEvent(Btn);
  const GiftContent items = context.Get<GiftConfigureData>().ContentOf(giftId);
  const int count = static_cast<int>(items.size());
  for (int number = 0; const auto& [id, item] : items) {
    context.sound.PlayAudioEffect("daily_calender_reward_2", kSoundInterval * static_cast<float>(number));
    Run(Rise(item, RiseStart(number, count), kRiseInterval * static_cast<float>(number)));
    ++number;
  }
  Run(engine::After(kRiseInterval * static_cast<float>(count - 1) + kGrowSeconds + kFadeSeconds,
                    [this] { SendMessage(ProConst::MESSAGE_ENDLESS_TREASURE_RECEIVE, listKey); }));
}

engine::Routine EndlessTreasureItem::Rise(GiftItemType item, engine::Vec2 from, float delay) {
  co_await engine::Seconds(delay);
  ItemCell& cell = ItemCell::Take(context, ProConst::EndlessTreasureRewardItem, object, from);
  cell.ShowReward(item);
  engine::Object& icon = cell.object;
  icon.SetScale(0);
  const auto fade = [group = &icon.Need<engine::Group>()](float alpha) { group->alpha = alpha; };
  const engine::Handle rise = engine::Sequence(icon)
                                  .Scale(icon, {Scale, Scale}, kGrowSeconds, engine::Ease::Linear)
                                  .Number(1, 0, kFadeSeconds, fade, engine::Ease::Linear)
                                  .With()
                                  .Move(icon, from + engine::Vec2(0, kRiseHeight), kRiseSeconds, engine::Ease::Linear)
                                  .Go();
  co_await rise;
  cell.GiveBack();
}

void EndlessTreasureItemA::ShowSkin(int position) {
  Bind<engine::Image>("_Image1").SetPicture(Sprite1.at(position));
  Bind<engine::Image>("_Image2").SetPicture(Sprite2.at(position));
}

void EndlessTreasureRewardBox::Init(int reward) {
  OnButton("_Box", [this, reward] { PreviewUIForm::Show(Bind("_Box"), PreviewDirection::Up, reward, kShopPreview); });
}

}  // namespace game
