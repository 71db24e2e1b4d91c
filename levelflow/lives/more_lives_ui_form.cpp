#include "levelflow/lives/more_lives_ui_form.h"

#include <algorithm>

#include "analytics/game_track_data.h"
#include "analytics/tracker.h"
#include "analytics/tracker_extension.h"
#include "data/excel_mgr.h"
#include "data/gift_configure_data.h"
#include "engine/ui/text.h"
#include "features/pass/pass_check_offers.h"
#include "features/shop/shop_ui_form.h"
#include "features/teams/forms/free_lives_ui_form.h"
#include "features/teams/names.h"
#include "features/teams/team_services.h"
#include "frame/constants/ad_placements.h"
#include "frame/constants/analytics_names.h"
#include "frame/constants/storage_keys.h"
#include "frame/constants/topics.h"
#include "frame/dialogs/error_prompt_ui_form.h"
#include "frame/dialogs/global_loading_ui_form.h"
#include "frame/effects/put_grey.h"
#include "frame/forms/show_form.h"
#include "frame/sound_mgr.h"
#include "frame/store/data_mgr.h"
#include "frame/time/time_mgr.h"
#include "kit/lives/life_services.h"
#include "kit/rewards/reward_animation_ui_form2.h"
#include "payment/ads/advertising_services.h"

namespace game {
namespace {

constexpr const char* kLivesForm = "MoreLivesUIForm";
constexpr int kLivesItem = 2;
constexpr int kNoConnectionText = 823;

int TeamLivesWaiting(const Context& context) {
  return static_cast<int>(context.Get<TeamServices>().lives.GetUserEmailsList().size());
}

}  // namespace

void MoreLivesUIForm::Create() {
  Text = Bind<engine::Text>("_Text");
  TimeText = Bind<engine::Text>("_TimeText");
  RefillText = Bind<engine::Text>("_RefillText");
  PlayTeamFreeLivesText = Bind<engine::Text>("_PlayTeamFreeLivesText");
  TeamFreeLivesText = Bind<engine::Text>("_TeamFreeLivesText");
  OneLifeBtn = Bind("_OneLifeBtn");
  FreeBtn = Bind("_FreeBtn");
  PlayeFreeBtn = Bind("_PlayeFreeBtn");
  TeamFreeLives = Bind("_TeamFreeLives");
  passCheckLivesItem = Bind<PassCheckLivesItem>("PassOffer");

  OnTap(Bind("_Close"), [this] { OnClose(); });
  OnPayingTap(Bind("_RefillBtn"), [this] { Refill(); });
  RigisterButtonObjectEvent(PlayeFreeBtn, [this] { TakeTeamLives(); });
  OnTap(*FreeBtn, [this] { ShowForm<FreeLivesUIForm>(context); });

  WhileShown(ProConst::MESSAGE_UPDATE_DATA_PROP, [this](const GameDataChangedData& change) {
    if (change.Enum == GameDataEnum::LIFE || change.Enum == GameDataEnum::UNLIMITEDLIFE) UpdateLife();
  });
  WhileShown(ProConst::MESSAGE_PASSCHECK_UPDATE, [this] { PassCheckUpdate(); });
  WhileShown(ProConst::MESSAGE_UPDATE_TEAM_FREE_LIVES, [this] { MessageUpdateTeamFreeLives(); });
}

void MoreLivesUIForm::Init(bool forLevel) {
  playGame = forLevel;
  context.sound.PlayAudioEffect("UI_PopUp");
  Text->SetText(engine::ToText(context.inventory.GetLifeData().num));
  LifeTime();
  ADBtn();
  RefillNum = context.tables.Tunable("FullLife").Consume;
  RefillText->SetText(engine::ToText(RefillNum));
  MessageUpdateTeamFreeLives();
  passCheckLivesItem->Init();
}

void MoreLivesUIForm::Hiding() {
  LevelForm::Hiding();
  countdown.End();
  videoCooldown.End();
}

void MoreLivesUIForm::OnClose() {
  Click();
  CloseUIForm();
}

// Returns whether there is still something to sell. If not, closes the form.
bool MoreLivesUIForm::LivesMissing() {
  const LifeServices& lives = context.Get<LifeServices>();
  if (lives.Missing() > 0 && !lives.AreUnlimited()) return true;
  CloseUIForm();
  return false;
}

void MoreLivesUIForm::UpdateLife() {
  if (!LivesMissing()) return;
  Text->SetText(engine::ToText(context.inventory.GetLifeData().num));
  LifeTime();
}

void MoreLivesUIForm::LifeTime() {
  countdown.End();
  TimeText->SetText("00:00");
  const LifeServices& lives = context.Get<LifeServices>();
  if (lives.Missing() > 0) countdown = lives.CountDownToNextLife(*TimeText);
}

void MoreLivesUIForm::PassCheckUpdate() {
  if (context.Get<LifeServices>().Missing() > 0) {
    Init(playGame);
  } else {
    OnClose();
  }
}

void MoreLivesUIForm::MessageUpdateTeamFreeLives() {
  const int waiting = TeamLivesWaiting(context);
  TeamFreeLives->SetActive(waiting > 0);
  TeamFreeLivesText->SetText(engine::ToText(waiting));
  ADBtn();
}

void MoreLivesUIForm::ADBtn() {
  videoCooldown.End();
  OfferTeamLives();
  if (context.Get<AdvertisingServices>().HasVideo(ProConst::AD_PAGE_ADD_LIFE)) {
    TrackerExtension::TrackAdShowButton(context, ProConst::AD_PAGE_ADD_LIFE);
    PutGrey::SetImagesToNormal(OneLifeBtn, /*includeInactive=*/true);
    OnTap(*OneLifeBtn, [this] { WatchVideo(); });
    return;
  }
  PutGrey::SetImagesToGray(OneLifeBtn, /*includeInactive=*/true);
  RemoveButtonObjectEvent(OneLifeBtn);
  const auto ready = context.store.GetObjectData<engine::LocalTime>(ProConst::LIFE_RECOVER_AD);
  const double cooldown = TimeMgr::GetSubSeconds(ready, context.time.GetDateTime());
  if (cooldown > 0 && IsShown()) {
    videoCooldown = context.time.HoldTimer(context.time.SetTimeout(cooldown, [this] { ADBtn(); }));
  }
}

// Lives from the team replace the video.
void MoreLivesUIForm::OfferTeamLives() {
  const int waiting = TeamLivesWaiting(context);
  OneLifeBtn->SetActive(waiting == 0);
  FreeBtn->SetActive(waiting > 0 && !playGame);
  PlayeFreeBtn->SetActive(waiting > 0 && playGame);

  PlayTeamFreeLivesText->SetText(engine::ToText(TeamLivesThatFit()));
}

void MoreLivesUIForm::Refill() {
  if (!LivesMissing()) return;
  const int missing = context.Get<LifeServices>().Missing();
  if (!BuyLives(missing)) return UIMgrExtension::ShowShopUI(context, kLivesForm, /*inLevelShop=*/true);
  CloseUIForm();
  context.sound.PlayAudioEffect("sound_getlife");
  TrackLivesBought();
  RewardAnimationUIForm2::Fly(context, RefillGift(missing));
}

// The counter isn't told of the lives before they have flown there.
bool MoreLivesUIForm::BuyLives(int lives) {
  auto together = context.store.Transaction();
  const bool paid = context.inventory.AddData(GameDataEnum::CION, -RefillNum, kLivesForm, /*sendMessage=*/true);
  if (paid) context.inventory.AddData(GameDataEnum::LIFE, lives, kLivesForm, /*sendMessage=*/false);
  together.Commit();
  return paid;
}

void MoreLivesUIForm::WatchVideo() {
  if (!LivesMissing()) return;
  context.sound.PlayAudioEffect("UI_PopUp");
  ShowVideo(ProConst::AD_PAGE_ADD_LIFE, [this] { OnVideoRewarded(); });
}

void MoreLivesUIForm::OnVideoRewarded() {
  CloseUIForm();
  const Common::Sheet1 terms = context.tables.Tunable("ADLife");
  auto together = context.store.Transaction();
  context.store.SaveObjectData(ProConst::LIFE_RECOVER_AD,
                               engine::AddSeconds(context.time.GetDateTime(), terms.Consume));
  ADBtn();
  auto& gifts = context.Get<GiftConfigureData>();
  gifts.ReceiveGift(terms.Reward, "MoreLivesUIFormVideo", /*sendMessage=*/false);
  together.Commit();
  RewardAnimationUIForm2::Fly(context, gifts.ContentOf(terms.Reward));
}

int MoreLivesUIForm::TeamLivesThatFit() const {
  return std::min(TeamLivesWaiting(context), context.Get<LifeServices>().Missing());
}

void MoreLivesUIForm::TakeTeamLives() {
  if (!LivesMissing()) return;
  const int take = TeamLivesThatFit();
  if (take == 0) return MessageUpdateTeamFreeLives();
  waitingSign = GlobalLoadingUIForm::Wait(context);
  const auto answered = [form = engine::Ref(*this), &inventory = context.inventory](int taken) {
    if (!form) return inventory.UpdatMessage(GameDataEnum::LIFE);
    form->waitingSign.End();
    if (taken > 0) return form->OnTeamLivesTaken(taken);
    form->Click();
    ErrorPromptUIForm::Prompt(form->context, kNoConnectionText);
  };
  context.Get<TeamServices>().lives.EmailComplete(take, kLivesForm, answered);
}

void MoreLivesUIForm::OnTeamLivesTaken(int take) {
  CloseUIForm();
  context.sound.PlayAudioEffect("sound_getlife");
  TrackLivesBought();
  RewardAnimationUIForm2::Fly(context, RefillGift(take));
}

GiftContent MoreLivesUIForm::RefillGift(int lives) const {
  GiftContent gift = context.Get<GiftConfigureData>().ContentOf(context.tables.Tunable("FullLife").Reward);
  if (GiftItemType* item = gift.Find(kLivesItem)) item->num = lives;
  return gift;
}

void MoreLivesUIForm::TrackLivesBought() const {
  Tracker& tracker = context.Get<Tracker>();
  if (context.Get<GameTrackData>().InstallWithin24Hours()) {
    tracker.TrackEvent(ProConst::TRACK_GOLD_BUY_LIFE_24_HOURS, {});
  }
  tracker.TrackEvent(ProConst::TRACK_GOLD_BUY_LIFE, {});
}

}  // namespace game
