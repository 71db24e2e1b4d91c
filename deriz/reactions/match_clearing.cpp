#include "deriz/reactions/match_clearing.h"

#include <map>

#include "deriz/board/pages/page.h"
#include "deriz/elements/baby/mini_game.h"
#include "deriz/manager/level_run.h"
#include "deriz/reactions/blasts.h"
#include "deriz/reactions/grass.h"
#include "deriz/reactions/hits.h"
#include "deriz/reactions/react.h"
#include "deriz/reactions/target_flights.h"
#include "deriz/rules/matches.h"
#include "deriz/words/item_names.h"
#include "deriz/words/move_config.h"

namespace deriz {
namespace {

// Multiplied by a piece's position in the match, so that the flights leave one after another.
constexpr float kFlightGap = 0.05f;
constexpr float kMergedFlightGap = 0.1f;
constexpr float kGatherDelay = 0.01f;

class MatchClearing {
 public:
  MatchClearing(LevelRun& run, const EliminateReactInfo& match)
      : run(run), react(run.reactions), match(match), reactionIndex(react.ReactionCount()) {}

  std::vector<EliminateGrid*> Clear() {
    TellBaby();
    const EliminateItem* centrePiece = match.syntheticGrid ? match.syntheticGrid->GetDerizItem() : nullptr;
    for (int index = 0; const auto& piece : match.derizItems) {
      if (piece) ClearCellOf(*piece, index);
      ++index;
    }
    for (const EliminateGrid* cell : touched) run.Page().OnGridDestroy(cell->hIndex, cell->wIndex);
    GrassSpread(touched);
    react.flights.TargetFlyReaction(flyList, /*gradientCorner=*/true);
    if (centrePiece && centrePiece->GetItemType() == EliminateItemType::WaterBalloon) {
      react.blasts.WaterBalloonReaction(*centrePiece);
    }
    if (match.syntheticGrid) labelPosition = match.syntheticGrid->Position();
    for (const auto& [type, count] : counts) run.effects.ShowCountPop(type, count, labelPosition);
    return std::move(cleared);
  }

 private:
  bool MakesSpecial() const { return match.syntheticType != EliminateItemType::None; }

  // Call it before any of the pieces is removed, since the baby takes only what is reported first.
  void TellBaby() const {
    EliminateItemType type = EliminateItemType::None;
    std::vector<EliminateGrid*> cells;
    for (const auto& piece : match.derizItems) {
      if (!piece || !IsMiniGameItemType(piece->GetItemType())) continue;
      type = piece->GetItemType();
      cells.push_back(piece->GetContainGrid());
    }
    EliminateMiniGame::Report(run, type, cells, kGatherDelay);
  }

  void ClearCellOf(const EliminateItem& piece, int index) {
    if (piece.IsItemBusy()) return;
    EliminateGrid& cell = *piece.GetContainGrid();
    const EliminateItemType colour = piece.GetItemType();
    touched.push_back(&cell);

    for (EliminateItem* item : cell.TryNormalDestroy(colour)) {
      const EliminateItemType type = item->GetItemType();
      const Worth worth = react.flights.Appraise(*item);
      const bool wasPoped = item->IsPoped();
      item->SetPop(true);  // the match shows one label for all
      const bool merges = MakesSpecial() || type == EliminateItemType::WaterBalloon;
      if (!(merges ? Merge(*item, worth, index) : Pop(*item, worth, colour, index))) {
        item->SetPop(wasPoped);
        continue;
      }
      ++counts[type];
      labelPosition = piece.Position();
      if (item->GetItemLayer() == EliminateLayer::Middle) cleared.push_back(&cell);
      if (MakesSpecial()) cell.ShowGridEffect();
      react.hits.ForwardHit(*item, /*isDerizDestroy=*/true, reactionIndex);
      run.PlaySound(item->GetOriginItemType(), worth.lifeIndex, cell.Position());
    }
  }

  // The item goes into the special piece. If it slides there, that is where its flight starts.
  bool Merge(EliminateItem& item, const Worth& worth, int index) {
    if (!item.SyntheticDestroy(worth.Counts(), match.syntheticGrid, reactionIndex)) return false;
    const bool slides = item.EnableSyntheticMove();
    FlyInfo flight = FlightOf(item, worth, slides ? kMergedFlightGap * static_cast<float>(index + 1) : -1);
    if (slides && match.syntheticGrid) {
      flight.position = match.syntheticGrid->Position();
      flight.fromMerge = true;
    }
    if (react.flights.Credit(item, worth, flyList, std::move(flight)) && !slides) react.hits.ShowDestroyParticle(item);
    return true;
  }

  // The item bursts where it is.
  bool Pop(EliminateItem& item, const Worth& worth, EliminateItemType colour, int index) {
    const float gap = worth.Counts() ? kFlightGap : EliminateMoveConfig::derizDestroyTimeGap;
    const float delay = gap * static_cast<float>(index);
    if (!item.NormalDestroy(worth.Counts(), reactionIndex, /*destroyDirectly=*/false, colour, delay)) return false;

    const bool onTheSpot = react.flights.Credit(item, worth, flyList, FlightOf(item, worth, delay));
    if (worth.Counts() && onTheSpot) {
      react.hits.ShowDestroyParticle(item);
    } else {
      run.effects.DelayShowBaseParticle(
          EliminateConstant::GetParticleName(item.GetOriginItemType(), item.IsDying(), item.LifeIndex()),
          item.Position(), delay);
    }
    return true;
  }

  static FlyInfo FlightOf(const EliminateItem& item, const Worth& worth, float delay) {
    return {.targetType = worth.targetType,
            .flyType = worth.flyType,
            .position = item.Position(),
            .eulerAngle = item.object.Angle(),
            .scale = item.object.Scale(),
            .delay = delay};
  }

  LevelRun& run;
  EliminateReact& react;
  const EliminateReactInfo& match;
  const int reactionIndex;

  std::vector<EliminateGrid*> touched, cleared;
  FlyList flyList;
  std::map<EliminateItemType, int> counts;
  engine::Vec3 labelPosition;
};

}  // namespace

std::vector<EliminateGrid*> DestroyDerizItems(LevelRun& run, const EliminateReactInfo& match) {
  return MatchClearing(run, match).Clear();
}

}  // namespace deriz
