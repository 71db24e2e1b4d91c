#pragma once

#include <limits>
#include <vector>

#include "engine/core/component.h"

namespace deriz {

// In the template of an object or a part: its object is shown only from one life index to another. That of the dead
// is -1.
class LifeShow : public engine::Component {
 public:
  using Component::Component;
  void Fields(auto& f) { f("from", from), f("to", to); }

  int from = 0;
  int to = std::numeric_limits<int>::max();
};

// All of those below one object.
class LifeShows {
 public:
  static constexpr int kDead = -1;

  explicit LifeShows(const engine::Object& root);
  void Show(int lifeIndex) const;

 private:
  std::vector<LifeShow*> parts;
};

}  // namespace deriz
