#include "standins/phone/apple_sign_in.h"

#include "engine/core/record.h"

namespace standins {
namespace {

using Value = engine::Platform::Value;

constexpr const char* kAppleLogin = "AppleLogin";

}  // namespace

AppleSignIn::AppleSignIn(engine::Platform& platform, TestSheet& sheet) : platform(platform) {
  platform.SetAgent("AppleSignIn", [this, &platform, &sheet](std::string_view method, auto arguments) -> Value {
    if (method == "isSupported") return platform.kind == engine::PlatformKind::IOS;
    if (method == "signIn") sheet.Ask("signin", "Sign in with Apple", [this](Ending ending) { EndSignIn(ending); });
    if (method == "getCredentialState" && !arguments.empty()) {
      const bool holds = !revoked.contains(engine::Platform::TextOf(arguments[0]));
      platform.Answer(kAppleLogin, "OnCredentialState", holds ? "Authorized" : "Revoked");
    }
    return {};
  });
}

void AppleSignIn::EndSignIn(Ending ending) {
  if (ending == Ending::Cancel) platform.Answer(kAppleLogin, "OnSignInError", "Canceled The user closed the sheet.");
  if (ending == Ending::Fail) platform.Answer(kAppleLogin, "OnSignInError", "Failed The attempt failed.");
  if (ending != Ending::Ok) return;
  revoked.erase(user);
  platform.Answer(kAppleLogin, "OnSignedIn",
                  engine::ToJson(engine::OrderedMap<std::string, std::string>{{"user", user}}));
}

void AppleSignIn::Revoke() {
  revoked.insert(user);
  platform.Answer(kAppleLogin, "OnCredentialsRevoked", "The user has revoked the credential.");
}

}  // namespace standins
