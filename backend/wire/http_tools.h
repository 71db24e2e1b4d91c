#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "backend/records/reply.h"
#include "engine/system/http.h"

// The HTTP requests of the client, made but not sent.
namespace game::HttpTools {

// Encodes a body for the wire, or decodes it. This hides nothing; the server just expects it.
std::string Encode(std::string data, uint8_t key);

// A JSON object for "application/json", else a form. In JSON a value that begins with a brace is JSON itself.
std::string FormatPostParameters(const TextMap& parameters, std::string_view contentType);

inline bool IsSuccess(const engine::HttpReply& reply) { return reply.status >= 200 && reply.status < 300; }

engine::HttpRequest Post(std::string url, std::string body, std::string contentType, double timeOut);

// The form of an archive: the file, then `parts`. Throws for a file that can't be opened, or whose name would break out
// of its header.
engine::HttpRequest Upload_Request(std::string url, const std::string& filePath, const std::string& fileName,
                                   const TextMap& parts, int64_t localTicks);
engine::HttpRequest Download_Archive(std::string url, const TextMap& param);

}  // namespace game::HttpTools
