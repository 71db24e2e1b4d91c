#include "features/teams/forms/enter_name_ui_form.h"

#include "account/identity/account.h"
#include "account/identity/server_service.h"
#include "engine/ui/button.h"
#include "engine/ui/input_field.h"
#include "features/teams/dfa_algorithm.h"
#include "features/teams/names.h"
#include "features/teams/team_services.h"
#include "frame/constants/storage_keys.h"
#include "frame/dialogs/error_prompt_ui_form.h"
#include "frame/store/data_mgr.h"
#include "frame/text/base64_helper.h"
#include "kit/people/awaiting.h"
#include "kit/people/head_item.h"
#include "kit/people/prompts.h"
#include "kit/pop_ups/event_steps.h"

namespace game {

constexpr int kMinNameLength = 3, kMaxNameLength = 15;

void EnterNameUIForm::Create() {
  Keep(Bind<engine::Button>("_Close").tapped.On([this] { OnClose(); }));
  OnButton("_Btn", [this] { Confirm(); });
}

void EnterNameUIForm::Init(bool isForce, std::function<void()> action) {
  forced = isForce;
  named = std::move(action);
  Bind("_Close").SetActive(!forced);
  Bind<HeadItem>("Avatar").Init(/*redDot=*/false);
  if (!forced || !context.store.GetObjectData<bool>(ProConst::DATA_HAS_THE_NAME_BEEN_MODIFIED)) return;
  if (named) named();
  CloseUIForm();
}

void EnterNameUIForm::OnClose() {
  if (forced) return;
  Bind<engine::InputField>("_InputField").SetText("");
  CloseUIForm();
}

void EnterNameUIForm::Confirm() {
  auto& field = Bind<engine::InputField>("_InputField");
  const std::string name = field.GetText();
  const bool fits = TeamServices::IsEnterLength(name, kMinNameLength, kMaxNameLength);
  if (!fits || context.Get<DFAAlgorithm>().IsSensitiveWords(name)) {
    field.SetText("");
    return ErrorPromptUIForm::Prompt(context, fits ? Prompts::kBadName : Prompts::kBadLength);
  }

  const auto answered = Awaiting(*this, [this, name](bool saved) {
    if (saved) {
      context.Get<Account>().SetUserNickName(name);
      context.Get<TeamServices>().SetName(name);
      if (named) named();
    } else {
      PromptFailure(context);
    }
    CloseUIForm();
  });
  const UserData fields{{ProConst::DATA_USER_NICK_NAME, engine::JsonValue::FromText(Base64Helper::Base64Encode(name))}};
  context.Get<ServerService>().UserSaveData(fields, /*isUserData=*/true, /*SaveObjectData=*/false, answered);
}

}  // namespace game
