#pragma once

#include <nlohmann/json.hpp>

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

#include "engine/core/json.h"

namespace standins {

using engine::Json;

inline constexpr int kOk = 200, kRefused = 1001, kUnknownUser = 1002, kUnknownProject = 1004;

// Thrown, it undoes what the request has changed, and the reply is its code alone.
struct Refusal {
  int code = kRefused;
};

inline void Require(bool condition, int code = kRefused) {
  if (!condition) throw Refusal{code};
}

// The values of a request, taken one after another. A value that is missing or of another kind is a `Refusal`.
// Take each in a statement of its own: the arguments of a call have no order.
class Values {
 public:
  explicit Values(const std::string& bytes);

  std::string Text() { return Take<std::string>(); }
  int Int();
  int64_t Long() { return Take<int64_t>(); }
  // The count of an array, whose items follow.
  size_t Count() { return Take<ArrayHead>().count; }
  std::vector<std::string> Texts();
  std::vector<int> Ints();
  // Skips values that the stand-in has no use for.
  void Skip(size_t count = 1);

 private:
  struct ArrayHead {
    size_t count;
  };
  class Collector;

  template <class T>
  T Take() {
    Require(next < tokens.size() && std::holds_alternative<T>(tokens[next]));
    return std::get<T>(std::move(tokens[next++]));
  }

  std::vector<std::variant<int64_t, std::string, ArrayHead>> tokens;
  size_t next = 0;
};

// A nested array: `Row(id, name, 50)`.
template <class... T>
Json Row(T&&... values) {
  Json row = Json::array();
  (row.push_back(Json(std::forward<T>(values))), ...);
  return row;
}

// A result code and the values that follow it: `Reply().Add(id, members)`. A JSON object travels as a map, an array
// as an array; `Json::object()` and `Json::array()` are the empty ones.
class Reply {
 public:
  explicit Reply(int code = kOk) { Add(code); }

  template <class... T>
  Reply& Add(T&&... values) {
    (Append(Json(std::forward<T>(values))), ...);
    return *this;
  }
  // A map whose keys are numbers; `addValue` adds the value of each.
  Reply& AddMap(const std::vector<int>& keys, const std::function<void(int key)>& addValue);

  std::string Bytes() const;

 private:
  void Append(const Json& value);

  std::string bytes;
  size_t count = 0;
};

// The code at the start of a reply's bytes.
std::optional<int> CodeOf(std::string_view reply);

// The object in a text; anything else is a `Refusal`.
Json ObjectIn(std::string_view text);
// A member of an object that a client wrote. What is missing or of no use reads as 0, or as empty.
int64_t WholeOf(const Json& object, std::string_view name);
std::string TextOf(const Json& object, std::string_view name);

}  // namespace standins
