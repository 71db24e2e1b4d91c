#pragma once

#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <typeindex>
#include <vector>

#include "engine/content/component_kind.h"
#include "engine/core/log.h"
#include "engine/core/record.h"

namespace engine {

class Assets;

template <class T>
struct SettingsFile;

// The game's content, found by path in a list of folders of which the first that has a file wins.
class Assets {
 public:
  Assets(std::vector<std::string> folders, Log& log);

  // These take a path with its extension, e.g. "tables/Level.tsv". They neither log nor cache.
  std::optional<std::string> Locate(std::string_view file) const;
  std::optional<std::string> Read(std::string_view file) const;
  // The files below a folder that have this extension: their paths from that folder, without the extension, sorted.
  std::vector<std::string> List(std::string_view folder, std::string_view extension) const;

  // `T` has `kFolder`, `kExtension` and `static T Parse(std::string_view text, Assets&)`; `path` has neither folder nor
  // extension. What is missing or broken is null, and is logged once. Either result stays cached as long as the scene
  // exists.
  template <class T>
  const T* Load(std::string_view path) {
    const Parser parse = [](std::string_view text, Assets& assets) -> std::shared_ptr<const void> {
      return std::make_shared<const T>(T::Parse(text, assets));
    };
    return static_cast<const T*>(Load(typeid(T), T::kFolder, path, T::kExtension, parse));
  }
  // Whether there is such a file. Logs nothing.
  template <class T>
  bool Has(std::string_view path) {
    return Has(typeid(T), T::kFolder, path, T::kExtension);
  }

  // The record in assets/settings/<path>.json, or its defaults.
  template <class T>
  T Settings(std::string_view path) {
    const T* settings = Load<SettingsFile<T>>(path);
    return settings ? *settings : T{};
  }

  // Makes a kind of component known to templates. Its constructor gets the object and references to `arguments`.
  template <class C, class... A>
  void Register(std::string name, A&... arguments) {
    kinds.insert_or_assign(std::move(name), KindOf<C>(arguments...));
  }
  const ComponentKind* Kind(std::string_view name) const;

  Log& log;

 private:
  using Parser = std::shared_ptr<const void> (*)(std::string_view, Assets&);
  template <class V>
  using ByName = std::map<std::string, V, std::less<>>;
  struct Cache {
    ByName<std::shared_ptr<const void>> loaded;
    ByName<bool> present;
  };

  const void* Load(std::type_index type, std::string_view folder, std::string_view path, std::string_view extension,
                   Parser parse);
  bool Has(std::type_index type, std::string_view folder, std::string_view path, std::string_view extension);

  std::vector<std::string> folders;
  ByName<ComponentKind> kinds;
  std::map<std::type_index, Cache> caches;
};

// A record read from a JSON file below assets/settings.
template <class T>
struct SettingsFile : T {
  static constexpr std::string_view kFolder = "settings", kExtension = ".json";
  static SettingsFile Parse(std::string_view text, Assets& assets) {
    SettingsFile settings{FromJson<T>(text)};
    const std::string extra = json::PathOnlyIn(*JsonValue::Parse(text), *JsonValue::Parse(ToJson<T>(settings)));
    if (!extra.empty()) assets.log.Error("there is no setting " + extra);
    return settings;
  }
};

// Where the build leaves the content: "content" and "assets" beside the running program.
std::vector<std::string> BuiltAssetFolders();

}  // namespace engine
