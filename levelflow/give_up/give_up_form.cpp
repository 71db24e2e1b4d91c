#include "levelflow/give_up/give_up_form.h"

#include "data/all_level_data.h"
#include "data/eliminate_data.h"
#include "data/temporary_data.h"
#include "deriz/eliminate.h"
#include "engine/core/scene.h"
#include "engine/ui/pointer.h"
#include "engine/ui/ui.h"
#include "features/crown/doubling_individual_schedule.h"
#include "features/win_streak/win_streak_fail_tips.h"
#include "frame/constants/topics.h"
#include "levelflow/eliminate_services.h"
#include "levelflow/give_up/level_resurrecl_collect_tips.h"
#include "levelflow/give_up/loss_list.h"
#include "levelflow/strategy/level_strategy_data.h"
#include "levelflow/way_back/home_screen_process_services.h"

namespace game {

void GiveUpForm::BindPages(std::string_view firstPage, std::string_view lossList) {
  first = Bind(firstPage);
  losses = Bind<LevelResurreclCollectTips>(lossList);
  multiplier = Bind<DoublingIndividualQuit>("_DoublingIndividualQuit");
  peekingBaker = Bind("Head/Baker");
  winStreakFailTips = Bind<WinStreakFailTips>("WinStreakFailTips");
}

void GiveUpForm::ResetGiveUp() {
  levelResurreclCloseEnum = LevelResurreclCloseEnum::ordinary;
  ShowPage(*first);
  peekingBaker->SetActive(true);
}

void GiveUpForm::ShowPage(const engine::Object& page) {
  for (engine::Object* each : {first.Get(), &losses->object, &multiplier->object}) each->SetActive(each == &page);
  scene.ui.pointer.RefuseDoubleTap();
}

void GiveUpForm::PressGiveUp() {
  if (levelResurreclCloseEnum == LevelResurreclCloseEnum::end) return;
  levelResurreclCloseEnum = static_cast<LevelResurreclCloseEnum>(static_cast<int>(levelResurreclCloseEnum) + 1);
  OnGiveUpGame(levelResurreclCloseEnum);
}

// A step with nothing to show gives way to the next without counting as a press.
void GiveUpForm::OnGiveUpGame(LevelResurreclCloseEnum step) {
  if (step <= LevelResurreclCloseEnum::collect && losses->InitPopUp()) {
    ShowPage(losses->object);
    peekingBaker->SetActive(false);
  } else if (step <= LevelResurreclCloseEnum::doublingIndividual && MultiplierAtStake(context)) {
    ShowPage(multiplier->object);
    multiplier->Init();
  } else if (multiplier->object.Active()) {
    // The player may yet go back to the level while the multiplier falls.
    multiplier->Fail(WhileAlive([this] {
      if (IsShown()) End();
    }));
  } else {
    End();
  }
}

bool GiveUpForm::ReportLoss(int failureType) {
  if (context.eliminate.HasWon() || !context.Get<EliminateServices>().EndLevel()) return false;
  const int level = context.temporary.InLevel;
  const bool newest = context.Get<AllLevelData>().CurrentMaxLevel() == level;
  SendMessage(ProConst::MESSAGE_UPDATE_FAIL, EliminateFailData{level, failureType, newest});
  SendMessage(ProConst::MESSAGE_UPDATE_LEVEL_STRATEGY_CONSUME, LevelStrategyEndEnum::fail);
  context.Get<HomeScreenProcessServices>().FailProcess(context.temporary.InNewLevel);
  return true;
}

}  // namespace game
