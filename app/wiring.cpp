#include "app/wiring.h"

#include "account/cloud/cloud_archive_service.h"
#include "account/components.h"
#include "account/levelupdate/level_updater.h"
#include "app/app.h"
#include "app/saved_dates.h"
#include "commerce/components.h"
#include "devtools/components.h"
#include "devtools/gm/gm_services.h"
#include "engine/system/platform.h"
#include "events/components.h"
#include "frame/components.h"
#include "home/components.h"
#include "home/pop_up_services.h"
#include "levelflow/components.h"
#include "levelflow/lives/life_services.h"
#include "monetisation/analytics/tracker.h"
#include "monetisation/analytics/tracker_extension.h"
#include "monetisation/components.h"
#include "rewards/components.h"
#include "social/components.h"

namespace game {

void RegisterAllComponents(engine::Assets& assets) {
  // One line for each folder that has forms or items.
  RegisterFrameComponents(assets);
  RegisterLevelFlowComponents(assets);
  RegisterRewardComponents(assets);
  RegisterMonetisationComponents(assets);
  RegisterEventComponents(assets);
  RegisterSocialComponents(assets);
  RegisterHomeComponents(assets);
  RegisterAccountComponents(assets);
  RegisterCommerceComponents(assets);
  RegisterToolComponents(assets);
}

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
