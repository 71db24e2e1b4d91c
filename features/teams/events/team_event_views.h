// What the forms of the team's race and of its war share.
#pragma once

#include <span>
#include <vector>

#include "features/teams/widgets/social_row.h"
#include "kit/events/event_form.h"

namespace game {

// What a row of their rankings is bound to.
struct TeamEventRow {
  int index = 0;  // of the entry; for the separator, of the entry below it
  bool ofTeam = false;
};

// One row for each member's points, the highest first, and a separator above those who have none.
std::vector<ScrollItemData> MemberRows(const char* pool, std::span<const int> points);

// Shows or hides the bar at the foot of a form, and lets `body` end above it.
void ShowFooter(engine::Object& footer, engine::Object& body, bool shown);

// The separator.
class NotGettingItem : public ScrollViewItem {
 public:
  using ScrollViewItem::ScrollViewItem;
};

// Sits on a row and slides it in, in its turn, when its form sends the message for that.
class TeamEventRowEntrance : public UIBehaviour {
 public:
  using UIBehaviour::UIBehaviour;
  void Create() override;

 private:
  void EntranceAnimation(const TeamInfoEntranceData& entrance);
};

// The invitation, which also serves as the rules. A player without a team is sent to find one.
class TeamEventStartForm : public EventStartForm {
 public:
  using EventStartForm::EventStartForm;

  void Init();
  // Both of its buttons close the form and run `back`.
  void ShowRules(Action back);

 private:
  virtual engine::UtcTime EndTime() const = 0;
  virtual void PlayInTeam() = 0;
  void Play() final;

  bool asRules = false;
};

}  // namespace game
