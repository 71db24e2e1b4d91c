#pragma once

#include <functional>
#include <string_view>
#include <type_traits>
#include <utility>

#include "engine/core/type_name.h"
#include "frame/method_identity.h"

namespace game {

// Refers to what a message carries, only while it is delivered.
class Payload {
 public:
  Payload() = default;
  template <class T>
  explicit Payload(const T& content) : content(&content), type(engine::QualifiedTypeName<T>()) {}

  // Throws when the sender gave something else.
  template <class T>
  const T& As() const {
    Expect(engine::QualifiedTypeName<T>());
    return *static_cast<const T*>(content);
  }

 private:
  void Expect(std::string_view wanted) const;

  const void* content = nullptr;
  std::string_view type = "nothing";
};

// A listener with its payload type erased. Two handlers made from one method of one object are equal; a handler made
// from any other callable equals nothing.
class MessageHandler {
 public:
  // `call` takes the topic's content, or nothing if it does not care.
  template <class Content, class Call>
  static MessageHandler From(Call call) {
    MessageHandler handler;
    handler.call = [call = std::move(call)]([[maybe_unused]] const Payload& payload) mutable {
      if constexpr (std::is_invocable_v<Call&>) {
        call();
      } else {
        call(payload.As<Content>());
      }
    };
    return handler;
  }

  template <class Content, class Listener, class Method>
  static MessageHandler From(Listener* listener, Method method) {
    MessageHandler handler = From<Content>(std::bind_front(method, listener));
    handler.identity = {listener, method};
    return handler;
  }

  void operator()(const Payload& payload) const { call(payload); }
  bool operator==(const MessageHandler& other) const { return identity == other.identity; }

 private:
  std::function<void(const Payload&)> call;
  MethodIdentity identity;
};

}  // namespace game
