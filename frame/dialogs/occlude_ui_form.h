#pragma once

#include <string>
#include <vector>

#include "frame/forms/base_ui_form.h"

namespace game {

// A clear sheet that swallows all touches while something plays out. Shows and closes are counted; `name` only labels
// the log. A restart resets the count.
class OccludeUIForm : public BaseUIForm {
 public:
  using BaseUIForm::BaseUIForm;

  // Blocks while the returned hold lives. The way to use it in routines.
  static engine::Hold Block(Context& context, std::string name);

  static void Show(Context& context, const std::string& name);
  static void Close(Context& context, const std::string& name);
  static bool IsOcclude(const Context& context);
  static void ResetUIForm(Context& context);

 private:
  std::vector<int> sortOrderList;  // Its order at each show that is still open, newest last.
};

}  // namespace game
