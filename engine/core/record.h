#pragma once

#include <array>
#include <limits>
#include <optional>
#include <span>
#include <string>
#include <type_traits>
#include <vector>

#include "engine/core/date_time.h"
#include "engine/core/format.h"
#include "engine/core/json.h"
#include "engine/core/math.h"
#include "engine/core/ordered_map.h"

// A record names its fields once, and that list reads and writes it:
//
//   struct Life {
//     int num = 5;
//     DateTime since;
//     void Fields(auto& f) { f("num", num), f("since", since); }
//   };
//
// A field is a number, boolean, text, enumeration, date, vector, colour, `JsonValue` or record, or a `std::vector`,
// `std::array`, `std::optional` or `OrderedMap` of those. Any other type joins with `void ReadJson(const Json&)` and
// `void WriteJson(Json&) const`. A date is written twice: as a text, and as a count of ticks under its name + "Ticks".
// When it is read, a positive count wins. A list or map of dates has its counts there too, which win if there are any.
//
// Reading is lenient: what is missing or null keeps its default, and a text can stand for anything but a record or a
// map: "3", "1,2", "#FF8A1F", a list "a,b,c" or, of things that have commas themselves, "0,0;1,2". An enumeration is
// written as its number; it is also read by name if `EnumNames(E)`, beside it, returns the names of 0, 1, 2 ...
namespace engine {

template <class T>
void ReadJson(const Json& in, T& value);
template <class T>
void WriteJson(Json& out, const T& value);

namespace record {

template <class T, template <class...> class Kind>
inline constexpr bool kIs = false;
template <template <class...> class Kind, class... A>
inline constexpr bool kIs<Kind<A...>, Kind> = true;
template <class T>
inline constexpr bool kIsArray = false;
template <class T, size_t N>
inline constexpr bool kIsArray<std::array<T, N>> = true;
template <class T>
inline constexpr char kSeparator = std::is_scalar_v<T> || std::is_same_v<T, std::string> ? ',' : ';';

void Read(const Json& in, Vec2& value);  // one number stands for both
void Read(const Json& in, Vec3& value);
void Read(const Json& in, Color& value);
void Read(const Json& in, DateTime& value);
void Write(Json& out, Vec2 value);
void Write(Json& out, Vec3 value);
void Write(Json& out, Color value);
void Write(Json& out, DateTime value);
void Write(Json& out, UtcTime value);  // ends in "Z", except for 0
int64_t ReadEnum(const Json& in, std::span<const std::string_view> names);
void ReadDateField(const Json& object, std::string_view name, DateTime& date);

template <class T>
concept Date = std::derived_from<T, DateTime>;

// The tick counts of a date, or of a list or map of dates.
inline int64_t TicksOf(DateTime date) { return date.ticks; }
template <Date D>
std::vector<int64_t> TicksOf(const std::vector<D>& dates) {
  std::vector<int64_t> counts;
  for (const D& date : dates) counts.push_back(date.ticks);
  return counts;
}
template <class K, Date D>
OrderedMap<K, int64_t> TicksOf(const OrderedMap<K, D>& dates) {
  OrderedMap<K, int64_t> counts;
  for (const auto& [key, date] : dates) counts[key] = date.ticks;
  return counts;
}

template <class Dates>
void ReadTicksOfMany(const Json& object, std::string_view name, Dates& dates) {
  decltype(TicksOf(dates)) counts;
  if (const Json* member = json::Member(object, std::string(name) + "Ticks")) ReadJson(*member, counts);
  if (!counts.empty()) dates.clear();
  for (const auto& count : counts) {
    if constexpr (kIs<Dates, OrderedMap>) {
      dates[count.first].ticks = std::clamp<int64_t>(count.second, 0, kLastTick);
    } else {
      dates.emplace_back().ticks = std::clamp<int64_t>(count, 0, kLastTick);
    }
  }
}

struct Reader {
  template <class T>
  void operator()(std::string_view name, T& field) const {
    try {
      if constexpr (std::is_base_of_v<DateTime, T>) {
        ReadDateField(object, name, field);
      } else {
        if (const Json* member = json::Member(object, name)) ReadJson(*member, field);
        if constexpr (requires { record::TicksOf(field); }) ReadTicksOfMany(object, name, field);
      }
    } catch (const JsonError& error) {
      throw JsonError(std::string(name) + ": " + error.what());
    }
  }
  const Json& object;
};

struct Writer {
  template <class T>
  void operator()(std::string_view name, const T& field) const {
    WriteJson(json::AddMember(object, name), field);
    if constexpr (requires { record::TicksOf(field); }) {
      WriteJson(json::AddMember(object, std::string(name) + "Ticks"), TicksOf(field));
    }
  }
  Json& object;
};

}  // namespace record

// Throws `JsonError`, with the name of the field, for what can't stand for a `T`.
template <class T>
void ReadJson(const Json& in, T& value) {
  if (json::IsNull(in)) return;
  if constexpr (requires { value.ReadJson(in); }) {
    value.ReadJson(in);
  } else if constexpr (std::is_same_v<T, bool>) {
    value = json::AsBool(in);
  } else if constexpr (std::is_integral_v<T>) {
    using Limits = std::numeric_limits<std::conditional_t<sizeof(T) == 8, int64_t, T>>;
    value = static_cast<T>(json::AsWhole(in, Limits::min(), Limits::max()));
  } else if constexpr (std::is_floating_point_v<T>) {
    value = static_cast<T>(json::AsReal(in));
  } else if constexpr (requires { EnumNames(value); }) {
    value = static_cast<T>(record::ReadEnum(in, EnumNames(value)));
  } else if constexpr (std::is_enum_v<T>) {
    value = static_cast<T>(record::ReadEnum(in, {}));
  } else if constexpr (std::is_same_v<T, std::string>) {
    value = json::AsText(in);
  } else if constexpr (std::is_same_v<T, JsonValue>) {
    value = JsonValue(in);
  } else if constexpr (record::kIs<T, std::optional>) {
    ReadJson(in, value.emplace());
  } else if constexpr (record::kIs<T, std::vector>) {
    value.clear();
    json::EachItem(in, record::kSeparator<typename T::value_type>, [&](const Json& item) {
      typename T::value_type read{};
      ReadJson(item, read);
      value.push_back(std::move(read));
    });
  } else if constexpr (record::kIsArray<T>) {
    size_t count = 0;
    json::EachItem(in, record::kSeparator<typename T::value_type>, [&](const Json& item) {
      if (count < value.size()) ReadJson(item, value[count++]);
    });
  } else if constexpr (record::kIs<T, OrderedMap>) {
    value.clear();
    json::EachMember(in, [&](const std::string& name, const Json& item) {
      typename T::Entry::first_type key{};
      ReadJson(*JsonValue::FromText(name), key);
      ReadJson(item, value[key]);
    });
  } else if constexpr (requires { record::Read(in, value); }) {
    record::Read(in, value);
  } else {
    record::Reader reader{in};
    value.Fields(reader);
  }
}

template <class T>
void WriteJson(Json& out, const T& value) {
  if constexpr (requires { value.WriteJson(out); }) {
    value.WriteJson(out);
  } else if constexpr (std::is_same_v<T, bool> || std::is_floating_point_v<T> || std::is_same_v<T, JsonValue>) {
    json::Set(out, value);
  } else if constexpr (std::is_integral_v<T> || std::is_enum_v<T>) {
    json::Set(out, static_cast<int64_t>(value));
  } else if constexpr (std::is_convertible_v<T, std::string_view>) {
    json::Set(out, std::string_view(value));
  } else if constexpr (record::kIs<T, std::optional>) {
    if (value) WriteJson(out, *value);
  } else if constexpr (record::kIs<T, std::vector> || record::kIsArray<T>) {
    json::MakeList(out);
    for (const typename T::value_type& item : value) WriteJson(json::AddItem(out), item);
  } else if constexpr (record::kIs<T, OrderedMap>) {
    json::MakeObject(out);
    for (const auto& [key, item] : value) WriteJson(json::AddMember(out, engine::ToText(key)), item);
  } else if constexpr (requires { record::Write(out, value); }) {
    record::Write(out, value);
  } else {
    json::MakeObject(out);
    record::Writer writer{out};
    const_cast<T&>(value).Fields(writer);  // one list serves both ways; the writer changes nothing
  }
}

// The enumerator's name, or its number if `EnumNames` has none for it.
template <class E>
std::string EnumName(E value) {
  const std::span<const std::string_view> names = EnumNames(value);
  const auto index = static_cast<size_t>(value);
  return index < names.size() ? std::string(names[index]) : ToText(value);
}

template <class T>
std::string ToJson(const T& value) {
  JsonValue out;
  WriteJson(*out, value);
  return out.Dump();
}

// Throws `JsonError`.
template <class T>
T FromJson(std::string_view text) {
  T value{};
  ReadJson(*JsonValue::Parse(text), value);
  return value;
}

}  // namespace engine
