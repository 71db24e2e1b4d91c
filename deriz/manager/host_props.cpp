#include "deriz/manager/host_props.h"

#include <algorithm>

#include "deriz/board/pages/page.h"
#include "deriz/manager/level_run.h"
#include "deriz/reactions/placed_props.h"
#include "deriz/reactions/react.h"
#include "deriz/rules/rule.h"

namespace deriz {
namespace {

using Item = EliminateItemType;

constexpr int openVideoPropChestInteractionCountDown = 10;

// A line piece becomes a row piece if a random number below this is odd, else a column piece.
constexpr int kPreLineDraws = 10;
constexpr int kVideoLineDraws = 100;

// The cells that props may take, best first. Colour balls keep apart where they can: two side by side would clear the
// whole board with one swap.
class Candidates {
 public:
  Candidates(std::vector<EliminateGrid*> cells, const EliminatePage& page) : cells(std::move(cells)) {
    for (const EliminateGrid* grid : page.AllGrids()) {
      if (grid->GetDerizItem() && grid->GetDerizItem()->GetItemType() == Item::Exchange) MarkNearBall(grid->At());
    }
  }

  EliminateGrid* TakeFor(Item type) {
    auto chosen = cells.begin();
    if (type == Item::Exchange) {
      chosen = std::ranges::find_if(cells, [&](const EliminateGrid* grid) { return !nearBall[grid->At()]; });
      if (chosen == cells.end()) chosen = cells.begin();
      MarkNearBall((*chosen)->At());
    }
    EliminateGrid* grid = *chosen;
    cells.erase(chosen);
    return grid;
  }

 private:
  void MarkNearBall(Coord ball) {
    nearBall[ball] = true;
    for (const EliminateDirection direction : kDirections) {
      if (const Coord beside = ball + Offset(direction); beside.OnBoard()) nearBall[beside] = true;
    }
  }

  std::vector<EliminateGrid*> cells;
  Grid<bool> nearBall;
};

std::vector<PropPlacement> Place(std::span<const Item> types, Candidates& candidates) {
  std::vector<PropPlacement> placements;
  for (const Item type : types) placements.push_back({candidates.TakeFor(type), type});
  return placements;
}

// Shuffles the cells of all but the colour balls.
void MixCells(std::vector<PropPlacement>& placements, engine::Random& random) {
  std::vector<EliminateGrid*> spare;
  for (const PropPlacement& placement : placements) {
    if (placement.type != Item::Exchange) spare.push_back(placement.grid);
  }
  for (PropPlacement& placement : placements) {
    if (placement.type == Item::Exchange) continue;
    const auto drawn = spare.begin() + random.Whole(0, static_cast<int>(spare.size()));
    placement.grid = *drawn;
    spare.erase(drawn);
  }
}

}  // namespace

void HostProps::SetPreProps(std::span<const PrePropType> preProps, bool watched,
                            ActivityPropSendShowStyle activityStyle, std::span<const PrePropType> activityProps) {
  activityPropSendShowStyle = activityStyle;
  if (activityStyle == ActivityPropSendShowStyle::None) activityProps = {};
  activitySendProps = PrePropTypeToItemType(activityProps, kPreLineDraws);
  preSendProps = PrePropTypeToItemType(preProps, kPreLineDraws);
  if (watched) AddPropsForVideo();
  preSendProps = SortPrePropTypes(preSendProps);
}

void HostProps::AddPropsForVideo() {
  const int roll = run.random.Whole(1, 90);
  if (roll <= 30) {
    preSendProps.insert(preSendProps.end(), {Item::Bomb, Item::Bomb});
  } else if (roll <= 60) {
    preSendProps.insert(preSendProps.end(), {Item::Missle, roll % 2 == 1 ? Item::Vertical : Item::Horizon});
  } else {
    preSendProps.push_back(Item::Exchange);
  }
}

std::vector<Item> HostProps::PrePropTypeToItemType(std::span<const PrePropType> props, int lineDraws) {
  std::vector<Item> types;
  for (const PrePropType prop : props) {
    switch (prop) {
      case PrePropType::Bomb:
        types.push_back(Item::Bomb);
        break;
      case PrePropType::Line:
        types.push_back(run.random.Whole(0, lineDraws) % 2 == 1 ? Item::Horizon : Item::Vertical);
        break;
      case PrePropType::Missle:
        types.push_back(Item::Missle);
        break;
      case PrePropType::Exchange:
        types.push_back(Item::Exchange);
        break;
      case PrePropType::None:
        break;
    }
  }
  return types;
}

bool HostProps::PlaceQueued() {
  const int preSendPropCount = static_cast<int>(preSendProps.size() + activitySendProps.size());
  if (preSendPropCount == 0 || run.tutorial.ShouldTutoral()) return false;
  std::vector<EliminateGrid*> cells = run.rules.GetCanGenerateGrids(preSendPropCount);
  if (std::ssize(cells) < preSendPropCount) return false;

  Candidates candidates(std::move(cells), run.Page());
  if (!activitySendProps.empty()) run.reactions.Start(SendEventProps(Place(activitySendProps, candidates)));
  if (!preSendProps.empty()) {
    std::vector<PropPlacement> placements = Place(preSendProps, candidates);
    MixCells(placements, run.random);
    run.reactions.Start(run.reactions.props.SetPreProps(std::move(placements), /*silence=*/false));
  }
  preSendProps.clear();
  activitySendProps.clear();
  return true;
}

engine::Routine HostProps::SendEventProps(std::vector<PropPlacement> placements) {
  const engine::Hold noInput = run.input.Bar();
  const Busy::Token sending = run.loop.propsOnTheirWay.Hold();
  const int prePropCount = static_cast<int>(preSendProps.size());
  co_await run.reactions.props.ActivitySendProp(activityPropSendShowStyle, std::move(placements), prePropCount);
}

void HostProps::VideoPropToGrid(std::span<const PrePropType> videoPropTypes, engine::Vec2 startScreenPosition) {
  const std::vector<Item> types = PrePropTypeToItemType(videoPropTypes, kVideoLineDraws);
  const std::vector<EliminateGrid*> cells = run.rules.GetCanGenerateGrids(static_cast<int>(types.size()));
  std::vector<PropPlacement> placements;
  for (size_t i = 0; i < std::min(types.size(), cells.size()); ++i) placements.push_back({cells[i], types[i]});
  run.reactions.props.VideoPropToGrid(placements, run.ScreenToWorld(startScreenPosition));
}

void HostProps::BasketPropToGrid(EliminateGrid* missleGrid, EliminateGrid* bombGrid, EliminateGrid* exchangeGrid) {
  std::vector<PropPlacement> placements = {
      {missleGrid, Item::Missle}, {bombGrid, Item::Bomb}, {exchangeGrid, Item::Exchange}};
  std::erase_if(placements, [](const PropPlacement& placement) { return !placement.grid; });
  run.reactions.Start(run.reactions.props.SetPreProps(std::move(placements), /*silence=*/true));
}

void HostProps::TryOpenVideoPropChest(const EliminateGrid& syntheticGrid) {
  if (run.moves.Left() >= openVideoPropChestInteractionCountDown || run.outcome.IsInWinState()) return;
  run.host.TellAboutLevel(run.host.OpenVideoPropChest, run.WorldToScreen(syntheticGrid.Position().XY()));
}

}  // namespace deriz
