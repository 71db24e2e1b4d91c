#include "features/teams/widgets/input_rules.h"

#include <functional>

#include "engine/ui/input_field.h"
#include "features/teams/team_services.h"
#include "frame/dialogs/error_prompt_ui_form.h"
#include "frame/text/text_units.h"
#include "kit/people/prompts.h"

namespace game {

void InputRules::Create() { object.Need<engine::InputField>().allows = std::bind_front(&InputRules::Allows, this); }

bool InputRules::Allows(const std::string& text) const {
  if (isName && !text.empty() && !TeamServices::IsEnterRegex(text)) {
    ErrorPromptUIForm::Prompt(context, Prompts::kBadCharacter);
    return false;
  }
  return UnitCount(text) <= longest && (anyBlanks || (text != " " && !text.ends_with("  ")));
}

}  // namespace game
