// The strip of the crown multiplier's steps, and the two places besides the ranking that show it.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "frame/forms/base_item.h"
#include "kit/events/event_form.h"

namespace game {

class DoublingIndividualItem : public BaseItem {
 public:
  using BaseItem::BaseItem;
  void Fields(auto& f) { f("selected", selectedPicture), f("failed", failPicture); }

  void Unchecked(std::string_view text);
  void Select(std::string_view text);
  void Fail();

 private:
  void Show(const std::string& cover, bool covered, bool selected);
  void Label(std::string_view text);

  std::string selectedPicture, failPicture;
};

class DoublingIndividualSchedule : public BaseItem {
 public:
  using BaseItem::BaseItem;
  void Create() override { steps = object.All<DoublingIndividualItem>(); }

  // Steps count from 0.
  void ShowDoubling(int doublingNum);
  // The step `index` falls and the first one cracks. Then `action` runs, unless the strip is hidden first.
  void Fail(int index, std::function<void()> action);

 private:
  engine::Routine Fall(int index, std::function<void()> action);

  std::vector<DoublingIndividualItem*> steps;  // in their order, however they are stacked
};

// Warns that giving up costs the multiplier.
class DoublingIndividualQuit : public BaseItem {
 public:
  using BaseItem::BaseItem;

  void Init() override;
  // `endAction` runs once the player has seen the multiplier go.
  void Fail(std::function<void()> endAction);
};

class DoublingIndividualTutorialUIForm : public EventForm {
 public:
  using EventForm::EventForm;
  void Create() override;

  void Init(Action action);
};

}  // namespace game
