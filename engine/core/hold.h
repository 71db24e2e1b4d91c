#pragma once

#include <functional>
#include <utility>

namespace engine {

// Keeps a subscription, a request or a lock alive, and ends it when the hold is destroyed. It may outlive what it came
// from.
class [[nodiscard]] Hold {
 public:
  Hold() = default;
  explicit Hold(std::function<void()> end) : end(std::move(end)) {}
  Hold(Hold&& other) noexcept : end(std::exchange(other.end, nullptr)) {}
  Hold& operator=(Hold&& other) noexcept {
    if (this != &other) {
      End();
      end = std::exchange(other.end, nullptr);
    }
    return *this;
  }
  ~Hold() { End(); }

  // A second call does nothing.
  void End() {
    if (end) std::exchange(end, nullptr)();
  }
  explicit operator bool() const { return end != nullptr; }

 private:
  std::function<void()> end;
};

}  // namespace engine
