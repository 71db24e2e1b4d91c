#include "levelflow/continues/level_resurrecl_ui_form.h"

#include "analytics/game_track_data.h"
#include "analytics/tracker_extension.h"
#include "data/eliminate_data.h"
#include "data/excel_mgr.h"
#include "data/gift_configure_data.h"
#include "deriz/eliminate.h"
#include "engine/core/log.h"
#include "engine/core/scene.h"
#include "engine/motion/clip_player.h"
#include "engine/ui/rect.h"
#include "engine/ui/text.h"
#include "features/mail/email_services.h"
#include "features/shop/shop_ui_form.h"
#include "features/win_streak/win_streak_fail_tips.h"
#include "frame/constants/ad_placements.h"
#include "frame/constants/storage_keys.h"
#include "frame/constants/topics.h"
#include "frame/forms/ui_mgr.h"
#include "frame/sound_mgr.h"
#include "frame/store/data_mgr.h"
#include "kit/vip/vip_services.h"
#include "levelflow/continues/continues.h"
#include "levelflow/continues/level_resurrecl_scroll_view.h"
#include "levelflow/continues/level_resurrecl_services.h"
#include "levelflow/continues/level_resurrecl_show.h"
#include "levelflow/continues/resurrection_services.h"
#include "levelflow/difficulty_panel.h"
#include "levelflow/level_in_play.h"
#include "levelflow/strategy/level_strategy_data.h"
#include "payment/ads/advertising_services.h"

namespace game {
namespace {

constexpr const char* kContinueForm = "LevelResurreclUIForm";
constexpr engine::Vec2 kBelowStreak{0, -40};

// Every item of it counts as moves, whatever its kind.
GiftContent VideoGift(const Context& context) {
  return context.Get<GiftConfigureData>().ContentOf(context.tables.Tunable("ADStep").Reward);
}

}  // namespace

void LevelResurreclUIForm::Create() {
  body = Bind("_LevelResurreclUIFormRect");
  LevelResurreclUIFormRectPos = engine::Rect::Of(*body).Anchored();
  BG = Bind<DifficultyPanel>("Window");
  PlayOnAD = Bind("_PlayOnAD");
  CoinRoot = Bind("_CoinRoot");
  hand1 = Bind("_hand1");
  hand2 = Bind("_hand2");
  ResurreclCoinText = Bind<engine::Text>("_ResurreclCoinText");
  videoMoves = Bind<engine::Text>("VideoMoves");
  offers = Bind<LevelResurreclScrollView>("_LevelResurreclScrollView");
  display = Bind<LevelResurreclShow>("_LevelResurreclShow");
  BindPages("_LevelResurreclShow", "_LevelResurreclCollectTips");

  OnTap(Bind("_Close"), [this] { Decline(); });
  OnPayingTap(Bind("_PlayOnCoin"), [this] { ContinueForCoins(); });
  OnTap(*PlayOnAD, [this] { ShowVideo(ProConst::AD_PAGE_REVIVE, [this] { OnVideoRewarded(); }); });
  // A new day may bring the video back, but takes none away.
  WhileShown(ProConst::MESSAGE_DAY_CHANGED, [this] {
    if (!PlayOnAD->Active()) PlayOnADShow();
  });
}

// A failed save mustn't keep the player from going on.
void LevelResurreclUIForm::ResurreclInit() {
  ResetGiveUp();
  passOnSale = !context.Get<VipServices>().GetVip();
  scene.log.Guard("the allowance of videos", [this] { context.Get<LevelResurreclServices>().Modify(); });
  context.sound.PlayAudioEffect("UI_fail");
  context.eliminate.SetMusicAndSound(context.sound.GetVoice(), /*shouldPlayMusic=*/false);
  BG->SetDifficultyPopup(context.temporary.LevelEnum);
  PlayOnADShow();
  Hand();

  CoinContinue next = GetCoinResurrecGiftData(context, context.temporary.CoinResurrec);
  ResurreclCoinNum = next.coin;
  gift = std::move(next.gift);
  ResurreclCoinText->SetText(engine::ToText(ResurreclCoinNum));
  offers->Init(gift, WhileAlive([this] { ContinueForPass(); }), WhileAlive([this] { ResumeLevel(); }));
  peekingBaker->SetActive(offers->GetShowPageNum() == 0);  // A short screen has no room for both.
  display->Init(gift);
  MakeRoomForStreak();
}

// A pass that is bought in the shop above this form continues the level, too, once the shop has closed.
void LevelResurreclUIForm::Update() {
  if (passOnSale && context.Get<VipServices>().GetVip() && context.ui.CurrentShowUIFormsTop() == this) {
    ContinueForPass();
  }
}

void LevelResurreclUIForm::PlayOnADShow() {
  const bool offered = context.Get<AdvertisingServices>().HasVideo(ProConst::AD_PAGE_REVIVE) &&
                       context.Get<LevelResurreclServices>().IsAD();
  PlayOnAD->SetActive(offered);
  if (!offered) return;
  TrackerExtension::TrackAdShowButton(context, ProConst::AD_PAGE_REVIVE);
  int moves = 0;
  for (const auto& [id, item] : VideoGift(context)) moves += item.num;
  videoMoves->SetText(engine::Format("+{0}", moves));
}

// A hand points at the cheapest way to continue, but only the first time that a player sees this form.
void LevelResurreclUIForm::Hand() {
  hand1->SetActive(false);
  hand2->SetActive(false);
  if (context.store.GetObjectData(ProConst::FIRST_LEVEL_RESURRECL, /*defaultValue=*/false)) return;
  engine::Object& hand = PlayOnAD->Active() ? *hand1 : *hand2;
  hand.SetActive(true);
  hand.Need<engine::ClipPlayer>().Play("click");
  scene.log.Guard("the hand", [this] { context.store.SaveObjectData(ProConst::FIRST_LEVEL_RESURRECL, true); });
}

void LevelResurreclUIForm::MakeRoomForStreak() {
  winStreakFailTips->Init();
  const bool streak = winStreakFailTips->object.Active();
  engine::Rect::Of(*body).SetAnchored(LevelResurreclUIFormRectPos + (streak ? kBelowStreak : engine::Vec2{}));
  CoinRoot->SetActive(!streak);
}

void LevelResurreclUIForm::ContinueForCoins() {
  if (BuyMoves()) return ResumeLevel();
  UIMgrExtension::ShowShopUI(context, kContinueForm, /*inLevelShop=*/true);
  scene.log.Info("没有金币");
}

bool LevelResurreclUIForm::BuyMoves() {
  auto together = context.store.Transaction();
  if (!context.inventory.AddData(GameDataEnum::CION, -ResurreclCoinNum, kContinueForm, /*sendMessage=*/true))
    return false;
  SendMessage(ProConst::MESSAGE_UPDATE_RESURRECTION, false);
  ++context.Get<LevelInPlay>().data.CoinResurrec;
  context.Get<GameTrackData>().ResurrecTimes.Add(1);
  OnResurrectGame(context, ResurrectType::Coins, ResurreclCoinNum);
  AddStepsReward(ResurreclCoinNum);
  together.Commit();
  return true;
}

void LevelResurreclUIForm::OnVideoRewarded() {
  if (!IsShown()) return;
  SendMessage(ProConst::MESSAGE_UPDATE_RESURRECTION, true);
  context.Get<LevelResurreclServices>().AddAD();
  ++context.Get<LevelInPlay>().data.ADResurrec;
  context.Get<GameTrackData>().ResurrecTimes.Add(1);
  AddADStepsReward();
  ResumeLevel();
  OnResurrectGame(context, ResurrectType::Video);
}

void LevelResurreclUIForm::ContinueForPass() {
  if (!IsShown()) return;
  SendMessage(ProConst::MESSAGE_UPDATE_LEVEL_STRATEGY_CONSUME, LevelStrategyEndEnum::resurrection);
  AddStepsReward(/*coins=*/0);
  ResumeLevel();
}

void LevelResurreclUIForm::AddStepsReward(int coins) {
  ApplyToBoard(context, gift, {.coins = coins, .extraSteps = context.Get<ResurrectionServices>().GetExtraSteps()});
}

void LevelResurreclUIForm::AddADStepsReward() {
  SendMessage(ProConst::MESSAGE_UPDATE_LEVEL_STRATEGY_CONSUME, LevelStrategyEndEnum::resurrection);
  for (const auto& [id, item] : VideoGift(context)) context.eliminate.AddSteps(item.num, /*silent=*/false);
}

void LevelResurreclUIForm::ResumeLevel() {
  CloseUIForm();
  AnnounceFinish(/*utterFailed=*/false);
}

void LevelResurreclUIForm::Decline() {
  if (levelResurreclCloseEnum == LevelResurreclCloseEnum::ordinary) context.Get<EmailServices>().EmailQuery();
  PressGiveUp();
}

void LevelResurreclUIForm::End() {
  if (ReportLoss(EliminateFailData::kOutOfMoves)) AnnounceFinish(/*utterFailed=*/true);
  CloseUIForm();
}

void LevelResurreclUIForm::AnnounceFinish(bool utterFailed) const {
  SendMessage(ProConst::MESSAGE_FINISH_ELIMINATE_GAME,
              EliminateGameFinishData{.Level = context.temporary.InLevel, .UtterFailed = utterFailed});
}

void LevelResurreclUIForm::CloseUIForm() {
  GiveUpForm::CloseUIForm();
  context.Get<EmailServices>().EmailQuery();
  context.eliminate.SetMusicAndSound(context.sound.GetVoice(), context.sound.GetMusic());
}

}  // namespace game
