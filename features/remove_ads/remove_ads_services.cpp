#include "features/remove_ads/remove_ads_services.h"

#include "analytics/game_track_data.h"
#include "data/excel_mgr.h"
#include "data/start_level.h"
#include "features/remove_ads/names.h"
#include "features/remove_ads/remove_ads_ui_form.h"
#include "frame/store/data_mgr.h"
#include "kit/pop_ups/pop_up_services.h"

namespace game {
namespace {

constexpr int kInterstitialsBetweenPopUps = 5;
constexpr float kFreeAbove = 3.99f;

}  // namespace

void RemoveAdsServices::Init() {
  record = context.store.GetObjectData<RemoveAdsData>(ProConst::MYSTERY_BOX_REMOVEADS_DATA);
  offer = FindOfferOfGift(context, context.tables.Tunable("RemoveAdsReward").Reward);
  subscriptions.Add(ProConst::MESSAGE_UPDATE_REMOVE_ADS, this, &RemoveAdsServices::OnPurchaseCompleted);
  subscriptions.Add(ProConst::MESSAGE_UPDATE_PAG, this, &RemoveAdsServices::MessageUpdatePag);
  if (IsOwned() && record.removeAdsEnum != RemoveAdsEnum::ToBuy) OnPurchaseCompleted();
}

bool RemoveAdsServices::IsOwned() const { return context.inventory.GetData(GameDataEnum::REMOVEADS) == 1; }

bool RemoveAdsServices::IsPop() const { return IsOpen() && record.num >= kInterstitialsBetweenPopUps; }

bool RemoveAdsServices::IsTurnOn() const {
  return offer && record.removeAdsEnum == RemoveAdsEnum::NotStart && HasReached(context, "RemoveAdsStart");
}

void RemoveAdsServices::PopUp() {
  // A pop-up earlier in the same queue may have brought it.
  if (IsOwned()) return context.Get<PopUpServices>().NextPopUp();
  Enter(RemoveAdsEnum::Show);
  RemoveAdsUIForm::Show(context);
}

void RemoveAdsServices::AddNum() {
  if (!IsOpen()) return;
  ++record.num;
  Save();
}

void RemoveAdsServices::MessageUpdatePag() {
  if (context.Get<GameTrackData>().PayAmount.Get() <= kFreeAbove || IsOwned()) return;
  context.inventory.AddData(GameDataEnum::REMOVEADS, 1, "RemoveAds", /*sendMessage=*/true);
  context.messages.SendMessage(ProConst::MESSAGE_REMOVE_ADS);
}

void RemoveAdsServices::Enter(RemoveAdsEnum state) {
  record.removeAdsEnum = state;
  record.num = 0;
  Save();
  context.messages.SendMessage(ProConst::MESSAGE_REMOVE_ADS);
}

void RemoveAdsServices::Save() { context.store.SaveObjectData(ProConst::MYSTERY_BOX_REMOVEADS_DATA, record); }

}  // namespace game
