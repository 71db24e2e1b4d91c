#include "frame/language/language_sheet.h"

#include <optional>

#include "engine/content/assets.h"
#include "engine/core/format.h"
#include "engine/core/scene.h"

namespace game {
namespace {

// "[513 532]". Empty if it is anything else.
std::vector<int> ReadIds(std::string_view line) {
  if (!line.ends_with(']')) return {};
  std::vector<int> ids;
  for (const std::string_view word : engine::Words(line.substr(1, line.size() - 2))) {
    const std::optional<int> id = engine::Parse<int>(word);
    if (!id) return {};
    ids.push_back(*id);
  }
  return ids;
}

struct Translation {
  LanguageType type;
  std::string_view words;
  int size;
};

// "DE Weiter", or "DE@28 Weiter" with a size of its own.
std::optional<Translation> ReadTranslation(std::string_view line) {
  const size_t blank = line.find(' ');
  if (blank == line.npos) return std::nullopt;
  const std::string_view label = line.substr(0, blank);
  const size_t at = label.find('@');
  const std::optional<LanguageType> type = LanguageNamed(label.substr(0, at));
  const std::optional<int> size = at == label.npos ? 0 : engine::Parse<int>(label.substr(at + 1));
  if (!type || !size) return std::nullopt;
  return Translation{*type, line.substr(blank + 1), *size};
}

}  // namespace

std::vector<std::string> ReadTexts(std::string_view file, LanguageType type, LanguageSheet& sheet) {
  std::vector<std::string> problems;
  std::vector<int> ids;
  int number = 0;
  const auto complain = [&](std::string_view problem) {
    problems.push_back(engine::Format("{0}: {1}", number, problem));
  };

  for (std::string_view line : engine::Split(file, '\n')) {
    ++number;
    line = engine::Trim(line);
    if (line.empty() || line.starts_with('#')) continue;
    if (line.starts_with('[')) {
      ids = ReadIds(line);
      if (ids.empty()) complain("expected ids, like [101 111]");
    } else if (const std::optional<Translation> translation = ReadTranslation(line); !translation) {
      complain("expected a language and its words, like EN Level");
    } else if (translation->type == type) {
      for (const int id : ids) {
        const bool added = sheet.try_emplace(id, std::string(translation->words), translation->size).second;
        if (!added) complain(engine::Format("text {0} exists already", id));
      }
    }
  }
  return problems;
}

LanguageSheet LoadLanguage(engine::Scene& scene, LanguageType type) {
  LanguageSheet sheet;
  for (const std::string& name : scene.assets.List("texts", ".texts")) {
    const std::string path = "texts/" + name + ".texts";
    for (const std::string& problem : ReadTexts(scene.assets.Read(path).value_or(""), type, sheet)) {
      scene.log.Error(path + ":" + problem);
    }
  }
  return sheet;
}

}  // namespace game
