#include "deriz/elements/level_piece.h"

#include "deriz/manager/level_run.h"
#include "deriz/presentation/sound.h"

namespace deriz {

LevelPiece::LevelPiece(LevelRun& run, EliminateItem& item)
    : PieceElement(item), run(run), reactions(run.reactions), elements(run.elements) {}

void LevelPiece::Play(EliminateSoundType sound, int index) const {
  if (!run.settings.muteSound) run.sounds.PlaySound(sound, item.Position(), /*timeControl=*/true, index);
}

void LevelPiece::ShowEffect(std::string_view name, engine::Vec3 position, int lifeIndex) const {
  run.effects.ShowBaseParticle(name, position, {.lifeIndex = lifeIndex});
}

}  // namespace deriz
