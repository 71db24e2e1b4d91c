#pragma once

#include "analytics/reporters/stay_shop_command.h"
#include "frame/context.h"
#include "frame/messages/message_center.h"

namespace game {

// Starts the analytics, reports launches and the time played, and lets the other reporters listen.
class StartGameTrack {
 public:
  explicit StartGameTrack(Context& context) : context(context) {}

  // Call these three in this order at the start. This one comes before the services are made.
  void InitTrack();
  // Call it again after each restart, which removes all message listeners.
  void InitTrackAddMsgListener();
  // Call it when the splash screen has gone.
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
};

}  // namespace game
