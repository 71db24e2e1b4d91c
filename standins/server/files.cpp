#include "standins/server/files.h"

#include <filesystem>

#include "engine/system/files.h"
#include "standins/server/users.h"

namespace standins {
namespace {

constexpr int kStaleUploadCode = 1004, kNoArchive = 1004;

// What is between `before` and `after`; `text` goes on with `after`.
std::string_view TakeBetween(std::string_view& text, std::string_view before, std::string_view after) {
  const size_t start = text.find(before);
  Require(start != text.npos);
  text.remove_prefix(start + before.size());
  const size_t end = text.find(after);
  Require(end != text.npos);
  const std::string_view found = text.substr(0, end);
  text.remove_prefix(end);
  return found;
}

// The parts of a multipart form, by name.
std::map<std::string, std::string> ReadForm(const Request& request) {
  constexpr std::string_view kType = "multipart/form-data; boundary=";
  Require(request.contentType.starts_with(kType));
  const std::string boundary = "\r\n--" + request.contentType.substr(kType.size());
  std::string_view rest = request.body;
  Require(rest.starts_with(boundary.substr(2)));
  std::map<std::string, std::string> parts;
  while (!rest.starts_with(boundary + "--")) {
    const std::string name(TakeBetween(rest, " name=\"", "\""));
    parts[name] = TakeBetween(rest, "\r\n\r\n", boundary);
  }
  return parts;
}

std::string RenewUploadCode(World& world, const User& user) {
  const std::string code = world.NewId();
  world.store.Set(OwnKey(user.id, "uploadCode"), code);
  return code;
}

std::string Publish(World& world, Order& order) {
  using enum std::filesystem::copy_options;
  std::filesystem::copy(order.Rest(), world.folder + "/downloads", recursive | overwrite_existing);
  return "";
}

}  // namespace

Response UploadArchive(World& world, const Request& request, const std::string& projectId) {
  auto parts = ReadForm(request);
  Require(parts.contains("file"));
  Require(parts["projectId"] == projectId, kUnknownProject);
  const User user = NeedUser(world, parts["userId"]);
  const std::optional<std::string> code = world.store.Get(OwnKey(user.id, "uploadCode"));
  Require(!code || code == parts["uploadCode"], kStaleUploadCode);
  world.store.Set(OwnKey(user.id, "archive"), parts["file"]);
  return Respond(200, engine::Format("{0}#{1}", kOk, RenewUploadCode(world, user)));
}

Response DownloadArchive(World& world, const Request& request, const std::string& projectId) {
  const Json asked = ObjectIn(request.body);
  Require(TextOf(asked, "projectId") == projectId, kUnknownProject);
  const User user = NeedUser(world, TextOf(asked, "userId"));
  std::optional<std::string> archive = world.store.Get(OwnKey(user.id, "archive"));
  Require(archive.has_value(), kNoArchive);
  return Respond(200, *std::move(archive),
                 {{"code", engine::ToText(kOk)}, {"uploadCode", RenewUploadCode(world, user)}});
}

Response Download(const std::string& folder, std::string_view path, std::string_view range) {
  const std::string file = folder + "/downloads/" + std::string(path);
  std::error_code unfit;
  const bool served = engine::IsSafeRelativePath(path) && std::filesystem::is_regular_file(file, unfit);
  const std::optional<std::string> bytes = served ? engine::ReadFile(file) : std::nullopt;
  if (!bytes) return Respond(404);

  // "bytes=400-" or "bytes=400-499"; any other range is ignored, as HTTP allows.
  constexpr std::string_view kUnit = "bytes=";
  const auto ends = engine::Split(range.starts_with(kUnit) ? range.substr(kUnit.size()) : "", '-');
  const auto first = engine::Parse<uint64_t>(ends[0]);
  if (ends.size() != 2 || !first) return Respond(200, *bytes);
  const uint64_t last = std::min<uint64_t>(engine::Parse<uint64_t>(ends[1]).value_or(UINT64_MAX), bytes->size() - 1);
  if (*first >= bytes->size() || *first > last) return Respond(416);
  return Respond(206, bytes->substr(*first, last - *first + 1),
                 {{"Content-Range", engine::Format("bytes {0}-{1}/{2}", *first, last, bytes->size())}});
}

void AddFileRoutes(Routes& routes) {
  routes.commands["publish"] = Publish;
  routes.commands["phone"] = [](World& world, Order& order) {
    RenewUploadCode(world, order.LastUser(world));
    return std::string();
  };
}

}  // namespace standins
