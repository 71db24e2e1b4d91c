#include "tools/pictures/shorthand.h"

#include <algorithm>

namespace pictures {
namespace {

struct Finish {
  std::string_view name;
  std::string_view filter;
  std::string_view gradient;  // the family's name is appended
  double line;
};

constexpr Finish kFinishes[] = {
    {"candy", "url(#candy)", "g-", 7},
    {"warm", "url(#candy-warm)", "g-", 7},
    {"small", "url(#candy-s)", "l-", 6},
    {"flat", "none", "l-", 6},
};

const std::string& Shade(std::string_view family, std::string_view shade, const Catalogue& catalogue,
                         const Location& location) {
  const auto shades = catalogue.palette.find(family);
  if (shades == catalogue.palette.end() || !shades->second.contains(shade)) {
    throw SourceError(location, "the palette has no '" + std::string(family) + "." + std::string(shade) + "'");
  }
  return shades->second.find(shade)->second;
}

std::string ValueOf(const std::string& key, const Values& values, const Catalogue& catalogue,
                    const Location& location) {
  const size_t dot = key.find('.');
  const std::string name = key.substr(0, dot);
  const auto cell = values.find(name);
  if (dot != std::string::npos) {
    return Shade(cell == values.end() ? name : cell->second, key.substr(dot + 1), catalogue, location);
  }
  if (cell == values.end()) throw SourceError(location, "no column '" + name + "' in the table beside this file");
  return cell->second;
}

// "lives>1", "lives<3", "side=left" or "side!=left".
bool Holds(const std::string& condition, const Values& values, const Catalogue& catalogue, const Location& location) {
  const size_t at = condition.find_first_of("<>=!");
  if (at == std::string::npos) throw SourceError(location, "'" + condition + "' compares nothing");
  const char sign = condition[at];
  const std::string left = ValueOf(condition.substr(0, at), values, catalogue, location);
  const std::string right = condition.substr(std::min(condition.size(), at + (sign == '!' ? 2 : 1)));
  if (sign == '=' || sign == '!') return (left == right) == (sign == '=');
  const double gap = ReadNumbers(left, 1, location)[0] - ReadNumbers(right, 1, location)[0];
  return sign == '<' ? gap < 0 : gap > 0;
}

void TurnAboutCentre(Element& shape) {
  const double x = shape.Number("cx", shape.Number("x") + shape.Number("width") / 2);
  const double y = shape.Number("cy", shape.Number("y") + shape.Number("height") / 2);
  const std::string turn = "rotate(" + *shape.Take("turn") + " " + NumberText(x) + " " + NumberText(y) + ")";
  shape.attributes["transform"] = shape.Get("transform") + " " + turn;
}

const Finish& TakeFinish(Element& shape) {
  const std::string name = shape.Take("finish").value_or("candy");
  const Finish* finish = std::ranges::find(kFinishes, name, &Finish::name);
  if (finish == std::end(kFinishes)) throw SourceError(shape.location, "no finish '" + name + "'");
  return *finish;
}

// The shape's children, cut off at its edge, are added to `body`.
void AddDecoration(Element& body, const Element& shape, std::vector<Element> decoration, const std::string& clipId) {
  const Element placed{"g", {{"transform", shape.Get("transform", "scale(1)")}}, std::move(decoration)};
  body.children.push_back(
      {"clipPath", {{"id", clipId}}, {shape.With({{"clip-rule", shape.Get("fill-rule", "nonzero")}})}});
  body.children.push_back({"g", {{"clip-path", "url(#" + clipId + ")"}}, {placed}});
}

// One shape becomes its layers: icing rim, outline, lit body. A shape with a stroke-width is a cord, not an area.
Element Glazed(Element shape, const Catalogue& catalogue, const std::string& clipId) {
  const std::string family = *shape.Take("glaze");
  const Finish& finish = TakeFinish(shape);
  const bool cord = shape.Has("stroke-width");
  const auto edge = [&](const std::string& colour, double width) {
    const std::string total = NumberText(shape.Number("stroke-width") + width);
    return shape.With({{"fill", cord ? "none" : colour}, {"stroke", colour}, {"stroke-width", total}});
  };

  Element layers{.tag = "g", .location = shape.location};
  for (const char* name : {"id", "opacity"}) {
    if (const auto value = shape.Take(name)) layers.attributes[name] = *value;
  }
  std::vector<Element> decoration;
  if (shape.tag != "g") decoration.swap(shape.children);

  if (shape.Has("rim")) layers.children.push_back(edge("#fff", shape.Number("rim")));
  layers.children.push_back(edge(Shade(family, "line", catalogue, shape.location), shape.Number("line", finish.line)));
  if (cord) {
    layers.children.push_back(edge(shape.Get("stroke", Shade(family, "base", catalogue, shape.location)), 0));
    return layers;
  }
  const std::string fill = shape.Get("fill", "url(#" + std::string(finish.gradient) + family + ")");
  Element body{"g", {{"filter", std::string(finish.filter)}}, {shape.With({{"fill", fill}})}, shape.location};
  if (!decoration.empty()) AddDecoration(body, shape, std::move(decoration), clipId);
  layers.children.push_back(std::move(body));
  return layers;
}

void Expand(Element& element, const Catalogue& catalogue, int& glazed) {
  for (Element& child : element.children) Expand(child, catalogue, glazed);
  if (element.Has("turn") && element.tag != "use") TurnAboutCentre(element);
  if (element.Has("glaze")) element = Glazed(element, catalogue, "glaze" + std::to_string(++glazed));
}

}  // namespace

void FillIn(Element& element, const Values& values, const Catalogue& catalogue) {
  for (auto& [name, text] : element.attributes) {
    for (size_t open = text.find('{'); open != std::string::npos; open = text.find('{', open)) {
      const size_t close = text.find('}', open);
      if (close == std::string::npos) throw SourceError(element.location, "a '{' is not closed");
      const std::string value = ValueOf(text.substr(open + 1, close - open - 1), values, catalogue, element.location);
      text.replace(open, close - open + 1, value);
      open += value.size();
    }
  }
  std::erase_if(element.children, [&](const Element& child) {
    return child.Has("when") && !Holds(child.Get("when"), values, catalogue, child.location);
  });
  for (Element& child : element.children) FillIn(child, values, catalogue);
}

void ExpandShorthand(Element& root, const Catalogue& catalogue) {
  int glazed = 0;
  Expand(root, catalogue, glazed);
}

}  // namespace pictures
