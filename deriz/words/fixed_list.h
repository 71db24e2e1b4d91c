#pragma once

#include <array>
#include <cassert>
#include <cstddef>
#include <initializer_list>

namespace deriz {

// A short list that allocates no memory, for results that are needed in every step.
template <class T, size_t kCapacity>
class FixedList {
 public:
  constexpr FixedList() = default;
  constexpr FixedList(std::initializer_list<T> entries) {
    for (const T& entry : entries) push_back(entry);
  }

  constexpr void push_back(const T& value) {
    assert(count < kCapacity);
    values[count++] = value;
  }
  constexpr void pop_back() { --count; }
  constexpr void clear() { count = 0; }

  constexpr size_t size() const { return count; }
  constexpr bool empty() const { return count == 0; }
  constexpr const T& operator[](size_t index) const { return values[index]; }
  constexpr const T& front() const { return values[0]; }
  constexpr const T& back() const { return values[count - 1]; }
  constexpr T* begin() { return values.data(); }
  constexpr T* end() { return values.data() + count; }
  constexpr const T* begin() const { return values.data(); }
  constexpr const T* end() const { return values.data() + count; }

 private:
  std::array<T, kCapacity> values{};
  size_t count = 0;
};

}  // namespace deriz
