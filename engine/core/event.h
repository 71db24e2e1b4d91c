#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "engine/core/hold.h"

namespace engine {

// Calls its handlers in the order in which they came. A handler may end subscriptions (they are not called any more),
// add some (they are called from the next time on) or destroy the event. Its exception reaches the caller of `Raise`.
template <class... A>
class Event {
 public:
  Event() = default;
  Event(const Event&) = delete;
  Event& operator=(const Event&) = delete;

  Hold On(std::function<void(A...)> handler) {
    std::erase_if(listeners, [](const auto& listener) { return listener.expired(); });
    auto listener = std::make_shared<Listener>(std::move(handler));
    listeners.push_back(listener);
    return Hold([listener = std::move(listener)] { listener->ended = true; });
  }

  void Raise(A... values) const {
    if (listeners.empty()) return;
    for (const auto& entry : std::vector(listeners)) {
      if (const auto listener = entry.lock(); listener && !listener->ended) listener->handler(values...);
    }
  }

 private:
  struct Listener {
    explicit Listener(std::function<void(A...)> handler) : handler(std::move(handler)) {}
    std::function<void(A...)> handler;
    bool ended = false;
  };
  std::vector<std::weak_ptr<Listener>> listeners;
};

}  // namespace engine
