#include "deriz/board/pages/page.h"
#include "deriz/elements/board_object.h"
#include "deriz/elements/element_kinds.h"
#include "deriz/reactions/react.h"
#include "deriz/reactions/spreading.h"
#include "deriz/words/effect_names.h"

namespace deriz {
namespace {

using namespace EliminateConstant;
using Sound = EliminateSoundType;

constexpr float kLayingDelay = 0.01f;
// By the life index that a hit leaves.
constexpr std::string_view kSlabs[] = {PARTICLE_ICE_GENERATOR_COVER1, PARTICLE_ICE_GENERATOR_COVER2,
                                       PARTICLE_ICE_GENERATOR_COVER3, PARTICLE_ICE_GENERATOR_COVER4};

// A block of ice under four slabs. When it breaks, it lays mint on its cells and all round them.
class IceGenerator : public BoardObject {
 public:
  using BoardObject::BoardObject;

 private:
  void OnPartHit(const PartHit&) override {
    if (LoseLife()) return;
    ShowEffect(kSlabs[item.LifeIndex()], Show().Need("slabs").Child(item.LifeIndex()).World());
    Play(item.LifeIndex() < 2 ? Sound::IceGenerator123 : Sound::IceGenerator45);
  }

  void OnDeath() override {
    ShowEffect(PARTICLE_ICE_GENERATOR_BODY);
    Play(Sound::IceGenerator123);
    reactions.Start(reactions.spreading.GenerateIce(*item.GetContainGrid(), kLayingDelay));
  }
};

}  // namespace

std::unique_ptr<PieceElement> MakeIceGenerator(LevelRun& run, EliminateItem& item) {
  return Make<IceGenerator>(run, item);
}

}  // namespace deriz
