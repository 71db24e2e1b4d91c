#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "standins/server/database.h"

namespace engine {
class Assets;
}

namespace standins {

class Population;

// The server counts in milliseconds since 1970, in UTC.
inline constexpr int64_t kSecond = 1000, kMinute = 60 * kSecond, kHour = 60 * kMinute, kDay = 24 * kHour;
inline constexpr int64_t kWeek = 7 * kDay;

inline int64_t Milliseconds(engine::DateTime date) {
  return (date.ticks - engine::kUnixEpochTicks) / engine::kTicksPerMillisecond;
}
inline engine::DateTime DateOf(int64_t time) { return {engine::kUnixEpochTicks + time * engine::kTicksPerMillisecond}; }

// The number of the period that `time` lies in, where period 0 begins at `origin`; negative before it.
inline int64_t PeriodOf(int64_t time, int64_t origin, int64_t length) {
  return (time - origin) / length - ((time - origin) % length < 0);
}
// Monday, 00:00.
inline int64_t WeekStart(int64_t time) { return 4 * kDay + PeriodOf(time, 4 * kDay, kWeek) * kWeek; }

// What the server needs to answer one request. It runs in one transaction, which an exception undoes.
struct World {
  static constexpr const char* kSecret = "secret";

  // 24 hexadecimal digits that no earlier call gave. Only someone who knows the server's secret can foretell them,
  // since a user's id is all that a request has to show. The same secret and calls give the same ids.
  std::string NewId();
  // Whether made-up players act and score by themselves.
  bool OthersAct() const { return !store.Has("othersRest"); }
  void LetOthersAct(bool act) { act ? store.Delete("othersRest") : store.Set("othersRest", ""); }

  Database& store;
  const Population& population;
  const engine::Assets& assets;
  const std::string& folder;  // of the server's files
  const int64_t now;          // may be earlier than in the last run
};

// In lower-case hexadecimal. That of a user id is the public id.
std::string Md5(std::string_view bytes);
std::string Base64(std::string_view bytes);

}  // namespace standins
