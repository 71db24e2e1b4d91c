#include "deriz/board/board_host.h"
#include "deriz/board/level/object_plan.h"
#include "deriz/board/pages/page.h"
#include "deriz/elements/board_object.h"
#include "deriz/elements/element_kinds.h"
#include "deriz/reactions/react.h"
#include "deriz/reactions/target_flights.h"
#include "engine/core/format.h"
#include "engine/core/scene.h"

namespace deriz {
namespace {

using Sound = EliminateSoundType;
using Type = EliminateItemType;

// A gummy bear that lies under mint. The mint's pieces are its parts, and it is free when all of them have gone.
class Letter : public BoardObject {
 public:
  using BoardObject::BoardObject;

  void SetUp(const EliminateItemData& record, CellSpan cells) override {
    Parts mint;
    for (const EliminateGrid* cell : cells) {
      EliminateItem* floor = cell->GetItemInLayer(FindDefinition(Type::UnderGrass1)->layer);
      if (floor && IsBetween(floor->GetItemType(), Type::UnderGrass1, Type::UnderGrass2)) mint.emplace_back(floor);
    }
    if (mint.empty()) {
      const Coord at = OwnCell();
      item.scene.log.Warning(engine::Format("<color=red>冰下果冻小熊[{0},{1}]没有覆盖的冰块！</color>", at.h, at.w));
      return;
    }
    SetItemListeners(std::move(mint));

    // Its picture is half a cell by one, and stands upright.
    const Coord size = SizeOfLetter(record.itemType);
    item.SetPosition(item.Position() + engine::Vec3(size.w - 1, 1 - size.h) * (GRID_SIDE_SIZE / 2));
    item.object.SetScale(static_cast<float>(std::max(size.h, size.w)));
    item.object.SetAngle(size.w > size.h ? 90 : 0);
  }

 private:
  void OnPartHit(const PartHit&) override {
    if (!LoseLife()) return;
    Play(Sound::Letter);
    if (item.Host().IsTarget(Type::Letter)) LetterFly();
  }

  void LetterFly() {
    Show().SetActive(false);
    FlyInfo flight = FlyInfo::Of(item, Type::Letter);
    flight.flyType = item.FlyTypeOnDestroy();
    reactions.flights.TargetFlyReaction({&flight, 1});
  }
};

}  // namespace

std::unique_ptr<PieceElement> MakeLetter(LevelRun& run, EliminateItem& item) { return Make<Letter>(run, item); }

}  // namespace deriz
