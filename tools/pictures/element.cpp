#include "tools/pictures/element.h"

#include <tinyxml2.h>

#include <algorithm>
#include <sstream>

namespace pictures {
namespace {

// Drawing programs mark notes to themselves with a prefix, as in "inkscape:label".
bool IsNote(const std::string& name) { return name.find(':') != name.npos; }

// Drawing programs write fill="red" as style="fill:red". Their own settings there begin with a hyphen.
void SpreadStyle(Element& element) {
  std::istringstream style(element.Take("style").value_or(""));
  for (std::string rule; std::getline(style >> std::ws, rule, ';');) {
    const size_t colon = rule.find(':');
    if (colon == rule.npos || rule[0] == '-') continue;
    const std::string name = rule.substr(0, colon);
    const size_t value = std::min(rule.find_first_not_of(' ', colon + 1), rule.size());
    if (name == "mix-blend-mode") {
      element.attributes["style"] = rule;  // It works only there.
    } else {
      element.attributes[name] = rule.substr(value);
    }
  }
}

Element Convert(const tinyxml2::XMLElement& node, const Path& file) {
  Element element{.tag = node.Name(), .location = {file, node.GetLineNum()}};
  if (element.tag == "text") throw SourceError(element.location, "turn the text into paths");
  if (element.tag == "style") throw SourceError(element.location, "save it with attributes in place of <style>");
  for (const auto* attribute = node.FirstAttribute(); attribute; attribute = attribute->Next()) {
    const std::string name = attribute->Name();
    if (name == "xlink:href") element.attributes["href"] = attribute->Value();
    if (!IsNote(name)) element.attributes[name] = attribute->Value();
  }
  if (element.tag == "image" && !element.Get("href").starts_with("data:")) {
    throw SourceError(element.location, "embed the image in place of linking it");
  }
  SpreadStyle(element);
  for (const auto* child = node.FirstChildElement(); child; child = child->NextSiblingElement()) {
    if (!IsNote(child->Name())) element.children.push_back(Convert(*child, file));
  }
  return element;
}

void Print(const Element& element, tinyxml2::XMLPrinter& printer) {
  printer.OpenElement(element.tag.c_str());
  for (const auto& [name, value] : element.attributes) printer.PushAttribute(name.c_str(), value.c_str());
  for (const Element& child : element.children) Print(child, printer);
  printer.CloseElement();
}

}  // namespace

std::string Element::Get(const std::string& name, const std::string& fallback) const {
  return Has(name) ? attributes.at(name) : fallback;
}

double Element::Number(const std::string& name, double fallback) const {
  return Has(name) ? ReadNumbers(Get(name), 1, location)[0] : fallback;
}

std::optional<std::string> Element::Take(const std::string& name) {
  const auto attribute = attributes.extract(name);
  return attribute ? std::optional(attribute.mapped()) : std::nullopt;
}

Element Element::With(const Values& changes) const {
  Element copy = *this;
  for (const auto& [name, value] : changes) copy.attributes[name] = value;
  return copy;
}

std::string Element::Text() const {
  tinyxml2::XMLPrinter printer(nullptr, /*compact=*/true);
  Print(*this, printer);
  return printer.CStr();
}

Element ReadSvg(const Path& file) {
  tinyxml2::XMLDocument document;
  if (document.Parse(ReadFile(file).c_str()) != tinyxml2::XML_SUCCESS) {
    throw SourceError({file, document.ErrorLineNum()}, std::string("not well-formed: ") + document.ErrorName());
  }
  const tinyxml2::XMLElement* root = document.RootElement();
  if (!root || std::string_view(root->Name()) != "svg") throw SourceError({file}, "the root must be <svg>");
  return Convert(*root, file);
}

}  // namespace pictures
