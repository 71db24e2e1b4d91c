#include "events/common/event_steps.h"

#include "frame/dialogs/error_prompt_ui_form.h"
#include "home/pop_up_services.h"
#include "rewards/forms/reward_ui_form2.h"
#include "social/common/prompts.h"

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
