#include "engine/draw/glyph_atlas.h"

#include <utility>

#include "engine/draw/distance_field.h"
#include "engine/draw/face.h"
#include "engine/draw/font.h"

namespace engine {
namespace {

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
  if (!std::exchange(full, false)) return;
  ++edition;
  shelfX = shelfY = shelfHeight = 0;
}

bool GlyphAtlas::Prepare(Glyph& glyph) {
  if (glyph.edition == edition) return glyph.place != Box{};
  if (full) return false;
  const Face::Shape shape = glyph.face ? glyph.face->Render(glyph.index, kShapePixelsPerEm) : UnknownCharacter();
  if (shape.coverage.bytes.empty()) {
    glyph.edition = edition;
    return false;
  }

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
  const Vec2 stored = ToVec2(shelfX + 1, shelfY + 1);
  glyph.edition = edition;
  glyph.place = {corner / kTexelsPerEm, (corner + inner) / kTexelsPerEm};
  glyph.uv = {stored / kSide, (stored + inner) / kSide};
  shelfHeight = std::max(shelfHeight, field.height);
  const int x = std::exchange(shelfX, shelfX + field.width);
  texture.patches.push_back({x, shelfY, std::move(field)});
  return true;
}

}  // namespace engine
