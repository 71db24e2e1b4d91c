#pragma once

#include <sys/types.h>

#include <string>

namespace tests {

// `standin_server` on a free port, until it is killed or this object goes.
class ServerProcess {
 public:
  explicit ServerProcess(const std::string& folder);
  ServerProcess(const ServerProcess&) = delete;
  ~ServerProcess();

  // Without warning, and from any thread.
  void Kill() const;

  std::string address;  // "http://127.0.0.1:PORT"

 private:
  pid_t process = 0;
};

}  // namespace tests
