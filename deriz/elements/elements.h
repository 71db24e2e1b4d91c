#pragma once

#include <deque>

#include "deriz/elements/element_settings.h"
#include "deriz/reactions/busy.h"

namespace engine {
class Assets;
}

namespace deriz {

class EliminatePage;
class PageElements;
class RuleHost;

// What the objects and elements of a level share, and where those of each page are found.
class Elements {
 public:
  Elements(engine::Assets& assets, const RuleHost& level);

  // Call it for the pages in their order.
  void Add(PageElements& elements) { pages.push_back({&elements}); }
  PageElements& Of(const EliminatePage& page) const;
  PageElements& Current() const;
  // While an object of the page is at work, the board doesn't count as resting.
  Busy& AtWork(const EliminatePage& page);

  // Call it when grass, jam or the like has come, gone or moved. The areas follow at the level's next update.
  void OnAreaChanged() { shouldRefreshAreas = true; }

  const ElementSettings settings;
  bool isSomePhonographDestroyed = false;  // in this move; then none of them spreads
  bool shouldRefreshAreas = false;

 private:
  struct PageEntry {
    PageElements* elements;  // they belong to their page
    Busy atWork{};
  };

  const RuleHost& level;
  std::deque<PageEntry> pages;
};

}  // namespace deriz
