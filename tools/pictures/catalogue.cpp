#include "tools/pictures/catalogue.h"

namespace pictures {

Catalogue::Catalogue(const Path& artFolder) : folder(artFolder) {
  for (const Row& row : ReadTable(folder / "palette.tsv")) palette[row["family"]] = row.cells;
  for (const Row& row : ReadTable(folder / "groups.tsv")) {
    groups[row["group"]] = {ReadNumbers(row["scale"], 1, row.location)[0], row["pages"] == "own"};
  }
  for (const auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
    const Path& file = entry.path();
    const bool drawn = file.extension() == ".svg" || file.extension() == ".SVG";
    if (drawn && !equivalent(file.parent_path(), folder)) AddFile(file);
  }
  for (const Row& row : ReadTable(folder / "aliases.tsv")) AddAliases(row);
}

void Catalogue::AddFile(const Path& file) {
  const std::string prefix = file.parent_path().lexically_relative(folder).generic_string() + "/";
  const Path table = Path(file).replace_extension(".tsv");
  if (!exists(table)) return Add({prefix + file.stem().string(), file, {}}, {file});
  const Path factors = Path(file).replace_extension(".by.tsv");
  for (const Row& row : ReadTable(table)) {
    const Source source{prefix + row["name"], file, row.cells};
    exists(factors) ? AddMultiples(source, factors) : Add(source, row.location);
  }
}

// Adds the source once for every row of `table`. The row lengthens the name and adds its other columns.
void Catalogue::AddMultiples(const Source& source, const Path& table) {
  for (const Row& row : ReadTable(table)) {
    Source multiple = source;
    multiple.name += row["name"];
    multiple.values.insert(row.cells.begin(), row.cells.end());
    Add(std::move(multiple), row.location);
  }
}

void Catalogue::Add(Source source, const Location& location) {
  if (!groups.contains(source.Group())) throw SourceError(location, "groups.tsv has no group '" + source.Group() + "'");
  const auto [known, added] = sources.emplace(source.name, source);
  if (!added) throw SourceError(location, "'" + source.name + "' is also made by " + known->second.file.string());
}

// A row that ends in '*' on both sides stands for every picture whose name begins like that.
void Catalogue::AddAliases(const Row& row) {
  std::string alias = row["alias"];
  std::string picture = row["picture"];
  const bool many = alias.ends_with('*') && picture.ends_with('*');
  if (many) {
    alias.pop_back();
    picture.pop_back();
  }
  bool found = false;
  for (const auto& [name, source] : sources) {
    if (source.IsPart() || !(many ? name.starts_with(picture) : name == picture)) continue;
    const std::string other = alias + name.substr(picture.size());
    if (sources.contains(other) || !aliases.emplace(other, name).second) {
      throw SourceError(row.location, "the name '" + other + "' is taken");
    }
    found = true;
  }
  if (!found) throw SourceError(row.location, "no picture '" + row["picture"] + "'");
}

}  // namespace pictures
