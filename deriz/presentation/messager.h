#pragma once

#include "engine/core/component.h"

namespace deriz {

// Passes the clip events of its object on to the piece that it is a part of.
class EliminateMessager : public engine::Component {
 public:
  using Component::Component;

  void ClipEvent(std::string_view name) override {
    if (item) item->ClipEvent(name);
  }

  engine::Component* item = nullptr;
};

}  // namespace deriz
