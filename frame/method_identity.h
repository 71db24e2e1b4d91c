#pragma once

#include <string>

namespace game {

// Tells whether two handlers call the same method of the same object. The empty identity equals nothing.
class MethodIdentity {
 public:
  MethodIdentity() = default;
  template <class Method>
  MethodIdentity(const void* object, Method method)
      : object(object), method(reinterpret_cast<const char*>(&method), sizeof method) {}

  bool operator==(const MethodIdentity& other) const {
    return object != nullptr && object == other.object && method == other.method;
  }

 private:
  const void* object = nullptr;
  std::string method;  // The bytes of the pointer to the method.
};

}  // namespace game
