#pragma once

#include <string>
#include <thread>
#include <vector>

namespace tests {

// Answers HTTP requests on the loopback address with bytes of the test's own making.
class LoopbackServer {
 public:
  enum class Then { Close, Hang };

  // All come on one connection, except for an empty reply of `more`, which closes it before the next request.
  explicit LoopbackServer(std::string reply, Then then = Then::Close, std::vector<std::string> more = {});
  ~LoopbackServer();

  std::string Address() const;
  // Heads and bodies as they arrived. Waits for the exchanges to end.
  const std::string& Request();

 private:
  void Serve(const std::vector<std::string>& replies, Then then);

  int listener, port = 0;
  std::string request;
  std::thread thread;
};

}  // namespace tests
