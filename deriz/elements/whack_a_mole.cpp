#include "deriz/board/board_host.h"
#include "deriz/board/pages/page.h"
#include "deriz/elements/board_object.h"
#include "deriz/elements/element_kinds.h"
#include "deriz/elements/looks/whack_a_mole_show.h"
#include "deriz/words/effect_names.h"

namespace deriz {
namespace {

using namespace EliminateConstant;
using Sound = EliminateSoundType;
using Type = EliminateItemType;

// A cheese with a mole for each life. After a move that leaves it alone, one of them comes back.
class WhackAMole : public BoardObject {
 public:
  WhackAMole(LevelRun& run, EliminateItem& item) : BoardObject(run, item), moles(Show().Need<EliminateWhackAMole>()) {}

  void OnOneInteractionDoneBeforeReaction() override { isThisRoundMoleSetted = false; }

  void OnOneInteractionReactionDone() override {
    const bool isFull = item.LifeIndex() >= item.TotalLifeCount() - 1;
    if (item.WasHitThisTurn() || isThisRoundMoleSetted || item.IsDying() || isFull) return;
    isThisRoundMoleSetted = true;
    item.SetLifeIndex(item.LifeIndex() + 1);
    item.Host().FreshTarget(Type::WhackAMole, 1, /*isPreFresh=*/false);
    moles.ChangeLife(item.LifeIndex());
    Play(Sound::WhackAMoleMoleShow);
  }

 private:
  void OnPartHit(const PartHit&) override {
    ShowEffect(PARTICLE_WHACK_A_MOLE_HIDE, moles.MolePosition(item.LifeIndex()));
    moles.ChangeLife(item.LifeIndex() - 1);
    if (!LoseLife()) Play(Sound::WhackAMoleMoleHide);
  }

  void OnDeath() override {
    ShowEffect(PARTICLE_WHACK_A_MOLE);
    Play(Sound::WhackAMoleCheeseBreak);
  }

  EliminateWhackAMole& moles;
  bool isThisRoundMoleSetted = false;
};

}  // namespace

std::unique_ptr<PieceElement> MakeWhackAMole(LevelRun& run, EliminateItem& item) { return Make<WhackAMole>(run, item); }

}  // namespace deriz
