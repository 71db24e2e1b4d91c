#include "deriz/elements/board_object.h"
#include "deriz/elements/element_kinds.h"

namespace deriz {
namespace {

// A part that does more than take hits for its object.
class ObjectPart : public LevelPiece {
 public:
  ObjectPart(LevelRun& run, EliminateItem& item) : LevelPiece(run, item), lifeShows(Show()) {}

  std::optional<bool> EnableDestroy(EliminateItemType) const override {
    using enum EliminateItemType;
    const EliminateItemType type = item.GetOriginItemType();
    if (type != SlotsListener && type != MagnetListener && type != ChargeLightningListener) return std::nullopt;
    const BoardObject* whole = BoardObject::Of(item.GetItemController());
    return whole && whole->IsListenerCanDestroy(item);
  }

  void OnPlaced() override { lifeShows.Show(item.LifeIndex()); }
  void OnHit() override { lifeShows.Show(item.LifeIndex()); }

 private:
  LifeShows lifeShows;
};

}  // namespace

std::unique_ptr<PieceElement> MakeObjectPart(LevelRun& run, EliminateItem& item) { return Make<ObjectPart>(run, item); }

}  // namespace deriz
