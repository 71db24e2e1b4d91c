#include "engine/system/http.h"

#include <curl/curl.h>
#include <strings.h>

#include <algorithm>
#include <chrono>
#include <filesystem>
#include <fstream>
#include <memory>
#include <mutex>
#include <sstream>

#include "engine/core/format.h"
#include "engine/system/jobs.h"

namespace engine {
namespace {

constexpr size_t kMaxBodyInMemory = 64 << 20;
constexpr long kMaxRedirects = 5;
// For an open connection; less than the minute after which servers and routers commonly forget a silent one.
constexpr std::chrono::seconds kMaxRest{45};
// No request reuses an older connection, however busy it was: one that a hotel's login page has taken over leads there
// even after the login.
constexpr std::chrono::seconds kMaxLife{120};

// The library's state, which holds the connections that it has made.
using CurlHandle = std::unique_ptr<CURL, decltype(&curl_easy_cleanup)>;

// One request and its reply, on a worker.
class Exchange {
 public:
  Exchange(CURL* curl, const HttpRequest& request, std::function<void(int64_t)> report)
      : curl(curl), request(request), report(std::move(report)) {}

  HttpReply Run(const std::atomic<bool>& cancelled) {
    Option(CURLOPT_URL, request.address.c_str());
    Option(CURLOPT_PROTOCOLS_STR, "http,https");
    Option(CURLOPT_NOSIGNAL, 1L);
    Option(CURLOPT_QUICK_EXIT, 1L);  // Otherwise no time-out ends the wait for a silent name server.
    Option(CURLOPT_MAXAGE_CONN, static_cast<long>(kMaxRest.count()));
    Option(CURLOPT_MAXLIFETIME_CONN, static_cast<long>(kMaxLife.count()));
    if (request.method == "GET") {
      Option(CURLOPT_FOLLOWLOCATION, 1L);
      Option(CURLOPT_MAXREDIRS, kMaxRedirects);
    }
    SetTimeOut();
    SetBody();
    SetHeaders();
    Option(CURLOPT_CUSTOMREQUEST, request.method.c_str());
    Connect<&Exchange::ReceiveHeader>(CURLOPT_HEADERFUNCTION, CURLOPT_HEADERDATA);
    Connect<&Exchange::ReceiveBody>(CURLOPT_WRITEFUNCTION, CURLOPT_WRITEDATA);
    Option(CURLOPT_NOPROGRESS, 0L);
    Option(CURLOPT_XFERINFODATA, &cancelled);
    Option(
        CURLOPT_XFERINFOFUNCTION, +[](void* flag, curl_off_t, curl_off_t, curl_off_t, curl_off_t) -> int {
          return *static_cast<const std::atomic<bool>*>(flag);
        });

    const CURLcode result = curl_easy_perform(curl);
    if (result != CURLE_OK) throw std::runtime_error(problem.empty() ? curl_easy_strerror(result) : problem);
    if (GoesIntoFile() && !OpenFile().flush()) throw std::runtime_error("can't write " + request.intoFile);
    reply.status = Status();
    return std::move(reply);
  }

 private:
  template <class T>
  void Option(CURLoption option, T value) {
    curl_easy_setopt(curl, option, value);
  }

  // No exception may pass through the library: it becomes the failure of the exchange.
  template <size_t (Exchange::*method)(char*, size_t)>
  void Connect(CURLoption function, CURLoption data) {
    Option(data, this);
    Option(
        function, +[](char* bytes, size_t size, size_t count, void* self) -> size_t {
          auto& exchange = *static_cast<Exchange*>(self);
          try {
            return (exchange.*method)(bytes, size * count);
          } catch (const std::exception& error) {
            exchange.problem = error.what();
            return CURL_READFUNC_ABORT;  // also stops a writer, since it is never the number of bytes given
          }
        });
  }

  void SetTimeOut() {
    const long milliseconds = std::max(1L, static_cast<long>(request.stallTimeOut.value_or(request.timeOut) * 1000));
    if (!request.stallTimeOut) return Option(CURLOPT_TIMEOUT_MS, milliseconds);
    Option(CURLOPT_CONNECTTIMEOUT_MS, milliseconds);
    Option(CURLOPT_LOW_SPEED_LIMIT, 1L);
    Option(CURLOPT_LOW_SPEED_TIME, (milliseconds + 999) / 1000);
  }

  void SetBody() {
    if (request.body.empty() && request.method != "POST") return;
    curl_off_t length = 0;
    for (const HttpRequest::Piece& piece : request.body) {
      if (piece.file.empty()) {
        length += static_cast<curl_off_t>(piece.bytes.size());
        sources.push_back(std::make_unique<std::istringstream>(piece.bytes));
      } else {
        length += static_cast<curl_off_t>(std::filesystem::file_size(piece.file));
        sources.push_back(std::make_unique<std::ifstream>(piece.file, std::ios::binary));
        if (!*sources.back()) throw std::runtime_error("can't read " + piece.file);
      }
    }
    Option(CURLOPT_POST, 1L);
    Option(CURLOPT_POSTFIELDSIZE_LARGE, length);
    // No function rewinds the body, so the library can't repeat the request if a kept connection breaks.
    Connect<&Exchange::SendBody>(CURLOPT_READFUNCTION, CURLOPT_READDATA);
  }

  void SetHeaders() {
    std::vector<std::string> lines = {"Expect:"};
    for (const auto& [name, value] : request.headers) lines.push_back(Format("{0}: {1}", name, value));
    if (request.offset > 0) lines.push_back(Format("Range: bytes={0}-", request.offset));
    for (const std::string& line : lines) {
      if (line.find_first_of("\r\n") != std::string::npos) throw std::runtime_error("a header has a line break");
      headers.reset(curl_slist_append(headers.release(), line.c_str()));
    }
    Option(CURLOPT_HTTPHEADER, headers.get());
  }

  size_t SendBody(char* bytes, size_t room) {
    for (const auto& source : sources) {
      if (const auto count = source->read(bytes, static_cast<std::streamsize>(room)).gcount()) return count;
    }
    return 0;
  }

  size_t ReceiveHeader(char* bytes, size_t count) {
    const std::string_view line(bytes, count);
    if (const size_t colon = line.find(':'); colon != std::string_view::npos) {
      reply.headers.emplace_back(Trim(line.substr(0, colon)), Trim(line.substr(colon + 1)));
    }
    return count;
  }

  size_t ReceiveBody(char* bytes, size_t count) {
    if (!GoesIntoFile()) {
      if (reply.body.append(bytes, count).size() > kMaxBodyInMemory) throw std::runtime_error("the reply is too large");
      return count;
    }
    if (!OpenFile().write(bytes, static_cast<std::streamsize>(count)))
      throw std::runtime_error("can't write " + request.intoFile);
    report(bytesInFile += static_cast<int64_t>(count));
    if (request.maxBytes && bytesInFile > *request.maxBytes) throw std::runtime_error("the file is too long");
    return count;
  }

  int Status() const {
    long status = 0;
    curl_easy_getinfo(curl, CURLINFO_RESPONSE_CODE, &status);
    return static_cast<int>(status);
  }

  bool GoesIntoFile() const { return !request.intoFile.empty() && (Status() == 200 || Status() == 206); }

  std::ofstream& OpenFile() {
    if (file.is_open()) return file;
    if (Status() == 206 && request.offset > 0) {
      bytesInFile = request.offset;
      const bool fits = reply.Header("Content-Range").value_or("").starts_with(Format("bytes {0}-", bytesInFile));
      if (!fits || std::cmp_less(std::filesystem::file_size(request.intoFile), bytesInFile)) {
        throw std::runtime_error("the reply doesn't continue the file");
      }
      std::filesystem::resize_file(request.intoFile, bytesInFile);
    }
    file.open(request.intoFile, std::ios::binary | (bytesInFile > 0 ? std::ios::app : std::ios::trunc));
    return file;
  }

  CURL* const curl;
  const HttpRequest& request;
  std::function<void(int64_t)> report;
  std::unique_ptr<curl_slist, decltype(&curl_slist_free_all)> headers{nullptr, curl_slist_free_all};
  std::vector<std::unique_ptr<std::istream>> sources;
  std::ofstream file;
  int64_t bytesInFile = 0;
  HttpReply reply;
  std::string problem;
};

}  // namespace

std::optional<std::string> HttpReply::Header(std::string_view name) const {
  for (const auto& [key, value] : headers) {
    if (strcasecmp(key.c_str(), std::string(name).c_str()) == 0) return value;
  }
  return std::nullopt;
}

std::string UrlEncoded(const std::string& text) {
  const std::unique_ptr<char, decltype(&curl_free)> encoded(
      curl_easy_escape(/*handle=*/nullptr, text.c_str(), static_cast<int>(text.size())), curl_free);
  return encoded.get();
}

// Idle connections. The last one put back is the first to be taken, so a poll finds its own.
class NetworkHttp::Connections {
 public:
  CurlHandle Take() {
    const std::lock_guard lock(mutex);
    // By the date, since the library's clock stands still while a phone sleeps.
    const auto now = std::chrono::system_clock::now();
    std::erase_if(resting, [&](const Resting& each) { return std::chrono::abs(now - each.since) > kMaxRest; });
    if (resting.empty()) {
      CurlHandle fresh(curl_easy_init(), curl_easy_cleanup);
      if (!fresh) throw std::runtime_error("the HTTP library can't start");
      return fresh;
    }
    CurlHandle taken = std::move(resting.back().handle);
    resting.pop_back();
    return taken;
  }

  void PutBack(CurlHandle handle) {
    curl_easy_reset(handle.get());  // keeps the connections
    const std::lock_guard lock(mutex);
    resting.push_back({std::move(handle), std::chrono::system_clock::now()});
  }

 private:
  struct Resting {
    CurlHandle handle;
    std::chrono::system_clock::time_point since;
  };
  std::mutex mutex;
  std::vector<Resting> resting;
};

NetworkHttp::NetworkHttp() : connections(std::make_shared<Connections>()) {}

NetworkHttp::~NetworkHttp() = default;

Hold NetworkHttp::Send(Jobs& jobs, HttpRequest request, std::function<void(HttpReply)> answer) {
  // The callers' functions may hold `Ref`s, so the worker must neither copy nor free them.
  const auto progress = std::make_shared<std::function<void(int64_t)>>(std::exchange(request.progress, nullptr));
  const auto report = [&jobs, weak = std::weak_ptr(progress)](int64_t bytes) {
    jobs.Post([weak, bytes] {
      if (const auto tell = weak.lock(); tell && *tell) (*tell)(bytes);
    });
  };
  const auto reply = std::make_shared<HttpReply>();
  const auto work = [request = std::move(request), report, reply,
                     connections = connections](const std::atomic<bool>& cancelled) {
    try {
      CurlHandle handle = connections->Take();
      *reply = Exchange(handle.get(), request, report).Run(cancelled);
      connections->PutBack(std::move(handle));
    } catch (const std::exception& error) {
      reply->failure = error.what();
    }
  };
  const auto job =
      std::make_shared<Hold>(jobs.Start(work, [reply, answer = std::move(answer)] { answer(std::move(*reply)); }));
  return Hold([job, progress] { job->End(); });
}

}  // namespace engine
