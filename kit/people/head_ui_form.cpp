#include "kit/people/head_ui_form.h"

#include "kit/people/head_item.h"
#include "kit/people/head_services.h"
#include "kit/people/pictures.h"

namespace game {

void HeadUIForm::Create() {
  OnButton("_Close", [this] { OnClose(); });
  OnButton("_Btn", [this] {
    OnClose();
    context.Get<HeadServices>().SetName(head);
  });
  ReceiveMessage(ProConst::MESSAGE_HEAD_SELECTED, [this](const std::string& name) { head = name; });
}

void HeadUIForm::Init(std::function<void()> action) {
  closed = std::move(action);
  // Whoever keeps the default has chosen it too.
  head = KnownAvatar(context.Get<HeadServices>().GetName());
  for (int number = 1; HeadItem * choice : Bind("_Content").All<HeadItem>()) choice->Init(AvatarName(number++));
}

void HeadUIForm::OnClose() {
  CloseUIForm();
  if (const auto action = std::exchange(closed, nullptr)) action();
}

}  // namespace game
