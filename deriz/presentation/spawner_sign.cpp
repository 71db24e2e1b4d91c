#include "deriz/presentation/spawner_sign.h"

#include "engine/core/object.h"
#include "engine/draw/sprite.h"

namespace deriz {

void ShowSpawnTypes(engine::Object& sign, std::span<const std::string> pictures, float angle) {
  sign.SetAngle(angle);
  if (pictures.empty() || pictures.size() > 2) return;

  engine::Object& icons = sign.Need(pictures.size() == 1 ? "one" : "two");
  icons.SetActive(true);
  for (size_t i = 0; i < pictures.size(); ++i) {
    engine::Object& icon = icons.Child(i);
    icon.SetAngle(-angle);
    icon.Need<engine::Sprite>().SetPicture(pictures[i]);
  }
}

}  // namespace deriz
