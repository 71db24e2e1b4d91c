#pragma once

#include <concepts>
#include <functional>
#include <utility>

#include "frame/method_identity.h"

namespace engine {
class Object;
}

namespace game {

// What a pointer event calls: a callable or `{this, &Form::OnPlay}`. It may take the touched object, or nothing.
class VoidDelegate {
 public:
  template <std::invocable<engine::Object&> Call>
  requires(!std::invocable<Call>) VoidDelegate(Call call) : call(std::move(call)) {}
  template <std::invocable<> Call>
  VoidDelegate(Call call) : call([call = std::move(call)](engine::Object&) mutable { call(); }) {}
  template <class Listener, class Method>
  VoidDelegate(Listener* listener, Method method) : VoidDelegate(std::bind_front(method, listener)) {
    identity = {listener, method};
  }

  void Invoke(engine::Object& touched) const { call(touched); }
  bool operator==(const VoidDelegate& other) const { return identity == other.identity; }

 private:
  std::function<void(engine::Object&)> call;
  MethodIdentity identity;
};

}  // namespace game
