/*
 * Carries a request record from its values to a typed reply: checks, serialising, posting, then
 * reading the body into the reply type.
 */
#pragma once

// What every operation goes through. A request record lists its values in `Wire`, in the order of the wire.

#include "backend/halcyra_sdk.h"
#include "backend/wire/wire_reader.h"
#include "backend/wire/wire_writer.h"
#include "engine/core/letter_case.h"
#include "engine/core/scene.h"
#include "engine/core/type_name.h"
#include "engine/system/jobs.h"

namespace game {

// Fails through jobs.Later, so the caller already holds the Pending when the failure arrives.
template <class Reply>
Pending<Reply> HalcyraSdk::NoRecord(std::exception_ptr failure) {
  return Pending<Reply>([&](auto answer) { return scene.jobs.Later([answer, failure] { answer.Fail(failure); }); });
}

template <class Reply, class Request>
Pending<Reply> HalcyraSdk::Call(std::string_view path, const Request& request, std::initializer_list<Check> checks) {
  // Refused checks end here, before anything is serialised.
  if (!MaySend(checks)) return NoRecord<Reply>();
  Log("### " + std::string(engine::TypeName<Request>()) + " Serialize");
  WireWriter writer;
  request.Wire(writer, *config);

  // Shared by both callbacks: read fills it and the last one moves it out, so SendPost must run
  // read first.
  const auto reply = std::make_shared<std::optional<Reply>>();
  const auto read = [this, reply](std::string_view body) {
    Log("### " + std::string(engine::TypeName<Reply>()) + " Deserialize");
    *reply = WireReader(body).ReadReply<Reply>();
  };
  return Pending<Reply>([&](auto answer) {
    return SendPost(path, std::move(writer.bytes), read, [answer, reply] { answer(std::move(*reply)); });
  });
}

}  // namespace game
