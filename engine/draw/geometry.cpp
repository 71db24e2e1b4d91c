#include "engine/draw/geometry.h"

#include "engine/core/record.h"

namespace engine {
namespace {

constexpr std::pair<std::string_view, Vec2> kSpots[] = {
    {"topLeft", {0, 1}},    {"top", {0.5f, 1}},       {"topRight", {1, 1}},
    {"left", {0, 0.5f}},    {"centre", {0.5f, 0.5f}}, {"right", {1, 0.5f}},
    {"bottomLeft", {0, 0}}, {"bottom", {0.5f, 0}},    {"bottomRight", {1, 0}},
};

constexpr std::string_view kSideNames[] = {"left", "right", "bottom", "top"};

}  // namespace

Color32 Color32::From(Color color) {
  const auto channel = [](float value) { return static_cast<uint8_t>(std::lrint(Clamp01(value) * 255)); };
  return {channel(color.r), channel(color.g), channel(color.b), channel(color.a)};
}

Box Box::Within(Box other) const {
  return {{std::max(min.x, other.min.x), std::max(min.y, other.min.y)},
          {std::min(max.x, other.max.x), std::min(max.y, other.max.y)}};
}

Box Box::With(Box other) const {
  return {{std::min(min.x, other.min.x), std::min(min.y, other.min.y)},
          {std::max(max.x, other.max.x), std::max(max.y, other.max.y)}};
}

Box Box::Through(const Affine& map) const {
  const Vec2 across = map.xAxis * Width(), up = map.yAxis * Height(), centre = map(Centre());
  const Vec2 half = Vec2{std::abs(across.x) + std::abs(up.x), std::abs(across.y) + std::abs(up.y)} / 2;
  return {centre - half, centre + half};
}

void Margins::ReadJson(const Json& in) {
  std::vector<float> n;
  engine::ReadJson(in, n);
  if (n.size() != 1 && n.size() != 2 && n.size() != 4) throw JsonError("1, 2 or 4 numbers are needed");
  *this = {n[0], n[1 % n.size()], n[2 % n.size()], n[3 % n.size()]};
}

void Margins::WriteJson(Json& out) const { engine::WriteJson(out, std::array{left, top, right, bottom}); }

void Spot::ReadJson(const Json& in) {
  const std::string word = json::IsText(in) ? json::AsText(in) : "";
  for (const auto& [name, share] : kSpots) {
    if (name != word) continue;
    *this = share;
    return;
  }
  engine::ReadJson<Vec2>(in, *this);
}

void Spot::WriteJson(Json& out) const { engine::WriteJson<Vec2>(out, *this); }

std::span<const std::string_view> EnumNames(Side) { return kSideNames; }

}  // namespace engine
