#include "deriz/elements/looks/area_show.h"

#include "deriz/elements/looks/cell_sprite.h"
#include "deriz/rules/random_choices.h"
#include "engine/core/scene.h"
#include "engine/draw/painter.h"
#include "engine/draw/stage.h"

namespace deriz {
namespace {

using enum AreaPart;

constexpr int kInside = 15;

constexpr std::string_view kPieceNames[] = {
    "fill",           "line_top",        "line_bottom",    "line_left",        "line_right",
    "out_left_top",   "out_left_bottom", "out_right_top",  "out_right_bottom", "in_left_top",
    "in_left_bottom", "in_right_top",    "in_right_bottom"};

constexpr FixedList<AreaPart, 2> kPiecesByCode[] = {
    {},
    {OutRightTop},
    {OutLeftTop},
    {LineTop},
    {OutLeftBottom},
    {OutLeftBottom, OutRightTop},
    {LineLeft},
    {InLeftTop},
    {OutRightBottom},
    {LineRight},
    {OutRightBottom, OutLeftTop},
    {InRightTop},
    {LineBottom},
    {InRightBottom},
    {InLeftBottom},
    {Fill},
};

}  // namespace

int AreaCornerCode(const Grid<bool>& cells, Coord corner) {
  const auto [h, w] = corner;
  return cells.At(h, w - 1) * 8 + cells.At(h, w) * 4 + cells.At(h - 1, w) * 2 + cells.At(h - 1, w - 1);
}

FixedList<AreaPart, 2> PiecesOfCorner(int code) { return kPiecesByCode[code]; }

void AreaShow::Create() {
  Drawable::Create();
  cells(0, 0) = isLone;
  for (size_t i = 0; i < pictures.size(); ++i) {
    pictures[i] = scene.stage.pictures.Get("overlays/" + area + "_" + std::string(kPieceNames[i]));
  }
}

void AreaShow::SetCells(std::span<const Coord> covered) {
  cells = {};
  for (const Coord at : covered) cells[at] = true;
}

void AreaShow::Draw(engine::Painter& painter) {
  for (int h = 0; h <= MAX_GRID_HEIGHT; ++h) {
    for (int w = 0; w <= MAX_GRID_WIDTH; ++w) DrawCorner(painter, {h, w}, AreaCornerCode(cells, {h, w}));
  }
}

void AreaShow::DrawCorner(engine::Painter& painter, Coord corner, int code) {
  for (const AreaPart piece : PiecesOfCorner(code)) {
    DrawAtCorner(painter, *pictures[static_cast<size_t>(piece)], corner, color);
  }
}

// Leaves out half a texel on each side. Otherwise the gaps in the atlas would show as seams between the pieces.
void AreaShow::DrawAtCorner(engine::Painter& painter, const engine::Picture& picture, Coord corner,
                            engine::Color color) {
  constexpr float kRim = 0.5f / kPixelsPerCell;
  const engine::Box uv{picture.uv.At({kRim, kRim}), picture.uv.At({1 - kRim, 1 - kRim})};
  std::vector<engine::Vertex>& quads = painter.SpareQuads();
  engine::AppendQuad(quads, {PositionOf(corner - Coord{1, 1}), PositionOf(corner)}, uv, engine::Color32::From(color));
  painter.Draw(&picture, quads);
}

void EliminateVirusShow::Create() {
  AreaShow::Create();
  if (bubbleNames.empty()) return;
  for (engine::PictureRef& bubble : bubbles) bubble = scene.stage.pictures.Get(Pick(bubbleNames, scene.looks));
}

void EliminateVirusShow::DrawCorner(engine::Painter& painter, Coord corner, int code) {
  AreaShow::DrawCorner(painter, corner, code);
  if (code == kInside && bubbles[corner]) DrawAtCorner(painter, *bubbles[corner], corner, color);
}

}  // namespace deriz
