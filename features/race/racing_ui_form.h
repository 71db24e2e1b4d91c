#pragma once

#include <vector>

#include "features/race/racing_activity_services.h"
#include "features/teams/widgets/social_row.h"
#include "kit/events/event_form.h"
#include "kit/events/ranking_list.h"

namespace game {

class RacingBox;

// How full the bar is at a team total: each chest takes a third of it.
float RacingBarFill(const RacingChests& chests, float total);

// The race: its bar with the three chests, and the members by their points. At the end it is left only by collecting.
class RacingUIForm : public EventForm {
 public:
  using EventForm::EventForm;
  void Fields(auto& f) { EventForm::Fields(f), entrance.Fields(f); }
  void Create() override;

  // `action`, which may be empty, runs when the player is done with the form.
  void Init(Action action);

 private:
  void TeamShow();
  void TeamAnimation();
  void ShowTotal(float total);
  void ShowScrollView(RankingList::Scroll scroll = RankingList::Scroll::ToTop);

  // Closes the form, and returns a function that opens it again.
  Action StepAside();
  void ClaimChest(int index);
  void Receive();
  engine::Routine ALLBoxReceive();

  RacingActivityServices& Racing() const { return context.Get<RacingActivityServices>(); }

  TeamInfoEntranceData entrance;
  std::vector<RacingBox*> boxes;
  int sumItemCount = 0;  // as it is shown
  engine::Handle countUp;
};

class RacingItem : public SocialRow {
 public:
  using SocialRow::SocialRow;
  void RefreshData() override;
};

}  // namespace game
