#include "engine/core/json.h"

#include <nlohmann/json.hpp>

#include <algorithm>
#include <array>
#include <charconv>

#include "engine/core/format.h"

namespace engine {
namespace {

// Refuses texts that would cost more than their length suggests: copying and writing recurse, and each new member of an
// object is compared with all before it. A broken text is left to the parser, whose error tells the line.
class ReadingLimit : public nlohmann::json_sax<Json> {
 public:
  bool start_object(size_t) override {
    Enter();
    members[depth] = 0;
    return true;
  }
  bool key(std::string&) override {
    comparisons += members[depth]++;
    if (comparisons > kMaxComparisons) throw JsonError("too many members in the JSON");
    return true;
  }
  bool end_object() override { return Leave(); }
  bool start_array(size_t) override { return Enter(); }
  bool end_array() override { return Leave(); }

  bool null() override { return true; }
  bool boolean(bool) override { return true; }
  bool number_integer(int64_t) override { return true; }
  bool number_unsigned(uint64_t) override { return true; }
  bool number_float(double, const std::string&) override { return true; }
  bool string(std::string&) override { return true; }
  bool binary(binary_t&) override { return true; }
  bool parse_error(size_t, const std::string&, const Json::exception&) override { return false; }

 private:
  static constexpr int kMaxDepth = 64;
  static constexpr int64_t kMaxComparisons = 8'000'000;  // one object of 4,000 members

  bool Enter() {
    if (++depth > kMaxDepth) throw JsonError("JSON nested too deeply");
    return true;
  }
  bool Leave() {
    --depth;
    return true;
  }

  int depth = 0;
  std::array<int, kMaxDepth + 1> members{};  // so far, by depth
  int64_t comparisons = 0;
};

}  // namespace

JsonValue::JsonValue() : value(std::make_unique<Json>()) {}

JsonValue::JsonValue(const Json& value) : value(std::make_unique<Json>(value)) {}

JsonValue& JsonValue::operator=(const JsonValue& other) {
  *value = *other;
  return *this;
}

JsonValue::~JsonValue() = default;

JsonValue JsonValue::Parse(std::string_view text) {
  // Checked in a pass of its own: the library's filter would look through a list again for each object in it.
  ReadingLimit limit;
  Json::sax_parse(text, &limit, Json::input_format_t::json, /*strict=*/true, /*ignore_comments=*/true);
  JsonValue parsed;
  try {
    *parsed = Json::parse(text, nullptr, /*allow_exceptions=*/true, /*ignore_comments=*/true);
  } catch (const Json::parse_error& error) {
    throw JsonError(Format("broken JSON in line {0}", 1 + std::ranges::count(text.substr(0, error.byte), '\n')));
  } catch (const Json::exception&) {
    throw JsonError("a number in the JSON is too large");
  }
  return parsed;
}

JsonValue JsonValue::FromText(std::string_view text) { return JsonValue(Json(text)); }

std::string JsonValue::Dump() const { return value->dump(-1, ' ', false, Json::error_handler_t::replace); }

namespace json {
namespace {

[[noreturn]] void Fail(std::string_view wanted, const Json& found) {
  const std::string given = found.is_structured() ? std::string("an ") + found.type_name() : JsonValue(found).Dump();
  throw JsonError(Format("{0} is needed, not {1}", wanted, given));
}

const std::string& TextOf(const Json& value) { return value.get_ref<const std::string&>(); }

}  // namespace

bool IsNull(const Json& value) { return value.is_null(); }

bool IsText(const Json& value) { return value.is_string(); }

bool AsBool(const Json& value) {
  if (value.is_string()) {
    const std::string& text = TextOf(value);
    if (text == "true" || text == "True" || text == "yes") return true;
    if (text == "false" || text == "False" || text == "no") return false;
    if (!Parse<double>(text)) Fail("yes or no", value);
  }
  return AsReal(value) != 0;
}

int64_t AsWhole(const Json& value, int64_t min, int64_t max) {
  auto whole = value.is_number_integer() ? Parse<int64_t>(value.dump())
               : value.is_string()       ? Parse<int64_t>(TextOf(value))
                                         : std::nullopt;
  if (!whole) {
    if (const double real = std::nearbyint(AsReal(value)); std::abs(real) < 9e18) whole = static_cast<int64_t>(real);
  }
  if (!whole || *whole < min || *whole > max) Fail("a whole number that fits", value);
  return *whole;
}

double AsReal(const Json& value) {
  if (value.is_number()) return value.get<double>();
  if (value.is_boolean()) return value.get<bool>();
  const auto real = value.is_string() ? Parse<double>(TextOf(value)) : std::nullopt;
  if (!real) Fail("a number", value);
  return *real;
}

std::string AsText(const Json& value) {
  if (value.is_structured() || value.is_null()) Fail("a text", value);
  return value.is_string() ? TextOf(value) : value.dump();
}

const Json* Member(const Json& object, std::string_view name) {
  if (!object.is_object()) Fail("an object", object);
  for (const auto& [key, value] : object.get_ref<const Json::object_t&>()) {
    if (key == name) return &value;
  }
  return nullptr;
}

std::string PathOnlyIn(const Json& value, const Json& other) {
  const Json paths = value.flatten();
  for (const auto& [path, leaf] : paths.items()) {
    if (!other.contains(Json::json_pointer(path))) return path;
  }
  return "";
}

void EachMember(const Json& object, const std::function<void(const std::string&, const Json&)>& visit) {
  if (!object.is_object()) Fail("an object", object);
  for (const auto& [key, value] : object.get_ref<const Json::object_t&>()) visit(key, value);
}

void EachItem(const Json& list, char separator, const std::function<void(const Json&)>& visit) {
  if (list.is_array()) {
    for (const Json& item : list) visit(item);
  } else if (!list.is_string()) {
    Fail("a list", list);
  } else if (!TextOf(list).empty()) {
    for (const std::string_view piece : Split(TextOf(list), separator)) visit(Json(Trim(piece)));
  }
}

void Set(Json& out, bool value) { out = value; }

void Set(Json& out, int64_t value) { out = value; }

// Converts the number by way of its shortest text. Otherwise 0.1f would be written as 0.10000000149.
void Set(Json& out, float value) {
  char buffer[32];
  out = Parse<double>({buffer, std::to_chars(buffer, std::end(buffer), value).ptr}).value_or(value);
}

void Set(Json& out, double value) { out = value; }

void Set(Json& out, std::string_view value) { out = value; }

void Set(Json& out, const JsonValue& value) { out = *value; }

void MakeObject(Json& out) { out = Json::object(); }

void MakeList(Json& out) { out = Json::array(); }

Json& AddMember(Json& object, std::string_view name) { return object[std::string(name)]; }

Json& AddItem(Json& list) { return list.emplace_back(); }

}  // namespace json
}  // namespace engine
