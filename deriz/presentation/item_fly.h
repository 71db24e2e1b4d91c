#pragma once

#include "engine/core/component.h"

namespace deriz {

// Sits on the template of a piece's flying copy, and sets its drawing order. The first part gets that order; the others
// keep their distance from it.
class EliminateItemFly : public engine::Component {
 public:
  using Component::Component;
  void Fields(auto& f) { f("baseShowSpinePlay", baseShowSpinePlay); }

  // Also restarts a skeleton, unless the template says otherwise.
  void SetSortingOrder(int sortingOrder);

 private:
  bool baseShowSpinePlay = true;
};

}  // namespace deriz
