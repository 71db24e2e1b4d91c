#include "deriz/elements/board_object.h"
#include "deriz/elements/element_kinds.h"
#include "deriz/words/effect_names.h"

namespace deriz {
namespace {

using namespace EliminateConstant;
using Sound = EliminateSoundType;
using Type = EliminateItemType;

// A box of cola under a lid that only special pieces can break.
class Coke : public BoardObject {
 public:
  using BoardObject::BoardObject;

 private:
  void OnPartHit(const PartHit& hit) override {
    const bool hasLid = !item.DerizInfluence(Type::All);
    if (hasLid && !hit.IsSpecial()) return;
    ShowEffect(hasLid ? PARTICLE_COKE_COVER : PARTICLE_COKE, item.Position(), hasLid ? 0 : item.LifeIndex());
    Play(hasLid ? Sound::CokeBoxCover : Sound::Coke);
    LoseLife();
  }

  void OnDeath() override {
    ShowEffect(PARTICLE_COKE_BOTTOM);
    Play(Sound::CokeBoxBottom);
  }
};

}  // namespace

std::unique_ptr<PieceElement> MakeCoke(LevelRun& run, EliminateItem& item) { return Make<Coke>(run, item); }

}  // namespace deriz
