#pragma once

#include "engine/core/component.h"

namespace deriz {

// On the template of a piece's flying copy. Its first drawn part is the base; the others keep their distance to it.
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
