#pragma once

#include <chrono>
#include <optional>
#include <string>

#include "engine/core/date_time.h"

namespace game {

// Asks an NTP server for the time and waits for its answer, so it belongs on a worker. None if no whole reply came from
// that server in time.
std::optional<engine::UtcTime> AskNetworkTime(const std::string& host, int port,
                                              std::chrono::milliseconds timeout = std::chrono::seconds(5));

}  // namespace game
