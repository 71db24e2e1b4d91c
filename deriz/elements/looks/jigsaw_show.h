#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/core/math.h"

namespace deriz {

// A jigsaw's "panel", with the outline of each piece in "places", and the "pieces" collected so far.
class JigsawShow : public engine::Component {
 public:
  using Component::Component;
  void Fields(auto& f) { f("panelSizeAdd", panelSizeAdd), f("placeColor", placeColor), f("placeScale", placeScale); }

  // In cells.
  void SetSize(int columns, int rows);
  // Counted from the top left.
  void AddPiece(int row, int column) const;
  void Celebrate(float seconds) const;
  // Returns where the pieces are.
  std::vector<engine::Vec3> HidePanel() const;

 private:
  engine::Object& Add(engine::Object& parent, int row, int column, engine::Color color) const;

  engine::Vec2 panelSizeAdd{0.08f, 0.08f};
  engine::Color placeColor;
  float placeScale = 1;
  int width = 0, height = 0;
};

}  // namespace deriz
