#include "frame/dialogs/error_prompt_ui_form.h"

#include "engine/ui/text.h"
#include "frame/animation/tools_animation.h"
#include "frame/forms/ui_mgr.h"
#include "frame/language/lauguage.h"

namespace game {

constexpr engine::Vec2 kRiseTo{0, 300};
constexpr float kRiseSeconds = 1;

void ErrorPromptUIForm::Create() { text = Bind<Lauguage>("_Text"); }

void ErrorPromptUIForm::Prompt(Context& context, int id, std::string_view str) {
  if (auto* form = context.ui.ShowUIForms<ErrorPromptUIForm>()) form->Init(id, str);
}

void ErrorPromptUIForm::Init() {
  text->object.SetPosition({});
  AnimationMrg::SequenceKill(rise);
  rise = context.animations.AddAnimation(
      ToolsAnimation::ToolsDOLocalMove(text->object, kRiseTo, kRiseSeconds).SetCallback([this] { CloseUIForm(); }));
}

void ErrorPromptUIForm::Init(std::string_view str) {
  text->SetLauguageID(0);
  text->object.Need<engine::Text>().SetText(str);
  Init();
}

void ErrorPromptUIForm::Init(int id, std::string_view str) {
  text->SetLauguageID(id, str);
  Init();
}

}  // namespace game
