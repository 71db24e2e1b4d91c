#include "deriz/reactions/bubbles.h"

#include "deriz/board/pages/page.h"
#include "deriz/manager/level_run.h"
#include "deriz/reactions/dyeing.h"
#include "deriz/reactions/generation.h"
#include "deriz/reactions/react.h"
#include "deriz/rules/move.h"
#include "deriz/rules/random_choices.h"
#include "deriz/words/effect_names.h"
#include "deriz/words/item_names.h"

namespace deriz {
namespace {

using enum EliminateItemType;

constexpr int kBubblesAtATime = 3;
constexpr float kBriefLock = 0.01f;

bool CanBeWrapped(const EliminateItem* piece) {
  return !IsGone(piece) && IsBetween(piece->GetOriginItemType(), Deriz1, Deriz5);
}

}  // namespace

void Bubbles::GenerateBubbles(const EliminateItem& machine) {
  std::vector<EliminateGrid*> candidates = react.generation.FreeCells();
  std::erase_if(candidates, [](const EliminateGrid* cell) {
    return !CanBeWrapped(cell->GetDerizItem()) || cell->GetDerizItem()->ExistBubbleItem();
  });
  for (int i = 0; i < kBubblesAtATime && !candidates.empty(); ++i) {
    EliminateGrid& cell = *TakeAny(candidates, run.random);
    const EliminateItemType colour = react.dye.DrawColourOtherThan(cell.GetDerizItem()->GetItemType());
    if (colour != None) react.Start(GenerateOneBubbleItemFly(colour, machine.Position(), cell));
  }
}

engine::Routine Bubbles::GenerateOneBubbleItemFly(EliminateItemType colour, engine::Vec3 start, EliminateGrid& cell) {
  const Busy::Token flying = react.somethingFlying.Hold();
  engine::Object& copy =
      run.effects.GetEffect(EliminateConstant::GetFlyItemName(BubbleMachine), /*shouldActive=*/false);

  // The piece is held in its cell. If it is destroyed meanwhile, the next one may come in, and is held in its turn.
  const auto hold = [&cell](bool /*isFinished*/, float, float) {
    const bool letsOneIn = !cell.GetDerizItem() && cell.GetFallLockCountDown() > FLOAT_MAXVALUE_HALF;
    cell.FallLockCountDown(letsOneIn ? kBriefLock : EliminateGrid::kEndlessLock);
  };
  cell.FallLockCountDown(EliminateGrid::kEndlessLock);
  co_await run.mover.BezierMove(copy, Generation::Arc(start, cell.Position()), hold);

  run.effects.ReleaseEffect(copy);
  cell.FallLockCountDown(kBriefLock);
  if (EliminateItem* piece = cell.GetDerizItem(); !CanBeWrapped(piece)) {
    GenerateBubbleTargetFly(cell.Position());
  } else if (!piece->ExistBubbleItem()) {
    Wrap(*piece, colour);
  }
}

void Bubbles::Wrap(EliminateItem& piece, EliminateItemType colour) {
  EliminateItem* hidden = piece.Page().GetItemInstance(colour);
  if (!hidden) return;
  hidden->InitialItem(piece.GetContainGrid());
  hidden->dynamicStrategyID = piece.dynamicStrategyID;
  const auto bubble = [this]() -> engine::Object& {
    return run.effects.GetEffect(EliminateConstant::BUBBLE_MACHINE_BUBBLE, /*shouldActive=*/true);
  };
  piece.SetBubbleItem(bubble(), *hidden, /*isSetRound=*/true);
  hidden->SetBubbleItem(bubble(), piece, /*isSetRound=*/false);
  hidden->object.SetActive(false);
  run.PlaySound(EliminateSoundType::BubbleMachineBubbleDrop, piece.Position());
}

void Bubbles::GenerateBubbleTargetFly(engine::Vec3 position) {
  run.FreshTarget(BubbleMachine, -1, /*isPreFresh=*/false);
  run.effects.ShowBaseParticle(EliminateConstant::PARTICLE_BUBBLE_MATCHINE_BUBBLE_BLAST, position);
  run.PlaySound(EliminateSoundType::BubbleMachineBubbleBlast, position);
}

}  // namespace deriz
