#include "deriz/board/pages/page.h"
#include "deriz/elements/board_object.h"
#include "deriz/elements/element_kinds.h"
#include "deriz/elements/looks/fragstone_show.h"
#include "deriz/manager/level_run.h"
#include "deriz/presentation/effect_parts.h"
#include "deriz/reactions/react.h"
#include "deriz/reactions/target_flights.h"
#include "deriz/rules/flying_body.h"
#include "deriz/rules/move.h"
#include "deriz/words/item_names.h"

namespace deriz {
namespace {

using Sound = EliminateSoundType;
using Type = EliminateItemType;

constexpr double kPopTime = 0.5;
constexpr float kOverhang = 1.1f;

// The copy carries the stone itself, and shrinks to the size of a piece on its way.
engine::Routine FragStoneFly(LevelRun& run, engine::Object& copy, float scale) {
  const Busy::Token flying = run.reactions.somethingFlying.Hold();
  co_await engine::Seconds(kPopTime);
  if (const std::optional<engine::Vec3> icon = run.GetTargetInfo(Type::Fragstone)) {
    const engine::Vec3 start = copy.World();
    const engine::Vec3 corner = run.reactions.flights.DipCorner(start);
    run.FreshTarget(Type::Fragstone, 1, /*isPreFresh=*/true);
    const SegmentFlight flight{.path = {{start, 0, scale}, {corner, 0, scale, kLowShadowOffset}, {*icon}}};
    co_await run.mover.SegmentMove(copy, flight);
    run.FreshTarget(Type::Fragstone, -1, /*isPreFresh=*/true);
    run.FreshTarget(Type::Fragstone, -1, /*isPreFresh=*/false);
  }
  run.reactions.flights.DelayReleaseFlyGO(copy);
}

// A stone of any size under two layers of leaves. It lifts off when all of it has been swept.
class Fragstone : public BoardObject {
 public:
  using BoardObject::BoardObject;

  void SetUp(const EliminateItemData& record, CellSpan cells) override {
    BoardObject::SetUp(record, cells);
    item.Look().SetSortingOrder(-1);  // under its leaves
    Show().Need<FragstoneShow>("fragstone").SetFragstone(record.collectData.width, record.collectData.height);
  }

 private:
  void OnPartHit(const PartHit&) override {
    if (LoseLife()) FragstoneFly();
  }

  void FragstoneFly() {
    Play(Sound::FragstoneCollect);
    auto& stone = Show().Need<FragstoneShow>("fragstone");
    const float scale = stone.LongerSide() * kOverhang / GRID_SIDE_SIZE;
    engine::Object& copy =
        run.effects.GetEffect(EliminateConstant::GetFlyItemName(Type::Fragstone), /*shouldActive=*/true);
    copy.SetWorld(item.Position());
    copy.SetScale(scale);
    stone.MoveInto(copy, 1 / scale);
    run.reactions.Start(FragStoneFly(run, copy, scale));
  }
};

}  // namespace

std::unique_ptr<PieceElement> MakeFragstone(LevelRun& run, EliminateItem& item) { return Make<Fragstone>(run, item); }

}  // namespace deriz
