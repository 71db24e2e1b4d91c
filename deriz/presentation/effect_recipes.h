#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/content/template.h"

namespace deriz {

// Makes the templates of effects and flying copies from the table assets/effects/effects.tsv. A row names a recipe,
// which is a template with blanks, and says what goes into them. assets/templates/README.md has the format.
class EffectRecipes {
 public:
  explicit EffectRecipes(engine::Assets& assets) : assets(assets) {}

  // Makes the template when it is first asked for. Returns null for a name without a row, and for a row with a mistake,
  // which it logs.
  const engine::Template* TemplateOf(std::string_view name);
  std::vector<std::string> Names();

 private:
  template <class V>
  using ByName = std::map<std::string, V, std::less<>>;
  using Row = ByName<std::string>;  // by column

  void ReadTables();
  ByName<Row> ReadTable(std::string_view file) const;
  std::string Read(std::string_view file) const;
  std::string Filled(std::string_view recipe, const Row& row) const;
  const std::string& ValueOf(std::string_view blank, const Row& row) const;

  engine::Assets& assets;
  bool tablesRead = false;
  ByName<Row> effects, palette;
  ByName<std::optional<engine::Template>> made;
};

}  // namespace deriz
