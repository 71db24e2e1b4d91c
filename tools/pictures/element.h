#pragma once

#include <optional>
#include <string>
#include <vector>

#include "tools/pictures/text_files.h"

namespace pictures {

// An SVG element as a plain value, so that it can be copied and rearranged.
struct Element {
  std::string tag;
  Values attributes = {};
  std::vector<Element> children = {};
  Location location = {};

  bool Has(const std::string& name) const { return attributes.contains(name); }
  std::string Get(const std::string& name, const std::string& fallback = "") const;
  double Number(const std::string& name, double fallback = 0) const;

  // Removes the attribute and returns it.
  std::optional<std::string> Take(const std::string& name);

  // A copy in which these attributes are set.
  Element With(const Values& changes) const;

  std::string Text() const;
};

Element ReadSvg(const Path& file);

}  // namespace pictures
