#include "frame/effects/gold_name.h"

#include <algorithm>

#include "engine/core/scene.h"
#include "engine/draw/stage.h"
#include "engine/ui/text.h"

namespace game {

constexpr float kExtraRange = 0.24f;

void GoldName::SetUp() {
  const engine::MaterialRef gold = scene.stage.materials.Get("Material/UIGoldName");
  object.Need<engine::Text>().material = gold ? gold->Copy() : nullptr;
}

void GoldName::SetText(std::string_view content) {
  SetUp();
  object.Need<engine::Text>().SetText(content);
  Adjust();
}

void GoldName::Adjust() {
  auto& text = object.Need<engine::Text>();
  if (!text.material) return;
  const engine::Vec2 size = text.GetRect().Size();
  text.material->Set("_Border", engine::Vec4{0, size.x, -size.y / 2, size.y / 2});
  text.material->Set("_Range", size.x > 0 ? std::min(text.PreferredWidth() / size.x, 1.0f) : 1.0f);
  text.material->Set("_ExtraRange", kExtraRange);
}

}  // namespace game
