#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/core/math.h"

namespace engine {
class Skeleton;
}

namespace deriz {

// The moles of a cheese: the skeletons below it, by life index. Now and then each of them looks round.
class EliminateWhackAMole : public engine::Component {
 public:
  using Component::Component;
  void Fields(auto& f) {
    f("showName", showName), f("hideName", hideName), f("variedIdleName", variedIdleName);
    f("variedIdleCircle", variedIdleCircle);
  }
  void Create() override;
  void Enabled() override;

  // Those up to this life index come up, and the others leave.
  void ChangeLife(int life);
  engine::Vec3 MolePosition(int index) const;

 private:
  engine::Routine LookRound(int index);

  std::string showName = "jump", hideName = "leave", variedIdleName = "idle2";
  engine::Vec2 variedIdleCircle{4, 9};  // the least and the most seconds between two looks
  std::vector<engine::Skeleton*> moles;
  int shownCount = 0;
  double busyUntil = 0;  // a mole is coming up
};

}  // namespace deriz
