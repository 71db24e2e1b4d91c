#pragma once

#include <functional>
#include <string_view>

#include "frame/forms/form_init.h"

// The judges and turn-ons that are too long for their row in the table of pop-ups.
namespace game::PopUpSteps {

using Action = std::function<void()>;

void Next(Context& context);
// For a form that doesn't move the queue on by itself.
Action ThenNext(Context& context);

// Where the game lacks the form, the queue moves on at once.
template <class... Arguments>
void Open(Context& context, std::string_view form, Arguments... arguments) {
  if (!OpenForm(context, form, std::move(arguments)...)) Next(context);
}

void JoinCompetitionIfOpen(Context& context);
void ShowSignInNotice(Context& context);
bool IsTurntableDue(Context& context);
bool IsEndlessTreasureDue(Context& context);
void ShowEndlessTreasure(Context& context);
bool IsRemoveAdsDue(Context& context);
bool IsRateUsDue(Context& context);
void ShowRateUs(Context& context);
void ShowGiftBag(Context& context);
bool IsCollectIntroductionDue(Context& context);
bool IsSeasonPassDue(Context& context);
void StartSeasonPass(Context& context);
void SettleTeamRace(Context& context);
void ShowTrophyResult(Context& context);
void ShowBalloonResult(Context& context);
// If not, the way back from the level ends here, and all touches are let through again.
bool IsAvatarWalkDue(Context& context);
void WalkAvatar(Context& context);

}  // namespace game::PopUpSteps
