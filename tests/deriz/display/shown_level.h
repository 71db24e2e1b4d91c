#pragma once

#include <gtest/gtest.h>

#include "deriz/display/level_display.h"
#include "engine/motion/clip_player.h"
#include "engine/system/input.h"
#include "engine/ui/inspect.h"
#include "engine/ui/text.h"
#include "tests/deriz/level_from.h"

namespace deriz {

// A level at rest, seen and touched as a player would. Language texts read "<id>".
class ShownLevel : public MatchGame {
 public:
  explicit ShownLevel(const Lines& drawing, LevelDifficulty difficulty = LevelDifficulty::Normal,
                      engine::Screen screen = {720, 1280})
      : MatchGame(1, {.screen = screen}) {
    game.AddGetLocalizationTextEvent([](int id) { return "<" + std::to_string(id) + ">"; });
    Show(drawing, difficulty);
    Settle();
  }

  LevelDisplay& Display() const { return static_cast<LevelDisplay&>(*static_cast<PlayedLevel&>(Run()).display); }
  engine::Object& Head(std::string_view path) const {
    return Display().root.Need("gaming/gaming/top/slide").Need(path);
  }
  engine::Object& Foot(std::string_view path) const {
    return Display().root.Need("gaming/gaming/bottom/slide").Need(path);
  }
  engine::Object& Cover(std::string_view path) const { return Display().coverUI.root.Need(path); }

  void Press(engine::Object& button) {
    const engine::Aim aim = engine::AimAt(button);
    ASSERT_TRUE(aim.reached) << button.Path();
    scene.input.Press(aim.screen);
    Step();
    scene.input.Release(aim.screen);
    Step();
  }
};

// What can be read in a branch, in the order of drawing.
inline Lines Read(const engine::Object& branch) {
  Lines texts;
  for (const engine::Text* text : engine::VisibleTexts(branch)) texts.push_back(text->GetText());
  return texts;
}

// The names of the children that are on.
inline Lines Shown(const engine::Object& parent) {
  Lines names;
  for (const engine::Object* child : parent.Children()) {
    if (child->ActiveInTree()) names.push_back(child->Name());
  }
  return names;
}

inline std::string_view StateOf(const engine::Object& object) { return object.Need<engine::ClipPlayer>().State(); }

}  // namespace deriz
