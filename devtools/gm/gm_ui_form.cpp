#include "devtools/gm/gm_ui_form.h"

#include "account/identity/account.h"
#include "account/identity/server_service.h"
#include "account/levelupdate/level_updater.h"
#include "devtools/gm/gm_actions.h"
#include "devtools/gm/gm_controls.h"
#include "engine/content/template.h"
#include "engine/core/format.h"
#include "engine/core/scene.h"
#include "engine/ui/drop_down.h"
#include "engine/ui/input_field.h"
#include "engine/ui/shortcuts.h"
#include "engine/ui/text.h"
#include "engine/ui/toggle.h"
#include "frame/native/sdk_utils.h"
#include "frame/store/data_mgr.h"

namespace game {
namespace {

// By kind.
constexpr const char* kTemplates[] = {"Button", "RedButton", "Field", "Switch", "Choice", "RedChoice"};

engine::Object& Make(std::string_view part, engine::Object& parent) {
  return engine::Instantiate(engine::Format("devtools/panel/{0}", part), parent);
}

}  // namespace

void GMUIForm::Create() {
  ToolForm::Create();
  for (const auto& [heading, controls] : GMSections()) {
    engine::Object& section = Make("Section", Bind("Content"));
    section.Need<engine::Text>("Heading").SetText(heading);
    engine::Object* row = nullptr;
    for (size_t i = 0; i < controls.size(); ++i) {
      if (i % 2 == 0) row = &Make("Row", section.Need("Inset"));
      Add(controls[i], row->Child(i % 2));
    }
  }
  UpdateSwitchServerButtonText();
  UpdateServerButtonText();
  UpdateMockDeviceId();

  Keep(engine::OnShortcuts(scene, [this](const engine::Input& keys) {
    if (object.Active() && keys.KeyReleased("h") && gm::WinAsMapLevel(context)) CloseUIForm();
  }));
}

void GMUIForm::Add(const GMControl& control, engine::Object& parent) {
  engine::Object& cell = Make(kTemplates[static_cast<int>(control.kind)], parent);
  engine::Object &widget = cell.Need("Control"), &caption = *cell.Search("Caption");
  widget.SetName(control.name);
  caption.Need<engine::Text>().SetText(control.label);
  if (control.labelName) caption.SetName(control.labelName);
  Connect(control, widget);
}

// The widget gets its first value before anything listens to it.
void GMUIForm::Connect(const GMControl& control, engine::Object& widget) {
  const auto act = [this, &control](int number) {
    if (control.action) control.action(*this, number);
  };
  if (auto* field = widget.Get<engine::InputField>()) {
    Keep(field->ended.On([act](const std::string& text) {
      if (const std::optional<int> number = gm::NumberIn(text)) act(*number);
    }));
  } else if (auto* toggle = widget.Get<engine::Toggle>()) {
    toggle->SetOn(control.value && control.value(context));
    Keep(toggle->changed.On(act));
  } else if (auto* choice = widget.Get<engine::DropDown>()) {
    choice->SetOptions(control.options());
    choice->SetValue(control.value(context));
    Keep(choice->changed.On(act));
  } else {
    Keep(widget.Need<engine::Button>().tapped.On([act] { act(0); }));
  }
}

void GMUIForm::Display() {
  ToolForm::Display();
  const UserInfo user = context.Get<ServerService>().GetUserInfo().value_or(UserInfo{});
  Write("DeviceIdText", "DeviceId:" + context.Get<SdkUtils>().GetDeviceUniqueID());
  Write("UserIdText", "UserId:" + user.Userid);
  Write("FBIdText", "FacebookId:" + (user.ChannelUserInfo ? user.ChannelUserInfo->id : ""));
  Write("FirstLoginUserIdText", "FirstUserId:" + context.Get<Account>().FirstLoginUserId());
  Write("ArchiveIdText", "当前存档Id:" + context.store.GetUserId());
}

const std::string& GMUIForm::TextOf(std::string_view field) const { return Bind<engine::InputField>(field).GetText(); }

void GMUIForm::UpdateSwitchServerButtonText() const {
  Write("switchLevelServerText", context.Get<LevelUpdater>().UseDebugSettings() ? "关卡云更测试服" : "关卡云更正式服");
}

void GMUIForm::UpdateServerButtonText() const {
  Write("switchServerText", context.Get<ServerService>().UseTestServer() ? "服务器测试服" : "服务器正式服");
}

void GMUIForm::UpdateMockDeviceId() const {
  const bool isMocked = gm::HasMockDeviceId(context);
  Write("mockDeviceIdText", isMocked ? "清除模拟设备Id" : "设置模拟设备Id");
  Bind("mockDeviceIdInputField").Parent()->SetActive(!isMocked);
}

void GMUIForm::Write(std::string_view label, std::string_view text) const { Bind<engine::Text>(label).SetText(text); }

}  // namespace game
