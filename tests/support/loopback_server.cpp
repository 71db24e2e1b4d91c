#include "tests/support/loopback_server.h"

#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <stdexcept>
#include <utility>

namespace tests {
namespace {

bool IsWhole(const std::string& request) {
  const size_t headEnd = request.find("\r\n\r\n"), length = request.find("Content-Length: ");
  if (headEnd == std::string::npos) return false;
  return length > headEnd || request.size() >= headEnd + 4 + std::stoul(request.substr(length + 16));
}

}  // namespace

LoopbackServer::LoopbackServer(std::string reply, Then then, std::vector<std::string> more)
    : listener(socket(AF_INET, SOCK_STREAM, 0)) {
  sockaddr_in endpoint{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
  auto* address = reinterpret_cast<sockaddr*>(&endpoint);
  socklen_t size = sizeof endpoint;
  if (bind(listener, address, size) || listen(listener, 1) || getsockname(listener, address, &size)) {
    throw std::runtime_error("can't listen on the loopback address");
  }
  port = ntohs(endpoint.sin_port);
  more.insert(more.begin(), std::move(reply));
  thread = std::thread([=, this] { Serve(more, then); });
}

LoopbackServer::~LoopbackServer() {
  shutdown(listener, SHUT_RDWR);
  Request();
  close(listener);
}

std::string LoopbackServer::Address() const { return "http://127.0.0.1:" + std::to_string(port) + "/"; }

const std::string& LoopbackServer::Request() {
  if (thread.joinable()) thread.join();
  return request;
}

void LoopbackServer::Serve(const std::vector<std::string>& replies, Then then) {
  int peer = -1;
  char block[4096];
  for (const std::string& reply : replies) {
    std::string received;
    while (received.empty()) {
      if (peer < 0) peer = accept(listener, nullptr, nullptr);
      if (peer < 0) return;
      for (ssize_t count; !IsWhole(received) && (count = read(peer, block, sizeof block)) > 0;) {
        received.append(block, count);
      }
      if (received.empty()) close(std::exchange(peer, -1));
    }
    request += received;
    send(peer, reply.data(), reply.size(), MSG_NOSIGNAL);
    if (reply.empty() && then == Then::Close) close(std::exchange(peer, -1));
  }
  while (then == Then::Hang && read(peer, block, sizeof block) > 0) {
  }
  if (peer >= 0) close(peer);
}

}  // namespace tests
