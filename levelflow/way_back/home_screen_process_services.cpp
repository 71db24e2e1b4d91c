#include "levelflow/way_back/home_screen_process_services.h"

#include "data/gifts.h"
#include "data/temporary_data.h"
#include "engine/core/log.h"
#include "engine/core/scene.h"
#include "features/balloon/hot_air_balloon_scervices.h"
#include "features/balloon/names.h"
#include "features/chests/chest_services.h"
#include "features/chests/names.h"
#include "features/collection/names.h"
#include "features/crown/doubling_individual_competition_services.h"
#include "features/crown/individual_competition_services.h"
#include "features/crown/names.h"
#include "features/magma/magma_activity_services.h"
#include "features/magma/magma_ui_form.h"
#include "features/pass/pass_check_services.h"
#include "features/race/names.h"
#include "features/race/racing_activity_services.h"
#include "features/trophy/competition_services.h"
#include "features/war/names.h"
#include "features/war/regimental_warfare_activity_services.h"
#include "features/win_streak/names.h"
#include "features/win_streak/win_streak_services.h"
#include "frame/constants/pop_up_positions.h"
#include "frame/constants/topics.h"
#include "frame/dialogs/occlude_ui_form.h"
#include "frame/forms/show_form.h"
#include "frame/forms/ui_mgr.h"
#include "kit/pop_ups/pop_up_services.h"
#include "kit/rewards/reward_animation_ui_form2.h"
#include "levelflow/entry/level_restart_ui_form.h"
#include "levelflow/way_back/main_icon_services.h"

namespace game {
namespace {

constexpr const char* kBlockName = "HomeScreenProcessServices";
constexpr int kCoinsShown = 10;

struct Entrance {
  Topic<> message;
  bool (*running)(Context&);
};

template <class Competition>
bool HasCrowns(Context& context) {
  const auto& record = context.Get<Competition>().GetIndividualCompetitionData();
  return record.individualCompetitionEnum == IndividualCompetitionEnum::Open;
}

// The entrances get their messages from the last to the first.
constexpr Entrance kEntrances[] = {
    {ProConst::MESSAGE_UPDATE_STAR_CHEST, [](Context& c) { return c.Get<StarChestServices>().IsOpen(); }},
    {ProConst::MESSAGE_PASSCHECK_ITEM_COLLECT,
     [](Context& c) { return c.Get<PassCheckServices>().State() == PassCheckServicesEnum::ActivityStart; }},
    {ProConst::MESSAGE_COMPETITION_RANK_ANIMATOR, [](Context& c) { return c.Get<CompetitionServices>().IsShow(); }},
    {ProConst::MESSAGE_INDIVIDUAL_COMPETITION_Collect, HasCrowns<IndividualCompetitionServices>},
    {ProConst::MESSAGE_MAIN_ICON_WIN_STREAK_LEVEL_UP,
     [](Context& c) { return c.Get<WinStreakServices>().NeedMainIconLevelUpAnima(); }},
    {ProConst::MESSAGE_INDIVIDUAL_COMPETITION_DOUBLING_Collect, HasCrowns<DoublingIndividualCompetitionServices>},
    {ProConst::MESSAGE_RACING_COMPETITION_COLLECT,
     [](Context& c) {
       return c.Get<RacingActivityServices>().GetRacingActivityData().racingActivityEnum == RacingActivityEnum::Open;
     }},
    {ProConst::MESSAGE_REGIMENTAL_WARFARE_COMPETITION_COLLECT,
     [](Context& c) {
       const auto& war = c.Get<RegimentalWarfareActivityServices>().GetRegimentalWarfareData();
       return war.regimentalWarfareEnum == RegimentalWarfareEnum::Open;
     }},
    {ProConst::MESSAGE_HOT_AIR_BALLOON_COLLECT,
     [](Context& c) {
       return c.Get<HotAirBalloonScervices>().GetHotAirBalloonData().hotAirBalloonEnum == HotAirBalloonEnum::Open;
     }},
};

engine::Routine ShowStreakChallenge(Context& context, MagmaActivityVictoryOrFailEnum result) {
  engine::Signal closed;
  if (!ShowForm<MagmaUIForm>(context, closed.Callback(), result)) co_return;
  co_await closed.Wait();
}

}  // namespace

void HomeScreenProcessServices::Init() {
  routines.StopAll();
  subscriptions.Add(ProConst::MESSAGE_MAIN_ICON_SERVICES_END, this, &HomeScreenProcessServices::OnPopUp);
}

void HomeScreenProcessServices::StartProcess(bool ClearanceNewLevel, int coinNum, bool pd) {
  routines.Run(ReturnToMap(ClearanceNewLevel, coinNum, pd));
}

engine::Routine HomeScreenProcessServices::ReturnToMap(bool ClearanceNewLevel, int coinNum, bool pd) {
  context.messages.SendMessage(ProConst::MESSAGE_MAIN_EXITANIMATION);
  const MagmaActivityData& challenge = context.Get<MagmaActivityServices>().GetMagmaActivityData();
  if (ClearanceNewLevel && challenge.magmaActivityEnum == MagmaActivityEnum::Open) {
    co_await ShowStreakChallenge(context, MagmaActivityVictoryOrFailEnum::Victory);
  }
  OccludeUIForm::Show(context, kBlockName);  // The avatar's pop-up ends it, long after this routine.
  co_await UpdateMap();
  context.scene.log.Info("金币胜利");
  if (pd) co_return OccludeUIForm::Close(context, kBlockName);
  if (coinNum > 0) co_await CoinWin(coinNum);
  CollectAnimation();
}

engine::Routine HomeScreenProcessServices::UpdateMap() {
  context.scene.log.Info("开始流程");
  MessageCenter& messages = context.messages;
  const int played = context.temporary.InLevel;
  for (int level = played; level <= played + 1; ++level) {
    messages.SendMessage(ProConst::MESSAGE_MAP_REFRESH_BYTTEN.For(level), level);
  }
  messages.SendMessage(ProConst::MESSAGE_MAP_RETURN_CYRRENT_LEVEL, played);
  engine::Signal entered;
  if (!messages.HasListener(ProConst::MESSAGE_MAIN_ENTERANIMATION)) entered.Give();
  messages.SendMessage(ProConst::MESSAGE_MAIN_ENTERANIMATION, entered.Callback());
  co_await entered.Wait();
}

engine::Routine HomeScreenProcessServices::CoinWin(int num) {
  std::vector<RewardAnimationData> items;
  for (const auto& [id, item] : CoinsAsGift(context, num)) items.emplace_back().giftItemType = item;
  if (items.empty()) co_return;
  auto* flight = context.ui.ShowUIForms<RewardAnimationUIForm2>();
  if (flight == nullptr) co_return;
  engine::Signal landed;
  flight->Init(items, landed.Callback(), /*display=*/true, kCoinsShown);
  co_await landed.Wait();
}

void HomeScreenProcessServices::CollectAnimation() {
  context.scene.log.Info("收集活动");
  // The collection's entrance goes first, and then calls `playEntrances`.
  const bool entranceGoesOn = context.messages.HasListener(ProConst::MESSAGE_MAIN_COLLECT_ANIMATION_START);
  context.messages.SendMessage(ProConst::MESSAGE_MAIN_COLLECT_ANIMATION_START);
  if (!entranceGoesOn) IconAanimation();
}

void HomeScreenProcessServices::IconAanimation() {
  context.scene.log.Info("icon动画");
  auto& icons = context.Get<MainIconServices>();
  icons.InitIndex();
  for (const Entrance& entrance : kEntrances) icons.AddIcon(entrance.running(context), entrance.message);
  icons.StartIcon();
}

void HomeScreenProcessServices::OnPopUp() {
  context.scene.log.Info("弹窗");
  auto& popUps = context.Get<PopUpServices>();
  popUps.InitPopUp(ProConst::LONG_MAP);
  popUps.NextPopUp();
}

void HomeScreenProcessServices::FailProcess(bool ClearanceNewLevel) { routines.Run(OfferRetry(ClearanceNewLevel)); }

engine::Routine HomeScreenProcessServices::OfferRetry(bool ClearanceNewLevel) {
  context.Get<WinStreakServices>().OnGameLose(context.temporary.InNewLevel);
  const MagmaActivityData& challenge = context.Get<MagmaActivityServices>().GetOldMagmaActivityData();
  if (ClearanceNewLevel && challenge.magmaActivityEnum == MagmaActivityEnum::Open) {
    co_await ShowStreakChallenge(context, MagmaActivityVictoryOrFailEnum::Fail);
  }
  ShowLevelRestart();
}

void HomeScreenProcessServices::ShowLevelRestart() {
  auto* form = context.ui.ShowUIForms<LevelRestartUIForm>();
  if (form == nullptr) return;
  const TemporaryData& run = context.temporary;
  if (run.InLevelType == TemporaryData::kMapLevel) {
    form->Init(run.InLevel, run.LevelEnum);
  } else {
    form->CompetitionInit(run.InClearanceLevel, run.LevelEnum);
  }
}

}  // namespace game
