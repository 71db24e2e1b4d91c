#include "app/wiring.h"

#include "account/cloud_archive_service.h"
#include "account/level_updater.h"
#include "app/app.h"
#include "devtools/gm_services.h"
#include "engine/system/platform.h"
#include "frame/components.h"
#include "frame/native_names.h"
#include "home/components.h"
#include "home/pop_up_services.h"
#include "levelflow/components.h"
#include "levelflow/lives/life_services.h"
#include "monetisation/tracker.h"
#include "monetisation/tracker_extension.h"
#include "rewards/components.h"

namespace game {

void RegisterAllComponents(engine::Assets& assets) {
  // One line for each folder that has forms or items.
  RegisterFrameComponents(assets);
  RegisterLevelFlowComponents(assets);
  RegisterRewardComponents(assets);
  RegisterHomeComponents(assets);
}

void SetHooks(App& app) {
  Context& context = app.context;
  app.hooks = {
      .afresh = [&] { app.Afresh(); },
      .nextPopUp = [&] { context.Get<PopUpServices>().NextPopUp(); },
      .trackEvent = [&](const auto& event, const auto& detail) { context.Get<Tracker>().TrackEvent(event, {detail}); },
      .trackUserCategory = [&](const auto& category) { TrackerExtension::TrackUserCategory(context, category); },
      .maxLives = [&] { return context.Get<LifeServices>().m_MaxLife; },
      .overrideLocalArchive =
          [&](const auto& data) { return CloudArchiveService::OverrideLocalArchive(context, data); },
      .downloadedLevels = [&] { return context.Get<LevelUpdater>().GetLevelInfos(); },
      .settingsPressed = [&](SettingsPress press) { context.Get<GMServices>().Pressed(press); },
  };
}

void SetNativeStandIns(engine::Platform& platform) {
  using Value = engine::Platform::Value;
  platform.SetAgent(kActivity, [](std::string_view, auto) { return Value(); });
  platform.SetAgent(kClockBridge, [](std::string_view method, auto) {
    if (method == "vtcTimestampOffset") return Value(std::string("0"));
    return method == "vtcUsingDeviceTime" ? Value(true) : Value();
  });
}

}  // namespace game
