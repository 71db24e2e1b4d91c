#pragma once

#include <type_traits>
#include <utility>

#include "kit/events/event_form.h"
#include "kit/pop_ups/event_steps.h"

// The conditions and actions that are too long for their row in the table of pop-ups. Some of the conditions also act,
// each time that they are checked.
namespace game::PopUpSteps {

void Next(Context& context);

// A form whose template is broken must not hold up the queue.
template <class Form, class... Arguments>
void Open(Context& context, Arguments&&... arguments) {
  static_assert(std::is_base_of_v<EventForm, Form>,
                "make it an EventForm, so that the next pop-up comes when it closes");
  if (!ShowForm<Form>(context, std::forward<Arguments>(arguments)...)) Next(context);
}

void JoinCompetitionIfOpen(Context& context);
void ShowSignInNotice(Context& context);
bool IsTurntableDue(Context& context);
bool IsEndlessTreasureDue(Context& context);
void ShowEndlessTreasure(Context& context);
bool IsRemoveAdsDue(Context& context);
bool IsRateUsDue(Context& context);
void ShowGiftBag(Context& context);
bool IsCollectIntroductionDue(Context& context);
bool IsSeasonPassDue(Context& context);
void StartSeasonPass(Context& context);
void SettleTeamRace(Context& context);
// If it isn't due, the way back from the level ends here, and all touches are let through again.
bool IsAvatarWalkDue(Context& context);
void WalkAvatar(Context& context);

}  // namespace game::PopUpSteps
