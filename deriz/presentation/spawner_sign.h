#pragma once

#include <span>
#include <string>

namespace engine {
class Object;
}

namespace deriz {

// Makes an instance of the spawner's template show one or two pictures. The sign is turned; its icons stay upright.
void ShowSpawnTypes(engine::Object& sign, std::span<const std::string> pictures, float angle);

}  // namespace deriz
