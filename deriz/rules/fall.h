#pragma once

#include <vector>

#include "deriz/board/cells/cell.h"

namespace deriz {

// The motion of one falling piece and of the covers that go with it, along one straight leg at a time. The
// leading part of an object takes the whole object along.
class Fall {
 public:
  using Followers = std::vector<engine::Ref<EliminateItem>>;

  Fall(EliminateItem& fallItem, Followers followers, bool isSpawned);

  // Null once the piece is gone or switched off.
  EliminateItem* Item() const { return item && item->object.Active() ? item.Get() : nullptr; }

  void Start(const EliminateGrid& firstGrid);
  // The piece belongs to the next cell from the moment it sets off for it.
  void Enter(EliminateGrid& nextGrid);

  // Aims at the next cell, by way of the portal if one is given.
  void SetOff(const EliminateGrid& nextGrid, const EliminatePortal* portal);
  // Whether the next step would take it beyond the cell. It stops short then, and the next leg begins from there.
  bool Arrives();
  // False if the fall is over because the piece is gone, or a belt has taken it.
  bool Step();

  // `Finish` ends the fall where the piece is now, `FinishOnCell` on its cell.
  void Finish();
  void FinishOnCell();
  // For a piece that has died on the way: what it carried stays in the cell that it had reached.
  void DropFollowers();

 private:
  ControllerMove* Block() const { return whole ? whole->GetControllerMove() : nullptr; }
  void Aim(engine::Vec3 from, engine::Vec3 to, float scale, float headStart = 0);
  void MoveTo(engine::Vec3 position, float alpha = 1);
  void SetFollowers(EliminateGrid& nextGrid);
  void LeaveBehind(EliminateItem& follower);
  template <class F>
  void ForEachFollower(F visit);

  engine::Ref<EliminateItem> item;
  engine::Ref<EliminateItem> whole;  // the object of which it is a part
  Followers followers;
  bool isSpawned;

  const EliminatePortal* portalAhead = nullptr;
  bool isComingOutOfPortal = false;
  engine::Vec3 startPosition, direction;
  float distance = 0;
  float currentDistance = 0;  // from the leg's start to where the next step puts the piece
  float currentSpeed = 0;
  float speedScale = 1;
};

}  // namespace deriz
