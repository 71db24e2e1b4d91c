#pragma once

#include <map>
#include <string>
#include <vector>

#include "tools/pictures/text_files.h"

namespace pictures {

// Where one picture comes from: an SVG file and, if that has a table beside it, the values of one row.
struct Source {
  std::string name;  // "<group>/<name>"
  Path file;
  Values values;

  std::string Group() const { return name.substr(0, name.find('/')); }

  // A part is only drawn into other pictures; the game never sees it.
  bool IsPart() const { return name[name.rfind('/') + 1] == '_'; }
};

struct Group {
  double scale = 1;  // texels to a reference pixel
  bool ownPages = false;
};

// All that the art folder holds, by name. Nothing is drawn yet.
struct Catalogue {
  explicit Catalogue(const Path& artFolder);

  Path folder;
  std::map<std::string, Values, std::less<>> palette;  // family -> its shades
  std::map<std::string, Group> groups;
  std::map<std::string, Source, std::less<>> sources;
  std::map<std::string, std::string> aliases;  // other name -> picture

 private:
  void AddFile(const Path& file);
  void AddMultiples(const Source& source, const Path& table);
  void Add(Source source, const Location& location);
  void AddAliases(const Row& row);
};

}  // namespace pictures
