#include "deriz/presentation/background.h"

#include "engine/core/scene.h"
#include "engine/draw/stage.h"

namespace deriz {

engine::PictureRef EliminateBackground::BackgroundSprite(std::string_view backgroundName) const {
  engine::Pictures& pictures = scene.stage.pictures;
  engine::PictureRef named = pictures.Find(std::string(prePath).append(backgroundName));
  return named ? named : pictures.Get(std::string(prePath).append(normal));
}

}  // namespace deriz
