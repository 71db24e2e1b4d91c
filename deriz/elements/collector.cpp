#include "deriz/board/pages/page.h"
#include "deriz/elements/collecting_object.h"
#include "deriz/elements/element_kinds.h"
#include "deriz/elements/level_piece.h"
#include "deriz/elements/looks/collector_fold.h"
#include "deriz/words/effect_names.h"
#include "deriz/words/item_names.h"

namespace deriz {
namespace {

using namespace EliminateConstant;
using Sound = EliminateSoundType;

// A blanket that hides its cells until it has caught enough pieces of one type, and then rolls up.
class Blanket : public CollectingObject {
 public:
  Blanket(LevelRun& run, EliminateItem& item)
      : CollectingObject(run, item), fold(Show().Need<EliminateCollectorFold>()) {}

  void SetUp(const EliminateItemData& record, CellSpan cells) override {
    CollectingObject::SetUp(record, cells);
    fold.SetSize(record.collectData.width, record.collectData.height);
    fold.SetWanted(collectType);
  }

  bool CollectDestroy(bool /*isTarget*/) override {
    if (item.IsDying()) return false;
    if (item.LifeIndex() > 0) {
      TakeOne();
      item.Look().animator.Jump();
      Play(Sound::CollectorCollectItem);
    } else {
      item.Run(Fold());
    }
    return item.IsDying();
  }

 private:
  engine::Routine Fold() {
    item.Dying();
    for (const auto& placeHolder : item.GetListeners()) {
      if (placeHolder) placeHolder->Dying();
    }
    ShowEffect(PARTICLE_COLLECTOR_PLATE);
    ShowEffect(GetParticleName(collectType, /*isDying=*/true, 0));
    co_await fold.StartFold();
    item.DestroyItem(/*shouldDelay=*/false);
  }

  EliminateCollectorFold& fold;
};

}  // namespace

std::unique_ptr<PieceElement> MakeCollector(LevelRun& run, EliminateItem& item) { return Make<Blanket>(run, item); }

}  // namespace deriz
