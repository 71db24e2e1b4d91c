#include "levelflow/win/level_win_ui_form.h"

#include <algorithm>

#include "analytics/tracker_extension.h"
#include "data/gift_configure_data.h"
#include "data/temporary_data.h"
#include "deriz/eliminate.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "features/win_coins/win_coin_ads_services.h"
#include "features/win_streak/win_streak_progress_bar.h"
#include "frame/animation/tools_animation.h"
#include "frame/constants/ad_placements.h"
#include "frame/constants/topics.h"
#include "frame/forms/ui_mgr.h"
#include "frame/hooks.h"
#include "frame/sound_mgr.h"
#include "levelflow/collection_target.h"
#include "levelflow/difficulty_panel.h"
#include "levelflow/eliminate_services.h"
#include "levelflow/way_back/home_screen_process_services.h"
#include "payment/ads/advertising_services.h"

namespace game {
namespace {

using namespace ToolsAnimation;

constexpr int kWinTitle = 111;
constexpr float kNextBesideVideo = 290;

// A star fades in, large and a little low, drops onto its place and bounces.
constexpr float kStarStartScale = 3, kStarStartDrop = 4;
constexpr float kStarFadeSeconds = 0.065f, kStarRiseSeconds = 0.1f;
struct Beat {
  float scale, seconds;
};
constexpr Beat kStarImpact{0.6f, 0.15f};
constexpr Beat kStarBounce[] = {{0.88f, 0.09f}, {0.8f, 0.09f}};
constexpr float kSecondsPerStar =
    kStarFadeSeconds + kStarImpact.seconds + kStarBounce[0].seconds + kStarBounce[1].seconds;

AnimationBase Scaling(engine::Object& star, Beat beat) {
  return DOLocalScale(star, {beat.scale, beat.scale}, beat.seconds);
}

void ResetStar(engine::Object& star) {
  star.SetPosition({0, -kStarStartDrop, 0});
  star.SetScale(kStarStartScale);
  star.Need<engine::Group>().alpha = 0;
}

}  // namespace

void LevelWinUIForm::Create() {
  window = Bind<DifficultyPanel>("Window");
  mapPart = Bind("MapPart");
  starSlots = Bind("Stars");
  scoreText = Bind<engine::Text>("Score");
  competitionPart = Bind("CompetitionPart");
  targets = Bind<TargetRow>("Targets");
  buttons = Bind("Buttons");
  nextButton = Bind("Next");
  videoButton = Bind("Video");
  videoCoins = Bind<engine::Text>("VideoCoins");
  closeButton = Bind("_Close");
  winStreak = Bind<WinStreakProgressBar>("WinStreak");
  OnTap(*nextButton, [this] { Next(); });
  OnTap(*videoButton, [this] { WatchVideo(); });
  OnTap(*closeButton, [this] { OnClose(); });
}

void LevelWinUIForm::Display() {
  LevelForm::Display();
  for (const auto& late : {buttons, closeButton}) late->SetActive(false);
}

void LevelWinUIForm::Hiding() {
  starsLanding.Stop();
  starsRising.Stop();
  scoreCounting.Stop();
  LevelForm::Hiding();
}

void LevelWinUIForm::OnClose() {
  if (!context.inventory.InMandatoryLevels()) Next();
}

void LevelWinUIForm::Init(int starNum, int Score, bool unlockLevel) {
  Competition = false;
  Fill(kWinTitle, context.temporary.InLevel, unlockLevel);
  ShowScore(Score, starNum);
  ShowStarBackgrounds(starNum == 0);
  ShowStar(starNum, [this] {
    ShowStarBackgrounds(true);
    ShowButtons();
  });
  if (starNum == 0) ShowButtons();
}

void LevelWinUIForm::CompetitionInit(bool unlockLevel) {
  Competition = true;
  Fill(kCompetitionTitle, context.temporary.RecordInClearanceLevel, unlockLevel);
  ShowButtons();
}

void LevelWinUIForm::Fill(int titleID, int number, bool unlockLevel) {
  mapPart->SetActive(!Competition);
  competitionPart->SetActive(Competition);
  window->SetTitle(titleID, number);
  window->SetDifficultyPopup(context.temporary.LevelEnum);
  winCoinADS = ShowBtn(unlockLevel);
  TargetIcons();
  winStreak->Init();
}

// Returns the gift on offer, or 0.
int LevelWinUIForm::ShowBtn(bool unlockLevel) {
  WinCoinADSServices& offer = context.Get<WinCoinADSServices>();
  const bool offered =
      offer.IsShow() && context.Get<AdvertisingServices>().HasVideo(ProConst::AD_PAGE_WINREWARD) && unlockLevel;
  OfferVideo(*videoButton, *nextButton, ProConst::AD_PAGE_WINREWARD, offered, kNextBesideVideo);
  if (!offered) return 0;

  const int giftId = offer.RewardsID();
  const GiftData* gift = context.Get<GiftConfigureData>().GetShopExcelData(giftId);
  videoCoins->SetText(engine::ToText(gift ? gift->AmountOf(GameDataEnum::CION) : 0));
  return giftId;
}

void LevelWinUIForm::TargetIcons() { targets->ShowTargets(context.eliminate.GetCurrentTargetInfo()); }

// The score counts up as long as stars land.
void LevelWinUIForm::ShowScore(int score, int starNum) {
  const int landing = std::min(starNum, starSlots->ChildCount());
  scoreText->SetText(engine::ToText(landing > 0 ? 0 : score));
  if (landing < 1) return;
  scoreCounting = context.animations.AddAnimation(
      *DOScrollText(scoreText->object, score, kSecondsPerStar * static_cast<float>(landing)));
}

// Stars beyond the number of slots start again at the first slot, as high stars.
void LevelWinUIForm::ShowStar(int starNum, std::function<void()> action) {
  SequenceAnimation landing, rising;
  for (int i = 0; i < starSlots->ChildCount(); ++i) {
    engine::Object& shown = starSlots->Child(i).Need("Star");
    engine::Object& sparks = starSlots->Child(i).Need("Sparks");
    ResetStar(shown);
    shown.SetActive(i < starNum);
    sparks.SetActive(false);
    if (i >= starNum) continue;

    const bool high = i + starSlots->ChildCount() < starNum;
    const auto chime = [this, i] { context.sound.PlayAudioEffect(engine::Format("UI_star{0}", i + 1)); };
    shown.Need<engine::Image>().SetPicture(high ? highstar : star);
    landing.Append(DOCanvasGroupAlpha(shown, 1, kStarFadeSeconds));
    if (!high) landing.AppendCallback(chime);
    landing.Append(Scaling(shown, kStarImpact)).AppendCallback([&sparks] { sparks.SetActive(true); });
    if (high) landing.AppendCallback(chime);
    for (const Beat beat : kStarBounce) landing.Append(Scaling(shown, beat));
    rising.Append(ToolsDOLocalMove(shown, {0, 0}, kStarRiseSeconds));
  }
  starsLanding = context.animations.AddSequenceAnimation(landing.OnComplete(WhileAlive(std::move(action))));
  starsRising = context.animations.AddSequenceAnimation(rising);
}

void LevelWinUIForm::ShowStarBackgrounds(bool shown) {
  for (engine::Object* slot : starSlots->Children()) slot->Need("Background").SetActive(shown);
}

void LevelWinUIForm::ShowButtons() {
  buttons->SetActive(true);
  closeButton->SetActive(!context.inventory.InMandatoryLevels());
}

void LevelWinUIForm::WatchVideo() {
  const auto earn = [&offer = context.Get<WinCoinADSServices>(), gift = winCoinADS,
                     next = WhileAlive([this] { Next(); })](const AdSdkData&) { offer.EarnRewards(gift, next); };
  TrackerExtension::TrackAdClickButton(context, ProConst::AD_PAGE_WINREWARD);
  context.Get<AdvertisingServices>().ShowVideo(ProConst::AD_PAGE_WINREWARD, earn, nullptr);
}

void LevelWinUIForm::Next() {
  if (!IsShown()) return;  // The back key was faster than the video.
  Click();
  EliminateServices& levels = context.Get<EliminateServices>();
  HomeScreenProcessServices& wayBack = context.Get<HomeScreenProcessServices>();

  if (!Competition && context.inventory.InMandatoryLevels()) {
    SendMessage(ProConst::MESSAGE_MAP_SPECIFIED_LEVEL_AVATAR);
    wayBack.StartProcess(context.temporary.InNewLevel, 0, /*pd=*/true);
    CloseUIForm();
    levels.CloseLevel();
    levels.EnterMandatoryLevel();
    return;
  }
  if (Competition) SendMessage(ProConst::MESSAGE_COMPETITION_MAIN_SHOW);
  levels.CloseLevel();
  context.hooks.showHome();
  CloseUIForm();
  wayBack.StartProcess(context.temporary.InNewLevel, 0, /*pd=*/false);
}

}  // namespace game
