#include <httplib.h>
#include <openssl/rand.h>

#include <algorithm>
#include <chrono>
#include <iostream>
#include <mutex>
#include <thread>

#include "engine/content/assets.h"
#include "engine/core/log.h"
#include "standins/server/server.h"
#include "standins/server/world.h"

namespace {

constexpr const char* kLoopback = "127.0.0.1";
constexpr std::string_view kOwnNames[] = {kLoopback, "localhost"};
constexpr const char* kHiddenType = "Hidden-Content-Type";
constexpr size_t kMaxRequestBytes = 80 << 20;
constexpr size_t kMaxConnections = 64;
constexpr size_t kMaxRequests = 1000;
constexpr time_t kSecondsBetweenRequests = 60;

engine::UtcTime SystemTime() {
  using Ticks = std::chrono::duration<int64_t, std::ratio<1, engine::kTicksPerSecond>>;
  const auto sinceEpoch = std::chrono::system_clock::now().time_since_epoch();
  return {{engine::kUnixEpochTicks + std::chrono::duration_cast<Ticks>(sinceEpoch).count()}};
}

double Stopwatch() {
  return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

std::string NewSecret() {
  std::string bytes(32, '\0');
  if (RAND_bytes(reinterpret_cast<unsigned char*>(bytes.data()), static_cast<int>(bytes.size())) != 1) {
    throw std::runtime_error("there are no random numbers");
  }
  return standins::Base64(bytes);
}

// A web page can point its own host name at this server. The browser then sends that name.
bool IsCalledByOwnName(const httplib::Request& request) {
  const std::string host = request.get_header_value("Host");
  return std::ranges::count(kOwnNames, std::string_view(host).substr(0, host.find(':'))) > 0;
}

// Ends the connection in the middle of the reply.
void Lose(httplib::Response& out) {
  out.set_content_provider(1, "application/octet-stream", [](size_t, size_t, httplib::DataSink&) { return false; });
}

// Hides the form's type and the range from the library. It would refuse the game's form, whose last boundary has no
// line break, and cut the range a second time.
httplib::Server::HandlerResponse KeepAsItCame(const httplib::Request& seen, httplib::Response&) {
  auto& request = const_cast<httplib::Request&>(seen);
  const std::string type = request.get_header_value("Content-Type");
  request.headers.erase("Content-Type");
  request.headers.erase(kHiddenType);
  request.headers.emplace(kHiddenType, type);
  request.ranges.clear();
  return httplib::Server::HandlerResponse::Unhandled;
}

void Listen(int port, const std::string& folder) {
  engine::Log log;
  const engine::Hold logging = log.written.On(engine::WriteToStandardError);
  engine::Assets assets(engine::BuiltAssetFolders(), log);
  standins::Server server(folder, assets, {SystemTime, Stopwatch, NewSecret()});
  std::mutex oneAtATime;

  const auto answer = [&](const httplib::Request& in, httplib::Response& out) {
    if (!IsCalledByOwnName(in)) {
      out.status = 403;
      return;
    }
    std::unique_lock lock(oneAtATime);
    standins::Response response =
        server.Handle({in.method, in.path, in.get_header_value(kHiddenType), in.get_header_value("Range"), in.body});
    lock.unlock();
    std::this_thread::sleep_for(std::chrono::duration<double>(response.delay));
    if (response.status == 0) return Lose(out);
    out.status = response.status;
    for (const auto& [name, value] : response.headers) out.set_header(name, value);
    out.set_content(response.body, "application/octet-stream");
  };
  httplib::Server http;
  // Each game keeps its connection open, which takes a thread.
  http.new_task_queue = [] { return new httplib::ThreadPool(kMaxConnections); };
  http.set_keep_alive_timeout(kSecondsBetweenRequests);
  http.set_keep_alive_max_count(kMaxRequests);
  http.set_payload_max_length(kMaxRequestBytes).set_tcp_nodelay(true).set_pre_routing_handler(KeepAsItCame);
  // Keeps two servers from sharing a port, as the library would let them: each request could reach either.
  http.set_socket_options([](socket_t socket) {
    const int yes = 1;  // so that a server can be started again at once
    setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof(yes));
  });
  http.Get(".*", answer).Post(".*", answer);

  const int bound = port == 0 ? http.bind_to_any_port(kLoopback) : http.bind_to_port(kLoopback, port) ? port : -1;
  if (bound < 0) throw std::runtime_error(engine::Format("can't listen on port {0}", port));
  std::cout << "http://" << kLoopback << ':' << bound << std::endl;
  http.listen_after_bind();
}

}  // namespace

int main(int count, char** given) try {
  const std::vector<std::string> arguments(given + 1, given + count);
  const bool fits = arguments.size() == 4 && arguments[0] == "--port" && arguments[2] == "--data";
  const int port = fits ? engine::Parse<int>(arguments[1]).value_or(-1) : -1;
  if (port < 0 || port > UINT16_MAX) throw std::runtime_error("usage: standin_server --port N --data FOLDER");
  Listen(port, arguments[3]);
} catch (const std::exception& error) {
  engine::WriteToStandardError(engine::LogLevel::Error, error.what());
  return 1;
}
