#include "standins/server/routes.h"

#include "engine/core/format.h"
#include "standins/server/users.h"

namespace standins {

std::string Order::Word() {
  if (!HasMore()) throw std::runtime_error("a word is missing");
  rest = engine::Trim(rest);
  const std::string_view word = engine::Words(rest).front();
  rest.remove_prefix(word.size());
  return std::string(word);
}

int Order::Number() {
  const std::string word = Word();
  const std::optional<int> number = engine::Parse<int>(word);
  if (!number) throw std::runtime_error(word + " is not a whole number");
  return *number;
}

bool Order::HasMore() const { return !engine::Trim(rest).empty(); }

std::string Order::Rest() { return std::string(engine::Trim(std::exchange(rest, {}))); }

User Order::LastUser(World& world) const {
  std::optional<User> user = FindUser(world, userId);
  if (!user) throw std::runtime_error("the server doesn't know this player");
  return *std::move(user);
}

}  // namespace standins
