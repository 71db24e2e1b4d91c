#pragma once

#include <string>
#include <vector>

#include "engine/core/component.h"
#include "engine/core/math.h"

namespace deriz {

// A stone of any size, with prints pressed into it at random. Its parts are below "anima".
class FragstoneShow : public engine::Component {
 public:
  using Component::Component;
  void Fields(auto& f) { f("prints", prints), f("spots", spots), f("corner", corner); }

  void SetFragstone(int width, int height);
  float LongerSide() const { return std::max(size.x, size.y); }
  // Becomes the body of a flying copy, and pops.
  void MoveInto(engine::Object& copy, float scale);

 private:
  // In even rows and columns.
  void AddPrints(engine::Object& decals, int columns, int rows, float scale) const;

  std::vector<std::string> prints, spots;
  std::string corner;
  engine::Vec2 size;
};

}  // namespace deriz
