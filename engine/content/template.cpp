#include "engine/content/template.h"

#include <algorithm>
#include <cctype>
#include <span>

#include "engine/content/assets.h"
#include "engine/content/lines.h"
#include "engine/core/scene.h"

namespace engine {
namespace {

using Node = Template::Node;

// "name=value"; a bare name is a flag that is set.
ComponentSettings::Given ReadSetting(const SourceLine& line, const std::string& word) {
  const size_t equals = word.find('=');
  if (equals == std::string::npos) return {word, "true", {line.number}};
  return {word.substr(0, equals), word.substr(equals + 1), {line.number}};
}

template <class T>
T& FindOrAdd(std::vector<T>& list, std::string T::*key, const std::string& name) {
  if (const auto found = std::ranges::find(list, name, key); found != list.end()) return *found;
  list.emplace_back().*key = name;
  return list.back();
}

// The words before the first "+" belong to the object, those after a "+" to the component that it names.
void ReadWords(const SourceLine& line, std::span<const std::string> words, Node& node) {
  ComponentSettings own;
  ComponentSettings* settings = &own;
  for (size_t i = 0; i < words.size(); ++i) {
    if (words[i] == "+") {
      if (++i == words.size()) line.Fail("a component's name is missing");
      Template::Part& part = FindOrAdd(node.parts, &Template::Part::kindName, words[i]);
      part.location = {line.number};
      settings = &part.settings;
    } else {
      const auto setting = ReadSetting(line, words[i]);
      FindOrAdd(settings->given, &ComponentSettings::Given::name, setting.name) = setting;
    }
  }
  node.Fields(own);
  own("name", node.name);
  if (!own.problems.empty()) throw std::runtime_error(own.problems.front());

  // Settings that the object itself doesn't have belong to its `Rect`.
  std::erase_if(own.given, [](const auto& setting) { return setting.used; });
  if (own.given.empty()) return;
  if (std::ranges::find(node.parts, "Rect", &Template::Part::kindName) == node.parts.end()) {
    node.parts.insert(node.parts.begin(), {"Rect", {line.number}});
  }
  auto& rect = FindOrAdd(node.parts, &Template::Part::kindName, "Rect").settings.given;
  for (const auto& setting : own.given) FindOrAdd(rect, &ComponentSettings::Given::name, setting.name) = setting;
}

// Clears what instances of the template `source` have cached in this copy, and notes that its lines are in `source`.
void BeginCopy(Node& node, const std::string& source) {
  const auto copy = [&](TemplateLocation& location) {
    if (location.copied.empty()) location.copied = source;
  };
  for (Template::Part& part : node.parts) {
    part.kind = nullptr;
    part.settings = {std::move(part.settings.given)};
    copy(part.location);
    for (auto& setting : part.settings.given) {
      setting.used = false;
      copy(setting.location);
    }
  }
  for (Node& child : node.children) BeginCopy(child, source);
}

class TemplateReader {
 public:
  TemplateReader(std::string_view text, Assets& assets) : lines(ReadLines(text)), assets(assets) {}

  Node ReadRoot() {
    if (lines.empty() || lines[0].words[0] == "+") throw ParseError(1, "a template begins with an object");
    for (const SourceLine& line : lines) {
      if (line.tabbed) line.Fail("indent it with spaces, not tabs");
    }
    Node root;
    ReadObject(root, 0);
    if (next < lines.size()) lines[next].Fail("a template has one top object");
    return root;
  }

 private:
  void ReadObject(Node& node, int depth) {
    constexpr int kMaxDepth = 64;
    const SourceLine& line = lines[next++];
    if (depth > kMaxDepth) line.Fail("nested too deeply");
    std::span words = std::span(line.words).subspan(1);
    if (!words.empty() && words[0] == ":") {
      const Template* base = assets.Load<Template>(line.Word(2));
      if (!base) line.Fail("can't use " + line.Word(2));
      const std::string name = node.name;
      node = base->root;
      node.name = name;
      BeginCopy(node, line.Word(2));
      words = words.subspan(2);
    }
    ReadWords(line, words, node);

    const size_t inherited = node.children.size();
    while (next < lines.size() && lines[next].indent > line.indent) {
      if (const SourceLine& below = lines[next]; below.words[0] == "+") {
        ReadWords(below, below.words, node);
        ++next;
      } else {
        ReadObject(ChildFor(below, node, inherited), depth + 1);
      }
    }
  }

  // A path, or the name of a child inherited from the base template, means that child. Any other name adds a new one.
  static Node& ChildFor(const SourceLine& line, Node& node, size_t inherited) {
    const std::string& name = line.words[0];
    if (name.find('/') == std::string::npos) {
      const auto end = node.children.begin() + inherited;
      const auto known = std::ranges::find(node.children.begin(), end, name, &Node::name);
      return known != end ? *known : node.children.emplace_back(Node{.name = name});
    }
    Node* found = &node;
    for (const std::string_view step : Split(name, '/')) {
      const auto child = std::ranges::find(found->children, step, &Node::name);
      if (child == found->children.end()) line.Fail("there is no " + name);
      found = &*child;
    }
    return *found;
  }

  const std::vector<SourceLine> lines;
  size_t next = 0;
  Assets& assets;
};

void AttachPart(const Template::Part& part, Object& object, std::string_view path) {
  if (part.kind) return (*part.kind)(object, part.settings);

  const auto report = [&](std::string_view problem) {
    object.scene.log.WarningOnce(Format("templates/{0}.tpl: {1}", path, problem));
  };
  part.kind = object.scene.assets.Kind(part.kindName);
  if (!part.kind) return report(Format("{0}: there is no component {1}", part.location.Text(), part.kindName));
  (*part.kind)(object, part.settings);
  for (const std::string& problem : part.settings.problems) report(problem);
  for (const auto& setting : part.settings.given) {
    if (!setting.used)
      report(Format("{0}: {1} has no setting {2}", setting.location.Text(), part.kindName, setting.name));
  }
}

void Build(const Node& node, Object& object, std::string_view path) {
  object.tag = node.tag;
  object.layer = node.layer;
  object.SetPosition(node.at);
  object.SetAngle(node.angle);
  object.SetScale(node.scale);
  if (!node.active) object.SetActive(false);
  for (const Template::Part& part : node.parts) AttachPart(part, object, path);
  for (const Node& child : node.children) Build(child, object.Add(child.name), path);
}

}  // namespace

Template Template::Parse(std::string_view text, Assets& assets, const std::string& source) {
  Template read{TemplateReader(text, assets).ReadRoot()};
  BeginCopy(read.root, source);
  return read;
}

Object& Instantiate(std::string_view path, Object& parent, Switched switched) {
  const Template* made = parent.scene.assets.Load<Template>(path);
  return made ? Instantiate(*made, path, parent, switched) : Instantiate(Template(), path, parent, switched);
}

Object& Instantiate(const Template& made, std::string_view path, Object& parent, Switched switched) {
  Object& object = parent.Add(std::string(path.substr(path.rfind('/') + 1)));
  try {
    if (switched == Switched::Off) object.SetActive(false);
    Build(made.root, object, path);
    object.CreateBranch();
  } catch (const std::exception& error) {
    object.Destroy();
    throw std::runtime_error(Format("templates/{0}.tpl: {1}", path, error.what()));
  }
  return object;
}

}  // namespace engine
