#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "account/identity/account.h"
#include "app/app.h"
#include "app/services.h"
#include "engine/system/input.h"
#include "engine/ui/inspect.h"
#include "engine/ui/text.h"
#include "frame/forms/tavrin_helper.h"
#include "standins/phone/phone.h"
#include "tests/support/own_network.h"
#include "tests/support/test_scene.h"

namespace tests {

// The whole game, headless and offline, with the event dates of one release. Prepare assets, saves and platform first,
// and then call `Start`.
class TestApp : public OwnNetwork, public TestScene {
 public:
  explicit TestApp(engine::HeadlessSettings device = {}, game::Settings settings = {},
                   standins::NetworkSettings servers = {})
      : OwnNetwork(std::move(servers)),
        TestScene(InWinter2026(Through(std::move(device)))),
        app(scene, std::move(settings)) {
    network.Connect(scene, phone.sheet);
    app.messages.observer = [this](const std::string& name) { sent.push_back(name); };
  }
  ~TestApp() { app.messages.observer = nullptr; }

  void Start() { app.Start(); }
  // Whether the embedded server can be reached from now on.
  void SetOnline(bool online = true) {
    platform.reachability = online ? engine::Reachability::Local : engine::Reachability::None;
  }
  // Call it after `StartWithoutForms`. Goes online and registers or logs in, without the launch.
  void LogIn() {
    SetOnline();
    Get<game::Account>().MakeTheFirstLogin([](int code, const auto&) { EXPECT_EQ(code, game::kServerOk); });
    Step(3);
  }
  std::string UserId() const { return Get<game::Account>().m_user.value_or(game::UserInfo{}).Userid; }
  // Gives the embedded server an operator's order, as the pilot's word `server` does.
  std::string Order(const std::string& words) { return network.Order(UserId(), words); }
  // For tests of one form or service: no loading form leads on to the map or a level.
  void StartWithoutForms() {
    Start();
    app.ui.CloseALLUIForms(false);
    app.ui.DestroyALLUIForms(false);
  }

  template <class Service>
  Service& Get() const {
    return context.Get<Service>();
  }

  // In screen pixels; it takes two steps.
  void Tap(engine::Vec2 position) {
    scene.input.Press(position);
    Step();
    scene.input.Release(position);
    Step();
  }
  // Taps where the object is, whatever may cover it.
  void Tap(engine::Object& object) { Tap(engine::AimAt(object).screen); }
  // Taps the child of that name in the highest form that has one.
  void Tap(std::string_view name) { Tap(Child(name)); }
  void Back() {
    scene.input.PressKey(engine::Input::kBackKey);
    Step();
    scene.input.ReleaseKey(engine::Input::kBackKey);
    Step();
  }

  engine::Object& Child(std::string_view name) const {
    const std::vector<game::BaseUIForm*> forms = app.ui.VisibleForms();
    for (auto form = forms.rbegin(); form != forms.rend(); ++form) {
      if (engine::Object* child = game::TavrinHelper::FindTheChildNode((*form)->object, name)) return *child;
    }
    throw std::runtime_error("no form shows " + std::string(name));
  }
  const std::string& TextOf(std::string_view name) const { return Child(name).Need<engine::Text>().GetText(); }
  // Lowest first.
  std::vector<std::string> Forms() const {
    std::vector<std::string> names;
    for (const game::BaseUIForm* form : app.ui.VisibleForms()) names.push_back(form->Name());
    return names;
  }

  std::vector<std::string> sent;  // The name of every message.
  standins::Phone phone{scene};
  game::App app;
  game::Context& context = app.context;
};

}  // namespace tests
