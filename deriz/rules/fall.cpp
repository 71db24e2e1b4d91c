#include "deriz/rules/fall.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "deriz/board/pieces/controller_move.h"
#include "deriz/words/move_config.h"

namespace deriz {
namespace {

using Config = EliminateMoveConfig;

// A diagonal takes as long as a straight step.
constexpr float slantSpeedScale = 1.41421f;
constexpr float kSlantFrom = 0.5f;
constexpr float kPortalSpeedScale = 2;

void Place(EliminateItem& piece, engine::Vec3 position, float alpha = 1) {
  piece.SetPosition(position);
  piece.Look().GetWaveTransform().pose.alpha = alpha;
}

}  // namespace

Fall::Fall(EliminateItem& fallItem, Followers followers, bool isSpawned)
    : item(fallItem), whole(fallItem.GetItemController()), followers(std::move(followers)), isSpawned(isSpawned) {}

// A follower that has been broken on the way, and has left its cell, is no longer carried.
template <class F>
void Fall::ForEachFollower(F visit) {
  for (const engine::Ref<EliminateItem>& follower : followers) {
    if (follower && follower->GetContainGrid()->GetItemInLayer(follower->GetItemLayer()) == follower.Get()) {
      visit(*follower);
    }
  }
}

void Fall::Start(const EliminateGrid& firstGrid) {
  currentSpeed = std::max(isSpawned ? Config::spawnStartSpeed : Config::fallStartSpeed,
                          firstGrid.Speed() - Config::fallStartFollowSpeedMinus);
  item->StartFall(isSpawned);
  if (Block()) Block()->StartFall();
  ForEachFollower([](EliminateItem& follower) { follower.StartFall(/*isSpawnFall=*/false); });
  if (!isSpawned) item->GetContainGrid()->FallLockCountDown(Config::fallLockCountDown);
}

void Fall::Enter(EliminateGrid& nextGrid) {
  EliminateItem& piece = *item;
  if (Block()) {
    Block()->ControllerFallTo(nextGrid, currentSpeed);
  } else {
    if (piece.GetContainGrid() != &nextGrid) piece.GetContainGrid()->LeaveFrom(piece, currentSpeed);
    nextGrid.FallTo(piece);
  }
  SetFollowers(nextGrid);
}

// A cell has one slot for each layer. Ice that would push other ice out of it stays behind instead.
void Fall::SetFollowers(EliminateGrid& nextGrid) {
  ForEachFollower([&](EliminateItem& follower) {
    const EliminateItem* other = nextGrid.GetItemInLayer(follower.GetItemLayer());
    if (other && other != &follower && !other->IsDying()) return LeaveBehind(follower);
    follower.SetPosition(item->Position());
    follower.GetContainGrid()->RemoveItem(&follower, /*shouldFrush=*/true);
    nextGrid.FallTo(follower);
  });
}

void Fall::LeaveBehind(EliminateItem& follower) {
  Place(follower, follower.GetContainGrid()->Position());
  follower.FinishFall();
  *std::ranges::find(followers, &follower, &engine::Ref<EliminateItem>::Get) = nullptr;
}

void Fall::SetOff(const EliminateGrid& nextGrid, const EliminatePortal* portal) {
  const engine::Vec3 from = item->Position();
  portalAhead = portal;
  if (portal) {
    // `currentDistance` is the length of the last leg. This head start takes a moving piece through the portal at once.
    Aim(from, portal->Position(), kPortalSpeedScale, currentDistance);
    return;
  }
  const engine::Vec3 to = nextGrid.Position();
  const bool slants = std::abs(to.x - from.x) > kSlantFrom && std::abs(to.y - from.y) > kSlantFrom;
  Aim(from, to, slants ? slantSpeedScale : 1);
}

bool Fall::Arrives() {
  if (currentDistance < distance) return false;
  if (const EliminatePortal* portal = std::exchange(portalAhead, nullptr)) {
    currentSpeed = Config::fallStartSpeed;
    Aim(portal->FreightStation(), portal->outterGrid->Position(), kPortalSpeedScale);
    isComingOutOfPortal = true;
    return Arrives();
  }
  if (std::exchange(isComingOutOfPortal, false)) currentDistance -= distance;
  return true;
}

void Fall::Aim(engine::Vec3 from, engine::Vec3 to, float scale, float headStart) {
  startPosition = from;
  direction = engine::Normalized(to - from);
  distance = engine::Distance(from, to);
  speedScale = scale;
  currentDistance = headStart + engine::kStep * currentSpeed * speedScale;
}

bool Fall::Step() {
  if (!Item()) {
    DropFollowers();
    return false;
  }
  if (item->IsConveying()) {
    Finish();
    return false;
  }
  // Half of the way into a portal, and half of the way out of it, is beyond the cells.
  const float way = currentDistance / std::max(distance, currentDistance);
  float alpha = 1;
  if (portalAhead) {
    alpha = std::max(1 - 2 * way, 0.0f);
  } else if (isComingOutOfPortal) {
    alpha = std::max(2 * way - 1, 0.0f);
  }
  MoveTo(startPosition + direction * currentDistance, alpha);
  currentSpeed = std::min(currentSpeed + Config::fallSpeedAcceleration, Config::fallMaxSpeed);
  currentDistance += engine::kStep * currentSpeed * speedScale;
  return true;
}

void Fall::MoveTo(engine::Vec3 position, float alpha) {
  Place(*item, position, alpha);
  if (Block()) Block()->UpdatePosition();
  ForEachFollower([=](EliminateItem& follower) { Place(follower, position, alpha); });
}

void Fall::Finish() {
  MoveTo(item->Position());
  item->FinishFall();
  if (Block()) Block()->FinishFall();
  ForEachFollower([](EliminateItem& follower) { follower.FinishFall(); });
}

void Fall::FinishOnCell() {
  item->SetPosition(item->GetContainGrid()->Position());
  Finish();
}

void Fall::DropFollowers() {
  if (Block()) Block()->FinishFall();
  ForEachFollower([this](EliminateItem& follower) { LeaveBehind(follower); });
}

}  // namespace deriz
