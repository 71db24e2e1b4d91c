#include "kit/pop_ups/event_steps.h"

#include "frame/dialogs/error_prompt_ui_form.h"
#include "kit/people/prompts.h"
#include "kit/pop_ups/pop_up_services.h"
#include "kit/rewards/reward_ui_form2.h"

namespace game {

std::function<void()> ThenNextPopUp(Context& context) {
  return [&context] { context.Get<PopUpServices>().NextPopUp(); };
}

void ShowClaimed(Context& context, const GiftContent& items, std::function<void()> then) {
  if (!items.empty() && ShowForm<RewardUIForm2>(context, items, then, "")) return;
  if (then) then();
}

void PromptFailure(Context& context) { ErrorPromptUIForm::Prompt(context, Prompts::kFailed); }

}  // namespace game
