#include "deriz/board/board_host.h"
#include "deriz/board/pages/page.h"
#include "deriz/elements/board_object.h"
#include "deriz/elements/element_kinds.h"
#include "deriz/words/effect_names.h"
#include "engine/core/format.h"

namespace deriz {
namespace {

using namespace EliminateConstant;
using Sound = EliminateSoundType;
using Type = EliminateItemType;

constexpr int kHenLives = 5;
constexpr int kChicks = 10;

// Ten chicks, which any hit takes, in front of a china hen that only special pieces crack.
class ChickenTarget : public BoardObject {
 public:
  using BoardObject::BoardObject;

 private:
  void OnPartHit(const PartHit& hit) override {
    const int life = item.LifeIndex();
    if (life < kHenLives && hit.IsColour()) return;
    if (LoseLife()) {
      ShowEffect(PARTICLE_CHICKEN_TARGET_HARD_PANEL);
      Play(Sound::ChickenTargetHardPanel);
      item.Host().FreshTarget(Type::ChickenTarget, -1, /*isPreFresh=*/false);
    } else if (life < kHenLives) {
      ShowEffect(PARTICLE_CHICKEN_TARGET_CHICKEN);
      Play(Sound::ChickenTargetChicken);
    } else {
      TakeChick(kHenLives + kChicks - life);
    }
  }

  void TakeChick(int number) {
    if (number == kChicks) {
      ShowEffect(PARTICLE_CHICKEN_TARGET_RED_PANEL);
      Play(Sound::ChickenTargetRedPanel);
    }
    ShowEffect(PARTICLE_CHICKEN_TARGET_CHICK, Show().Need(engine::Format("chicks/chick_target{0}", number)).World());
    Play(Sound::ChickenTargetChick);
  }
};

}  // namespace

std::unique_ptr<PieceElement> MakeChickenTarget(LevelRun& run, EliminateItem& item) {
  return Make<ChickenTarget>(run, item);
}

}  // namespace deriz
