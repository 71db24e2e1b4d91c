#pragma once

#include <string_view>

#include "devtools/console/tool_form.h"

namespace game {

struct GMControl;

// The tester's panel. gm_controls.cpp lists what is on it.
class GMUIForm : public ToolForm {
 public:
  using ToolForm::ToolForm;
  void Create() override;
  void Display() override;

  Context& Game() const { return context; }
  // What has been typed into one of its fields.
  const std::string& TextOf(std::string_view field) const;

  void UpdateSwitchServerButtonText() const;
  void UpdateServerButtonText() const;
  void UpdateMockDeviceId() const;

 private:
  void Add(const GMControl& control, engine::Object& parent);
  void Connect(const GMControl& control, engine::Object& widget);
  void Write(std::string_view label, std::string_view text) const;
};

}  // namespace game
