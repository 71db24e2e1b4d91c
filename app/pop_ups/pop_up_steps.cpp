#include "app/pop_ups/pop_up_steps.h"

#include "account/identity/account.h"
#include "analytics/tracker.h"
#include "data/all_level_data.h"
#include "data/excel_mgr.h"
#include "data/gift_configure_data.h"
#include "data/temporary_data.h"
#include "engine/core/format.h"
#include "engine/core/scene.h"
#include "features/chests/names.h"
#include "features/collection/collect_activity_services.h"
#include "features/gift_bag/gift_bag_services.h"
#include "features/pass/pass_check_pop_ups.h"
#include "features/pass/pass_check_services.h"
#include "features/race/racing_activity_services.h"
#include "features/remove_ads/remove_ads_services.h"
#include "features/treasure/endless_treasure_services.h"
#include "features/trophy/competition_services.h"
#include "features/wheel/turntable_activity_services.h"
#include "frame/animation/animation_mrg.h"
#include "frame/constants/analytics_names.h"
#include "frame/constants/storage_keys.h"
#include "frame/constants/topics.h"
#include "frame/dialogs/confirm_ui_form.h"
#include "frame/dialogs/occlude_ui_form.h"
#include "frame/forms/ui_mgr.h"
#include "frame/store/data_mgr.h"
#include "frame/time/time_mgr.h"
#include "kit/guide/guide_mrg.h"
#include "kit/pop_ups/pop_up_services.h"
#include "payment/store/oopa_services.h"

namespace game::PopUpSteps {
namespace {

using engine::ToText;

constexpr int kSeasonPassGuide = 7;
constexpr float kSeasonPassGuideDelay = 0.1f;
constexpr const char* kBeforeGuide = "season pass guide";

int NewestLevel(Context& context) { return context.Get<AllLevelData>().CurrentMaxLevel(); }

void TrackDelivery(Context& context, bool reached, const char* feature) {
  context.Get<Tracker>().TrackEvent(ProConst::REACH_SERVER_DELIVERY, {ToText(reached), feature});
}

void StartSeasonPassGuide(Context& context) {
  const auto endTutorial = [&context] { context.Get<PassCheckServices>().TutorialEnd(); };
  if (const auto* sheet = context.tables.Get<Guide::Sheet1>(kSeasonPassGuide)) {
    return context.Get<GuideMrg>().StartGuide(kSeasonPassGuide, *sheet, endTutorial);
  }
  context.scene.log.Error("the table of guides has no row for the season pass");
  endTutorial();
  Next(context);
}

}  // namespace

void Next(Context& context) { context.Get<PopUpServices>().NextPopUp(); }

void JoinCompetitionIfOpen(Context& context) {
  if (auto& competition = context.Get<CompetitionServices>(); competition.IsOpen()) competition.Opne();
}

void ShowSignInNotice(Context& context) {
  if (std::exchange(context.notes.IsFBLogin, 0) != 1) return Next(context);
  auto* dialog = context.ui.ShowUIForms<ConfirmUIForm>();
  if (dialog == nullptr) return Next(context);
  constexpr int kSignedIn = 221, kLinkedToFacebook = 222, kLinkedToApple = 263, kOk = 223;
  const std::string channel = context.Get<Account>().GetLoginChannelName();
  int info = kSignedIn;
  if (channel == "apple") info = kLinkedToApple;
  if (channel == "facebook") info = kLinkedToFacebook;
  dialog->SetInfo(kSignedIn, info);
  dialog->SetBlueButton(kOk);
}

bool IsTurntableDue(Context& context) {
  const auto& wheel = context.Get<TurntableActivityServices>();
  const engine::Log& log = context.scene.log;
  log.Info("转盘礼包   level = " + ToText(context.tables.Tunable("TurntableActivityStart").Consume));
  log.Info("转盘礼包   CurrentMaxLevel = " + ToText(NewestLevel(context)));
  log.Info(std::string("转盘礼包   GetPopUp = ") + (wheel.IsPopUp() ? "True" : "False"));
  return wheel.IsUnlocked() && wheel.IsPopUp();
}

bool IsEndlessTreasureDue(Context& context) {
  auto& treasure = context.Get<EndlessTreasureServices>();
  if (!treasure.IsOpenActivity()) return treasure.IsOpen() && !treasure.IsRemainingRewards() && treasure.IsPopUp();
  treasure.Init();
  return true;
}

void ShowEndlessTreasure(Context& context) {
  auto& treasure = context.Get<EndlessTreasureServices>();
  treasure.OpenActivity();
  treasure.SetPopUpTime(context.time.GetDateTime());
  treasure.ShowUIFrom("popup");
}

bool IsRemoveAdsDue(Context& context) {
  const auto& offer = context.Get<RemoveAdsServices>();
  return offer.IsPop() || offer.IsTurnOn();
}

bool IsRateUsDue(Context& context) {
  const int ratedAt = context.store.GetObjectData(ProConst::DATA_RECENTLY_RATE_US_LEVEL, 0);
  const auto* row = context.tables.Get<RateUs::Sheet1>(1);
  if (ratedAt > 0 || row == nullptr) return false;
  for (const std::string_view part : engine::Split(row->OpenLevels, ';')) {
    const std::optional<int> level = engine::Parse<int>(part);
    if (!level) {
      context.scene.log.Warning("评价界面配置错误");
      return false;
    }
    if (*level == context.temporary.InLevel && ratedAt < *level) return true;
  }
  return false;
}

// Undelivered orders come first, since one of them may be for this pack.
void ShowGiftBag(Context& context) {
  if (context.Get<OOPAServices>().IsPopUp()) return Next(context);
  auto& bags = context.Get<GiftBagServices>();
  bags.OnPopUp();
  bags.ShowPack();
}

bool IsCollectIntroductionDue(Context& context) {
  auto& collect = context.Get<CollectActivityServices>();
  TrackDelivery(context, !collect.IsRunning(), "CollectActivity");
  return collect.IsPopUp();
}

bool IsSeasonPassDue(Context& context) {
  auto& pass = context.Get<PassCheckServices>();
  const bool due = pass.IsPopUp(), open = pass.IsOpen();
  if (open || !due) TrackDelivery(context, open, "PassCheck");
  return due;
}

void StartSeasonPass(Context& context) {
  auto& pass = context.Get<PassCheckServices>();
  TrackDelivery(context, /*reached=*/true, "PassCheck");
  pass.OpenPopUp();
  const PassCheckServicesData& record = pass.GetPassCheckServicesData();
  if (!record.first && record.passCheckServicesEnum != PassCheckServicesEnum::Tutorial) {
    return Open<PassCheckStartUIForm>(context);
  }
  // No touch gets through until the guide begins: it can't be shown in a level.
  OccludeUIForm::Show(context, kBeforeGuide);
  context.animations.AddAnimation(AnimationBase(kSeasonPassGuideDelay).SetCallback([&context] {
    OccludeUIForm::Close(context, kBeforeGuide);
    StartSeasonPassGuide(context);
  }));
}

// The race's own form may have paid it while this waited in the queue.
void SettleTeamRace(Context& context) {
  auto& racing = context.Get<RacingActivityServices>();
  if (racing.HasPrizesWaiting()) racing.TrackSettlement();
  ShowClaimed(context, racing.Settle(RacingActivityServices::kName).all, ThenNextPopUp(context));
}

bool IsAvatarWalkDue(Context& context) {
  const bool due = context.temporary.InLevel < NewestLevel(context);
  if (!due) OccludeUIForm::ResetUIForm(context);
  return due;
}

void WalkAvatar(Context& context) {
  OccludeUIForm::Show(context, "头像移动");
  context.messages.SendMessage(ProConst::MESSAGE_MAP_MOVE_AVATAR);
  context.messages.SendMessage(ProConst::MESSAGE_UPDATE_LEVEL_CHEST);
}

}  // namespace game::PopUpSteps
