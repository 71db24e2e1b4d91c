#pragma once

#include <set>
#include <string>

#include "engine/system/platform.h"
#include "standins/phone/test_sheet.h"

namespace standins {

// Sign in with Apple, on an iPhone. It remembers a revocation only for this run.
class AppleSignIn {
 public:
  AppleSignIn(engine::Platform& platform, TestSheet& sheet);

  // Call it for a player who withdraws, in the phone's settings, what the last sign-in allowed.
  void Revoke();

  std::string user = "apple-1";  // whom a sign-in reports

 private:
  void EndSignIn(Ending ending);

  engine::Platform& platform;
  std::set<std::string> revoked;
};

}  // namespace standins
