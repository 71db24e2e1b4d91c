#include "deriz/presentation/grid_background.h"

#include <algorithm>

#include "engine/core/object.h"
#include "engine/draw/sprite.h"

namespace deriz {
namespace {

using enum GridPart;

// Dye marks lie between the ground and the flash.
constexpr int kGroundOrder = -200;
constexpr int kFlashOrder = 100;
constexpr int kFrameOrder = 200;

constexpr Coord kTopLeft = {1, -1}, kTopRight = {1, 1}, kBottomLeft = {-1, -1}, kBottomRight = {-1, 1};

struct PartLook {
  std::string_view picture;
  Coord corner = {};
};

// In the order of GridPart.
constexpr PartLook kLooks[] = {
    {"bed"},
    {"cell_b"},
    {"cell_a"},
    {"edge_left_up", kTopLeft},
    {"edge_left_down", kBottomLeft},
    {"edge_right_up", kTopRight},
    {"edge_right_down", kBottomRight},
    {"edge_top_left", kTopLeft},
    {"edge_top_right", kTopRight},
    {"edge_bottom_left", kBottomLeft},
    {"edge_bottom_right", kBottomRight},
    {"in_top_left", kTopLeft},
    {"in_top_right", kTopRight},
    {"in_bottom_left", kBottomLeft},
    {"in_bottom_right", kBottomRight},
    {"out_top_left", kTopLeft},
    {"out_top_right", kTopRight},
    {"out_bottom_left", kBottomLeft},
    {"out_bottom_right", kBottomRight},
    {"quarter_left_top", kTopLeft},
    {"quarter_right_top", kTopRight},
    {"quarter_left_bottom", kBottomLeft},
    {"quarter_right_bottom", kBottomRight},
    {"quarter_left_top_small", kTopLeft},
    {"quarter_right_top_small", kTopRight},
    {"quarter_left_bottom_small", kBottomLeft},
    {"quarter_right_bottom_small", kBottomRight},
};

// What each corner of a position shows. That depends on which of its three neighbours at that corner are cells.
struct CornerParts {
  Coord corner;
  GridPart alone, besideOnly, aboveOrBelowOnly, inner;
};
constexpr CornerParts kCorners[] = {
    {kTopLeft, outTopLeft, topLeft, leftUp, inTopLeft},
    {kTopRight, outTopRight, topRight, rightUp, inTopRight},
    {kBottomLeft, outBottomLeft, bottomLeft, leftDown, inBottomLeft},
    {kBottomRight, outBottomRight, bottomRight, rightDown, inBottomRight},
};

constexpr bool IsQuarter(GridPart part) { return part >= backgroundLeftTop; }
constexpr bool IsFrame(GridPart part) { return part >= leftUp && !IsQuarter(part); }

}  // namespace

FixedList<GridPart, 4> FrameParts(const Grid<bool>& area, Coord at) {
  FixedList<GridPart, 4> parts;
  for (const CornerParts& choice : kCorners) {
    const bool beside = area.At(at.h, at.w + choice.corner.w);
    const bool aboveOrBelow = area.At(at.h + choice.corner.h, at.w);
    if (!area.At(at)) {
      if (beside && aboveOrBelow) parts.push_back(choice.inner);
    } else if (!area.At(at + choice.corner) && !(beside && aboveOrBelow)) {
      parts.push_back(beside ? choice.besideOnly : aboveOrBelow ? choice.aboveOrBelowOnly : choice.alone);
    }
  }
  return parts;
}

void EliminateGridBackground::Show(GridPart part) {
  if (engine::Sprite* sprite = Find(part)) return sprite->object.SetActive(true);
  const auto& [picture, corner] = kLooks[static_cast<int>(part)];
  const engine::Vec2 position = engine::Vec2(corner.w, corner.h) * (IsFrame(part) ? frameOffset : GRID_SIDE_SIZE / 4);
  const int order = IsFrame(part) ? kFrameOrder : part == background ? kGroundOrder - 1 : kGroundOrder;
  made.push_back({part, &AddSprite(picture, position, order)});
}

bool EliminateGridBackground::IsShown(GridPart part) const {
  const engine::Sprite* sprite = Find(part);
  return sprite && sprite->enabled && sprite->object.Active();
}

void EliminateGridBackground::HideOnePieces(GridPart part) {
  if (engine::Sprite* sprite = Find(part)) sprite->object.SetActive(false);
}

void EliminateGridBackground::HideAllPieces() {
  for (const auto& [part, sprite] : made) {
    if (!IsQuarter(part)) sprite->object.SetActive(false);
  }
  if (effectRenderer) effectRenderer->enabled = false;
}

void EliminateGridBackground::DrawStaticPieces(bool drawn) {
  for (const auto& [part, sprite] : made) {
    if (!IsQuarter(part)) sprite->enabled = drawn;
  }
}

void EliminateGridBackground::ShowGridEffect() {
  if (!effectRenderer) effectRenderer = &AddSprite("flash", {}, kFlashOrder);
  rate = 0;
  effectRenderer->enabled = true;
  effectRenderer->SetColor(effectColors(rate));
  SetAdvancing(true);
}

bool EliminateGridBackground::IsFlashing() const { return effectRenderer && effectRenderer->enabled; }

void EliminateGridBackground::Advance() {
  effectRenderer->SetColor(effectColors(rate));
  if (rate >= 1) {
    effectRenderer->enabled = false;
    SetAdvancing(false);
  }
  rate += engine::kStep * effectSpeed;
}

engine::Sprite* EliminateGridBackground::Find(GridPart part) const {
  const auto found = std::ranges::find(made, part, &Made::part);
  return found == made.end() ? nullptr : found->sprite;
}

engine::Sprite& EliminateGridBackground::AddSprite(std::string_view picture, engine::Vec2 position, int order) {
  engine::Object& child = object.Add(std::string(picture));
  child.SetPosition(position);
  auto& sprite = child.Add<engine::Sprite>();
  sprite.SetPicture(pictures + std::string(picture));
  sprite.pixelsPerUnit = pixelsPerUnit;
  sprite.order = order;
  return sprite;
}

}  // namespace deriz
