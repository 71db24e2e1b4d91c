#pragma once

#include <optional>

#include "analytics/reporters/stay_shop_command.h"
#include "frame/context.h"
#include "frame/messages/message_center.h"
#include "payment/reports/ad_tracking.h"
#include "payment/reports/purchase_tracking.h"

namespace game {

// Starts the analytics, reports launches and the time played, and lets the other reporters listen.
class StartGameTrack {
 public:
  explicit StartGameTrack(Context& context) : context(context) {}

  // In the order of the start. This one comes before the services are made.
  void InitTrack();
  // Again after each restart, which clears the bus.
  void InitTrackAddMsgListener();
  // Once the services have opened the bridges to the store and to the mediation.
  void InitTrack2();
  // When the splash screen has gone.
  void InitTrack3();

 private:
  void AddAppLaunchTimes();
  void ReportLaunch();
  void AwaitMinute();
  void CountMinute();
  void ReportInstallId();
  void OnTabChanged(int tab);

  Context& context;
  Subscriptions subscriptions{context.messages};
  int curNavigationNum = -1;
  StayShopCommand stayShopCommand{context};
  std::optional<PurchaseTracking> purchaseTracking;
  std::optional<AdTracking> adTracking;
};

}  // namespace game
