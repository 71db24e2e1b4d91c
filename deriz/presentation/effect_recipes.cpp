#include "deriz/presentation/effect_recipes.h"

#include <stdexcept>
#include <utility>

#include "engine/content/assets.h"
#include "engine/core/format.h"
#include "engine/core/log.h"

namespace deriz {
namespace {

using engine::Format;

constexpr std::string_view kEffectsFile = "effects/effects.tsv";
constexpr std::string_view kPaletteFile = "art/palette.tsv";

template <class Map>
const auto& Entry(const Map& map, std::string_view key, std::string_view what) {
  const auto found = map.find(key);
  if (found == map.end()) throw std::runtime_error(Format("there is no {0} \"{1}\"", what, key));
  return found->second;
}

}  // namespace

const engine::Template* EffectRecipes::TemplateOf(std::string_view name) {
  ReadTables();
  const auto row = effects.find(name);
  if (row == effects.end()) return nullptr;

  const auto [entry, isNew] = made.try_emplace(row->first);
  std::optional<engine::Template>& effect = entry->second;
  if (isNew) {
    assets.log.Guard(Format("{0}: {1}", kEffectsFile, name), [&] {
      const std::string file = Format("effects/{0}.recipe", ValueOf("recipe", row->second));
      const std::string text = Filled(Read(file), row->second);
      assets.log.Guard(Format("{0}: {1}", file, name), [&] { effect = engine::Template::Parse(text, assets, file); });
    });
  }
  return effect ? &*effect : nullptr;
}

std::vector<std::string> EffectRecipes::Names() {
  ReadTables();
  std::vector<std::string> names;
  for (const auto& [name, row] : effects) names.push_back(name);
  return names;
}

void EffectRecipes::ReadTables() {
  if (std::exchange(tablesRead, true)) return;
  assets.log.Guard(kEffectsFile, [&] { effects = ReadTable(kEffectsFile); });
  assets.log.Guard(kPaletteFile, [&] { palette = ReadTable(kPaletteFile); });
}

// The first cell of a row holds its names. Empty cells are left out of it.
EffectRecipes::ByName<EffectRecipes::Row> EffectRecipes::ReadTable(std::string_view file) const {
  const std::string text = Read(file);
  std::vector<std::string_view> columns;
  ByName<Row> table;
  for (const std::string_view line : engine::Split(text, '\n')) {
    if (engine::Trim(line).empty() || line.starts_with("# ")) continue;
    std::vector<std::string_view> cells = engine::Split(line, '\t');
    for (std::string_view& cell : cells) cell = engine::Trim(cell);
    if (columns.empty()) {
      columns = std::move(cells);
      continue;
    }
    if (cells.size() < 2 || cells.size() > columns.size()) {
      assets.log.Error(Format("{0}: a tab is missing, or one too many: {1}", file, cells.front()));
      continue;
    }
    Row row;
    for (size_t i = 1; i < cells.size(); ++i) {
      if (!cells[i].empty()) row.emplace(columns[i], cells[i]);
    }
    for (const std::string_view name : engine::Words(cells.front())) {
      if (!table.emplace(name, row).second) assets.log.Error(Format("{0}: {1} is listed twice", file, name));
    }
  }
  return table;
}

std::string EffectRecipes::Read(std::string_view file) const {
  std::optional<std::string> text = assets.Read(file);
  if (!text) throw std::runtime_error(Format("{0} is missing", file));
  return std::move(*text);
}

std::string EffectRecipes::Filled(std::string_view recipe, const Row& row) const {
  std::string text;
  for (size_t open = recipe.find('{'); open != recipe.npos; open = recipe.find('{')) {
    const size_t close = recipe.find('}', open);
    if (close == recipe.npos) throw std::runtime_error("a blank is not closed");
    text.append(recipe.substr(0, open)).append(ValueOf(recipe.substr(open + 1, close - open - 1), row));
    recipe.remove_prefix(close + 1);
  }
  return text.append(recipe);
}

// The blank "size" takes the row's cell of that name. "colour.light" takes the shade "light" of the colour family that
// the cell "colour" names.
const std::string& EffectRecipes::ValueOf(std::string_view blank, const Row& row) const {
  const size_t dot = blank.find('.');
  const std::string& cell = Entry(row, blank.substr(0, dot), "value for");
  if (dot == blank.npos) return cell;
  return Entry(Entry(palette, cell, "colour family"), blank.substr(dot + 1), "shade");
}

}  // namespace deriz
