#include "levelflow/give_up/loss_list.h"

#include <algorithm>
#include <optional>

#include "data/temporary_data.h"
#include "engine/core/format.h"
#include "features/balloon/hot_air_balloon_scervices.h"
#include "features/collection/collect_activity_services.h"
#include "features/crown/doubling_individual_competition_services.h"
#include "features/ladder/third_order_activity_services.h"
#include "features/magma/magma_activity_services.h"

namespace game {
namespace {

constexpr size_t kMaxShown = 2;
constexpr int kFirstSpecialPiece = 7;  // of the items that the collect event asks for

constexpr int kLadderText = 3401, kPiecesText = 3402, kSpecialPiecesText = 3403, kBalloonText = 3404, kMagmaText = 3409;

std::optional<Loss> BalloonRace(Context& context, int leastLevel) {
  const auto& race = context.Get<HotAirBalloonScervices>();
  const int streak = race.StreakAtStake();
  if (!race.Is(HotAirBalloonEnum::Open) || streak < leastLevel) return {};
  return Loss{LossKind::Balloon, kBalloonText, engine::Format("{0}/{1}", streak, race.Target())};
}

std::optional<Loss> StreakChallenge(Context& context, int) {
  const MagmaActivityData& streak = context.Get<MagmaActivityServices>().GetMagmaActivityData();
  if (streak.magmaActivityEnum != MagmaActivityEnum::Open || streak.level <= 0) return {};
  if (!context.temporary.InNewLevel) return {};
  return Loss{LossKind::Magma, kMagmaText, engine::Format("{0}/{1}", streak.level, MagmaActivityData::kSteps)};
}

std::optional<Loss> WinLadder(Context& context, int) {
  const auto& staked = context.Get<ThirdOrderActivityServices>().GetFail();
  if (!staked || staked->Stage == ThirdOrderActivityStageEnum::NoStage) return {};
  return Loss{LossKind::Stage, kLadderText, "", static_cast<int>(staked->Stage)};
}

std::optional<Loss> CollectEvent(Context& context, int) {
  auto& collect = context.Get<CollectActivityServices>();
  const CollectActivityDate& event = collect.GetCollectActivityDate();
  if (event.collectActivityEnum != CollectActivityEnum::Open || collect.NowCollectNum() <= 0) return {};
  const int name = event.id < kFirstSpecialPiece ? kPiecesText : kSpecialPiecesText;
  return Loss{LossKind::Collect, name, engine::ToText(collect.NowCollectNum()), event.id};
}

struct QuitData {
  int Priority;
  std::optional<Loss> (*Judge)(Context& context, int leastBalloonLevel);
};

constexpr QuitData kLosses[] = {{10, BalloonRace}, {9, StreakChallenge}, {8, WinLadder}, {5, CollectEvent}};
static_assert(std::ranges::is_sorted(kLosses, std::greater{}, &QuitData::Priority));

}  // namespace

std::vector<Loss> LossesAtStake(Context& context, int leastBalloonLevel) {
  std::vector<Loss> losses;
  for (const QuitData& row : kLosses) {
    if (std::optional<Loss> loss = row.Judge(context, leastBalloonLevel)) losses.push_back(std::move(*loss));
    if (losses.size() == kMaxShown) break;
  }
  return losses;
}

// Only a new level can lose it. An old one has ended the multiplier by beginning.
bool MultiplierAtStake(const Context& context) {
  const auto& crowns = context.Get<DoublingIndividualCompetitionServices>();
  return context.temporary.InNewLevel && crowns.IsRunning() && crowns.GetDoubling() > 0;
}

}  // namespace game
