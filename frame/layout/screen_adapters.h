#pragma once

#include <algorithm>
#include <array>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "frame/forms/ui_behaviour.h"
#include "frame/layout/fitting.h"

namespace engine {
class Rect;
}

// Components that fit parts of a form to the device. Each acts once, in its first step.
namespace game {

// Moves a bar at the top of the screen clear of a notch.
class ScreenTopSafeArea : public UIBehaviour {
 public:
  using UIBehaviour::UIBehaviour;
  void Fields(auto& f) { f("move", move); }
  void Start() override { UpdateSafeArea(); }

  void UpdateSafeArea();

 private:
  float move = 0;  // The farthest it goes; 0 for no limit.
};

// Moves its object down until its top edge is as far from its anchor as the safe area's top is from the parent's pivot.
class ScreenBottomSafeArea : public UIBehaviour {
 public:
  using UIBehaviour::UIBehaviour;
  void Start() override;
};

// Scales the object `element` by the size of the object `content`; both are named as for `TavrinHelper::NeedNear`.
class ElementScaler : public engine::Component {
 public:
  using Component::Component;
  void Fields(auto& f) { f("content", content), f("element", element); }
  void Start() override;

 private:
  // 1 leaves the element alone.
  virtual float ScaleFor(engine::Vec2 size, engine::Vec2 room) const = 0;

  std::string content = "..", element;
};

// Fits the element to the content's width.
class ScreenScaleSafeArea : public ElementScaler {
 public:
  using ElementScaler::ElementScaler;
  void Fields(auto& f) { ElementScaler::Fields(f), f("margin", margin), f("shrink", shrinks), f("grow", grows); }

 private:
  float ScaleFor(engine::Vec2 size, engine::Vec2 room) const override;

  float margin = 0;
  bool shrinks = true, grows = false;
};

// Shrinks the element to the content's height.
class ScreenScaleSafeAreaHight : public ElementScaler {
 public:
  using ElementScaler::ElementScaler;
  void Fields(auto& f) { ElementScaler::Fields(f), f("margin", margin); }

 private:
  float ScaleFor(engine::Vec2 size, engine::Vec2 room) const override {
    return FitScale(size.y, room.y, margin, Fitting::WhenTooLarge);
  }

  float margin = 0;
};

// Scales the element until it covers the content.
class ScreenScaleSafeAreaAutomatic : public ElementScaler {
 public:
  using ElementScaler::ElementScaler;
  void Fields(auto& f) { ElementScaler::Fields(f), f("least", least); }

 private:
  float ScaleFor(engine::Vec2 size, engine::Vec2 room) const override {
    return std::max(least, CoverScale(size, room));
  }

  float least = 0;
};

constexpr std::array<std::string_view, 2> EnumNames(WidthAdaptationMode) { return {"Scale", "SizeDelta"}; }

// Fits the child `obj` into its own rectangle, and makes way for a notch.
class Adapter : public UIBehaviour {
 public:
  using UIBehaviour::UIBehaviour;
  void Fields(auto& f) {
    f("obj", obj), f("automatic", automatic);
    f("width", rules.width), f("height", rules.height), f("move", rules.move);
  }
  void Create() override;
  void Start() override;

  // For a form that has changed the child, or that has switched `automatic` off.
  void StartAdapter();

 private:
  std::string obj;
  bool automatic = true;
  AdapterRules rules;
  engine::Vec2 home;
};

// Shrinks the particles below it on narrow screens.
class UIParticleScale : public engine::Component {
 public:
  using Component::Component;
  void Create() override;
  void Start() override;

 private:
  std::vector<std::pair<engine::Ref<engine::Object>, engine::Vec2>> designScales;
};

}  // namespace game
