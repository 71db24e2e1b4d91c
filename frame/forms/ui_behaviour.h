#pragma once

#include <functional>
#include <string_view>
#include <utility>

#include "engine/core/object.h"
#include "frame/context.h"
#include "frame/forms/void_delegate.h"
#include "frame/messages/message_center.h"

namespace game {

// What forms and their items have in common: the way to the game, their children, taps and messages.
class UIBehaviour : public engine::Component {
 public:
  explicit UIBehaviour(engine::Object& object);

  void Destroyed() final;

 protected:
  // Called after its subscriptions have ended.
  virtual void OnDestroy() {}

  // For `Create`: the child with this path, or else the first with this name at any depth. Throws if there is none.
  engine::Object& Bind(std::string_view name) const;
  template <class C>
  C& Bind(std::string_view name) const {
    return Bind(name).Need<C>();
  }

  // Plays the sound of a button.
  void Click() const;
  // A tap on that child clicks and then runs `handler`, which replaces an earlier one. The child keeps drags to itself.
  void OnButton(std::string_view name, std::function<void()> handler);
  // The same for a child in a list or on a page, which must go on scrolling under the finger. Call it once for each
  // child.
  void OnRowButton(std::string_view name, std::function<void()> handler);

  // An object has one tap handler; a second replaces the first. A null object is ignored.
  static void RigisterButtonObjectEvent(engine::Ref<engine::Object> goButton, VoidDelegate delHandle);
  static void RemoveButtonObjectEvent(engine::Ref<engine::Object> goButton);

  template <class Content, class... Arguments>
  void SendMessage(const Topic<Content>& msgType, Arguments&&... msgContent) const {
    context.messages.SendMessage(msgType, std::forward<Arguments>(msgContent)...);
  }
  // Listens until the object is destroyed, even while it is hidden. `handler` is a callable or `this, &Form::Method`.
  template <class Content, class... Handler>
  void ReceiveMessage(const Topic<Content>& messagType, Handler... handler) {
    subscriptions.Add(messagType, std::move(handler)...);
  }
  template <class Content, class Listener, class Method>
  void RemoveMessage(const Topic<Content>& messagType, Listener* listener, Method method) {
    subscriptions.Remove(messagType, listener, method);
  }

  // Closes the form of that name; whatever stands before a first "." is not part of it.
  void CloseNamedForm(std::string_view name) const;

  Context& context;
  Subscriptions subscriptions;
};

}  // namespace game
