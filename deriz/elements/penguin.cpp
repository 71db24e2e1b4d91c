#include "deriz/board/pages/page.h"
#include "deriz/elements/board_object.h"
#include "deriz/elements/element_kinds.h"
#include "deriz/manager/level_run.h"
#include "deriz/rules/move.h"
#include "deriz/words/effect_names.h"

namespace deriz {
namespace {

using namespace EliminateConstant;
using Sound = EliminateSoundType;

// Falls as a block. One hit thaws it, and only then does an exit let it out.
class Penguin : public BoardObject {
 public:
  using BoardObject::BoardObject;

 private:
  void OnPartHit(const PartHit&) override {
    if (item.LifeIndex() == 0) return;
    LoseLife();
    for (const Coord at : PartCells()) run.mover.TryExitMove(*item.Page().GetGrids()[at]);
    Play(Sound::PenguinIceBreak);
    ShowEffect(PARTICLE_PENGUIN_ICE);
  }
};

}  // namespace

std::unique_ptr<PieceElement> MakePenguin(LevelRun& run, EliminateItem& item) { return Make<Penguin>(run, item); }

}  // namespace deriz
