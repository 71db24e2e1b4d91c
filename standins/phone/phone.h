#pragma once

#include "standins/phone/ad_mediation.h"
#include "standins/phone/apple_sign_in.h"
#include "standins/phone/crash_reports.h"
#include "standins/phone/device_utility.h"
#include "standins/phone/store.h"
#include "standins/phone/test_sheet.h"

namespace standins {

struct PhoneSettings {
  // "KEY=TEXT". Throws without the "=".
  void SetRemote(std::string_view assignment);

  bool byHand = false;  // A person ends purchases, advertisements and sign-ins on the test sheet.
  RemoteParameters remote;
};

// Stands in for a phone's native part where there is none. Make it before the game, and destroy it after the game.
class Phone {
 public:
  explicit Phone(engine::Scene& scene, PhoneSettings settings = {});

  TestSheet sheet;
  DeviceUtility utility;
  AdMediation ads;
  CrashReports crashes;
  Store store;
  AppleSignIn apple;

 private:
  // Call it when the game has closed the splash screen, since it listens from then on.
  void Start();
};

}  // namespace standins
