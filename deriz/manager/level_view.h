#pragma once

#include <functional>
#include <memory>

namespace deriz {

class LevelRun;

// Shows what is around a level's board. It listens to the level's parts, and none of them knows of it.
class LevelView {
 public:
  virtual ~LevelView() = default;
  // Called once a step, after the level's own work.
  virtual void Update() = 0;
};

using ViewMaker = std::function<std::unique_ptr<LevelView>(LevelRun&)>;

}  // namespace deriz
