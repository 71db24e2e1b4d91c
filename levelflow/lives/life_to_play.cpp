#include "levelflow/lives/life_to_play.h"

#include <utility>

#include "data/game_data.h"
#include "frame/context.h"
#include "frame/forms/ui_mgr.h"
#include "kit/lives/life_services.h"
#include "levelflow/level_in_play.h"
#include "levelflow/lives/more_lives_ui_form.h"

namespace game {
namespace {

void OfferLives(Context& context) {
  if (auto* form = context.ui.ShowUIForms<MoreLivesUIForm>()) form->Init(/*playGame=*/true);
}

}  // namespace

bool RequireLife(Context& context) {
  if (context.Get<LifeServices>().AreUnlimited() || context.inventory.GetLifeData().num > 0) return true;
  OfferLives(context);
  return false;
}

bool DepositLife(Context& context, std::string_view reason) {
  const bool needed = !context.Get<LifeServices>().AreUnlimited() && !context.inventory.InMandatoryLevels();
  if (needed && !context.inventory.AddData(GameDataEnum::LIFE, -1, reason, /*sendMessage=*/true)) {
    OfferLives(context);
    return false;
  }
  context.Get<LevelInPlay>().data.DepositLife = needed ? 1 : 0;
  return true;
}

void ReturnLife(Context& context) {
  const int held = std::exchange(context.Get<LevelInPlay>().data.DepositLife, 0);
  if (held > 0) context.inventory.AddData(GameDataEnum::LIFE, held, "EnterGame", /*sendMessage=*/true);
}

}  // namespace game
