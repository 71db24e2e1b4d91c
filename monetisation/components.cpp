#include "monetisation/components.h"

#include "frame/components.h"
#include "monetisation/ads/bridge/ad_sdk_settings.h"
#include "monetisation/ads/fail_ui_form.h"
#include "monetisation/ads/native/firebase_crashlytics_tester.h"
#include "monetisation/analytics/mistplay_event.h"

namespace game {

void RegisterMonetisationComponents(engine::Assets& assets) {
  RegisterComponents<DidorEzir::Adsdk::AdSdkSettings, FirebaseCrashlyticsTester, MistplayEvent>(assets);
  RegisterComponents<FailUIForm>(assets);
}

}  // namespace game
