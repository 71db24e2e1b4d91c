#include "backend/wire/http_tools.h"

#include <charconv>
#include <filesystem>
#include <fstream>

#include "engine/core/format.h"
#include "engine/core/json.h"
#include "engine/core/letter_case.h"

namespace game::HttpTools {
namespace {

constexpr double kArchiveTimeOut = 30;
constexpr const char* kJsonType = "application/json";

std::string ToHex(int64_t number) {
  char digits[17];
  return {digits, std::to_chars(digits, std::end(digits), number, 16).ptr};
}

std::string AsJson(const std::string& value) {
  try {
    if (value.starts_with('{')) return engine::JsonValue::Parse(value).Dump();
  } catch (const engine::JsonError&) {
    // Then it is a text like any other.
  }
  return engine::JsonValue::FromText(value).Dump();
}

}  // namespace

std::string Encode(std::string data, uint8_t key) {
  for (char& byte : data) byte = static_cast<char>(byte ^ key);
  return data;
}

std::string FormatPostParameters(const TextMap& parameters, std::string_view contentType) {
  const bool asJson = engine::EqualIgnoringCase(engine::Trim(contentType), kJsonType);
  std::vector<std::string> members;
  for (const auto& [key, value] : parameters) {
    members.push_back(asJson ? engine::JsonValue::FromText(key).Dump() + ':' + AsJson(value)
                             : key + '=' + engine::UrlEncoded(value));
  }
  return asJson ? '{' + engine::Join(members, ",") + '}' : engine::Join(members, "&");
}

engine::HttpRequest Post(std::string url, std::string body, std::string contentType, double timeOut) {
  return {.method = "POST",
          .address = std::move(url),
          .headers = {{"Content-Type", std::move(contentType)}},
          .body = {{.bytes = std::move(body)}},
          .timeOut = timeOut};
}

engine::HttpRequest Upload_Request(std::string url, const std::string& filePath, const std::string& fileName,
                                   const TextMap& parts, int64_t localTicks) {
  const std::string file = filePath + fileName;
  if (fileName.find_first_of("\"\r\n") != std::string::npos) throw std::runtime_error("the archive's name is unfit");
  if (!std::filesystem::is_regular_file(file) || !std::ifstream(file)) {
    throw std::runtime_error("the archive can't be opened");
  }

  const std::string boundary = ToHex(localTicks);
  const std::string partHead = "--" + boundary + "\r\nContent-Disposition: form-data; name=";
  std::string tail;
  for (const auto& [name, value] : parts) tail += engine::Format("\r\n{0}\"{1}\"\r\n\r\n{2}", partHead, name, value);
  tail += "\r\n--" + boundary + "--";

  engine::HttpRequest request =
      Post(std::move(url), engine::Format("{0}\"file\"; filename=\"{1}\"\r\n\r\n", partHead, fileName),
           "multipart/form-data; boundary=" + boundary, kArchiveTimeOut);
  request.body.push_back({.file = file});
  request.body.push_back({.bytes = std::move(tail)});
  return request;
}

engine::HttpRequest Download_Archive(std::string url, const TextMap& param) {
  return Post(std::move(url), FormatPostParameters(param, kJsonType), kJsonType, kArchiveTimeOut);
}

}  // namespace game::HttpTools
