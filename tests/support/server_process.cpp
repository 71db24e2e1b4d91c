#include "tests/support/server_process.h"

#include <signal.h>
#include <sys/prctl.h>
#include <sys/wait.h>
#include <unistd.h>

#include <stdexcept>

#include "engine/system/files.h"

namespace tests {

ServerProcess::ServerProcess(const std::string& folder) {
  const std::string program = engine::ProgramFolder() + "/standin_server";
  int ends[2];
  if (pipe(ends) != 0 || (process = fork()) < 0) throw std::runtime_error("can't start " + program);
  if (process == 0) {
    prctl(PR_SET_PDEATHSIG, SIGKILL);
    dup2(ends[1], STDOUT_FILENO);
    execl(program.c_str(), program.c_str(), "--port", "0", "--data", folder.c_str(), nullptr);
    _exit(1);
  }
  close(ends[1]);
  for (char c; read(ends[0], &c, 1) == 1 && c != '\n';) address += c;
  close(ends[0]);
  if (address.empty()) throw std::runtime_error(program + " doesn't listen");
}

void ServerProcess::Kill() const { kill(process, SIGKILL); }

ServerProcess::~ServerProcess() {
  Kill();
  waitpid(process, nullptr, 0);
}

}  // namespace tests
