#pragma once

#include "standins/server/exchange.h"
#include "standins/server/routes.h"

// The requests that carry files instead of MessagePack.
namespace standins {

inline constexpr std::string_view kUploadPath = "v1/uploadArchive", kDownloadPath = "v1/downloadArchive";

Response UploadArchive(World& world, const Request& request, const std::string& projectId);
Response DownloadArchive(World& world, const Request& request, const std::string& projectId);
// A file below downloads/ in the server's folder.
Response Download(const std::string& folder, std::string_view path, std::string_view range);

void AddFileRoutes(Routes& routes);

}  // namespace standins
