#include "engine/content/assets.h"

#include <filesystem>
#include <set>

#include "engine/system/files.h"

namespace engine {

namespace fs = std::filesystem;

Assets::Assets(std::vector<std::string> folders, Log& log) : log(log), folders(std::move(folders)) {}

std::optional<std::string> Assets::Locate(std::string_view file) const {
  if (!IsSafeRelativePath(file)) return std::nullopt;
  for (const std::string& folder : folders) {
    std::error_code ignored;
    if (std::string path = Format("{0}/{1}", folder, file); fs::is_regular_file(path, ignored)) return path;
  }
  return std::nullopt;
}

std::optional<std::string> Assets::Read(std::string_view file) const {
  const auto path = Locate(file);
  auto content = path ? ReadFile(*path) : std::nullopt;
  // Some editors begin a text with an invisible byte order mark.
  if (content && content->starts_with("\uFEFF")) content->erase(0, 3);
  return content;
}

std::vector<std::string> Assets::List(std::string_view folder, std::string_view extension) const {
  std::set<std::string> names;
  for (const std::string& base : folders) {
    const fs::path top = fs::path(base) / folder;
    std::error_code ignored;
    for (const auto& entry : fs::recursive_directory_iterator(top, ignored)) {
      const std::string name = entry.path().lexically_relative(top).generic_string();
      if (entry.is_regular_file() && name.ends_with(extension))
        names.insert(name.substr(0, name.size() - extension.size()));
    }
  }
  return {names.begin(), names.end()};
}

const ComponentKind* Assets::Kind(std::string_view name) const {
  const auto kind = kinds.find(name);
  return kind == kinds.end() ? nullptr : &kind->second;
}

const void* Assets::Load(std::type_index type, std::string_view folder, std::string_view path,
                         std::string_view extension, Parser parse) {
  auto& loaded = caches[type].loaded;
  if (const auto known = loaded.find(path); known != loaded.end()) return known->second.get();

  auto& asset = loaded[std::string(path)];  // null while it is read, or a file that uses itself would recurse
  const std::string file = Format("{0}/{1}{2}", folder, path, extension);
  if (const auto text = Read(file)) {
    log.Guard(file, [&] { asset = parse(*text, *this); });
  } else {
    log.Warning(file + " is missing");
  }
  return asset.get();
}

bool Assets::Has(std::type_index type, std::string_view folder, std::string_view path, std::string_view extension) {
  auto& present = caches[type].present;
  if (const auto known = present.find(path); known != present.end()) return known->second;
  return present[std::string(path)] = Locate(Format("{0}/{1}{2}", folder, path, extension)).has_value();
}

std::vector<std::string> BuiltAssetFolders() { return {ProgramFolder() + "/content", ProgramFolder() + "/assets"}; }

}  // namespace engine
