#include <ranges>

#include "deriz/board/level/object_plan.h"
#include "deriz/board/pages/page.h"
#include "deriz/elements/collecting_object.h"
#include "deriz/elements/element_kinds.h"
#include "deriz/elements/level_piece.h"
#include "deriz/manager/level_run.h"
#include "deriz/presentation/effect_parts.h"
#include "deriz/reactions/react.h"
#include "deriz/reactions/removal.h"
#include "deriz/reactions/target_flights.h"
#include "deriz/words/effect_names.h"
#include "engine/core/format.h"
#include "engine/draw/sprite.h"

namespace deriz {
namespace {

using namespace EliminateConstant;
using Sound = EliminateSoundType;
using Type = EliminateItemType;

constexpr double kIgnitionTime = 0.1;
constexpr float kNoseLength = 1.9f;  // a cell is hit when the rocket's middle has come this near
constexpr float kFlightLength = 18;
constexpr float kLockBehind = 0.1f;

std::string RocketPicture(Type rocket) { return engine::Format("objects/{0}", ItemTypeName(rocket)); }

// The cells from the rocket's tail to the edge of the page.
std::vector<EliminateGrid*> LineOfFire(const Cells& cells, Coord tail, EliminateDirection direction) {
  std::vector<EliminateGrid*> line;
  for (Coord at = tail; at.OnBoard(); at = at + Offset(direction)) {
    if (cells[at]) line.push_back(cells[at]);
  }
  return line;
}

void Ram(EliminateReact& react, EliminateGrid& cell) {
  const auto fromTop = cell.GetAllItems() | std::views::reverse;
  FlyList flyList;
  if (const auto topmost = std::ranges::find_if(fromTop, std::identity()); topmost != fromTop.end()) {
    react.removal.DestroyOneItemDefinitely(*topmost, flyList, /*shouldReact=*/true, react.ReactionCount());
  }
  cell.FallLockCountDown(kLockBehind);
  react.flights.TargetFlyReaction(flyList);
}

engine::Routine CollectRocketLaunch(LevelRun& run, Type type, Coord ownCell, engine::Vec3 position) {
  const engine::Hold awaited = run.loop.SomeItemWaitToGenerate();
  const Busy::Token reacting = run.reactions.isReactionForDynamicStrategy.Hold();
  co_await engine::Seconds(kIgnitionTime);

  // Its own cell is the upper or the left one of the two.
  const EliminateDirection direction = DirectionOfObject(type);
  const bool noseIsOwn = direction == EliminateDirection::Up || direction == EliminateDirection::Left;
  Coord tail = noseIsOwn ? ownCell - Offset(direction) : ownCell;
  const engine::Vec3 start = run.Page().GetGridPosition(tail.h, tail.w);
  if (!tail.OnBoard()) tail = ownCell;
  std::vector<EliminateGrid*> line = LineOfFire(run.Page().GetGrids(), tail, direction);
  for (EliminateGrid* cell : line) cell->FallLockCountDown(EliminateGrid::kEndlessLock);

  run.shake.ShakeScreen(ScreenShakeArea::RocketReaction);
  engine::Object& rocket = run.effects.GetEffect(PARTICLE_COLLECT_ROCKET, /*shouldActive=*/false);
  SetBodyPicture(rocket, RocketPicture(type));
  if (engine::Object* exhaust = rocket.Find("exhaust")) exhaust->SetAngle(MarkerAngle(direction));
  rocket.SetWorld(position);
  rocket.SetActive(true);
  co_await engine::Seconds(kIgnitionTime);

  const engine::Vec3 stride = Normalized(Towards(direction)) * (run.elements.settings.rocket.speed * engine::kStep);
  for (engine::Vec3 head = position; Distance(start, head) < kFlightLength; head += stride) {
    rocket.SetWorld(head);
    const auto isReached = [&](const EliminateGrid* cell) {
      return Distance(start, cell->Position()) - kNoseLength <= Distance(start, head);
    };
    for (EliminateGrid* cell : line | std::views::reverse) {
      if (isReached(cell)) Ram(run.reactions, *cell);
    }
    std::erase_if(line, isReached);
    co_await engine::NextStep{};
  }
  run.effects.ReleaseEffect(rocket);
}

// Fills up with pieces of its colour, and then flies off along its row or column, clearing all in its way.
class CollectRocket : public CollectingObject {
 public:
  CollectRocket(LevelRun& run, EliminateItem& item) : CollectingObject(run, item) {
    Show().Need<engine::Sprite>("anima").SetPicture(RocketPicture(item.GetItemType()));
    // The template has the label where it is on a rocket that points right.
    engine::Object& label = Show().Need("anima/count");
    label.SetPosition(Normalized(deriz::Towards(DirectionOfObject(item.GetItemType()))) * label.Position().x);
  }

  void SetUp(const EliminateItemData& record, CellSpan cells) override {
    CollectingObject::SetUp(record, cells);
    // This is right even if the second cell is missing.
    const bool isUpright = Offset(DirectionOfObject(item.GetItemType())).h != 0;
    item.SetPosition(cells.front()->Position() +
                     deriz::Towards(isUpright ? EliminateDirection::Down : EliminateDirection::Right, 0.5f));
  }

  bool CollectDestroy(bool /*isTarget*/) override {
    if (item.IsDying()) return false;
    if (item.LifeIndex() > 0) {
      PlayOnChildren("shake");
      ShowEffect(PARTICLE_GENERATE, Show().Need("anima/count").World());
      Play(Sound::CollectRocketCollect);
    } else {
      run.reactions.Start(CollectRocketLaunch(run, item.GetItemType(), OwnCell(), item.Position()));
      Play(Sound::CollectRocketLaunch);
    }
    TakeOne();
    return item.IsDying();
  }
};

}  // namespace

std::unique_ptr<PieceElement> MakeCollectRocket(LevelRun& run, EliminateItem& item) {
  return Make<CollectRocket>(run, item);
}

}  // namespace deriz
