#include "features/consent/privacy_policy_ui_form.h"

#include "features/consent/privacy_policy.h"
#include "frame/native/sdk_utils.h"
#include "frame/settings.h"

namespace game {

void PrivacyPolicyUIForm::Create() {
  Link("_TermsOfService", context.settings.termsPage);
  Link("_PrivacyPolicy", context.settings.privacyPage);
  OnButton("_Accept", [this] { Accept(); });
}

// A template may leave a link out. One without an address is not offered.
void PrivacyPolicyUIForm::Link(const char* name, const std::string& address) {
  engine::Object* link = object.Search(name);
  if (link) link->SetActive(!address.empty());
  RigisterButtonObjectEvent(link, [this, address] { context.Get<SdkUtils>().OpenURL(address); });
}

void PrivacyPolicyUIForm::Accept() {
  PrivacyPolicy::Agree(context);
  CloseUIForm();
}

}  // namespace game
