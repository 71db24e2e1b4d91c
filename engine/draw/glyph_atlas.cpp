#include "engine/draw/glyph_atlas.h"

#include <utility>

#include "engine/draw/distance_field.h"
#include "engine/draw/face.h"
#include "engine/draw/font.h"

namespace engine {
namespace {

constexpr double kRebuildThreshold = 0.75;
constexpr int kShapePixelsPerEm = GlyphAtlas::kTexelsPerEm * kDistanceSampling;

Face::Shape UnknownCharacter() {
  constexpr int kEm = kShapePixelsPerEm, kWidth = kEm / 2, kHeight = kEm * 7 / 10, kLine = kEm / 12;
  Face::Shape box{Bitmap(kWidth, kHeight, 1), kLine, 0};
  for (int y = 0; y < kHeight; ++y) {
    for (int x = 0; x < kWidth; ++x) {
      if (std::min({x, y, kWidth - 1 - x, kHeight - 1 - y}) < kLine) *box.coverage.At(x, y) = 255;
    }
  }
  return box;
}

}  // namespace

void GlyphAtlas::BeginFrame() {
  ++frame;
  const bool makesRoom = std::exchange(wanted, 0) < stored * kRebuildThreshold;
  if (!full || !makesRoom) return;
  full = false;
  ++edition;
  stored = shelfX = shelfY = shelfHeight = 0;
}

bool GlyphAtlas::Prepare(Glyph& glyph) {
  if (glyph.blank) return false;
  if (std::exchange(glyph.frame, frame) != frame) ++wanted;
  if (glyph.edition == edition) return true;
  if (full) return false;
  const Face::Shape shape = glyph.face ? glyph.face->Render(glyph.index, kShapePixelsPerEm) : UnknownCharacter();
  glyph.blank = shape.coverage.bytes.empty();
  if (glyph.blank) return false;

  Bitmap field = DistanceField(shape.coverage, glyph.face ? glyph.face->Weight() * kTexelsPerEm : 0);
  if (shelfX + field.width > kSide) {
    shelfY += std::exchange(shelfHeight, 0);
    shelfX = 0;
  }
  full = shelfY + field.height > kSide;
  if (full) return false;

  // The outermost texels are left out, so that filtering never reaches a neighbour.
  const Vec2 inner = ToVec2(field.width - 2, field.height - 2);
  const Vec2 corner =
      ToVec2(shape.left, shape.bottom) / kDistanceSampling - ToVec2(kDistanceReach - 1, kDistanceReach - 1);
  const Vec2 from = ToVec2(shelfX + 1, shelfY + 1);
  ++stored;
  glyph.edition = edition;
  glyph.box = {corner / kTexelsPerEm, (corner + inner) / kTexelsPerEm};
  glyph.uv = {from / kSide, (from + inner) / kSide};
  shelfHeight = std::max(shelfHeight, field.height);
  const int x = std::exchange(shelfX, shelfX + field.width);
  texture.patches.push_back({x, shelfY, std::move(field)});
  return true;
}

}  // namespace engine
