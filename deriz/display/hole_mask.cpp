#include "deriz/display/hole_mask.h"

#include "deriz/board/pages/page.h"
#include "deriz/manager/eliminate_manager.h"
#include "deriz/manager/level_run.h"
#include "deriz/presentation/mask_textures.h"
#include "deriz/presentation/material_effects.h"
#include "deriz/words/effect_names.h"
#include "deriz/words/item_names.h"
#include "engine/draw/camera.h"
#include "engine/draw/sprite.h"
#include "engine/ui/image.h"

namespace deriz {
namespace {

using enum GridPart;

// The rim extends into the neighbouring cells. If it were fully open, it would show there as slivers.
constexpr float kRimOpenness = 0.15f;

struct Quarter {
  Coord corner;
  GridPart square, rounded;
};

constexpr Quarter kQuarters[] = {
    {{1, 1}, backgroundRightTop, backgroundRightTopSmall},
    {{1, -1}, backgroundLeftTop, backgroundLeftTopSmall},
    {{-1, 1}, backgroundRightBottom, backgroundRightBottomSmall},
    {{-1, -1}, backgroundLeftBottom, backgroundLeftBottomSmall},
};

}  // namespace

FixedList<GridPart, 8> HoleParts(const Grid<bool>& open, Coord at, HoleFill fill) {
  FixedList<GridPart, 8> parts;
  if (open.At(at) && fill == HoleFill::Whole) parts.push_back(background);
  if (open.At(at) && fill == HoleFill::Quarters) {
    for (const auto& [corner, square, rounded] : kQuarters) {
      const bool touches = open.At(at + corner) || open.At(at.h + corner.h, at.w) || open.At(at.h, at.w + corner.w);
      parts.push_back(touches ? square : rounded);
    }
  }
  for (const GridPart rim : FrameParts(open, at)) parts.push_back(rim);
  return parts;
}

// The shapes of the holes only exist for the moment in which they are drawn into the texture.
void HoleMask::Cut(const Grid<bool>& open) {
  engine::Object& holes = run.root.Add("holes");
  holes.layer = EliminateConstant::LAYER_HOLE;
  for (const Coord at : kAllCoords) {
    const auto parts = HoleParts(open, at, fill);
    engine::Object* hole =
        parts.empty() ? nullptr : run.manager.pool.GetInstance(EliminateConstant::GRID_BACKGROUND, holes);
    if (!hole) continue;
    hole->SetWorld(run.Page().GetGridPosition(at.h, at.w));
    auto& shapes = hole->Need<EliminateGridBackground>();
    for (const GridPart rim : FrameParts(open, at)) shapes.Show(rim);
    for (engine::Sprite* rim : hole->All<engine::Sprite>()) rim->SetAlpha(kRimOpenness);
    for (const GridPart part : std::span(parts.begin(), parts.size() - FrameParts(open, at).size())) shapes.Show(part);
  }
  CreateTutoralMask(maskCamera, *maskCamera.object.Need<EliminateMask>().maskMaterial, texture);
  holes.Destroy();
  image.OwnMaterial().SetTexture(engine::kMainTexture, texture);
}

}  // namespace deriz
