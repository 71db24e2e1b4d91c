#pragma once

#include <string_view>

#include "deriz/board/pieces/piece.h"
#include "deriz/board/pieces/piece_element.h"
#include "deriz/words/sound_type.h"

namespace deriz {

class EliminateReact;
class Elements;
class LevelRun;
struct EliminateItemData;

// The behaviour of a piece that needs more of the level than the board. Prefer `item.Host()`, `reactions` and
// `elements` to the whole run.
class LevelPiece : public PieceElement {
 public:
  LevelPiece(LevelRun& run, EliminateItem& item);

  EliminateItem& Item() const { return item; }
  // Called once the page is built, for a piece of one cell that the level has placed.
  virtual void TakeRecord(const EliminateItemData& /*record*/) {}

 protected:
  // The parent of all that is seen of it.
  engine::Object& Show() const { return item.Look().Show(); }
  void Play(EliminateSoundType sound, int index = 0) const;
  void ShowEffect(std::string_view name, engine::Vec3 position, int lifeIndex = 0) const;
  // Shows it in the middle of the piece's picture.
  void ShowEffect(std::string_view name) const { ShowEffect(name, Show().World()); }

  LevelRun& run;
  EliminateReact& reactions;
  Elements& elements;
};

}  // namespace deriz
