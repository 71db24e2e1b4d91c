#pragma once

#include "frame/forms/base_ui_form.h"

namespace game {

// A tool that covers the screen and has a button "Close". A level behind it gets no touches.
class ToolForm : public BaseUIForm {
 public:
  using BaseUIForm::BaseUIForm;
  void Create() override;
  void Display() override;
  void Hiding() override;
  void OnClose() override { CloseUIForm(); }

 private:
  void OnDestroy() override { boardLock.End(); }

  engine::Hold boardLock;
};

}  // namespace game
