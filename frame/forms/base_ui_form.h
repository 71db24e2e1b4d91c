#pragma once

#include <string>
#include <string_view>
#include <type_traits>

#include "frame/forms/ui_behaviour.h"
#include "frame/forms/ui_type.h"

namespace game {

// A screen or pop-up. Its template is "UIPrefabs/Forms/" + its class name, with a canvas beside this component.
// A form that has settings of its own calls `BaseUIForm::Fields(f)` in its `Fields`.
class BaseUIForm : public UIBehaviour {
 public:
  using UIBehaviour::UIBehaviour;
  void Fields(auto& f) { CurrentUIType.Fields(f); }

  // Called by the form manager; overrides call these first.
  virtual void Display();
  virtual void Hiding();
  virtual void Redisplay();  // The form above it has closed.
  virtual void Freeze();     // A form is stacked upon it.

  // The back key, or a tap on the backdrop. A form stays unless it closes itself here.
  virtual void OnClose() {}
  virtual BaseUIForm* OnBack() { return nullptr; }

  virtual void CloseUIForm();
  virtual void CloseUIForm(std::string_view name) { CloseNamedForm(name); }

  // The name under which it is shown.
  const std::string& Name() const { return object.Name(); }
  bool IsPopUp() const { return CurrentUIType.UIForms_Type == UIFormType::PopUp; }
  int SortingOrder() const;
  void SetSortingOrder(int order);
  // Lifts the canvases and renderers inside into the hundred sorting orders that belong to the form. `Display` calls
  // it; call it again after adding some, if possible only with the branch that has them.
  void RebaseSortingOrders() { RebaseSortingOrders(object); }
  void RebaseSortingOrders(const engine::Object& branch);

  UIType CurrentUIType;

 protected:
  static void RigisterButtonDownObjectEvent(engine::Ref<engine::Object> goButton, VoidDelegate delHandle);

  // Keeps what the form shows up to date: while it is on screen, each message of the topic calls the handler. A button
  // that takes payment must check again when it is tapped, since not every change is announced.
  template <class Content, class Call>
  void WhileShown(const Topic<Content>& topic, Call handler) {
    if constexpr (std::is_invocable_v<Call&>) {
      ReceiveMessage(topic, [this, handler = std::move(handler)]() mutable {
        if (object.Active()) handler();
      });
    } else {
      ReceiveMessage(topic, [this, handler = std::move(handler)](const Content& content) mutable {
        if (object.Active()) handler(content);
      });
    }
  }

  // Silences the topic for everybody, not just for this form.
  template <class Content>
  void RemoveMessage(const Topic<Content>& messagType) {
    context.messages.RemoveMsgListener(messagType);
  }
  using UIBehaviour::RemoveMessage;

  void CloseALLUIForms() const;

 private:
  BaseUIForm& TopPopUp();
  void PlaceBackdrop(BaseUIForm& behind, UIFormLucenyType kind, VoidDelegate onTap) const;
};

}  // namespace game
