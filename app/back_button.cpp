#include "app/back_button.h"

#include "data/excel_mgr.h"
#include "data/temporary_data.h"
#include "deriz/eliminate.h"
#include "frame/dialogs/error_prompt_ui_form.h"
#include "frame/forms/ui_mgr.h"
#include "frame/native/sdk_utils.h"
#include "levelflow/give_up/level_quit_ui_form.h"

namespace game {
namespace {

void BackButtonClickCallBack(Context& context) {
  context.ui.CloseUIForms(engine::TypeName<ErrorPromptUIForm>());  // The key is meant for what is below a notice.
  const TemporaryData& run = context.temporary;
  if (run.IsInLevel && run.InLevel <= context.tables.Tunable("MandatoryGame").Consume) return;
  if (!run.IsInLevel || context.ui.CurrentShowUIFormsTop() != nullptr) {
    context.ui.ReturnKeyCloseUIForm();
  } else if (context.eliminate.HasWon()) {
    return;  // Bonus time runs.
  } else if (auto* form = context.ui.ShowUIForms<LevelQuitUIForm>()) {
    form->Init(run.InLevel);
  }
}

}  // namespace

engine::Hold BackButtonClickCommond::Execute(Context& context) {
  return context.Get<SdkUtils>().OnBackButtonClick.On([&context] { BackButtonClickCallBack(context); });
}

}  // namespace game
