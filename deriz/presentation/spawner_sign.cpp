#include "deriz/presentation/spawner_sign.h"

#include "deriz/board/pieces/piece_definition.h"
#include "deriz/presentation/piece_look.h"
#include "engine/core/object.h"
#include "engine/draw/sprite.h"

namespace deriz {

void ShowSpawnTypes(engine::Object& sign, std::span<const EliminateItemType> types, float angle) {
  sign.SetAngle(angle);
  if (types.empty() || types.size() > 2) return;

  engine::Object& icons = sign.Need(types.size() == 1 ? "one" : "two");
  icons.SetActive(true);
  for (size_t i = 0; i < types.size(); ++i) {
    const PieceDefinition* definition = FindDefinition(types[i]);
    engine::Object& icon = icons.Child(i);
    icon.SetAngle(-angle);
    icon.Need<engine::Sprite>().SetPicture(PiecePicture(types[i], definition ? definition->totalLifeCount - 1 : 0));
  }
}

}  // namespace deriz
