// Pieces that count by leaving the board through an exit.
#include <algorithm>
#include <ranges>

#include "deriz/board/board_host.h"
#include "deriz/board/pages/page.h"
#include "deriz/presentation/effect_parts.h"
#include "deriz/presentation/effects.h"
#include "deriz/rules/fall_host.h"
#include "deriz/rules/falls.h"
#include "deriz/rules/flying_body.h"
#include "deriz/words/item_names.h"
#include "deriz/words/move_config.h"

namespace deriz {
namespace {

using Config = EliminateMoveConfig;
using engine::Vec3;

bool IsHeldByCover(const EliminateGrid& grid) {
  const auto covers = grid.GetAllItems() | std::views::drop(ToInt(EliminateLayer::Up1));
  return std::ranges::any_of(
      covers, [](const EliminateItem* cover) { return cover && (cover->FreezeFall() || cover->EnableFall()); });
}

// Dips below the board's edge and a little to the left, unless that is off the board.
SegmentFlight DipAndRise(const TargetFlyInfo& start, Vec3 piece, float firstColumn, Vec3 goal) {
  constexpr float kHalfCell = GRID_SIDE_SIZE / 2;
  const bool hasRoom = piece.x - firstColumn > kHalfCell;
  const Vec3 corner(hasRoom ? piece.x - kHalfCell : piece.x, piece.y - GRID_SIDE_SIZE);
  return {.path = {{.position = start.position, .scale = start.scale.x},
                   {corner, Config::targetCornerAngle, start.scale.x, kLowShadowOffset},
                   {.position = goal}},
          .delay = start.delay.value_or(kNoDelay)};
}

}  // namespace

void Falls::TryExitMove(EliminateGrid& grid) {
  EliminateItem* item = grid.GetDerizItem();
  if (item && item->GetItemController()) item = item->GetItemController();
  if (!item || item->IsDying()) return;
  const std::optional<Vec3> exitPosition = grid.Exit(*item);
  if (exitPosition && !IsHeldByCover(grid)) ExitMove(*item, *exitPosition);
}

void Falls::ExitMove(EliminateItem& exitItem, Vec3 exitPosition) {
  isSomethingFalling = true;
  const EliminateItemType targetType = exitItem.TargetType();
  const Vec3 goal = level.OnExit(exitItem);
  const TargetFlyInfo start = exitItem.GetTargetFlyInfo();
  const Vec3 piece = exitItem.Position();
  const bool pops = exitItem.FlyType() == EliminateFlyType::TargetPop;

  engine::Object& copy =
      effects.GetEffect(EliminateConstant::GetFlyItemName(exitItem.GetItemType()), /*shouldActive=*/true);
  CopySkin(exitItem.object, copy);
  if (engine::Object* shadow = copy.Find("shadow")) shadow->SetActive(false);
  copy.SetWorld(start.position);
  copy.SetScale(start.scale);
  copy.SetAngle(start.angle);

  exitItem.ExitDestroy();
  Board().FreshTarget(targetType, 1, /*isPreFresh=*/true);
  const auto onFlight = [this, targetType, flier = Flights::Flier(copy)](bool isFinished, float, float) {
    if (!isFinished) {
      isSomethingFalling = true;
      return;
    }
    if (flier) effects.ReleaseEffect(*flier);
    Board().FreshTarget(targetType, -1, /*isPreFresh=*/true);
    Board().FreshTarget(targetType, -1, /*isPreFresh=*/false);
  };

  if (pops) {
    const FlourishFlight flight{.start = start.position,
                                .corner = exitPosition,
                                .end = goal,
                                .flourishTimeCost = Config::targetPopTimeCost,
                                .moveTimeCost = Config::targetFlyTimeCost,
                                .originAngle = start.angle,
                                .originScale = start.scale};
    routines.Run(flights.PopFly(copy, flight, onFlight));
  } else {
    routines.Run(flights.SegmentMove(copy, DipAndRise(start, piece, level.Page().Origin().x, goal), onFlight));
  }
}

}  // namespace deriz
