#include "deriz/board/board_host.h"
#include "deriz/board/pages/page.h"
#include "deriz/elements/board_object.h"
#include "deriz/elements/element_kinds.h"
#include "deriz/elements/looks/cord_show.h"
#include "deriz/words/effect_names.h"

namespace deriz {
namespace {

using namespace EliminateConstant;
using Sound = EliminateSoundType;
using Type = EliminateItemType;

constexpr double kHalfStep = 0.3333;

// A candy ribbon that runs back into its reel, a cell for every hit.
class CandyStripe : public BoardObject {
 public:
  CandyStripe(LevelRun& run, EliminateItem& item) : BoardObject(run, item), cord(Show().Need<CordShow>("cord")) {}

  void SetUp(const EliminateItemData&, CellSpan cells) override {
    SetItemListeners(PlaceParts(cells));
    candyStripeLength = static_cast<int>(cells.size()) - 1;
    cord.SetPath(PartCells());
  }

  std::optional<int> LifeCount() const override { return candyStripeLength; }

 private:
  void OnPartHit(const PartHit&) override {
    ++candyStripeDestroyCount;
    if (!shrinking.Running()) shrinking = item.Run(CandyStripeDestroying());
  }

  engine::Routine CandyStripeDestroying() {
    const engine::Hold awaited = DelayOutcome();
    const bool isHard = item.GetItemType() <= Type::CandyStripeHardRight;
    for (; candyStripeDestroyCount > 0 && candyStripeLength > 0; --candyStripeDestroyCount) {
      cord.MoveEnd(candyStripeLength - 1, 2 * kHalfStep);
      PlayOnChildren("shake");
      ShowEffect(isHard ? PARTICLE_CANDY_STRIPE_HARD : PARTICLE_CANDY_STRIPE_SOFT);
      Play(isHard ? Sound::CandyStripeHard : Sound::CandyStripeSoft);
      co_await engine::Seconds(kHalfStep);
      if (const auto tip = item.GetListeners()[candyStripeLength--]) tip->ForceDestroy(kNoReaction, kNoDelay);
      co_await engine::Seconds(kHalfStep);
    }
    if (candyStripeLength > 0) co_return;

    item.Host().FreshTarget(isHard ? Type::CandyStripeHard : Type::CandyStripeSoft, -1, /*isPreFresh=*/false);
    ShowEffect(isHard ? PARTICLE_CANDY_STRIPE_HARD_HEAD : PARTICLE_CANDY_STRIPE_SOFT_HEAD);
    Play(isHard ? Sound::CandyStripeHardHead : Sound::CandyStripeSoftHead);
    item.FromControllerDestroy();
  }

  CordShow& cord;
  int candyStripeLength = 1;        // cells beside its own
  int candyStripeDestroyCount = 0;  // hits that it has yet to work off
  engine::Handle shrinking;
};

}  // namespace

std::unique_ptr<PieceElement> MakeCandyStripe(LevelRun& run, EliminateItem& item) {
  return Make<CandyStripe>(run, item);
}

}  // namespace deriz
