#pragma once

#include "frame/forms/base_item.h"

namespace game {

// The trophy competition on the map: the player's rank, the time that is left, and the way into the next stage.
class CompetitionPanel : public BaseItem {
 public:
  using BaseItem::BaseItem;
  void Init() override;

 private:
  void ShowCompetition();
  void ShowRank();
  void CompetitionRankAnimator();
  void Play();

  engine::Hold countdown;
};

}  // namespace game
