#include "monetisation/components.h"

#include "frame/components.h"
#include "monetisation/ads/bridge/ad_sdk_settings.h"
#include "monetisation/ads/consent/privacy_policy_ui_form.h"
#include "monetisation/ads/fail_ui_form.h"
#include "monetisation/ads/free_rewards/free_advertising_entrance.h"
#include "monetisation/ads/free_rewards/free_advertising_ui_form.h"
#include "monetisation/ads/mystery_box/mystery_box_entrance.h"
#include "monetisation/ads/mystery_box/mystery_box_ui_form.h"
#include "monetisation/ads/native/firebase_crashlytics_tester.h"
#include "monetisation/ads/wheel/turntable_activity_entrance.h"
#include "monetisation/ads/wheel/turntable_activity_ui_form.h"
#include "monetisation/ads/wheel/turntable_dial.h"
#include "monetisation/analytics/reporters/mistplay_event.h"

namespace game {

void RegisterMonetisationComponents(engine::Assets& assets) {
  RegisterComponents<DidorEzir::Adsdk::AdSdkSettings, FirebaseCrashlyticsTester, MistplayEvent>(assets);
  RegisterComponents<FailUIForm, PrivacyPolicyUIForm>(assets);
  RegisterComponents<FreeAdvertisingEntrance, FreeAdvertisingUIForm, MysteryBoxEntrance, MysteryBoxUIForm>(assets);
  RegisterComponents<TurntableActivityEntrance, TurntableActivityUIForm, TurntableDial>(assets);
}

}  // namespace game
