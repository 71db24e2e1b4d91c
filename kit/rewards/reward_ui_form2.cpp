#include "kit/rewards/reward_ui_form2.h"

#include "data/gift_configure_data.h"
#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/core/paintable.h"
#include "engine/core/scene.h"
#include "engine/motion/clip_player.h"
#include "engine/motion/sequence.h"
#include "frame/language/lauguage.h"
#include "frame/sound_mgr.h"
#include "kit/rewards/item_show.h"
#include "payment/ads/advertising_services.h"

namespace game {
namespace {

using engine::Handle;
using engine::Object;
using engine::Ref;
using engine::Routine;
using engine::Seconds;
using engine::Sequence;

constexpr float kMaskAlpha = 0.8f;
constexpr float kPromptFromScale = 0.5f, kPromptTime = 0.2f;

}  // namespace

void RewardUIForm2::Create() {
  Reward = Bind("_Reward");
  TapToContinue = Bind("_TapToContinue");
  TapToContinueBtn = Bind("_TapToContinueBtn");
  Mask = Bind("_Mask");
  Title = Bind("_Title");
  defaultTitle = Title->Need<Lauguage>("Banner/Words").LauguageID();
  ADBtn = Bind("_ADBtn");
  NoThanks = Bind("_NoThanks");
  RigisterButtonObjectEvent(ADBtn, {this, &RewardUIForm2::WatchVideo});
  RigisterButtonObjectEvent(TapToContinueBtn, {this, &RewardUIForm2::Continue});
  RigisterButtonObjectEvent(NoThanks, {this, &RewardUIForm2::Continue});
}

// Drops a reward that was interrupted when all forms were closed.
void RewardUIForm2::Display() {
  BaseUIForm::Display();
  Clear();
}

void RewardUIForm2::Init(int id, std::function<void()> action, std::string AD) {
  Init(context.Get<GiftConfigureData>().ContentOf(id), std::move(action), std::move(AD));
}

void RewardUIForm2::Init(const GiftData& giftData, std::function<void()> action, std::string AD) {
  Init(giftData.Content, std::move(action), std::move(AD));
}

void RewardUIForm2::Init(GiftContent giftItemTypes, std::function<void()> action, std::string AD) {
  if (state != State::Idle) FlyRewards();
  const bool tooMany = std::ssize(giftItemTypes) > Reward->ChildCount();
  if (tooMany) scene.log.Error("奖励超出最大限度 奖励数量：" + engine::ToText(giftItemTypes.size()));
  if (tooMany || giftItemTypes.empty()) {
    CloseUIForm();
    return RewardAnimationUIForm2::Fly(context, giftItemTypes, std::move(action));
  }
  items = std::move(giftItemTypes);
  endAction = std::move(action);
  placement = std::move(AD);
  state = State::Showing;
  SetTitle(defaultTitle);
  routines.Run(Present());
}

void RewardUIForm2::SetTitle(int text) { Title->Need<Lauguage>("Banner/Words").SetLauguageID(text); }

void RewardUIForm2::Clear() {
  routines.StopAll();
  for (const RewardAnimationData& record : std::exchange(RewardAnimationDataLise, {})) {
    if (record.itemShow) record.itemShow->Need<ItemShow>().GiveBack();
  }
  for (const Ref<Object>& control : {ADBtn, NoThanks, TapToContinue, TapToContinueBtn}) control->SetActive(false);
  endAction = nullptr;
  state = State::Idle;
  doublingVideo.Leave();
}

Routine RewardUIForm2::Present() {
  context.sound.PlayAudioEffect("UI_BuyProps");
  Mask->Need<engine::Paintable>().SetAlpha(0);
  Title->Need<engine::ClipPlayer>().Play("An_RewardTitle");
  routines.Run(FadeMask(kMaskAlpha));
  co_await Seconds(MaskFadeIn / 2);

  const Object& layout = Reward->Child(static_cast<int>(items.size()) - 1);
  ShowNum = static_cast<int>(items.size());
  for (int slot = 0; const auto& [id, item] : items) routines.Run(ShowCell(item, layout.Child(slot++)));
}

Routine RewardUIForm2::ShowCell(GiftItemType item, Ref<Object> slot) {
  const auto& orders = slot->Need<RewardItemData>();
  const float delay = WaitingTimesAppearInSequence * static_cast<float>(orders.GetSequentialOrderOfOccurrence());
  ItemShow& cell = ItemShow::Take(context, *slot, item);
  cell.FadeIn(delay, SequentialOccurrenceTime);
  const Ref<Object> shown = cell.object;
  RewardAnimationDataLise.push_back({item, shown, orders.GetFlyOutInSequence()});
  co_await Seconds(delay);
  co_await Pop(shown);
  DisplayCompleted();
}

void RewardUIForm2::DisplayCompleted() {
  if (--ShowNum == 0) routines.Run(placement.empty() ? PromptToContinue() : OfferVideo());
}

Routine RewardUIForm2::Pop(Ref<Object> thing) {
  const Handle pop = Sequence(*thing)
                         .Scale(*thing, {Magnification, Magnification}, SequentialOccurrenceTime / 2)
                         .Scale(*thing, {1, 1}, SequentialOccurrenceTime / 2)
                         .Go();
  co_await pop;
}

Routine RewardUIForm2::OfferVideo() {
  state = State::Offering;
  doublingVideo.Offer(items, placement);
  doublingVideo.ReportButton();
  co_await Seconds(WaitingTimesAppearInSequence);
  ADBtn->SetActive(true);
  doublingVideo.Follow(*ADBtn);
  co_await Pop(ADBtn);
  co_await Seconds(ADCollectionPrompt);
  if (state == State::Offering) NoThanks->SetActive(true);
}

Routine RewardUIForm2::PromptToContinue() {
  state = State::Waiting;
  TapToContinue->SetActive(true);
  TapToContinue->SetScale(kPromptFromScale);
  const Handle growth = Sequence(object).Scale(*TapToContinue, {1, 1}, kPromptTime).Go();
  co_await growth;
  TapToContinueBtn->SetActive(true);
}

Routine RewardUIForm2::FadeMask(float alpha) {
  scene.tweens.Stop(*Mask);
  const Handle fade = Sequence(*Mask).Fade(*Mask, alpha, MaskFadeIn).Go();
  co_await fade;
}

void RewardUIForm2::WatchVideo() {
  if (state != State::Offering || context.Get<AdvertisingServices>().IsVideoOnItsWay()) return;
  Click();
  doublingVideo.Watch();
  doublingVideo.ReportClick();
}

void RewardUIForm2::OnDoubled() {
  ShowTwice(RewardAnimationDataLise);
  ADBtn->SetActive(false);
  NoThanks->SetActive(false);
  if (state != State::Leaving) routines.Run(PromptToContinue());
}

void RewardUIForm2::Continue() {
  if (state == State::Leaving) return;
  state = State::Leaving;
  Click();
  routines.Run(Leave());
}

Routine RewardUIForm2::Leave() {
  Title->Need<engine::ClipPlayer>().Play("leave");
  for (const Ref<Object>& control : {ADBtn, NoThanks, TapToContinue}) control->SetActive(false);
  co_await FadeMask(0);
  FlyRewards();
  CloseUIForm();
}

void RewardUIForm2::FlyRewards() {
  if (RewardAnimationDataLise.empty()) {
    RewardAnimationUIForm2::Fly(context, items, std::move(endAction));
  } else {
    RewardAnimationUIForm2::Fly(context, RewardAnimationDataLise, std::move(endAction));
  }
  Clear();
}

}  // namespace game
