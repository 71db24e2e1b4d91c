#pragma once

#include <string>
#include <vector>

#include "frame/forms/base_ui_form.h"

namespace game {

class Preferences;

struct InfoA {
  std::string name, add;
  void Fields(auto& f) { f("name", name), f("add", add); }
};

// The scene "preferences": S stores a record in the set that `names` begins with, and L reads it.
class PreferencesDemo : public BaseUIForm {
 public:
  using BaseUIForm::BaseUIForm;
  void Fields(auto& f) { BaseUIForm::Fields(f), f("names", names); }
  void Start() override;

 private:
  Preferences& OpenSet() const;
  void Save(const std::string& name) const;
  void Load() const;
  void Say(std::string_view text) const;

  std::vector<std::string> names;
};

}  // namespace game
