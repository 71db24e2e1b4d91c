#include "features/consent/privacy_policy.h"

#include "features/consent/names.h"
#include "frame/native/sdk_utils.h"
#include "frame/settings.h"
#include "frame/store/data_mgr.h"

namespace game::PrivacyPolicy {
namespace {

void Decide(const Context& context, State decision) {
  context.store.SaveObjectData(ProConst::PRIVACY_POLICY_STATE, decision);
  context.Get<SdkUtils>().SetPolicyResult(decision == State::Agree);
}

}  // namespace

State PrivacyPolicyState(const Context& context) {
  return context.store.GetObjectData<State>(ProConst::PRIVACY_POLICY_STATE);
}

void Agree(const Context& context) { Decide(context, State::Agree); }

void DisAgree(const Context& context) { Decide(context, State::DisAgree); }

bool IsEu(const Context& context) { return context.Get<SdkUtils>().IsEu(); }

bool IsDue(Context& context) {
  const bool isThereToRead = !context.settings.termsPage.empty() || !context.settings.privacyPage.empty();
  return isThereToRead && PrivacyPolicyState(context) == State::UnDefine && IsEu(context);
}

}  // namespace game::PrivacyPolicy
