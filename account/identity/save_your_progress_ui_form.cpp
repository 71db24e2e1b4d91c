#include "account/identity/save_your_progress_ui_form.h"

#include "account/identity/account.h"
#include "account/identity/account_changes.h"
#include "account/identity/apple_login.h"
#include "engine/core/format.h"
#include "engine/core/scene.h"

namespace game {
namespace {

constexpr int kAppleFailed = 264, kSignOutOfAppleQuestion = 265;
constexpr const char* kFacebook = "facebook";

}  // namespace

void SaveYourProgressUIForm::Create() {
  OnButton("_Close", [this] { OnClose(); });
  OnButton("_AppleLogin", [this] { SignInWithApple(); });
  OnButton("_AppleLogout", [this] { SignOutOfApple(); });
}

void SaveYourProgressUIForm::Display() {
  BaseUIForm::Display();
  UpdateLoginButtons(context.Get<Account>().GetLoginChannelName());
}

void SaveYourProgressUIForm::SignInWithApple() {
  scene.log.Info("_AppleLogin");
  SignInWithChannel(
      context, {.channel = AppleLogin::kChannel, .failureText = kAppleFailed, .failed = [form = engine::Ref(this)] {
                  if (form) form->UpdateLoginButtons(AppleLogin::kChannel);
                }});
}

void SaveYourProgressUIForm::SignOutOfApple() {
  scene.log.Info("_AppleLogout");
  OpenSignOutConfirmWindow(context, AppleLogin::kChannel, kSignOutOfAppleQuestion);
}

void SaveYourProgressUIForm::UpdateLoginButtons(const std::string& channel) {
  const Account& account = context.Get<Account>();
  scene.log.Info(engine::Format("UpdateLoginButtons -> {0}, isLogin -> {1}", channel, account.IsLogin(channel)));
  const bool signedIn = account.IsLogin(channel) && (channel == AppleLogin::kChannel || channel == kFacebook);
  const bool offersApple = !signedIn && account.IsAvailable(AppleLogin::kChannel);
  const bool offersFacebook = !signedIn && account.IsAvailable(kFacebook);
  Bind("_AppleLogin").SetActive(offersApple);
  Bind("_FBLogin").SetActive(offersFacebook);
  Bind("_AppleLogout").SetActive(signedIn && channel == AppleLogin::kChannel);
  Bind("_FBLogout").SetActive(signedIn && channel == kFacebook && account.IsAvailable(kFacebook));

  Bind("Tick").SetActive(signedIn);
  Bind("Linked").SetActive(signedIn);
  Bind("Purpose").SetActive(!signedIn);
  Bind("Unavailable").SetActive(!signedIn && !offersApple && !offersFacebook);
}

}  // namespace game
