#pragma once

#include <span>
#include <string>
#include <vector>

namespace game {

class GMUIForm;
struct Context;

// One thing on the panel. It acts at once and asks nothing.
struct GMControl {
  // Controls that delete data or restart the game are red.
  enum class Kind { Button, RedButton, Field, Switch, Choice, RedChoice };

  const char* name;  // of its object
  const char* label;
  Kind kind;
  // Gets a field's number, a switch's state or a choice's index. A field without one is read by its button.
  void (*action)(GMUIForm& panel, int number) = nullptr;
  int (*value)(Context& context) = nullptr;  // what a switch or a choice shows at first
  std::vector<std::string> (*options)() = nullptr;
  const char* labelName = nullptr;  // of a label that the panel rewrites
};

struct GMSection {
  const char* heading;
  std::span<const GMControl> controls;  // two a row
};

std::span<const GMSection> GMSections();

}  // namespace game
