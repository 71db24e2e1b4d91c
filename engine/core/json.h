#pragma once

#include <nlohmann/json_fwd.hpp>

#include <cstdint>
#include <functional>
#include <memory>
#include <stdexcept>
#include <string>
#include <string_view>

namespace engine {

using Json = nlohmann::ordered_json;

struct JsonError : std::runtime_error {
  using runtime_error::runtime_error;
};

// Owns a JSON value of any shape. With the functions below it spares its users the library's large header.
class JsonValue {
 public:
  JsonValue();  // null
  explicit JsonValue(const Json& value);
  JsonValue(const JsonValue& other) : JsonValue(*other) {}
  JsonValue& operator=(const JsonValue& other);
  ~JsonValue();

  // Throws `JsonError`, which tells the line but never quotes the text. Comments are allowed, deep nesting is not.
  static JsonValue Parse(std::string_view text);
  static JsonValue FromText(std::string_view text);  // a JSON string
  std::string Dump() const;

  Json& operator*() { return *value; }
  const Json& operator*() const { return *value; }

 private:
  std::unique_ptr<Json> value;
};

namespace json {

bool IsNull(const Json& value);
bool IsText(const Json& value);

// Numbers, booleans and texts convert into each other; anything else throws `JsonError`.
bool AsBool(const Json& value);
int64_t AsWhole(const Json& value, int64_t min, int64_t max);
double AsReal(const Json& value);
std::string AsText(const Json& value);

// Null if the member is missing.
const Json* Member(const Json& object, std::string_view name);
// The first path that `other` lacks, such as "/train/speed"; empty if it has them all.
std::string PathOnlyIn(const Json& value, const Json& other);
void EachMember(const Json& object, const std::function<void(const std::string&, const Json&)>& visit);
// The items of a list, or the pieces of a text between separators.
void EachItem(const Json& list, char separator, const std::function<void(const Json&)>& visit);

void Set(Json& out, bool value);
void Set(Json& out, int64_t value);
void Set(Json& out, float value);
void Set(Json& out, double value);
void Set(Json& out, std::string_view value);
void Set(Json& out, const JsonValue& value);
void MakeObject(Json& out);
void MakeList(Json& out);
Json& AddMember(Json& object, std::string_view name);
Json& AddItem(Json& list);

}  // namespace json
}  // namespace engine
