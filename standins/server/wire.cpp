#include "standins/server/wire.h"

#include <sstream>
#include <utility>

#include "engine/core/format.h"

namespace standins {
namespace {

std::string Head(uint8_t shortTag, uint8_t longTag, size_t count) {
  Require(count <= UINT16_MAX);
  if (count < 16) return {static_cast<char>(shortTag | count)};
  return {static_cast<char>(longTag), static_cast<char>(count >> 8), static_cast<char>(count)};
}

}  // namespace

// Takes only what a request can hold. The library's reader recurses, so it is stopped at a small depth.
class Values::Collector : public nlohmann::json_sax<Json> {
 public:
  explicit Collector(Values& values) : values(values) {}

  bool number_integer(int64_t number) override { return Keep(number); }
  bool number_unsigned(uint64_t number) override {
    return std::in_range<int64_t>(number) && Keep(static_cast<int64_t>(number));
  }
  bool string(std::string& text) override { return Keep(std::move(text)); }
  bool start_array(size_t count) override { return ++depth <= 2 && Keep(ArrayHead{count}); }
  bool end_array() override { return depth-- > 0; }

  bool null() override { return false; }
  bool boolean(bool) override { return false; }
  bool number_float(double, const std::string&) override { return false; }
  bool binary(binary_t&) override { return false; }
  bool start_object(size_t) override { return false; }
  bool key(std::string&) override { return false; }
  bool end_object() override { return false; }
  bool parse_error(size_t, const std::string&, const Json::exception&) override { return false; }

 private:
  bool Keep(auto value) {
    values.tokens.emplace_back(std::move(value));
    return true;
  }

  Values& values;
  int depth = 0;
};

Values::Values(const std::string& bytes) {
  std::istringstream stream(bytes);
  Collector collector(*this);
  while (stream.peek() != EOF) {
    Require(Json::sax_parse(stream, &collector, Json::input_format_t::msgpack, /*strict=*/false));
  }
}

int Values::Int() {
  const int64_t number = Long();
  Require(std::in_range<int>(number));
  return static_cast<int>(number);
}

std::vector<std::string> Values::Texts() {
  std::vector<std::string> texts(Count());
  for (std::string& text : texts) text = Text();
  return texts;
}

std::vector<int> Values::Ints() {
  std::vector<int> numbers(Count());
  for (int& number : numbers) number = Int();
  return numbers;
}

void Values::Skip(size_t count) { Require((next += count) <= tokens.size()); }

void Reply::Append(const Json& value) {
  Json::to_msgpack(value, bytes);
  ++count;
}

Reply& Reply::AddMap(const std::vector<int>& keys, const std::function<void(int key)>& addValue) {
  const size_t withMap = count + 1;
  bytes += Head(0x80, 0xde, keys.size());
  for (const int key : keys) {
    Add(key);
    addValue(key);
  }
  count = withMap;
  return *this;
}

std::string Reply::Bytes() const { return Head(0x90, 0xdc, count) + bytes; }

std::optional<int> CodeOf(std::string_view reply) {
  const size_t head = reply.starts_with('\xdc') ? 3 : 1;
  if (reply.size() <= head) return std::nullopt;
  const Json code = Json::from_msgpack(reply.substr(head, 5), /*strict=*/false, /*allow_exceptions=*/false);
  return code.is_number_integer() ? std::optional(code.get<int>()) : std::nullopt;
}

Json ObjectIn(std::string_view text) {
  try {
    engine::JsonValue value = engine::JsonValue::Parse(text);
    Require((*value).is_object());
    return std::move(*value);
  } catch (const engine::JsonError&) {
    throw Refusal{};
  }
}

int64_t WholeOf(const Json& object, std::string_view name) {
  return engine::Parse<int>(TextOf(object, name)).value_or(0);
}

std::string TextOf(const Json& object, std::string_view name) {
  const auto member = object.find(std::string(name));
  if (member == object.end()) return "";
  return member->is_string() ? member->get<std::string>() : member->is_number() ? member->dump() : "";
}

}  // namespace standins
