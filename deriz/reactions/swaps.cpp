#include "deriz/reactions/swaps.h"

#include "deriz/board/pages/page.h"
#include "deriz/manager/level_run.h"
#include "deriz/presentation/particle.h"
#include "deriz/reactions/react.h"
#include "deriz/rules/move.h"
#include "deriz/words/effect_names.h"
#include "deriz/words/move_config.h"

namespace deriz {
namespace {

using namespace EliminateConstant;
using enum EliminateItemType;

// The effect that shows two special pieces becoming one, for pairs that have one.
std::string_view MergeEffect(EliminateItemType a, EliminateItemType b) {
  if (a != Bomb) std::swap(a, b);
  if (a != Bomb) return {};
  if (b == Bomb) return PARTICLE_BOMB_BOMB;
  return b == Horizon || b == Vertical ? PARTICLE_LINE_BOMB : "";
}

std::string PictureOf(const EliminateItem& piece) {
  return PiecePicture(piece.GetOriginItemType(), piece.TotalLifeCount() - 1);
}

std::string_view SwishEffect(Coord offset) {
  constexpr std::string_view kByDirection[] = {PARTICLE_SWITCH_UP, PARTICLE_SWITCH_DOWN, PARTICLE_SWITCH_LEFT,
                                               PARTICLE_SWITCH_RIGHT};
  for (const EliminateDirection direction : kDirections) {
    if (offset == Offset(direction)) return kByDirection[ToInt(direction)];
  }
  return {};
}

// One of the two pieces of a swap. A cell may be empty, and a piece may go while it moves.
class Swapper {
 public:
  explicit Swapper(const EliminateGrid& home) : piece(home.GetDerizItem()), wasGone(IsGone(piece.Get())) {}

  void SetSwitching(bool on) const {
    if (piece) piece->SetSwitching(on);
  }
  void Place(engine::Vec3 position) const {
    if (piece) piece->SetPosition(position);
  }
  bool Unchanged() const { return IsGone(piece.Get()) == wasGone; }

 private:
  engine::Ref<EliminateItem> piece;
  bool wasGone;
};

}  // namespace

engine::Routine Swaps::Switch(EliminateGrid& fromG, EliminateGrid& toG, SwitchOptions options, bool& arrived) {
  const bool isUniDirection = options.isUniDirection, isSwitchBack = options.isSwitchBack;
  arrived = false;
  if (isUniDirection && !isSwitchBack) {
    EliminateItem* slider = fromG.GetDerizItem();
    const EliminateItem* partner = toG.GetDerizItem();
    if (!slider || !partner || slider->EnableDeriz()) co_return;

    if (const auto merge = MergeEffect(slider->GetItemType(), partner->GetItemType()); !merge.empty()) {
      if (auto* effect = run.effects.ShowBaseParticle(merge, toG.Position())) {
        effect->LineBombRotate(GridToGridDirection(fromG.At(), toG.At()), PictureOf(*slider), PictureOf(*partner));
      }
      arrived = true;
      co_return;
    }
    slider->Upper();
  }

  const Swapper from(fromG), to(toG);
  const Busy::Token switching = react.switching.Hold();
  co_await engine::Seconds(options.delay);

  const engine::Vec3 fromPos = fromG.Position(), toPos = toG.Position();
  if (!isUniDirection && !isSwitchBack) {
    run.effects.ShowBaseParticle(SwishEffect(toG.At() - fromG.At()), (fromPos + toPos) / 2);
  }
  const auto place = [&](float progress) {
    from.Place(engine::Lerp(fromPos, toPos, progress));
    if (!isUniDirection) to.Place(engine::Lerp(toPos, fromPos, progress));
  };

  from.SetSwitching(true);
  to.SetSwitching(true);
  constexpr double kPace = engine::kStepSeconds * EliminateMoveConfig::switchSpeed;
  for (double rate = kPace; !engine::Reached(rate, 1); rate += kPace) {
    place(run.mover.curves.switchCurve(static_cast<float>(rate)));
    co_await engine::NextStep{};
  }
  from.SetSwitching(false);
  to.SetSwitching(false);

  arrived = from.Unchanged() && to.Unchanged();
  place(arrived ? 1 : 0);
}

}  // namespace deriz
