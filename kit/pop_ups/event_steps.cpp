#include "kit/pop_ups/event_steps.h"

#include "frame/dialogs/error_prompt_ui_form.h"
#include "kit/people/prompts.h"
#include "kit/pop_ups/pop_up_services.h"
#include "kit/rewards/reward_ui_form2.h"

namespace game {
namespace {

constexpr size_t kRoomInForm = 8;

}  // namespace

std::function<void()> ThenNextPopUp(Context& context) {
  return [&context] { context.Get<PopUpServices>().NextPopUp(); };
}

void ShowClaimed(Context& context, const GiftContent& items, std::function<void()> then) {
  // A season that an update has changed pays gifts of both releases, which may be more kinds than there is room for.
  GiftContent first, others;
  for (const auto& [id, item] : items) (first.size() < kRoomInForm ? first : others)[id] = item;
  if (!others.empty()) then = [&context, others, then] { ShowClaimed(context, others, then); };
  if (!first.empty() && ShowForm<RewardUIForm2>(context, first, then, "")) return;
  if (then) then();
}

void PromptFailure(Context& context) { ErrorPromptUIForm::Prompt(context, Prompts::kFailed); }

}  // namespace game
