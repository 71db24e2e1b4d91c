#include "features/teams/forms/kick_out_ui_form.h"

#include "features/teams/names.h"
#include "features/teams/team_services.h"
#include "features/teams/widgets/speech_bubble.h"
#include "frame/dialogs/confirm_ui_form.h"
#include "frame/dialogs/error_prompt_ui_form.h"
#include "frame/forms/ui_mgr.h"
#include "kit/people/awaiting.h"
#include "kit/people/fitted_text.h"
#include "kit/people/prompts.h"

namespace game {
namespace {

constexpr int kRemoveTitle = 865, kRemoveQuestion = 866;
constexpr int kPromoteTitle = 3901, kPromoteQuestion = 3902;
constexpr int kDemoteTitle = 3921, kDemoteQuestion = 3922;
constexpr int kEnoughDeputiesCode = 1011;
constexpr size_t kMaxShownLength = 24;

}  // namespace

void KickOutUIForm::Create() {
  OnButton("Outside", [this] { OnClose(); });
  OnButton("_LevelBtn", [this] { Confirm(kRemoveTitle, kRemoveQuestion, &KickOutUIForm::LeveBtn); });
  OnButton("_AddBtn", [this] { Confirm(kPromoteTitle, kPromoteQuestion, &KickOutUIForm::TeamAddAdminBtn); });
  OnButton("_RemoveBtn", [this] { Confirm(kDemoteTitle, kDemoteQuestion, &KickOutUIForm::TeamRemoveAdminBtn); });
}

void KickOutUIForm::Init(Target target, Teamadmin ownRole, engine::Object& name, const engine::Object& row) {
  member = std::move(target);
  const bool captain = ownRole == Teamadmin::Captain, deputy = member.role == Teamadmin::DeputyCaptain;
  Bind("_AddBtn").SetActive(captain && !deputy);
  Bind("_RemoveBtn").SetActive(captain && deputy);
  Bind<SpeechBubble>("_Dialoguebg").PointAt(name, row);
}

void KickOutUIForm::Confirm(int title, int info, void (KickOutUIForm::*operation)()) {
  CloseUIForm();
  auto* question = context.ui.ShowUIForms<ConfirmUIForm>();
  if (question == nullptr) return;
  question->SetInfo(title, info, /*onClickMaskClose=*/true, {}, PlainWords(member.name, kMaxShownLength));
  question->SetBlueButton(Prompts::kYes, [form = engine::Ref(*this), operation] {
    if (form) std::invoke(operation, *form);
  });
  question->SetRedButton(Prompts::kNo);
}

void KickOutUIForm::LeveBtn() {
  context.Get<TeamServices>().TeamKickMember(
      member.level, member.id, Awaiting(*this, [this](bool success) { Report(success, Prompts::kFailed); }));
}

void KickOutUIForm::TeamAddAdminBtn() {
  context.Get<TeamServices>().TeamAddAdmin(member.id, Awaiting(*this, [this](const auto& reply) {
                                             Report(Succeeded(reply), reply && reply->code == kEnoughDeputiesCode
                                                                          ? Prompts::kEnoughDeputies
                                                                          : Prompts::kFailed);
                                           }));
}

void KickOutUIForm::TeamRemoveAdminBtn() {
  context.Get<TeamServices>().TeamRemoveAdmin(
      member.id, Awaiting(*this, [this](bool success) { Report(success, Prompts::kFailed); }));
}

void KickOutUIForm::Report(bool success, int failurePrompt) {
  success ? SendMessage(ProConst::MESSAGE_UPDATE_TEAM_INFO_INIT) : ErrorPromptUIForm::Prompt(context, failurePrompt);
}

}  // namespace game
