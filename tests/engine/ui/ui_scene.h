#pragma once

#include <deque>

#include "engine/content/template.h"
#include "engine/system/input.h"
#include "engine/ui/rect.h"
#include "tests/support/test_scene.h"

namespace engine {

// A scene with a camera and a canvas. On its usual screen a canvas unit is one pixel.
class UiScene : public tests::TestScene {
 public:
  explicit UiScene(HeadlessSettings settings = {.screen = {720, 1280}}) : TestScene(std::move(settings)) {}

  Object& Make(std::string_view text, Object& parent) {
    return Instantiate(templates.emplace_back(Template::Parse(text, scene.assets)), Words(text).front(), parent);
  }
  Object& Show(std::string_view text) { return Make(text, canvas); }

  // These take positions on the canvas, relative to its centre.
  void Press(Vec2 position) {
    scene.input.Press(ToScreen(canvas, position));
    Step();
  }
  void Move(Vec2 position) {
    scene.input.Move(ToScreen(canvas, position));
    Step();
  }
  void Release(Vec2 position) {
    scene.input.Release(ToScreen(canvas, position));
    Step();
  }
  void Tap(Vec2 position) {
    Press(position);
    Release(position);
  }

 private:
  std::deque<Template> templates;

 public:
  Object& canvas = Make("Camera + Camera\n  Canvas + Canvas", scene.root).Need("Canvas");
};

inline void PrintTo(Vec2 v, std::ostream* out) { *out << v.x << ',' << v.y; }

MATCHER_P2(IsAt, x, y, "") { return Distance(arg, Vec2{static_cast<float>(x), static_cast<float>(y)}) < 0.01f; }

}  // namespace engine
