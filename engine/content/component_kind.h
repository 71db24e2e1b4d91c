#pragma once

#include <any>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/format.h"
#include "engine/core/object.h"
#include "engine/core/record.h"

namespace engine {

// Where a component or a setting is written: a line of the template itself, or of one that it copies.
struct TemplateLocation {
  std::string Text() const {
    return copied.empty() ? Format("line {0}", line) : Format("line {0} of {1}", line, copied);
  }

  int line = 0;
  std::string copied;
};

// The settings that a template gives to one component. They are read from their texts when the first instance is made,
// and only copied for the later ones.
struct ComponentSettings {
  struct Given {
    std::string name, text;
    TemplateLocation location;
    bool used = false;
  };

  // The visitor of a component's `Fields`.
  template <class T>
  void operator()(std::string_view name, T& field) {
    if (next == values.size()) {
      std::any& value = values.emplace_back();
      if (Read(name, [&](const Json& in) { ReadJson(in, field); })) value = field;
    } else if (values[next].has_value()) {
      field = *std::any_cast<T>(&values[next]);
    }
    ++next;
  }
  // Returns false if the setting isn't given or is wrong. What is wrong is added to `problems`.
  bool Read(std::string_view name, const std::function<void(const Json&)>& read);

  std::vector<Given> given;
  std::vector<std::any> values;  // one for each field, empty for those that keep their default
  std::vector<std::string> problems;
  size_t next = 0;
};

// Attaches a component and fills in its settings.
using ComponentKind = std::function<void(Object&, ComponentSettings&)>;

template <class C, class... A>
void AttachWithSettings(Object& object, ComponentSettings& settings, A&... arguments) {
  C& component = object.Attach<C>(arguments...);
  settings.next = 0;
  component.Fields(settings);
}

template <class C, class... A>
ComponentKind KindOf(A&... arguments) {
  return [&arguments...](Object& object, ComponentSettings& settings) {
    AttachWithSettings<C>(object, settings, arguments...);
  };
}
// Most components need no arguments, and for 300 of them a function compiles much faster than a lambda.
template <class C>
ComponentKind KindOf() {
  return &AttachWithSettings<C>;
}

}  // namespace engine
