#include "tools/pictures/composer.h"

#include <algorithm>
#include <cmath>
#include <regex>

#include "tools/pictures/shorthand.h"

namespace pictures {
namespace {

std::string IdOf(std::string name) {
  std::ranges::replace(name, '/', '.');
  return name;
}

// The id that an attribute refers to, as in href="#id" and fill="url(#id)"; empty if it refers to none.
std::string ReferredId(const std::string& attribute, const std::string& value) {
  if (attribute == "href" && value.starts_with('#')) return value.substr(1);
  if (value.starts_with("url(#")) return value.substr(5, value.find(')') - 5);
  return "";
}

void CollectIds(const Element& element, std::set<std::string>& ids) {
  if (element.Has("id")) ids.insert(element.Get("id"));
  for (const Element& child : element.children) CollectIds(child, ids);
}

std::set<std::string> IdsIn(const Element& element) {
  std::set<std::string> ids;
  CollectIds(element, ids);
  return ids;
}

// Two pictures in one document may have chosen the same ids.
void PrefixIds(Element& element, const std::set<std::string>& ids, const std::string& prefix) {
  for (auto& [name, value] : element.attributes) {
    if (name == "id") {
      value.insert(0, prefix);
    } else if (ids.contains(ReferredId(name, value))) {
      value.insert(value.find('#') + 1, prefix);
    }
  }
  for (Element& child : element.children) PrefixIds(child, ids, prefix);
}

std::vector<double> ViewBox(const Element& root) {
  if (!root.Has("viewBox")) throw SourceError(root.location, "the <svg> needs a viewBox, such as \"0 0 128 128\"");
  const std::vector<double> box = ReadNumbers(root.Get("viewBox"), 4, root.location);
  if (box[2] <= 0 || box[3] <= 0) throw SourceError(root.location, "the viewBox is empty");
  return box;
}

// Puts the middle of the used picture's box on the point `at`, `size` wide and turned by `turn`.
std::string CentringTransform(Element& use, const std::vector<double>& box) {
  const std::string scale = NumberText(use.Number("size", box[2]) / box[2]);
  const std::string middle = NumberText(-box[0] - box[2] / 2) + " " + NumberText(-box[1] - box[3] / 2);
  ReadNumbers(use.Get("at"), 2, use.location);
  return "translate(" + use.Get("at") + ") rotate(" + use.Get("turn", "0") + ") scale(" + scale + ") translate(" +
         middle + ")";
}

void Measure(Picture& picture, const Element& root, const Group& group) {
  const std::vector<double> box = ViewBox(root);
  picture.width = root.Number("width", box[2]);
  picture.height = root.Number("height", box[3] * picture.width / box[2]);
  const double scale = root.Number("scale", group.scale);
  picture.texels = {static_cast<int>(std::lround(picture.width * scale)),
                    static_cast<int>(std::lround(picture.height * scale))};
  if (picture.texels.width < 1 || picture.texels.height < 1)
    throw SourceError(root.location, "the picture has no size");

  std::ranges::copy(ReadNumbers(root.Get("slice", "0 0 0 0"), 4, root.location), picture.slice.begin());
  if (picture.slice[0] + picture.slice[2] > picture.width || picture.slice[1] + picture.slice[3] > picture.height) {
    throw SourceError(root.location, "the slice margins overlap");
  }
  picture.repeat = root.Get("page") == "repeat";
  picture.ownPage = group.ownPages || picture.repeat || root.Get("page") == "own";
}

}  // namespace

Composer::Composer(const Catalogue& catalogue) : catalogue(catalogue) {
  Element shared = ReadSvg(catalogue.folder / "shared.svg");
  FillIn(shared, {}, catalogue);
  Share(std::move(shared));

  const Element perFamily = ReadSvg(catalogue.folder / "family.svg");
  for (const auto& [family, shades] : catalogue.palette) {
    Element gradients = perFamily;
    FillIn(gradients, {{"family", family}}, catalogue);
    Share(std::move(gradients));
  }
}

void Composer::Share(Element root) {
  ExpandShorthand(root, catalogue);
  for (const Element& definition : root.children) {
    if (!definition.Has("id") || !definitions.emplace(definition.Get("id"), definition).second) {
      throw SourceError(definition.location, "what is shared needs an id of its own");
    }
  }
}

Picture Composer::Compose(const Source& source) {
  const Element& shapes = Shapes(source.name, {source.file});
  const Element& root = roots.at(source.name);
  Picture picture;
  picture.name = source.name;
  picture.file = source.file;
  const Group& group = catalogue.groups.at(source.Group());
  Measure(picture, root, group);
  picture.atlas = source.Group() + (root.Has("atlas") ? "." + root.Get("atlas") : "");

  std::set<std::string> needed;
  CollectDefinitions(shapes, IdsIn(shapes), needed);
  Element defs{"defs"};
  for (const std::string& id : needed) defs.children.push_back(definitions.at(id));

  const Values attributes = {{"xmlns", "http://www.w3.org/2000/svg"},
                             {"viewBox", root.Get("viewBox")},
                             {"width", std::to_string(picture.texels.width)},
                             {"height", std::to_string(picture.texels.height)},
                             {"preserveAspectRatio", "none"},
                             {"stroke-linecap", "round"},
                             {"stroke-linejoin", "round"}};
  picture.svg = Element{"svg", attributes, {defs, shapes}}.Text();
  return picture;
}

const Element& Composer::Shapes(const std::string& name, const Location& askedAt) {
  const std::string id = IdOf(name);
  if (roots.contains(name)) return definitions.at(id);
  const auto source = catalogue.sources.find(name);
  if (source == catalogue.sources.end()) throw SourceError(askedAt, "no picture '" + name + "'");
  if (!beingRead.insert(name).second) throw SourceError(askedAt, "'" + name + "' is drawn into itself");

  Element root = ReadSvg(source->second.file);
  FillIn(root, source->second.values, catalogue);
  ExpandShorthand(root, catalogue);
  PrefixIds(root, IdsIn(root), id + "-");
  PlaceUsedPictures(root);

  Element shapes{.tag = "g", .attributes = {{"id", id}}, .location = root.location};
  for (const char* name : {"fill", "fill-rule", "clip-rule", "stroke", "stroke-width"}) {
    if (root.Has(name)) shapes.attributes[name] = root.Get(name);
  }
  shapes.children.swap(root.children);
  beingRead.erase(name);
  roots[name] = std::move(root);
  return definitions[id] = std::move(shapes);
}

void Composer::PlaceUsedPictures(Element& element) {
  for (Element& child : element.children) PlaceUsedPictures(child);
  const std::string name = element.Get("href");
  if (element.tag != "use" || name.starts_with('#')) return;
  element.attributes["href"] = "#" + Shapes(name, element.location).Get("id");
  if (element.Has("at")) {
    element.attributes["transform"] =
        element.Get("transform") + " " + CentringTransform(element, ViewBox(roots.at(name)));
  }
}

void Composer::CollectDefinitions(const Element& element, const std::set<std::string>& ownIds,
                                  std::set<std::string>& needed) {
  // The renderer would paint any other colour black, even one that comes from the palette.
  static const std::regex hex("#([[:xdigit:]]{3}){1,2}|#([[:xdigit:]]{4}){1,2}");
  for (const auto& [name, value] : element.attributes) {
    const bool isColour = name == "fill" || name == "stroke" || name.ends_with("color");
    if (isColour && value.starts_with('#') && !std::regex_match(value, hex)) {
      throw SourceError(element.location, "'" + value + "' isn't a colour");
    }
    const std::string id = ReferredId(name, value);
    if (id.empty() || ownIds.contains(id) || !needed.insert(id).second) continue;
    const auto definition = definitions.find(id);
    if (definition == definitions.end()) throw SourceError(element.location, "nothing has the id '" + id + "'");
    CollectDefinitions(definition->second, IdsIn(definition->second), needed);
  }
  for (const Element& child : element.children) CollectDefinitions(child, ownIds, needed);
}

}  // namespace pictures
