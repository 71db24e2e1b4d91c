/*
 * Collects data events in dataEventList and posts them in batches, or at once when a flush is
 * asked for.
 */
#include "backend/operations/call.h"

namespace game {
namespace {

constexpr size_t kEventsInBatch = 3;

struct Req_DataEvent {
  std::vector<DataEvent> dataEventList;
  void Wire(WireWriter& w, const SdkConfig&) const { w(dataEventList); }
};

}  // namespace

void HalcyraSdk::AddDataEvent(const std::string& userId, const std::string& eventData, bool isFlush) {
  if (!MaySend()) return;
  dataEventList.push_back({config->projectId, userId, config->baseLabel, eventData});
  // The exchange empties the list before sending, so later events start a new batch. Without a
  // flush, two events wait and the third sends all three.
  if (isFlush || dataEventList.size() >= kEventsInBatch) sending.Run(SendDataEvent(std::exchange(dataEventList, {})));
}

engine::Routine HalcyraSdk::SendDataEvent(std::vector<DataEvent> events) {
  const Req_DataEvent request{std::move(events)};
  Pending<Res_DataEvent> reply = Call<Res_DataEvent>("v1/dataEvent", request);
  co_await reply;
}

}  // namespace game
