#include "deriz/board/board_host.h"
#include "deriz/board/pages/page.h"
#include "deriz/elements/element_kinds.h"
#include "deriz/elements/level_piece.h"
#include "deriz/elements/looks/fish.h"
#include "deriz/reactions/react.h"
#include "deriz/reactions/target_flights.h"
#include "deriz/rules/random_choices.h"
#include "deriz/words/effect_names.h"
#include "engine/content/template.h"
#include "engine/core/random.h"

namespace deriz {
namespace {

using namespace EliminateConstant;
using Sound = EliminateSoundType;
using Type = EliminateItemType;

// The order in which a fish looks round.
constexpr Coord kNeighbours[] = {{1, 0}, {-1, 0}, {0, 1}, {0, -1}};

engine::Routine CollectOneFish(EliminateReact& reactions, const BoardHost& board, engine::Ref<EliminateFish> fish) {
  const Busy::Token flying = reactions.somethingFlying.Hold();
  while (fish && fish->IsMoving()) co_await engine::NextStep{};
  if (!fish) co_return;
  if (board.IsTarget(Type::Fish)) {
    const FlyInfo flight{
        .targetType = Type::Fish, .flyType = EliminateFlyType::TargetPop, .position = fish->object.World()};
    reactions.flights.TargetFlyReaction({&flight, 1});
  }
  fish->object.Destroy();
}

// At every hit its fish flees into an empty bowl beside it. A fish is caught when its bowl breaks and there is none.
class EliminateFishBowl : public LevelPiece {
 public:
  using LevelPiece::LevelPiece;

  void TakeRecord(const EliminateItemData&) override {
    if (item.GetOriginItemType() < Type::FishBowlWithFish1) return;
    fish = engine::Instantiate(std::string("deriz/").append(ITEM_FISH), item.object).Get<EliminateFish>();
  }

  void OnHit() override {
    if (!fish) return;
    if (!fish->IsMoving()) FishAlarm();
    if (!fish || !item.IsDying()) return;
    fish->Free(item.Page().GetLayerRoot(EliminateLayer::Top));
    reactions.Start(CollectOneFish(reactions, item.Host(), std::exchange(fish, nullptr)));
  }

 private:
  void FishAlarm() {
    std::vector<EliminateFishBowl*> refuges;
    for (const Coord offset : kNeighbours) {
      const EliminateGrid* cell = item.GetContainGrid()->Neighbour(offset);
      const EliminateItem* piece = cell ? cell->GetDerizItem() : nullptr;
      auto* bowl = IsGone(piece) ? nullptr : dynamic_cast<EliminateFishBowl*>(piece->Element());
      if (bowl && !bowl->fish) refuges.push_back(bowl);
    }
    if (refuges.empty()) return;

    EliminateFishBowl& refuge = *Pick(refuges, item.Host().Random());
    refuge.fish = std::exchange(fish, nullptr);
    refuge.fish->AddPath(refuge.item.object);
    Play(Sound::FishBowFishMove);
  }

  engine::Ref<EliminateFish> fish;
};

}  // namespace

std::unique_ptr<PieceElement> MakeFishBowl(LevelRun& run, EliminateItem& item) {
  return Make<EliminateFishBowl>(run, item);
}

}  // namespace deriz
