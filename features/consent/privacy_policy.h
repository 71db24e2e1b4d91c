#pragma once

namespace game {
struct Context;
}

// The player's decision on the terms and the privacy policy. The native part is told of it only at the moment when it
// is made.
namespace game::PrivacyPolicy {

enum class State { UnDefine = 0, Agree = 1, DisAgree = 2 };

State PrivacyPolicyState(const Context& context);
void Agree(const Context& context);
void DisAgree(const Context& context);

bool IsEu(const Context& context);
// Whether the player must still be asked. While neither text has a page, there is nothing to agree to.
bool IsDue(Context& context);

}  // namespace game::PrivacyPolicy
