#pragma once

#include <memory>
#include <vector>

#include "deriz/words/item_type.h"
#include "engine/core/event.h"
#include "engine/core/math.h"
#include "engine/core/routines.h"

namespace deriz {

class EliminatePage;
class LevelRun;

// The pages of a level: which one is played, the preview that glides over all of them, and the turn to the next.
class Pages {
 public:
  explicit Pages(LevelRun& run);
  ~Pages();

  // Builds every page, and starts the preview or the first page.
  void Open();
  // Call it when the current page's goals are met. Does nothing on the last page.
  void ViewPageMoveToNext();
  // Call it when a goal of the level is met. Pieces on later pages must hear of that too.
  void OnTargetCollectDone(EliminateItemType type);

  int Count() const { return static_cast<int>(pages.size()); }
  // Whether pages are sliding. The turn loop stands still meanwhile.
  bool IsPageMove() const { return isPageMove; }

  // For the display.
  engine::Event<> leaving;                // the page on the screen is about to move
  engine::Event<EliminatePage&> started;  // the page has arrived and is played

 private:
  void StartCurrentPage();
  void SetMoving(bool moving);
  void BeginMove();
  engine::Routine PreViewPageMove();
  engine::Routine ChangeViewPageToNextMove();
  engine::Routine Slide(EliminatePage& going, EliminatePage& coming, engine::Vec2 offset);

  LevelRun& run;
  std::vector<std::unique_ptr<EliminatePage>> pages;
  bool isPageMove = false;
  engine::Routines routines;
};

}  // namespace deriz
