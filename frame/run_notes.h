#pragma once

#include <string>

namespace game {

// What features tell each other in this run. It is never saved, and a restart leaves it alone: the owner of a field
// resets it.
struct RunNotes {
  bool IsDebugMode = false;

  // For the reports on a purchase.
  int CoinCountBeforePay = 0;
  std::string ShopEnter;
  std::string PurchaseProductId;

  int IsFBLogin = 0;  // 1 from a sign-in through a channel until its notice was shown

  // Seconds since the process started.
  float GameLaunchTime = 0;
  float ResourceLoadedTime = 0;
};

}  // namespace game
