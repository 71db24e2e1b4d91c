#pragma once

#include <functional>
#include <list>
#include <optional>
#include <string>
#include <utility>

#include "backend/constants.h"
#include "backend/pending.h"
#include "engine/core/date_time.h"
#include "engine/core/record.h"
#include "frame/context.h"

namespace game {

// Gets no record if the server didn't answer.
template <class Record>
using OnReply = std::function<void(const std::optional<Record>&)>;
using OnDone = std::function<void(bool success)>;

template <class Record>
bool Succeeded(const std::optional<Record>& reply) {
  return reply && reply->code == Constants::code_200;
}

// Both are empty while nobody is signed in. Other players only ever see the second.
std::string SignedInUserId(const Context& context);
std::string OwnPublicId(const Context& context);

// The device's time until the server has sent its own.
engine::UtcTime ServerNow(const Context& context);

// Converts a time of the server's. A time outside the calendar becomes the nearest one inside.
engine::UtcTime FromUnixMilliseconds(int64_t milliseconds);

// Stores one field of what other players see of this one, on the server and on the device.
void UploadUserField(const Context& context, const std::string& name, const engine::JsonValue& value);

template <class Value>
void UploadUserField(const Context& context, const std::string& name, const Value& value) {
  engine::JsonValue json;
  engine::WriteJson(*json, value);
  UploadUserField(context, name, json);
}

// The field with the trophies that the player has won in the running cup.
inline constexpr const char* kTrophiesField = "Competitiontrophy";

// The requests that a service has under way. A reply that was meant for a user who is no longer signed in is dropped.
class ServerCalls {
 public:
  explicit ServerCalls(Context& context) : context(context) {}

  template <class Record, class Then>
  void Send(Pending<Record> request, Then then) {
    const auto call = underWay.emplace(underWay.end());
    *call = std::move(request).Then(
        [this, call, user = SignedInUserId(context), then = std::move(then)](const std::optional<Record>& reply) {
          underWay.erase(call);
          if (user.empty() || user == SignedInUserId(context)) then(reply);
        });
  }

 private:
  Context& context;
  std::list<engine::Hold> underWay;
};

}  // namespace game
