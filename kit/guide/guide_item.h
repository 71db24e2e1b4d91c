#pragma once

#include <functional>
#include <string>
#include <vector>

#include "data/game_data.h"
#include "data/sheets/common.h"
#include "engine/core/ordered_map.h"
#include "engine/ui/pointer_event.h"
#include "frame/forms/base_item.h"

namespace game {

// One step of a guide. It swallows every touch but those on its targets, which are objects of another form.
class GuideItem : public BaseItem, public engine::PointFilter {
 public:
  using Action = std::function<void()>;

  using BaseItem::BaseItem;
  void Fields(auto& f) {
    f("window", guideWindowName), f("targets", guideGameObj);
    f("clickNext", clickNext), f("copy", copy), f("cancelNextStep", cancelNextStep);
  }
  void Disabled() override { Disarm(); }

  // Shows the step. `action` runs once, when it is done.
  virtual void EnableGuideStep(Action action, const Guide::Sheet1& sheet) = 0;

  bool IsRaycastLocationValid(engine::Vec2 screen) const;
  bool TakesPoint(engine::Vec2 screen) const final { return IsRaycastLocationValid(screen); }

 protected:
  // Null if the guided form is not open or has nothing of that name.
  engine::Object* FindInGuidedForm(std::string_view name) const;
  bool IsGuidedFormOpen() const;
  void FindTargets();
  // The position of an object of the guided form, in this step's coordinates.
  engine::Vec2 PositionOf(const engine::Object& target) const;

  // Makes the step wait for whatever ends it. `action` runs then.
  void Arm(Action action);
  void EndOnTap(engine::Object& control);

  engine::OrderedMap<std::string, engine::Ref<engine::Object>> tagrget;
  bool copy = false;            // Copies of the targets lie above the mask, and the real ones cannot be reached.
  bool cancelNextStep = false;  // No tap ends it, only MESSAGE_GUIDE_NEXT.

 private:
  void Next();
  void Disarm();

  std::string guideWindowName;
  std::vector<std::string> guideGameObj;
  bool clickNext = false;  // A tap anywhere ends it.
  Action whenDone;
  std::vector<engine::Ref<engine::Object>> armed;
};

}  // namespace game
