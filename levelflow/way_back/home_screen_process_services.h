#pragma once

#include "engine/core/routines.h"
#include "frame/context.h"
#include "frame/messages/message_center.h"

namespace game {

// The way from a finished level back to the map, or to the retry form.
class HomeScreenProcessServices {
 public:
  explicit HomeScreenProcessServices(Context& context)
      : context(context), subscriptions(context.messages), routines(context.scene) {}

  void Init();

  // Call it after a win. `coinNum` coins fly to the counter. With `pd` the next level follows at once, so the map is
  // only brought up to date. Touches are blocked until the map's last pop-up has closed.
  void StartProcess(bool ClearanceNewLevel, int coinNum, bool pd);
  // Call it after a loss.
  void FailProcess(bool ClearanceNewLevel);
  void ShowLevelRestart();

  // The collect event's entrance calls this when its items have landed: now the other entrances may play.
  void IconAanimation();

 private:
  engine::Routine ReturnToMap(bool ClearanceNewLevel, int coinNum, bool pd);
  engine::Routine UpdateMap();
  engine::Routine CoinWin(int num);
  void CollectAnimation();
  void OnPopUp();
  engine::Routine OfferRetry(bool ClearanceNewLevel);

  Context& context;
  Subscriptions subscriptions;
  engine::Routines routines;
};

}  // namespace game
