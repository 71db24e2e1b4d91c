#pragma once

#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "frame/language/language_type.h"

namespace engine {
class Scene;
}

namespace game {

struct LanguageRow {
  std::string language;
  int size = 0;  // 0 keeps the size that the form gives the text.
};

// The texts of one language by their ids.
using LanguageSheet = std::unordered_map<int, LanguageRow>;

// Adds one language of a file of texts to `sheet`. Returns what is wrong with the file, each as "line: problem"; the
// lines that are right still count.
std::vector<std::string> ReadTexts(std::string_view file, LanguageType type, LanguageSheet& sheet);

// Gathers a language from all files of texts, and logs what is wrong with them.
LanguageSheet LoadLanguage(engine::Scene& scene, LanguageType type);

}  // namespace game
