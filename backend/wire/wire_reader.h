#pragma once

#include <stdexcept>
#include <string_view>

#include "backend/constants.h"
#include "backend/records/reply.h"

namespace game {

struct WireError : std::runtime_error {
  using runtime_error::runtime_error;
};

// Reads the MessagePack of a reply by position, and throws `WireError` where the bytes end or are of another kind. The
// server's counts of records and replies are not exact, so only those of lists and maps are used, and no memory is
// allocated ahead for any.
class WireReader {
 public:
  explicit WireReader(std::string_view bytes) : rest(bytes) {}

  template <class Reply>
  Reply ReadReply() {
    Reply reply;
    Row(reply.code);
    if constexpr (requires { reply.Wire(*this); }) {
      if (PayloadFollows<Reply>(reply.code)) reply.Wire(*this);
    }
    return reply;
  }

  // What a record's `Wire` can call.
  void operator()(auto&... values) { (Read(values), ...); }
  // The values are a nested array.
  void Row(auto&... values) {
    ArrayHeader();
    (Read(values), ...);
  }
  template <class Many>
  void AbsentIfEmpty(std::optional<Many>& many) {
    if (Read(many.emplace()) == 0) many.reset();
  }
  // A map that comes as an array of pairs.
  void Pairs(TextMap& map);
  // A map whose values `readValue` reads, given their key.
  template <class Key>
  uint32_t EachKey(const auto& readValue) {
    const uint32_t count = MapHeader();
    for (uint32_t i = 0; i < count; ++i) {
      Key key{};
      Read(key);
      LimitKeys(i);
      readValue(std::move(key));
    }
    return count;
  }
  // Skips one value of any kind.
  void Skip();

 private:
  template <class Reply>
  bool PayloadFollows(int code) {
    if constexpr (requires { Reply::kUngated; }) return true;
    if (TakeNil()) return false;
    if constexpr (requires { Reply::IsGate(code); }) return Reply::IsGate(code);
    return code == Constants::code_200;
  }

  void Read(bool& value);
  void Read(int32_t& value);
  void Read(int64_t& value);
  void Read(std::string& text);  // nil reads as empty

  // Lists and maps return their count on the wire.
  template <class T>
  uint32_t Read(std::vector<T>& items) {
    items.clear();
    const uint32_t count = ArrayHeader();
    for (uint32_t i = 0; i < count; ++i) {
      if constexpr (requires { T::kGap; }) {
        if (T::kGap == WireGap::Nil ? TakeNil() : TakeEmptyArray()) continue;
      }
      Read(items.emplace_back());
    }
    return count;
  }
  uint32_t Read(TextMap& map);
  template <class T>
  void Read(std::optional<T>& value) {
    Read(value.emplace());
  }
  template <class Record>
  void Read(Record& record) {
    if constexpr (requires { record.WireWhole(*this); }) {
      record.WireWhole(*this);
    } else {
      ArrayHeader();
      record.Wire(*this);
    }
  }

  uint32_t ArrayHeader();
  uint32_t MapHeader();
  bool TakeNil();
  bool TakeEmptyArray();
  static void LimitKeys(uint32_t count);

  std::string_view Take(uint64_t count);
  uint64_t TakeNumber(int width);
  uint8_t TakeTag() { return static_cast<uint8_t>(TakeNumber(1)); }

  std::string_view rest;
};

}  // namespace game
