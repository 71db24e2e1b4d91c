#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace game {

// The name of a message together with the type of what it carries; `Topic<>` carries nothing.
template <class Content = void>
struct Topic {
  std::string_view prefix;
  std::optional<int> number = std::nullopt;

  // The member of a family of messages that belongs to one level or stage.
  constexpr Topic For(int member) const { return {prefix, member}; }
  std::string Name() const { return std::string(prefix) + (number ? std::to_string(*number) : ""); }
};

}  // namespace game
