#include "features/teams/forms/enter_team_ui_form.h"

#include "engine/motion/sequence.h"
#include "features/teams/forms/team_info_ui_form.h"
#include "features/teams/widgets/speech_bubble.h"

namespace game {

void EnterTeamUIForm::Create() {
  RigisterButtonDownObjectEvent(Bind("Outside"), [this] {
    Click();
    OnClose();
  });
  OnButton("_Btn", [this] {
    OnClose();
    TeamInfoUIForm::Visit(context, teamId, joined);
  });
}

void EnterTeamUIForm::Init(std::string id, engine::Object& name, const engine::Object& row, Action action,
                           Action joinAction) {
  teamId = std::move(id);
  closed = std::move(action);
  joined = std::move(joinAction);
  auto& bubble = Bind<SpeechBubble>("_Dialoguebg");
  bubble.PointAt(name, row);
  bubble.object.SetScale(startScale);
  engine::Sequence(object).Scale(bubble.object, {1, 1}, enlarge).Go();
}

void EnterTeamUIForm::OnClose() {
  CloseUIForm();
  if (const Action action = std::exchange(closed, nullptr)) action();
}

}  // namespace game
