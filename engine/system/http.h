#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/core/hold.h"

namespace engine {

class Jobs;

using HttpHeaders = std::vector<std::pair<std::string, std::string>>;

struct HttpRequest {
  // Bytes, or the content of a file.
  struct Piece {
    std::string bytes, file;
  };

  std::string method = "GET", address;
  HttpHeaders headers;
  std::vector<Piece> body;  // sent one after another, with their exact length
  double timeOut = 30;      // seconds for the whole exchange

  // A successful reply's body goes into this file instead. With an offset, only the rest is asked for and appended to
  // the file's first `offset` bytes; if the server sends the whole, the file starts afresh.
  std::string intoFile;
  int64_t offset = 0;
  std::optional<double> stallTimeOut;                 // seconds without a byte, in place of `timeOut`
  std::optional<int64_t> maxBytes;                    // the exchange fails once the file is longer
  std::function<void(int64_t bytesInFile)> progress;  // on the main thread
};

struct HttpReply {
  // Ignores the case of the name.
  std::optional<std::string> Header(std::string_view name) const;

  int status = 0;  // 0 if no whole reply came; `failure` then says why
  HttpHeaders headers;
  std::string body, failure;
};

std::string UrlEncoded(const std::string& text);

// Every request ends with one answer, on the main thread, in a later step; only dropping the hold silences it.
class Http {
 public:
  virtual ~Http() = default;
  virtual Hold Send(Jobs& jobs, HttpRequest request, std::function<void(HttpReply)> answer) = 0;
};

// The real network. Certificates are checked. Connections stay open for the next request. Only a GET follows redirects:
// a request with a body is never repeated, since the server may have carried it out.
class NetworkHttp final : public Http {
 public:
  NetworkHttp();
  ~NetworkHttp() override;

  Hold Send(Jobs& jobs, HttpRequest request, std::function<void(HttpReply)> answer) override;

 private:
  class Connections;
  std::shared_ptr<Connections> connections;  // shared with the workers
};

}  // namespace engine
