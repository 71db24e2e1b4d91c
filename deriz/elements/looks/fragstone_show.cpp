#include "deriz/elements/looks/fragstone_show.h"

#include "deriz/elements/looks/cell_sprite.h"
#include "deriz/rules/random_choices.h"
#include "engine/core/scene.h"
#include "engine/motion/clip_player.h"

namespace deriz {
namespace {

constexpr float kGlowRim = 0.4f;
constexpr float kSpotMargin = 0.152f;
constexpr float kSmallPrint = 0.7f, kLargePrint = 1.3f;

}  // namespace

void FragstoneShow::SetFragstone(int width, int height) {
  size = engine::ToVec2(width, height) * GRID_SIDE_SIZE;
  object.Need<engine::Sprite>("anima/panel").size = size;
  object.Need<engine::Sprite>("anima/shadow").size = size;
  object.Need<engine::Sprite>("anima/glow").size = size + engine::Vec2{kGlowRim, kGlowRim};

  engine::Object& decals = object.Need("anima/decals");
  const engine::Vec2 reach = size / 2 - engine::Vec2{kSpotMargin, kSpotMargin};
  for (int i = 0; i < width * height; ++i) {
    const engine::Vec2 position{scene.looks.Real(-reach.x, reach.x), scene.looks.Real(-reach.y, reach.y)};
    AddCellSprite(decals, Pick(spots, scene.looks), position);
  }
  if (width == 1 || height == 1) return AddPrints(decals, width, height, kSmallPrint);

  AddPrints(decals, width / 2, height / 2, kLargePrint);
  const engine::Vec2 toCorner = PositionOf({height - 1, width - 1}) / 2;
  for (const engine::Vec2 point : engine::Box{-toCorner, toCorner}.Corners()) AddCellSprite(decals, corner, point);
}

void FragstoneShow::AddPrints(engine::Object& decals, int columns, int rows, float scale) const {
  for (int row = 0; row < rows; ++row) {
    for (int column = 0; column < columns; ++column) {
      const engine::Vec2 share{(static_cast<float>(column) + 0.5f) / static_cast<float>(columns),
                               (static_cast<float>(row) + 0.5f) / static_cast<float>(rows)};
      AddCellSprite(decals, Pick(prints, scene.looks), size * share - size / 2).object.SetScale(scale);
    }
  }
}

void FragstoneShow::MoveInto(engine::Object& copy, float scale) {
  const auto hang = [&copy, scale](engine::Object& part, std::string_view holder) {
    part.SetParent(copy.Find(holder) ? copy.Need(holder) : copy, engine::Keep::Local);
    part.SetScale(scale);
    part.SetActive(true);
  };
  hang(object.Need("anima/shadow"), "shadow");
  hang(object, "show");
  object.Need<engine::ClipPlayer>("anima").Play("pop");
}

}  // namespace deriz
