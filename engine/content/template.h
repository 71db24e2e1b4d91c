#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/content/component_kind.h"

namespace engine {

class Assets;

// A tree of objects with their components and settings: a file below assets/templates, whose README.md has the format.
struct Template {
  static constexpr std::string_view kFolder = "templates", kExtension = ".tpl";
  // `source` names the file in the log, if that isn't the template's own.
  static Template Parse(std::string_view text, Assets& assets, const std::string& source = {});

  struct Part {
    std::string kindName;
    TemplateLocation location;
    mutable const ComponentKind* kind = nullptr;  // looked up for the first instance
    mutable ComponentSettings settings;
  };
  struct Node {
    void Fields(auto& f) {
      f("at", at), f("angle", angle), f("scale", scale), f("active", active), f("tag", tag), f("layer", layer);
    }

    std::string name, tag, layer;
    Vec3 at;
    float angle = 0;
    Vec2 scale{1, 1};
    bool active = true;
    std::vector<Part> parts;
    std::vector<Node> children;
  };

  Node root;
};

enum class Switched { AsWritten, Off };

// Makes an instance as the last child of `parent`, named like the last word of `path`, and runs its `Create`s. If one
// of them throws, nothing of it is left and the error names the template. A template that is missing or broken gives
// a bare object; a wrong setting or an unknown component is left out. Each costs one log line.
Object& Instantiate(std::string_view path, Object& parent, Switched switched = Switched::AsWritten);

// The same for a template that is loaded already.
Object& Instantiate(const Template& made, std::string_view path, Object& parent,
                    Switched switched = Switched::AsWritten);

}  // namespace engine
