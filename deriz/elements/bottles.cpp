#include "deriz/elements/board_object.h"
#include "deriz/elements/element_kinds.h"
#include "deriz/words/effect_names.h"

namespace deriz {
namespace {

using namespace EliminateConstant;
using Sound = EliminateSoundType;
using Type = EliminateItemType;

// A shelf that loses a bottle at every hit. The hard kind differs only in its rows of the piece table, and in its
// looks.
class Bottles : public BoardObject {
 public:
  using BoardObject::BoardObject;

 private:
  void OnPartHit(const PartHit&) override {
    const bool isHard = item.GetItemType() == Type::HardBottles;
    ShowEffect(isHard ? PARTICLE_HARD_BOTTLES : PARTICLE_BOTTLES, item.Position(), item.LifeIndex());
    Play(isHard ? Sound::HardBottles : Sound::Bottles);
    if (LoseLife()) Play(isHard ? Sound::HardBottleTable : Sound::BottleTable);
  }
};

}  // namespace

std::unique_ptr<PieceElement> MakeBottles(LevelRun& run, EliminateItem& item) { return Make<Bottles>(run, item); }

}  // namespace deriz
