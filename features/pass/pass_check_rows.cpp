#include "features/pass/pass_check_rows.h"

#include <cmath>

#include "data/gift_configure_data.h"
#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/core/scene.h"
#include "engine/draw/stage.h"
#include "engine/motion/sequence.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/text.h"
#include "features/pass/names.h"
#include "features/pass/pass_check_pop_ups.h"
#include "frame/animation/play_effect.h"
#include "frame/constants/asset_names.h"
#include "frame/constants/topics.h"
#include "frame/dialogs/occlude_ui_form.h"
#include "frame/forms/ui_mgr.h"
#include "kit/people/head_item.h"
#include "kit/rewards/preview_ui_form.h"
#include "kit/rewards/rising_items.h"
#include "kit/vip/vip_services.h"

namespace game {
namespace {

using engine::Button;
using engine::ClipPlayer;
using engine::Object;
using engine::Routine;
using engine::Sequence;
using engine::Vec2;
using enum PassCheckEnum;

constexpr int kInProgressText = 2725, kPaidOnlyText = 2726, kNotReachedText = 2727;
constexpr const char* kChestFolder = "Texture/PassCheck/";
constexpr const char* kPlainChest = "Texture/PassCheck/box7";
constexpr Vec2 kPreviewOffset{0, -20};
constexpr float kMaxTappableSpeed = 100;

constexpr float kSoundGap = 0.3f;

}  // namespace

void PassCheckTitle::Create() {
  OnRowButton("m_Free", [] {});
  Keep(Bind<Button>("m_Vip").tapped.On([this] { PassCheckPurchaseUIForm::Offer(context); }));
}

void PassCheckLockedRow::Create() {
  ReceiveMessage(ProConst::MESSAGE_PASSCHECK_UPDATE, [this] {
    if (Show && IsVip() && Bind("Lock").ActiveInTree()) Run(Unlock());
  });
}

bool PassCheckLockedRow::IsVip() const { return context.Get<VipServices>().GetVip(); }

void PassCheckLockedRow::ShowLock(bool shown) {
  Bind("Lock").SetActive(shown);
  Bind<ClipPlayer>("Lock").Play("An_lock_wait");
}

Routine PassCheckLockedRow::Unlock() {
  co_await PlayEffect(Bind<ClipPlayer>("Lock"), "An_lock_big");
  if (Show) RefreshData();
}

void PassCheckBox::Create() {
  PassCheckLockedRow::Create();
  for (const PassCheckEnum track : {L, R}) {
    const Object& side = Side(track);
    Keep(side.Need<Button>("Item").tapped.On([this, track] { BtnItem(track); }));
    Keep(side.Need<Button>("Box").tapped.On([this, track] { BtnBox(track); }));
    Keep(side.Need<Button>("Btn").tapped.On([this, track] {
      Click();
      Claim(track);
    }));
  }
  Keep(Bind<Button>("m_FirstItem").tapped.On([this] { PassCheckPurchaseUIForm::Offer(context); }));
  ReceiveMessage(ProConst::MESSAGE_PASSCHECK_REFRESHDATA, [this] {
    if (Show) ShowIterm();
  });
}

void PassCheckBox::RefreshData() {
  m_PassCheckData = std::any_cast<PassCheckData>(obj);
  const int id = m_PassCheckData.Sheet1.id;
  keyed.Clear();
  keyed.Add(ProConst::MESSAGE_PASSCHECK_ANIMATION.For(id), [this](const PassCheckAnimation& growth) {
    auto& slider = Bind<engine::Image>("m_Slider");
    if (const float* share = std::get_if<float>(&growth)) slider.fill = std::max(slider.fill, *share);
  });
  keyed.Add(ProConst::MESSAGE_PASSCHECK_ANIMATION_BANNER.For(id), [this](const std::string& state) {
    Run(PlayMarker(state, ProConst::MESSAGE_PASSCHECK_ANIMATION_BANNER_END));
  });
  keyed.Add(ProConst::MESSAGE_PASSCHECK_ANIMATION_BANNER_ENTER.For(id), [this](const std::string& state) {
    Run(PlayMarker(state, ProConst::MESSAGE_PASSCHECK_ANIMATION_BANNER_ENTER_END));
  });
  ShowIterm();
}

void PassCheckBox::ShowIterm() {
  const auto& pass = context.Get<PassCheckServices>();
  const bool welcome = Index() == 0;
  const bool reached = Index() < PassStages::Reached(pass.PassCheckSheet(), pass.GetPassCheckServicesData().badge);
  Bind("m_Star").SetActive(welcome);
  Bind("Rail").SetActive(!welcome);
  Bind<engine::Text>("m_Text").SetText(welcome ? "" : engine::ToText(m_PassCheckData.Sheet1.id - 1));
  Bind("_scheduleBG1").SetActive(reached);
  Bind("_scheduleBG2").SetActive(!reached);
  Bind<engine::Image>("m_Slider").fill = reached ? 1 : 0;

  ShowSide(L);
  ShowSide(R);
  Side(R).SetActive(!welcome);
  Bind("m_FirstItem").SetActive(welcome);
  if (welcome) Bind<HeadItem>("_HeadPortrait").InitShowVip();
  ShowLock(!IsVip());
  Bind<ClipPlayer>("Marker").Play(pass.GetObtainStage() == Index() ? "Enter" : "hide");
}

void PassCheckBox::ShowSide(PassCheckEnum track) {
  const auto& pass = context.Get<PassCheckServices>();
  const Object& side = Side(track);
  const GiftContent gift = context.Get<GiftConfigureData>().ContentOf(pass.GiftOf(Index(), track));
  if (!ShowItemOrChest(gift, side.Need<ItemCell>("Item"), side.Need("Box"), UnitEnum::Shop)) {
    // A season that began with another release may name a chest that this one lacks.
    const std::string own = kChestFolder + m_PassCheckData.Sheet1.boxSkin;
    const bool showsOwn = track == R && scene.stage.pictures.Find(own);
    side.Need<engine::Image>("Box").SetPicture(showsOwn ? own : kPlainChest);
  }
  side.Need("Btn").SetActive(pass.IsClaimable(Index(), track));
  side.Need("Tick").SetActive(pass.IsClaimed(Index(), track));
}

Routine PassCheckBox::PlayMarker(std::string state, Topic<> answer) {
  co_await PlayEffect(Bind<ClipPlayer>("Marker"), std::move(state));
  SendMessage(answer);
}

void PassCheckBox::BtnItem(PassCheckEnum track) {
  auto& list = *object.Above<engine::ScrollView>();
  if (std::abs(list.velocity.y) > kMaxTappableSpeed) return scene.log.Info("通行证滑动中");
  list.StopMovement();
  Click();

  const auto& pass = context.Get<PassCheckServices>();
  const bool locked = track == R && !IsVip();
  if (!locked && (pass.IsClaimable(Index(), track) || pass.IsClaimed(Index(), track))) return Claim(track);
  const PassStages::Position at = PassStages::GetStage(pass.PassCheckSheet(), pass.GetPassCheckServicesData().badge);
  const int unreached = at.stage == Index() && at.sliderMin > 0 ? kInProgressText : kNotReachedText;
  if (auto* form = context.ui.ShowUIForms<PreviewUIForm>()) {
    form->Init(PreviewDirection::Down, form->AnchorAt(Side(track).Need("Item")) + kPreviewOffset,
               locked ? kPaidOnlyText : unreached);
  }
}

void PassCheckBox::BtnBox(PassCheckEnum track) {
  object.Above<engine::ScrollView>()->StopMovement();
  Click();
  PreviewUIForm::Show(Side(track).Need("Box"), PreviewDirection::Down,
                      context.Get<PassCheckServices>().GiftOf(Index(), track), kPassPreview, kPreviewOffset);
}

void PassCheckBox::Claim(PassCheckEnum track) {
  std::optional<GiftContent> items = context.Get<PassCheckServices>().Receive(Index(), track);
  if (!items) return;
  ShowIterm();
  Side(track).Need<ClipPlayer>("Tick").Play("claimed");
  Run(PopRewards(std::move(*items), Side(track).Need("Pops")));
}

Routine PassCheckBox::PopRewards(GiftContent items, engine::Ref<Object> from) {
  const engine::Hold block = OccludeUIForm::Block(context, "PassCheckBox");
  co_await RaiseItems(context, std::move(items), from, {ProConst::PassCheckRewardItem, Scale, kSoundGap});
}

void PassCheckBounsBank::Create() {
  PassCheckLockedRow::Create();
  ReceiveMessage(ProConst::MESSAGE_PASSCHECK_ANIMATION.For(PassStages::kBank),
                 [this](const PassCheckAnimation& growth) {
                   if (const auto* segments = std::get_if<std::vector<PassCheckProgressBar>>(&growth)) Grow(*segments);
                 });
}

void PassCheckBounsBank::RefreshData() {
  const auto& pass = context.Get<PassCheckServices>();
  const PassStages::Position at = PassStages::GetStage(pass.PassCheckSheet(), pass.GetPassCheckServicesData().badge);
  scene.tweens.Stop(Bind("m_slider"));
  coin = at.coin;
  ShowLock(!IsVip());
  ShowReached(at.stage == PassStages::kBank);
  ShowCoins(static_cast<float>(coin));
}

// Later steps begin later and take longer.
void PassCheckBounsBank::Grow(std::span<const PassCheckProgressBar> segments) {
  if (segments.empty()) return;
  ShowReached(true);
  float time = 0;
  for (const PassCheckProgressBar& segment : segments) {
    if (segment.max < PassStages::kBankStep) continue;
    const auto from = static_cast<float>(coin);
    coin += PassStages::kCoinsPerStep;
    time += segment.time;
    Sequence(Bind("m_slider"))
        .Wait(time)
        .Number(from, static_cast<float>(coin), time, [this](float coins) { ShowCoins(coins); })
        .Go();
  }
}

void PassCheckBounsBank::ShowReached(bool reached) {
  Bind("m_bg1").SetActive(!reached);
  Bind("m_bg2").SetActive(reached);
}

void PassCheckBounsBank::ShowCoins(float coins) {
  Bind<engine::Image>("m_slider").fill = coins / PassStages::kBankLimit;
  Bind<engine::Text>("m_Text").SetText(engine::Format("{0}/{1}", static_cast<int>(coins), PassStages::kBankLimit));
}

}  // namespace game
