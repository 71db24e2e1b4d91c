#include "app/wiring.h"

#include "account/cloud/cloud_archive_service.h"
#include "account/identity/server_service.h"
#include "account/levelupdate/level_updater.h"
#include "analytics/tracker_extension.h"
#include "app/app.h"
#include "app/saved_dates.h"
#include "backend/records/launch.h"
#include "devtools/gm/gm_services.h"
#include "features/balloon/hot_air_balloon_scervices.h"
#include "features/crown/doubling_individual_competition_services.h"
#include "features/race/racing_activity_services.h"
#include "features/ranking/leaderboard_interface_service.h"
#include "features/teams/team_services.h"
#include "features/war/regimental_warfare_activity_services.h"
#include "home/loading/loaging_ui_form.h"
#include "home/loading/server_login.h"
#include "home/main_ui_form.h"
#include "kit/lives/life_services.h"
#include "kit/pop_ups/pop_up_services.h"
#include "levelflow/continues/resurrection_activity_services.h"
#include "levelflow/entry/level_front_ui_form.h"
#include "levelflow/level_entry.h"
#include "levelflow/way_back/home_screen_process_services.h"
#include "payment/store/internal_purchase_layering_services.h"

namespace game {
namespace {

void HandOutLaunch(Context& context, const Res_Launch& launch) {
  if (launch.topInfoDictionary && launch.teamTopInfoDictionary) {
    context.Get<LeaderboardInterfaceService>().SetLeaderboardService(
        *launch.topInfoDictionary, *launch.teamTopInfoDictionary, launch.refreshSecond);
  }
  auto& teams = context.Get<TeamServices>();
  const int64_t asked = context.Get<ServerService>().LaunchAskedInStep();
  if (!teams.HasChangedTeamSince(asked)) teams.SetTeamID(launch.userTeamId, /*kickOut=*/false);
  teams.InitTeam();
  if (launch.userEmailsList) teams.lives.SetUserEmailsList(*launch.userEmailsList);
}

int LeavingTeamCosts(const Context& context) {
  const int war = context.Get<RegimentalWarfareActivityServices>().LeavingCosts();
  return war ? war : context.Get<RacingActivityServices>().LeavingCosts();
}

}  // namespace

void SetHooks(App& app) {
  Context& context = app.context;
  app.hooks = {
      .afresh = [&] { app.Afresh(); },
      .reload =
          [&] {
            app.Afresh();
            context.ui.ShowUIForms<LoagingUIForm>();
          },
      .logIn = [&] { context.Get<ServerLogin>().Start(); },
      .nextPopUp = [&] { context.Get<PopUpServices>().NextPopUp(); },
      .trackUserCategory = [&](const auto& category) { TrackerExtension::TrackUserCategory(context, category); },
      .clockSetBack = [&](const ClockSetBack& clock) { SetBackSavedDates(context, clock); },
      .maxLives = [&] { return context.Get<LifeServices>().m_MaxLife; },
      .overrideLocalArchive =
          [&](const auto& data) { return CloudArchiveService::OverrideLocalArchive(context, data); },
      .downloadedLevels = [&] { return context.Get<LevelUpdater>().GetLevelInfos(); },
      .isDownloadPlayable = [&](int level) { return context.Get<LevelUpdater>().IsPlayable(level); },
      .settingsPressed = [&](SettingsPress press) { context.Get<GMServices>().OnSettingsPressed(press); },
      .launched = [&](const Res_Launch& launch) { HandOutLaunch(context, launch); },
      .launchEnded =
          [&] {
            context.Get<DoublingIndividualCompetitionServices>().JoinAtStart();
            context.Get<RacingActivityServices>().OnLaunchEnded();
            context.Get<RegimentalWarfareActivityServices>().OnLaunchEnded();
            context.Get<HotAirBalloonScervices>().Query({}, {});
          },
      .sendVipGift = [&](auto done) { context.Get<TeamServices>().TeamSendWelfareMsg(std::move(done)); },
      .leavingTeamCosts = [&] { return LeavingTeamCosts(context); },
      .payerClass = [&] { return context.Get<InternalPurchaseLayeringServices>().GetRFM(); },
      .continueOfferPrice = [&] { return context.Get<ResurrectionActivityServices>().Price(); },
      .hasNewLevels = [&] { return HasNewLevels(context); },
      .offerNewestLevel = [&](auto closed) { LevelFrontUIForm::ShowFrontUI(context, std::move(closed)); },
      .showHome =
          [&] {
            if (auto* home = context.ui.ShowUIForms<MainUIForm>()) home->ShowMap();
          },
      .playEntrances = [&] { context.Get<HomeScreenProcessServices>().IconAanimation(); },
  };
}

}  // namespace game
