#pragma once

#include <limits>
#include <vector>

#include "engine/core/component.h"

namespace deriz {

// A component in the template of an object or a part. Its own object is shown only while the piece's life index is in a
// range. The life index of the dead is -1.
class LifeShow : public engine::Component {
 public:
  using Component::Component;
  void Fields(auto& f) { f("from", from), f("to", to); }

  int from = 0;
  int to = std::numeric_limits<int>::max();
};

// All `LifeShow`s below one object.
class LifeShows {
 public:
  static constexpr int kDead = -1;

  explicit LifeShows(const engine::Object& root);
  void Show(int lifeIndex) const;

 private:
  std::vector<LifeShow*> parts;
};

}  // namespace deriz
