#pragma once

#include "engine/motion/curve.h"

namespace deriz {

// The pace of objects and elements, from assets/settings/elements.json. Times are seconds; a rate is progress from 0
// to 1 a second.
struct ElementSettings {
  struct Belt {
    float speed = 1.5f;  // rate
    void Fields(auto& f) { f("speed", speed); }
  } belt;

  struct Train {
    engine::Curve trainMoveCurve;
    void Fields(auto& f) { f("trainMoveCurve", trainMoveCurve); }
  } train;

  struct Magnet {
    float shrinkTime = 0.5f;  // for one cell
    float lastDestroyTime = 0.66f;
    void Fields(auto& f) { f("shrinkTime", shrinkTime), f("lastDestroyTime", lastDestroyTime); }
  } magnet;

  struct GrassGenerator {
    float candyShrinkOneGridTime = 0.5f;
    void Fields(auto& f) { f("candyShrinkOneGridTime", candyShrinkOneGridTime); }
  } grassGenerator;

  struct Milk {
    float moveTime = 0.67f;
    void Fields(auto& f) { f("moveTime", moveTime); }
  } milk;

  struct Slots {
    float propShowTimeCost = 0.5f;  // from the third column to the celebration
    float propShowDoneTimeCost = 0.5f;
    void Fields(auto& f) { f("propShowTimeCost", propShowTimeCost), f("propShowDoneTimeCost", propShowDoneTimeCost); }
  } slots;

  struct Rocket {
    float speed = 20;  // units a second
    void Fields(auto& f) { f("speed", speed); }
  } rocket;

  struct Lightning {
    float collectLightSpeed = 1;  // units a second, roughly
    engine::Curve collectCurve;
    float lightningOneLevelSpeed = 1;  // rate
    float lightningOneLevelSpeedAccelerate = 0;
    float lightningEndDelay = 1;
    void Fields(auto& f) {
      f("collectLightSpeed", collectLightSpeed), f("collectCurve", collectCurve);
      f("lightningOneLevelSpeed", lightningOneLevelSpeed), f("lightningEndDelay", lightningEndDelay);
      f("lightningOneLevelSpeedAccelerate", lightningOneLevelSpeedAccelerate);
    }
  } lightning;

  struct Jigsaw {
    float animaTime = 3;
    float animaPanelHideDelay = 0.8f;
    void Fields(auto& f) { f("animaTime", animaTime), f("animaPanelHideDelay", animaPanelHideDelay); }
  } jigsaw;

  void Fields(auto& f) {
    f("belt", belt), f("train", train), f("magnet", magnet), f("grassGenerator", grassGenerator), f("milk", milk);
    f("slots", slots), f("rocket", rocket), f("lightning", lightning), f("jigsaw", jigsaw);
  }
};

}  // namespace deriz
