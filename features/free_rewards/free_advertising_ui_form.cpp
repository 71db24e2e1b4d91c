#include "features/free_rewards/free_advertising_ui_form.h"

#include "analytics/tracker_extension.h"
#include "data/gift_configure_data.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "frame/constants/ad_placements.h"
#include "frame/forms/ui_mgr.h"
#include "frame/language/lauguage.h"
#include "kit/rewards/preview_ui_form.h"
#include "kit/rewards/reward_animation_ui_form2.h"
#include "kit/rewards/reward_box_ui_form2.h"
#include "payment/ads/advertising_services.h"

namespace game {
namespace {

constexpr int kProgressText = 1803;
constexpr int kRewardsADay = FreeAdvertisingServices::kRewardsADay;

int CoinsOfTheDay(const Context& context) {
  int coins = 0;
  for (int number = 1; number <= kRewardsADay; ++number) {
    const int giftId = context.Get<FreeAdvertisingServices>().GiftOf(number);
    const GiftData* gift = context.Get<GiftConfigureData>().GetShopExcelData(giftId);
    if (gift) coins += gift->AmountOf(GameDataEnum::CION);
  }
  return coins;
}

void ShowFinalBox(const Context& context) {
  auto* form = context.ui.ShowUIForms<RewardBoxUIForm2>();
  if (form) form->Giftbox(context.Get<FreeAdvertisingServices>().FinalBox(), "normal", nullptr);
}

}  // namespace

void FreeAdvertisingUIForm::Create() {
  scheduleBox = Bind("_scheduleBox");
  scheduleNum = Bind("_scheduleNum");
  fill = Bind<engine::Image>("_Bar");
  TotalCoinText = Bind<engine::Text>("_TotalCoinText");
  progress = Bind<Lauguage>("_Lauguage");
  OnButton("_Close", [this] { OnClose(); });
  OnButton("_ADBtn", [this] { WatchVideo(); });
  OnButton("_scheduleBox", [this] {
    const int gift = context.Get<FreeAdvertisingServices>().FinalBox();
    PreviewUIForm::Show(*scheduleBox, PreviewDirection::Up, gift, kShopPreview);
  });
}

void FreeAdvertisingUIForm::Init() {
  seen = context.Get<FreeAdvertisingServices>().Record();
  paid = false;
  Bar(seen.RewardNum);
  TotalCoinText->SetText(engine::ToText(CoinsOfTheDay(context)));
  TrackerExtension::TrackAdShowButton(context, ProConst::AD_PAGE_FREEREWARDS);
  videoButton.Follow(Bind("_ADBtn"), ProConst::AD_PAGE_FREEREWARDS);
}

void FreeAdvertisingUIForm::Bar(int num) {
  progress->SetLauguageID(kProgressText, num);
  for (const engine::Object* step : scheduleNum->Children()) {
    const bool taken = step->Index() < num;
    step->Need<engine::Text>("Number").SetOutline(taken ? takenOutline : openOutline);
    step->Need("Icing").SetActive(taken);
  }
  fill->fill = static_cast<float>(num) / static_cast<float>(scheduleNum->ChildCount());
}

void FreeAdvertisingUIForm::WatchVideo() {
  if (paid) return;
  const auto rewarded = [&context = context, seen = seen, form = engine::Ref(*this)](const AdSdkData&) {
    const bool shown = form && form->object.Active();
    const auto reward = context.Get<FreeAdvertisingServices>().EarnReward(seen, /*announce=*/!shown);
    if (reward && shown) form->Reward(*reward);
  };
  context.Get<AdvertisingServices>().ShowVideo(ProConst::AD_PAGE_FREEREWARDS, rewarded, nullptr);
  TrackerExtension::TrackAdClickButton(context, ProConst::AD_PAGE_FREEREWARDS);
}

void FreeAdvertisingUIForm::Reward(const FreeAdvertisingServices::Reward& reward) {
  paid = true;
  Bar(reward.number);
  RewardAnimationUIForm2::Fly(context, reward.items, [form = engine::Ref(*this), number = reward.number] {
    if (!form) return;
    const Context& context = form->context;
    form->OnClose();
    if (number == kRewardsADay) ShowFinalBox(context);
  });
}

}  // namespace game
