#include "engine/motion/curve.h"

#include <algorithm>

#include "engine/core/record.h"

namespace engine {
namespace {

float SlopeAt(const std::vector<Vec2>& keys, size_t index) {
  const auto after = [&](size_t i) {
    const Vec2 span = keys[i + 1] - keys[i];
    return span.x > 0 ? span.y / span.x : 0;
  };
  if (index == 0) return after(0);
  if (index + 1 == keys.size()) return after(index - 1);
  return (after(index - 1) + after(index)) / 2;
}

}  // namespace

float Curve::operator()(float x) const {
  if (keys.empty()) return 0;
  const size_t next = std::ranges::upper_bound(keys, x, {}, &Vec2::x) - keys.begin();
  if (next == 0) return keys.front().y;
  if (next == keys.size()) return keys.back().y;
  const Vec2 from = keys[next - 1], to = keys[next];
  const float width = to.x - from.x;
  const float t = (x - from.x) / width;
  if (!smooth) return Lerp(from.y, to.y, t);
  const float bend = t * (1 - t) * ((1 - t) * SlopeAt(keys, next - 1) - t * SlopeAt(keys, next));
  return Lerp(from.y, to.y, t * t * (3 - 2 * t)) + bend * width;
}

void Curve::ReadJson(const Json& in) {
  *this = {};
  json::EachItem(in, ';', [&](const Json& item) {
    if (json::IsText(item) && json::AsText(item) == "smooth") {
      smooth = true;
    } else {
      engine::ReadJson(item, keys.emplace_back());
    }
  });
  if (!std::ranges::is_sorted(keys, {}, &Vec2::x)) throw JsonError("the keys of a curve must rise");
}

void Curve::WriteJson(Json& out) const {
  json::MakeList(out);
  if (smooth) engine::WriteJson(json::AddItem(out), std::string_view("smooth"));
  for (const Vec2 key : keys) engine::WriteJson(json::AddItem(out), key);
}

Color Gradient::operator()(float at) const {
  Color color;
  if (!colors.empty()) {
    const auto next = std::ranges::upper_bound(colors, at, {}, &Key::at);
    color = next == colors.begin() ? next->color
            : next == colors.end() ? colors.back().color
                                   : Lerp(next[-1].color, next->color, (at - next[-1].at) / (next->at - next[-1].at));
  }
  color.a = alphas.keys.empty() ? 1 : alphas(at);
  return color;
}

void Gradient::ReadJson(const Json& in) {
  *this = {};
  json::EachItem(in, ';', [&](const Json& item) {
    std::array<std::string, 2> pair;
    engine::ReadJson(item, pair);
    Key& key = colors.emplace_back();
    engine::ReadJson(*JsonValue::FromText(pair[0]), key.at);
    engine::ReadJson(*JsonValue::FromText(pair[1]), key.color);
    alphas.keys.push_back({key.at, key.color.a});
  });
  if (!std::ranges::is_sorted(colors, {}, &Key::at)) throw JsonError("the keys of a gradient must rise");
}

std::span<const std::string_view> EnumNames(Ease) {
  static constexpr std::string_view kNames[] = {"Linear",   "InQuad",     "OutQuad", "InOutQuad", "InCubic",
                                                "OutCubic", "InOutCubic", "InBack",  "OutBack",   "InOutSine"};
  return kNames;
}

float Eased(Ease ease, float t) {
  constexpr float kSwing = 1.70158f;  // a tenth beyond the end
  switch (ease) {
    case Ease::Linear:
      return t;
    case Ease::InQuad:
      return t * t;
    case Ease::OutQuad:
      return 1 - Eased(Ease::InQuad, 1 - t);
    case Ease::InOutQuad:
      return t < 0.5f ? 2 * t * t : 1 - 2 * Eased(Ease::InQuad, 1 - t);
    case Ease::InCubic:
      return t * t * t;
    case Ease::OutCubic:
      return 1 - Eased(Ease::InCubic, 1 - t);
    case Ease::InOutCubic:
      return t < 0.5f ? 4 * t * t * t : 1 - 4 * Eased(Ease::InCubic, 1 - t);
    case Ease::InBack:
      return t * t * ((kSwing + 1) * t - kSwing);
    case Ease::OutBack:
      return 1 - Eased(Ease::InBack, 1 - t);
    case Ease::InOutSine:
      return (1 - std::cos(kPi * t)) / 2;
  }
  return t;
}

}  // namespace engine
