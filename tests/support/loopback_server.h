#pragma once

#include <string>
#include <thread>
#include <vector>

namespace tests {

// Answers HTTP requests on the loopback address with bytes of the test's own making.
class LoopbackServer {
 public:
  enum class Then { Close, Hang };

  // Sends `reply` and then each of `more`, one for each request on the same connection. An empty text in `more` closes
  // that connection, and the next request needs a new one.
  explicit LoopbackServer(std::string reply, Then then = Then::Close, std::vector<std::string> more = {});
  ~LoopbackServer();

  std::string Address() const;
  // Waits for the exchanges to end, and returns all requests as they arrived, with their headers.
  const std::string& Request();

 private:
  void Serve(const std::vector<std::string>& replies, Then then);

  int listener, port = 0;
  std::string request;
  std::thread thread;
};

}  // namespace tests
