#include "tests/support/process.h"

#include <poll.h>
#include <signal.h>
#include <sys/prctl.h>
#include <sys/socket.h>
#include <sys/wait.h>
#include <unistd.h>

#include <stdexcept>

#include "engine/system/files.h"

namespace tests {

Process::Process(std::vector<std::string> command) {
  std::vector<char*> arguments;
  for (std::string& word : command) arguments.push_back(word.data());
  arguments.push_back(nullptr);

  int ends[2];
  if (socketpair(AF_UNIX, SOCK_STREAM | SOCK_CLOEXEC, 0, ends) != 0 || (id = fork()) < 0) {
    throw std::runtime_error("can't start " + command[0]);
  }
  if (id == 0) {
    prctl(PR_SET_PDEATHSIG, SIGTERM);
    for (const int stream : {STDIN_FILENO, STDOUT_FILENO, STDERR_FILENO}) dup2(ends[1], stream);
    execvp(arguments[0], arguments.data());
    _exit(127);
  }
  close(ends[1]);
  channel = ends[0];
}

Process::~Process() {
  if (!exitCode) {
    Kill();
    waitpid(id, nullptr, 0);
  }
  close(channel);
}

void Process::WriteLine(std::string_view line) const {
  const std::string text = std::string(line) + '\n';
  send(channel, text.data(), text.size(), MSG_NOSIGNAL);
}

std::optional<std::string> Process::ReadLine(double seconds) {
  size_t end;
  while ((end = unread.find('\n')) == std::string::npos) {
    pollfd waiting{.fd = channel, .events = POLLIN};
    char bytes[4096];
    const ssize_t count =
        poll(&waiting, 1, static_cast<int>(seconds * 1000)) > 0 ? read(channel, bytes, sizeof bytes) : 0;
    if (count <= 0) return std::nullopt;
    unread.append(bytes, count);
  }
  lines.push_back(unread.substr(0, end));
  unread.erase(0, end + 1);
  return lines.back();
}

int Process::Finish() {
  if (exitCode) return *exitCode;
  shutdown(channel, SHUT_WR);
  while (ReadLine()) continue;
  int status = 0;
  waitpid(id, &status, 0);
  return exitCode.emplace(WIFEXITED(status) ? WEXITSTATUS(status) : 128 + WTERMSIG(status));
}

void Process::Kill() const { kill(id, SIGKILL); }

std::string Built(std::string_view program) { return engine::ProgramFolder() + '/' + std::string(program); }

ServerProcess::ServerProcess(const std::string& folder)
    : Process({Built("standin_server"), "--port", "0", "--data", folder}), address(ReadLine().value_or("")) {
  if (!address.starts_with("http://")) throw std::runtime_error("the server doesn't listen: " + address);
}

}  // namespace tests
