#include "deriz/board/pages/page.h"
#include "deriz/elements/board_object.h"
#include "deriz/elements/element_kinds.h"
#include "deriz/reactions/generation.h"
#include "deriz/reactions/react.h"
#include "deriz/words/effect_names.h"

namespace deriz {
namespace {

using namespace EliminateConstant;
using Sound = EliminateSoundType;

// By the life index that a hit leaves.
constexpr std::string_view kStraps[] = {PARTICLE_BEAR_GENERATOR2, PARTICLE_BEAR_GENERATOR3, PARTICLE_BEAR_GENERATOR4,
                                        PARTICLE_BEAR_GENERATOR5};

// A picnic basket that throws three doughnuts to the top of the board when it breaks.
class BearGenerator : public BoardObject {
 public:
  using BoardObject::BoardObject;

 private:
  void OnPartHit(const PartHit&) override {
    if (LoseLife()) return;
    ShowEffect(kStraps[item.LifeIndex()]);
    Play(item.LifeIndex() == 0 ? Sound::BearGenerator2 : Sound::BearGenerator345);
  }

  void OnDeath() override {
    ShowEffect(PARTICLE_BEAR_GENERATOR1);
    Play(Sound::BearGenerator1);
    reactions.generation.GenerateBears(*item.GetContainGrid());
  }
};

}  // namespace

std::unique_ptr<PieceElement> MakeBearGenerator(LevelRun& run, EliminateItem& item) {
  return Make<BearGenerator>(run, item);
}

}  // namespace deriz
