#include <array>

#include "deriz/board/board_host.h"
#include "deriz/board/level/level_data.h"
#include "deriz/board/pages/page.h"
#include "deriz/elements/board_object.h"
#include "deriz/elements/element_kinds.h"
#include "deriz/elements/elements.h"
#include "deriz/elements/looks/slots_show.h"
#include "deriz/reactions/generation.h"
#include "deriz/reactions/react.h"
#include "deriz/words/effect_names.h"
#include "engine/core/random.h"

namespace deriz {
namespace {

using namespace EliminateConstant;
using Sound = EliminateSoundType;
using Type = EliminateItemType;

// Once a special piece has broken its cover, every hit rolls one of three columns to the same prize, and the third pays
// out. A move without a hit rolls them back and brings the next prize.
class EliminateSlots : public BoardObject {
 public:
  EliminateSlots(LevelRun& run, EliminateItem& item)
      : BoardObject(run, item), machine(Show().Need<SlotsShow>("slots")) {}

  void SetUp(const EliminateItemData& record, CellSpan cells) override {
    BoardObject::SetUp(record, cells);
    for (const int prize : record.slotsTypes) propItemTypes.push_back(static_cast<Type>(prize));
    ShowPrize();
  }

  bool IsListenerCanDestroy(const EliminateItem&) const override { return showPropColumnCount < SlotsShow::kColumns; }

  void OnOneInteractionDoneBeforeReaction() override { destroyedThisRound = isInteractionDoneCalledThisRound = false; }

  // It hears this once for every part.
  void OnOneInteractionReactionDone() override {
    const bool wasLeftAlone = !std::exchange(destroyedThisRound, false);
    const bool isFirstCall = !std::exchange(isInteractionDoneCalledThisRound, true);
    if (!wasLeftAlone || !isFirstCall || showPropColumnCount == 0 || showPropColumnCount == SlotsShow::kColumns) return;
    machine.RollBack(std::exchange(showPropColumnCount, 0));
    propItemTypeIndex = (propItemTypeIndex + 1) % propItemTypes.size();
    ShowPrize();
  }

 private:
  void OnPartHit(const PartHit& hit) override {
    if (isCovered && hit.IsColour()) return;
    destroyedThisRound = true;
    if (std::exchange(isCovered, false)) {
      machine.Uncover();
      ShowEffect(PARTICLE_SLOTS_COVER);
      Play(Sound::SlotsCoverDestroy);
    } else if (showPropColumnCount < SlotsShow::kColumns) {
      ShowEffect(PARTICLE_GENERATE, machine.PropShowPoints()[showPropColumnCount]);
      machine.Roll(showPropColumnCount++);
      Play(Sound::SlotsScroll);
      if (showPropColumnCount == SlotsShow::kColumns) item.Run(PropDoneShowing());
    }
    item.SetLifeIndex(SlotsShow::kColumns - showPropColumnCount);
    item.Look().animator.Jump();
  }

  engine::Routine PropDoneShowing() {
    const engine::Hold awaited = DelayOutcome();
    co_await engine::Seconds(elements.settings.slots.propShowTimeCost);
    machine.Celebrate();
    Play(Sound::SlotsBodyDestroy);
    co_await engine::Seconds(elements.settings.slots.propShowDoneTimeCost);

    std::array<Type, SlotsShow::kColumns> prizes;
    for (Type& prize : prizes) {
      prize = propItemTypes[propItemTypeIndex];
      if (prize == Type::Vertical && item.Host().Random().Whole(0, 10) % 2 == 1) prize = Type::Horizon;
    }
    reactions.generation.SlotsGenerateItems(prizes, machine.PropShowPoints());
    ShowEffect(PARTICLE_SLOTS_BODY);
    item.ForceDestroy(kNoReaction, kNoDelay);
    item.Host().FreshTarget(Type::Slots, -1, /*isPreFresh=*/false);
  }

  void ShowPrize() const {
    const Type prize = propItemTypes[propItemTypeIndex];
    const bool isSuper = prize == Type::Exchange && item.Host().IsSuperExchangeMode();
    machine.SetPrize(isSuper ? PiecePicture(prize, "super") : PiecePicture(prize, 0));
  }

  SlotsShow& machine;
  std::vector<Type> propItemTypes;
  size_t propItemTypeIndex = 0;
  int showPropColumnCount = 0;
  bool isCovered = true;
  bool destroyedThisRound = false;
  bool isInteractionDoneCalledThisRound = false;
};

}  // namespace

std::unique_ptr<PieceElement> MakeSlots(LevelRun& run, EliminateItem& item) { return Make<EliminateSlots>(run, item); }

}  // namespace deriz
