#pragma once

#include <sys/types.h>

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace tests {

// Another program, which runs until it ends by itself or this object is destroyed. Its output and its errors come as
// one text.
class Process {
 public:
  // The program and its arguments. A name without a folder is looked for on the path.
  explicit Process(std::vector<std::string> command);
  Process(const Process&) = delete;
  ~Process();

  void WriteLine(std::string_view line) const;
  // Returns nothing once its output has ended, or if no line comes in time.
  std::optional<std::string> ReadLine(double seconds = 120);
  // Ends its input and waits. Returns its exit code, or 128 plus the signal that ended it.
  int Finish();
  // Kills it without warning. Any thread may call this.
  void Kill() const;

  std::vector<std::string> lines;  // all that were read

 private:
  pid_t id = 0;
  int channel = -1;
  std::string unread;
  std::optional<int> exitCode;
};

// The path of a program that this build has made.
std::string Built(std::string_view program);

// `standin_server` on a free port.
struct ServerProcess : Process {
  explicit ServerProcess(const std::string& folder);

  const std::string address;  // "http://127.0.0.1:PORT"
};

}  // namespace tests
