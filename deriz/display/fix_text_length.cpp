#include "deriz/display/fix_text_length.h"

#include "engine/draw/particles.h"
#include "engine/draw/sprite.h"
#include "engine/ui/image.h"
#include "engine/ui/rect.h"

namespace deriz {

void FixTextLengthObject::FixLength(int length) const {
  const float width = lengthOf1Pixel * static_cast<float>(length);
  if (sizedParticles) sizedParticles->size = {width, width};
  if (spreadParticles) spreadParticles->radius = {0, width};
  if (image) image->GetRect().SetWidth(width);
  if (sprite) sprite->object.SetScale({width, sprite->object.Scale().y});
}

}  // namespace deriz
