#include "engine/draw/shaders.h"

#include "engine/draw/distance_field.h"

namespace engine {
namespace {

// Colours are multiplied by their alpha throughout, so a colour with no alpha adds its light to what lies beneath.
// A shader declares only the inputs that it reads: a software renderer pays for each one at every pixel.
enum ShaderInput : unsigned { kScreen = 1, kLocal = 2, kGrowth = 4, kNormal = 8, kSets = 16 };

struct Varying {
  ShaderInput input;
  std::string_view declaration;
  std::string_view assignment;
};

constexpr Varying kVaryings[] = {
    {kScreen, "vec2 screen;", "screen = aPlace * 0.5 + 0.5;"},
    {kLocal, "vec2 local;", "local = toLocal * vec3(aPlace, 1.0);"},
    {kGrowth, "float growth;", "growth = aSet0.z;"},
    {kNormal, "vec3 normal;", "normal = aNormal;"},
    {kSets, "vec4 set1, set3;", "set1 = aSet1; set3 = aSet3;"},
};

// The bias keeps pictures sharp: a smaller mipmap is read only once it has a texel for each pixel.
constexpr std::string_view kCommon = R"(
out vec4 result;
uniform sampler2D _MainTex;
vec4 Texel() { return texture(_MainTex, uv, -0.5); }
)";

constexpr std::string_view kPlain = R"(
void main() { result = Texel() * color; }
)";

constexpr std::string_view kGrey = R"(
void main() {
  vec4 texel = Texel() * color;
  float light = dot(texel.rgb, vec3(0.3, 0.59, 0.11)) * 0.8 + 0.14 * texel.a;
  result = vec4(min(light * vec3(0.98, 0.98, 1.12), texel.a), texel.a);
}
)";

constexpr std::string_view kTinted = R"(
uniform vec4 _OffsetRed, _OffsetGreen, _OffsetBlue, _MultiRed, _MultiGreen, _MultiBlue;
void main() {
  vec4 texel = Texel();
  vec3 factor = vec3(_MultiRed.x, _MultiGreen.x, _MultiBlue.x);
  vec3 offset = vec3(_OffsetRed.x, _OffsetGreen.x, _OffsetBlue.x);
  result = vec4(texel.rgb * factor + offset * texel.a, texel.a) * color;
}
)";

constexpr std::string_view kMasked = R"(
uniform sampler2D _MaskTex, _CoverTex, _GridMaskTexture;
uniform vec4 _Inverted, _Gridded, _GridMaskDefaultValue;
void main() {
  vec4 texel = Texel();
  vec4 cover = texture(_CoverTex, screen);
  texel.rgb = texel.rgb * (1.0 - cover.a) + cover.rgb * texel.a;
  float shown = abs(_Inverted.x - texture(_MaskTex, screen).a);
  shown *= mix(1.0, texture(_GridMaskTexture, screen).a, _Gridded.x * _GridMaskDefaultValue.x);
  result = texel * color * shown;
}
)";

// The normal of a corner triangle holds the picture's height over its width, the v at which the corner meets its
// straight part, and a code: 0.55 and 0.65 lead into a turn to the left and right, 0.75 and 0.85 out of it.
constexpr std::string_view kStrip = R"(
uniform sampler2D _EndTex1;
uniform vec4 _EndTex1Area, _EndTexRate, _HeightThreshold, _EndTexUVHeight, _FillUVHeight;
uniform vec2 textureOffset;
void main() {
  vec2 at = uv - textureOffset;
  float shown = 1.0;
  if (normal.z > 0.5) {
    float way = normal.z > 0.7 ? -1.0 : 1.0;
    bool left = fract(normal.z * 5.0) > 0.5;
    vec2 fromInnerCorner = vec2(left ? at.x : 1.0 - at.x, (at.y - normal.y) * way * normal.x);
    float radius = length(fromInnerCorner);
    float turned = atan(fromInnerCorner.y, fromInnerCorner.x) / 1.5708;
    at = vec2(left ? radius : 1.0 - radius, normal.y + way * turned / normal.x);
    shown = step(radius, 1.0);
  }
  at.y += abs(textureOffset.y);
  float intoEnd = 1.0 - (_HeightThreshold.x - at.y) / max(_EndTexUVHeight.x, 0.0001);
  vec2 inEnd = vec2(mix(at.x, 1.0 - at.x, _EndTexRate.x), intoEnd);
  vec4 end = textureLod(_EndTex1, _EndTex1Area.xy + clamp(inEnd, 0.0, 1.0) * _EndTex1Area.zw, 0.0);
  vec4 body = textureLod(_MainTex, vec2(at.x, at.y + _FillUVHeight.x), 0.0);
  result = (intoEnd > 0.0 ? end : body) * color * shown * step(intoEnd, 1.0);
}
)";

constexpr std::string_view kFading = R"(
uniform vec4 _MainTexRect;
void main() {
  vec2 within = (uv - _MainTexRect.xy) / max(_MainTexRect.zw, 0.0001);
  vec2 shown = smoothstep(0.0, 0.2, min(within, 1.0 - within));
  result = Texel() * color * shown.x * shown.y;
}
)";

// Glyphs are distances to their edge. `growth` moves that edge outwards, by this many texels.
constexpr std::string_view kGlyphs = R"(
float TexelsPerPixel() { return length(dFdx(uv)) * float(textureSize(_MainTex, 0).x); }
float Ink(vec2 at, float grown) {
  float inside = (texture(_MainTex, at).r - kEdge) * kRange + grown;
  return clamp(inside / TexelsPerPixel() + 0.5, 0.0, 1.0);
}
)";

constexpr std::string_view kText = R"(
void main() { result = color * Ink(uv, growth); }
)";

// The second set is the glyph's own area in the atlas, the fourth the outline's colour, normal z its width in pixels.
constexpr std::string_view kOutline = R"(
uniform float pixelScale;
void main() {
  vec2 at = clamp(uv, set1.xy, set1.zw);
  float width = min(normal.z * pixelScale * TexelsPerPixel(), kEdge * kRange - 2.0);
  vec4 fill = color * Ink(at, 0.0);
  vec4 line = vec4(set3.rgb, 1.0) * set3.a * color.a * Ink(at, width);
  result = fill + line * (1.0 - fill.a);
}
)";

constexpr std::string_view kGold = R"(
uniform vec4 _Border, _Range, _ExtraRange;
void main() {
  vec2 within = (local - _Border.xz) / max(_Border.yw - _Border.xz, 0.0001);
  vec3 gold = mix(vec3(0.93, 0.54, 0.07), vec3(1.0, 0.93, 0.5), smoothstep(0.25, 0.75, within.y));
  float along = fract((within.x + within.y * 0.1) / max(_Range.x + _ExtraRange.x, 0.0001));
  float glint = 1.0 - smoothstep(0.0, 0.1, abs(along - 0.3));
  result = vec4(mix(gold, vec3(1.0, 1.0, 0.9), glint * 0.7), 1.0) * color.a * Ink(uv, 0.0);
}
)";

constexpr std::string_view kHighlight = R"(
uniform vec4 _FlowlightColor, _Power, _MoveSpeed, _MoveTime, _LargeWidth, _LittleWidth, _SkewRadio, _Lengthlitandlar;
uniform vec4 _WidthRate, _HeightRate, _XOffset, _YOffset;
float Band(float away, float squaredWidth) { return max(1.0 - away * away / max(squaredWidth, 0.000001), 0.0); }
void main() {
  vec4 texel = Texel() * color;
  vec2 within = (uv - vec2(_XOffset.x, _YOffset.x)) / max(vec2(_WidthRate.x, _HeightRate.x), 0.0001);
  float away = within.x - within.y * _SkewRadio.x - (mod(_MoveTime.x * _MoveSpeed.x * 0.25, 4.0) - 1.0);
  float light = Band(away, _LargeWidth.x) + Band(away + _Lengthlitandlar.x, _LittleWidth.x);
  result = vec4(texel.rgb + _FlowlightColor.rgb * light * _Power.x * texel.a, texel.a);
}
)";

constexpr std::string_view kHole = R"(
uniform vec4 _Center, _CircleDiameter, _RectWidth, _RectHeight, _SliderBorder;
void main() {
  vec2 beyondRect = max(abs(local - _Center.xy) - vec2(_RectWidth.x, _RectHeight.x), 0.0);
  float outside = length(beyondRect) - _CircleDiameter.x * 0.5;
  result = color * smoothstep(0.0, max(_SliderBorder.x, 0.0001), outside);
}
)";

struct Source {
  std::string_view name;
  unsigned inputs;
  std::string_view helpers;
  std::string_view body;
};

// In the order of `Shader`.
constexpr Source kSources[kShaderCount] = {
    {"plain", 0, "", kPlain},          {"grey", 0, "", kGrey},
    {"tinted", 0, "", kTinted},        {"masked", kScreen, "", kMasked},
    {"strip", kNormal, "", kStrip},    {"fading", 0, "", kFading},
    {"text", kGrowth, kGlyphs, kText}, {"outline", kNormal | kSets, kGlyphs, kOutline},
    {"gold", kLocal, kGlyphs, kGold},  {"highlight", 0, "", kHighlight},
    {"hole", kLocal, "", kHole},
};

const Source& SourceOf(Shader shader) { return kSources[static_cast<int>(shader)]; }

std::string Head(Shader shader, std::string_view direction) {
  std::string head = "#version 300 es\nprecision highp float;\n";
  const auto declare = [&](std::string_view what) { head.append(direction).append(what).append("\n"); };
  declare("vec2 uv;");
  declare("vec4 color;");
  for (const Varying& varying : kVaryings) {
    if (SourceOf(shader).inputs & varying.input) declare(varying.declaration);
  }
  return head;
}

}  // namespace

std::optional<Shader> ShaderNamed(std::string_view name) {
  for (int i = 0; i < kShaderCount; ++i) {
    if (kSources[i].name == name) return static_cast<Shader>(i);
  }
  return std::nullopt;
}

bool ReadsLocalPosition(Shader shader) { return SourceOf(shader).inputs & kLocal; }

bool ReadsGlyphs(Shader shader) { return !SourceOf(shader).helpers.empty(); }

std::string VertexSource(Shader shader) {
  std::string source = Head(shader, "out ") + R"(
layout(location = 0) in vec2 aPlace;
layout(location = 1) in vec4 aColor;
layout(location = 2) in vec4 aSet0;
layout(location = 3) in vec4 aSet1;
layout(location = 4) in vec4 aSet2;
layout(location = 5) in vec4 aSet3;
layout(location = 6) in vec3 aNormal;
uniform vec2 textureOffset;
uniform mat3x2 toLocal;
void main() {
  gl_Position = vec4(aPlace, 0.0, 1.0);
  uv = aSet0.xy + textureOffset;
  color = aColor;
)";
  for (const Varying& varying : kVaryings) {
    if (SourceOf(shader).inputs & varying.input) source.append(varying.assignment);
  }
  return source + "}\n";
}

std::string FragmentSource(Shader shader) {
  std::string source = Head(shader, "in ").append(kCommon);
  source += "const float kRange = float(" + std::to_string(kDistanceRange) + ");\n";
  source += "const float kEdge = float(" + std::to_string(kDistanceReach) + ") / kRange;\n";
  return source.append(SourceOf(shader).helpers).append(SourceOf(shader).body);
}

}  // namespace engine
