#include "deriz/reactions/shuffle.h"

#include <algorithm>
#include <ranges>

#include "deriz/board/pages/page.h"
#include "deriz/manager/level_run.h"
#include "deriz/reactions/dyeing.h"
#include "deriz/reactions/react.h"
#include "deriz/reactions/removal.h"
#include "deriz/reactions/target_flights.h"
#include "deriz/rules/shuffles.h"

namespace deriz {
namespace {

constexpr float kLeadIn = 0.3f;
constexpr float kOvershoot = 0.3f * GRID_SIDE_SIZE;

// A piece draws back from its old place, crosses to a little beyond its new one, and settles.
constexpr std::array kPhaseSpeeds = {5.0, 2.0, 7.0};

struct Journey {
  engine::Ref<EliminateItem> piece;
  std::array<engine::Vec2, kPhaseSpeeds.size() + 1> stops;
};

Journey JourneyOf(const EliminateRefreshInfo& move) {
  const engine::Vec2 start = move.fromG->Position().XY(), target = move.toG->Position().XY();
  const engine::Vec2 swing = engine::Normalized(target - start) * kOvershoot;
  return {move.item, {start, start - swing, target + swing, target}};
}

void Place(std::span<const Journey> journeys, size_t phase, double rate) {
  for (const auto& [piece, stops] : journeys) {
    if (piece) piece->SetPosition(engine::Lerp(stops[phase], stops[phase + 1], static_cast<float>(rate)));
  }
}

// A prop or a late hit may have changed the board since the plan was made.
bool StillFits(std::span<const EliminateRefreshInfo> plan) {
  Grid<bool> vacated;
  for (const auto& [fromG, toG, item] : plan) {
    if (!fromG) continue;
    if (!item || fromG->GetDerizItem() != item.Get() || item->IsItemBusy()) return false;
    vacated[fromG->At()] = true;
  }
  return std::ranges::none_of(plan, [&](const EliminateRefreshInfo& entry) {
    return entry.toG && entry.toG->GetDerizItem() && !vacated[entry.toG->At()];
  });
}

void Abandon(std::vector<EliminateRefreshInfo>& plan) {
  for (const auto& [fromG, toG, item] : std::exchange(plan, {})) {
    if (!fromG && item) item->Page().ReleaseItemInstance(*item);
  }
}

}  // namespace

void Shuffle::RefreshGrids(std::vector<EliminateRefreshInfo> refreshList) {
  react.Start(Refreshing(std::move(refreshList)));
}

engine::Routine Shuffle::Refreshing(std::vector<EliminateRefreshInfo> refreshList) {
  const Busy::Token refreshing = react.refreshing.Hold();
  co_await engine::Seconds(kLeadIn);

  if (!StillFits(refreshList)) Abandon(refreshList);
  Rearrange(refreshList);
  std::erase_if(refreshList, [](const EliminateRefreshInfo& entry) { return !entry.fromG || !entry.toG; });
  std::vector<Journey> journeys;
  for (const EliminateRefreshInfo& move : refreshList) journeys.push_back(JourneyOf(move));

  for (size_t phase = 0; phase < kPhaseSpeeds.size(); ++phase) {
    for (double rate = 0; !engine::Reached(rate, 1); rate += engine::kStepSeconds * kPhaseSpeeds[phase]) {
      Place(journeys, phase, rate);
      co_await engine::NextStep{};
    }
    Place(journeys, phase, 1);
    co_await engine::NextStep{};
  }

  for (const EliminateRefreshInfo& move : refreshList) react.dye.CheckGridDye(*move.toG);
  run.loop.OnRefreshComplete();
}

void Shuffle::Rearrange(std::span<const EliminateRefreshInfo> refreshList) {
  const int reactionIndex = react.ReactionCount();
  FlyList flyList;
  for (const auto& [fromG, toG, item] : refreshList | std::views::reverse) {
    if (!item) continue;
    if (!toG) {
      react.removal.Evict(*item, flyList, reactionIndex);
    } else if (fromG) {
      fromG->RemoveItem(item.Get(), /*shouldFrush=*/true);
      toG->ReplaceItem(item.Get(), {.shouldResetTrans = true});
    } else {
      toG->ReplaceItem(item.Get(), {.shouldReset = true, .shouldResetTrans = true});
      item->object.SetActive(true);
      react.dye.CheckGridDye(*toG);
    }
  }
  react.flights.TargetFlyReaction(flyList);
}

}  // namespace deriz
