#include "deriz/board/pages/page.h"
#include "deriz/elements/element_kinds.h"
#include "deriz/elements/elements.h"
#include "deriz/elements/level_piece.h"

namespace deriz {
namespace {

// A piece that is drawn as part of an area. The area has to be drawn again however the piece comes and goes.
class AreaPiece : public LevelPiece {
 public:
  using LevelPiece::LevelPiece;

  void OnPlaced() override { elements.OnAreaChanged(); }
  void OnHit() override { elements.OnAreaChanged(); }
  void OnRemoved() override { elements.OnAreaChanged(); }
};

}  // namespace

std::unique_ptr<PieceElement> MakeAreaPiece(LevelRun& run, EliminateItem& item) { return Make<AreaPiece>(run, item); }

}  // namespace deriz
