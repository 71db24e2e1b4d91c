#pragma once

#include <memory>
#include <vector>

#include "deriz/elements/element_settings.h"
#include "deriz/manager/turn_loop.h"
#include "engine/core/hold.h"

namespace deriz {

class EliminatePage;
class LevelRun;
class PageElements;
struct EliminatePageData;

// The objects and elements of a level: builds them on each page, and gives them their turn in every move.
class Elements {
 public:
  explicit Elements(LevelRun& run);

  // For a page whose cells have their plain pieces. Pages come in their order.
  void Furnish(EliminatePage& page, const EliminatePageData& pageData);
  PageElements& Of(const EliminatePage& page) const;
  PageElements& Current() const;

  // Grass, jam or the like has come, gone or moved. Their areas are drawn anew in the next `Update`.
  void OnAreaChanged() { shouldRefreshAreas = true; }
  void Update();

  const ElementSettings settings;
  bool isSomePhonographDestroyed = false;  // in this move; then none of them spreads

 private:
  void Spread(const TurnLoop::TypeSet& destroyedTypes);

  LevelRun& run;
  std::vector<PageElements*> pages;  // each belongs to its page
  bool shouldRefreshAreas = false;
  std::vector<engine::Hold> subscriptions;
};

}  // namespace deriz
