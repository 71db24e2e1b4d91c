#pragma once

#include <string>
#include <thread>

namespace tests {

// Serves one HTTP request on the loopback address with bytes of the test's own making.
class LoopbackServer {
 public:
  enum class Then { Close, Hang };

  explicit LoopbackServer(std::string reply, Then then = Then::Close);
  ~LoopbackServer();

  std::string Address() const;
  // Head and body as they arrived. Waits for the exchange to end.
  const std::string& Request();

 private:
  void Serve(const std::string& reply, Then then);

  int listener, port = 0;
  std::string request;
  std::thread thread;
};

}  // namespace tests
