#include "features/teams/widgets/input_rules.h"

#include "engine/ui/input_field.h"
#include "engine/ui/text.h"
#include "features/teams/team_services.h"
#include "frame/dialogs/error_prompt_ui_form.h"
#include "frame/text/text_units.h"
#include "kit/people/prompts.h"

namespace game {

void InputRules::Create() {
  field = object.Need<engine::InputField>();
  Keep(field->changed.On(std::bind_front(&InputRules::OnValueChanged, this)));
}

// A paste may bring several bad characters at once, and one of them may be several bytes long.
void InputRules::OnValueChanged(const std::string& typed) {
  std::string text = typed;
  while (isName && !text.empty() && !TeamServices::IsEnterRegex(text)) text.pop_back();
  if (text != typed) ErrorPromptUIForm::Prompt(context, Prompts::kBadCharacter);
  text = CutToUnits(text, longest);
  while (!anyBlanks && (text == " " || text.ends_with("  "))) text.pop_back();
  field->SetText(text);
  if (slides) KeepEndInSight();
}

void InputRules::KeepEndInSight() const {
  auto& line = Bind<engine::Text>("Text");
  engine::Spot side;
  side.x = line.PreferredWidth() > line.GetRect().Width() ? 1 : 0;
  line.SetAlignment(side);
}

}  // namespace game
