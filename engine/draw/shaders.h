#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace engine {

// Every shader there is. assets/templates/README.md lists the values that each one reads.
enum class Shader { Plain, Grey, Tinted, Masked, Strip, Fading, Text, Outline, Gold, Highlight, Hole };
inline constexpr int kShaderCount = static_cast<int>(Shader::Hole) + 1;

std::optional<Shader> ShaderNamed(std::string_view name);

// Whether the shader reads the drawn object's own coordinates, so that objects can't share a batch.
bool ReadsLocalPosition(Shader shader);
bool ReadsGlyphs(Shader shader);

std::string VertexSource(Shader shader);
std::string FragmentSource(Shader shader);

}  // namespace engine
