#include "app/wiring.h"

#include "account/cloud/cloud_archive_service.h"
#include "account/levelupdate/level_updater.h"
#include "analytics/tracker.h"
#include "analytics/tracker_extension.h"
#include "app/app.h"
#include "app/saved_dates.h"
#include "devtools/components.h"
#include "devtools/gm/gm_services.h"
#include "engine/system/platform.h"
#include "kit/lives/life_services.h"
#include "kit/pop_ups/pop_up_services.h"

namespace game {

void SetHooks(App& app) {
  Context& context = app.context;
  app.hooks = {
      .afresh = [&] { app.Afresh(); },
      .nextPopUp = [&] { context.Get<PopUpServices>().NextPopUp(); },
      .trackUserCategory = [&](const auto& category) { TrackerExtension::TrackUserCategory(context, category); },
      .clockSetBack = [&](const ClockSetBack& clock) { SetBackSavedDates(context, clock); },
      .maxLives = [&] { return context.Get<LifeServices>().m_MaxLife; },
      .overrideLocalArchive =
          [&](const auto& data) { return CloudArchiveService::OverrideLocalArchive(context, data); },
      .downloadedLevels = [&] { return context.Get<LevelUpdater>().GetLevelInfos(); },
      .settingsPressed = [&](SettingsPress press) { context.Get<GMServices>().Pressed(press); },
  };
}

}  // namespace game
