#pragma once

#include <memory>

#include "engine/core/object.h"
#include "frame/dialogs/global_loading_ui_form.h"

namespace game {

// Shows the waiting sign and returns the callback for a call to the server. The sign disappears with the reply, and
// `then` gets the reply unless `owner` has been destroyed by then.
template <class Then>
auto Awaiting(engine::Component& owner, Then then) {
  auto sign = std::make_shared<engine::Hold>(GlobalLoadingUIForm::Wait(ContextOf(owner.object)));
  return [sign, alive = engine::Ref(owner), then = std::move(then)](const auto& reply) {
    sign->End();
    if (alive) then(reply);
  };
}

}  // namespace game
