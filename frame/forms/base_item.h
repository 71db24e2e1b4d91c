#pragma once

#include "frame/forms/ui_behaviour.h"

namespace engine {
class Text;
}

namespace game {

// A page, entrance, row or widget inside a form.
class BaseItem : public UIBehaviour {
 public:
  using UIBehaviour::UIBehaviour;

  virtual void Init() {}

 protected:
  // The first adds a tap handler after those that the object has, the second removes the last one that is equal.
  static void RigisterButtonObjectEvent2(engine::Ref<engine::Object> goButton, VoidDelegate delHandle);
  static void RemoveButtonObjectEvent(engine::Ref<engine::Object> goButton, const VoidDelegate& delHandle);
  using UIBehaviour::RemoveButtonObjectEvent;

  // Closes the form that bears the name of this item's class.
  void CloseUIForm() const;
  void CloseUIForm(std::string_view name) const { CloseNamedForm(name); }

  // Writes a text of the current language, once.
  void Show(int id, engine::Text& text) const;
};

// A placeholder among the pages of a form.
class NullUIForm : public BaseItem {
 public:
  using BaseItem::BaseItem;
  void Fields(auto& f) { f("mainUIID", mainUIID); }

  int mainUIID = 0;
};

}  // namespace game
