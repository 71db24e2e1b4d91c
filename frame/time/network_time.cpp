#include "frame/time/network_time.h"

#include <arpa/inet.h>
#include <netdb.h>
#include <sys/socket.h>
#include <sys/time.h>
#include <unistd.h>

#include <array>
#include <cstdint>
#include <memory>

#include "engine/core/hold.h"

namespace game {
namespace {

using Packet = std::array<uint32_t, 12>;

constexpr uint32_t kVersion3Client = 0x1B000000;
constexpr size_t kTransmitSeconds = 10, kTransmitFraction = 11;
constexpr int64_t kTicksAt1900 = engine::kUnixEpochTicks - 25'567 * engine::kTicksPerDay;

// The socket is connected, so the system drops datagrams from anybody else.
bool Exchange(const addrinfo& server, std::chrono::milliseconds timeout, Packet& packet) {
  const int udp = socket(server.ai_family, server.ai_socktype, server.ai_protocol);
  if (udp < 0) return false;
  const engine::Hold open([udp] { close(udp); });

  const auto milliseconds = static_cast<int>(timeout.count());  // a 32-bit phone's `timeval` takes no more
  const timeval limit{.tv_sec = milliseconds / 1000, .tv_usec = milliseconds % 1000 * 1000};
  constexpr ssize_t kWhole = sizeof(Packet);
  return setsockopt(udp, SOL_SOCKET, SO_SNDTIMEO, &limit, sizeof limit) == 0 &&
         setsockopt(udp, SOL_SOCKET, SO_RCVTIMEO, &limit, sizeof limit) == 0 &&
         connect(udp, server.ai_addr, server.ai_addrlen) == 0 && send(udp, packet.data(), kWhole, 0) == kWhole &&
         recv(udp, packet.data(), kWhole, 0) == kWhole;
}

}  // namespace

std::optional<engine::UtcTime> AskNetworkTime(const std::string& host, int port, std::chrono::milliseconds timeout) {
  addrinfo wanted{};
  wanted.ai_socktype = SOCK_DGRAM;
  addrinfo* found = nullptr;
  if (getaddrinfo(host.c_str(), std::to_string(port).c_str(), &wanted, &found) != 0) return std::nullopt;
  const std::unique_ptr<addrinfo, decltype(&freeaddrinfo)> server(found, freeaddrinfo);

  Packet packet{htonl(kVersion3Client)};
  if (!Exchange(*server, timeout, packet)) return std::nullopt;
  const int64_t seconds = ntohl(packet[kTransmitSeconds]), fraction = ntohl(packet[kTransmitFraction]);
  const int64_t milliseconds = seconds * 1000 + (fraction * 1000 >> 32);
  return engine::UtcTime{{kTicksAt1900 + milliseconds * engine::kTicksPerMillisecond}};
}

}  // namespace game
