#include "features/ladder/third_order_activity_ui_form.h"

#include "features/ladder/third_order_activity_services.h"

namespace game {

void ThirdOrderActivityUIForm::Create() {
  OnButton("_Play", [this] { CloseUIForm(); });
  OnButton("_Close", [this] { OnClose(); });
}

void ThirdOrderActivityUIForm::OnClose() {
  Click();
  CloseUIForm();
}

void ThirdOrderActivityUIForm::Init() {
  const int reached = static_cast<int>(context.Get<ThirdOrderActivityServices>().GetStage());
  for (const engine::Object* card : Bind("Stages").Children()) {
    const int stage = card->Index() + 1;
    card->Need("cover").SetActive(reached > 0 && stage > reached);
    card->Need("hook").SetActive(stage == reached);
  }
}

}  // namespace game
