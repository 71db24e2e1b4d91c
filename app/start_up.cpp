#include "app/start_up.h"

#include <span>

#include "account/identity/account.h"
#include "account/identity/apple_login.h"
#include "account/levelupdate/level_updater.h"
#include "analytics/crash_reports/firebase_crashlytics_init.h"
#include "analytics/reporters/start_game_track.h"
#include "app/app.h"
#include "app/back_button.h"
#include "app/level_steps.h"
#include "app/services.h"
#include "data/abcd_tag_services.h"
#include "devtools/gm/test_tools.h"
#include "devtools/harness/test_scenes.h"
#include "engine/core/format.h"
#include "engine/motion/sequence.h"
#include "engine/system/platform.h"
#include "engine/system/preferences.h"
#include "features/mail/email_services.h"
#include "frame/context_link.h"
#include "frame/forms/form_paths.h"
#include "frame/native/sdk_utils.h"
#include "frame/native_names.h"
#include "frame/test_mode_in_editor.h"
#include "home/loading/home_pools.h"
#include "home/loading/loaging_ui_form.h"
#include "kit/pop_ups/pop_up_services.h"
#include "levelflow/eliminate_services.h"
#include "payment/ads/advertising_services.h"

namespace game {
namespace {

struct Step {
  const char* name;
  void (*run)(App& app);
};

template <class T, void (T::*method)()>
void Call(App& app) {
  (app.context.Get<T>().*method)();
}

void ApplyTestMode(App& app) {
  if (!app.settings.testMode) app.context.Get<SdkUtils>().DisableMockDeviceUniqueID();
  app.scene.log.Info(engine::Format("调用StartGame的time=${0}", app.temporary.GameLaunchTime));
  app.context.Get<TestModeInEditor>().testModeInEditor = app.settings.testMode;
  ShowTestTools(app.context);
}

void MakeCanvas(App& app) {
  app.ui.Init(app.startGame);
  app.ui.InitUIFormsPathData(ListForms(app.scene.assets));
  app.screen.GetUGUIScreen(app.scene);
}

void CloseSplash(App& app) { app.scene.devices.platform.Call(kActivity, "closeSplashView"); }

void ListenToBackKey(App& app) { app.startGame.Need<ContextLink>().Keep(BackButtonClickCommond::Execute(app.context)); }

void FindInstallCampaign(App& app) {
  const std::string stored = app.scene.devices.preferences.Get("campaign_temporary").value_or("");
  app.context.Get<AdvertisingServices>().Campaign =
      engine::Trim(stored).empty() ? app.context.Get<SdkUtils>().GetPlayerSourceCampaign() : stored;
}

// Removes all forms, whatever their `CloseDelete`: the restart has ended their subscriptions.
void RemoveForms(App& app) {
  app.ui.CloseALLUIForms(/*closeDelete=*/false);
  app.ui.DestroyALLUIForms(/*closeDelete=*/false);
}

// Done at once, since a server's reply may need a pool while the loading form still waits for the network.
void RenewPools(App& app) {
  app.pools.ClearPool();
  RegisterHomePools(app.context);
}

// Records the win that is noted in the open save. One of another user waits until that user's save is open.
void RecordSavedWin(App& app) {
  app.scene.log.Guard("the saved win", [&] { app.context.Get<EliminateServices>().RecordSavedWin(); });
}

void CloseLevel(App& app) {
  try {
    app.context.Get<EliminateServices>().CloseLevel();
  } catch (const std::exception&) {
    // The match game may not even have been set up yet.
  }
}

constexpr Step kStartUp[] = {
    {"facilities", [](App& app) { RegisterFacilities(app.context); }},
    {"native callbacks", Call<SdkUtils, &SdkUtils::Listen>},
    {"test mode", ApplyTestMode},
    {"save store", [](App& app) { app.store.Init(); }},
    {"last user", Call<Account, &Account::SetLastLoggedInUserInfo>},
    {"crash reports", Call<FirebaseCrashlyticsInit, &FirebaseCrashlyticsInit::Start>},
    {"sign-in", Call<AppleLogin, &AppleLogin::Start>},
    {"level update", Call<LevelUpdater, &LevelUpdater::Init>},
    {"tables", [](App& app) { app.tables.LoadData(); }},
    {"sound", [](App& app) { app.sound.Init(); }},
    {"clocks", [](App& app) { app.time.Init(); }},
    {"language", [](App& app) { app.language.Init(); }},
    {"canvas", MakeCanvas},
    {"pools", RenewPools},
    {"analytics", Call<StartGameTrack, &StartGameTrack::InitTrack>},
    {"analytics listeners", Call<StartGameTrack, &StartGameTrack::InitTrackAddMsgListener>},
    {"ends of levels", [](App& app) { app.levelEnds = FollowLevelEnds(app.context); }},
    {"making services", [](App& app) { RegisterServices(app.context); }},
    {"starting services", [](App& app) { InitServices(app.context); }},
    {"reports of payments", [](App& app) { StartPaymentReports(app.context); }},
    {"a win of the last run", RecordSavedWin},
    {"loading form", [](App& app) { app.ui.ShowUIForms<LoagingUIForm>(); }},
    {"splash screen", CloseSplash},
    {"analytics of loading", Call<StartGameTrack, &StartGameTrack::InitTrack3>},
    {"back key", ListenToBackKey},
    {"install campaign", FindInstallCampaign},
};

// No save is opened, no service runs, and the native part doesn't hear that the game listens.
constexpr Step kTestScene[] = {
    {"facilities", [](App& app) { RegisterFacilities(app.context); }},
    {"test mode", ApplyTestMode},
    {"crash reports", Call<FirebaseCrashlyticsInit, &FirebaseCrashlyticsInit::Start>},
    {"canvas", MakeCanvas},
    {"test scene", [](App& app) { ShowTestScene(app.context); }},
};

constexpr Step kRestart[] = {
    {"tweens", [](App& app) { app.scene.tweens.StopAll(); }},
    {"account", Call<Account, &Account::Init>},
    {"listeners", [](App& app) { app.messages.ClearALLMsgListener(); }},
    {"analytics listeners", Call<StartGameTrack, &StartGameTrack::InitTrackAddMsgListener>},
    {"ends of levels", [](App& app) { app.levelEnds = FollowLevelEnds(app.context); }},
    {"crash reports", Call<FirebaseCrashlyticsInit, &FirebaseCrashlyticsInit::FollowUser>},
    {"pop-ups", Call<PopUpServices, &PopUpServices::ClearPopUp>},
    {"forms", RemoveForms},
    {"resources", [](App& app) { app.resources.ClearAll(); }},
    {"animations", [](App& app) { app.animations.RemoveAll(); }},
    {"pools", RenewPools},
    {"level", CloseLevel},
    {"timers", [](App& app) { app.time.ClearTimers(); }},
    {"saved dates", [](App& app) { app.time.FollowSaves(); }},
    {"sound", [](App& app) { app.sound.KeepSettings(); }},
    {"test group", Call<ABCDTagServices, &ABCDTagServices::ReadTag>},
    {"services", [](App& app) { AfreshService(app.context); }},
    {"a win of this user", RecordSavedWin},
    {"mails of this user", [](App& app) { app.context.Get<EmailServices>().EmailQuery(); }},
};

void Run(std::span<const Step> steps, App& app) {
  for (const Step& step : steps) {
    try {
      step.run(app);
    } catch (...) {
      app.scene.log.Error(engine::Format("the game cannot start beyond its step \"{0}\"", step.name));
      throw;
    }
  }
}

}  // namespace

void StartUp(App& app) {
  if (app.settings.scene.empty()) return Run(kStartUp, app);
  if (!app.settings.testMode) throw std::runtime_error("--scene needs --test-mode");
  Run(kTestScene, app);
}

void Restart(App& app) { Run(kRestart, app); }

}  // namespace game
