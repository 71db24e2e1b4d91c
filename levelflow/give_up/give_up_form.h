#pragma once

#include <string_view>

#include "levelflow/level_form.h"

namespace game {

class DoublingIndividualQuit;
class LevelResurreclCollectTips;
class WinStreakFailTips;

enum class LevelResurreclCloseEnum { ordinary = 0, collect = 1, doublingIndividual = 2, end = 3 };

// A form on which a level can be given up. Before that happens the player is shown, one press each, the progress in
// events and the multiplier that would be lost.
class GiveUpForm : public LevelForm {
 public:
  using LevelForm::LevelForm;

 protected:
  // For `Create`: the children that take turns with the multiplier's panel.
  void BindPages(std::string_view firstPage, std::string_view lossList);
  void ResetGiveUp();
  void PressGiveUp();
  // Tells the game of the loss and starts the way to the retry form. False if the level had ended already.
  bool ReportLoss(int failureType);
  virtual void End() = 0;

  LevelResurreclCloseEnum levelResurreclCloseEnum = LevelResurreclCloseEnum::ordinary;  // counts the presses
  engine::Ref<WinStreakFailTips> winStreakFailTips;
  engine::Ref<engine::Object> peekingBaker;  // hidden while the baker speaks on the list of losses

 private:
  void OnGiveUpGame(LevelResurreclCloseEnum step);
  void ShowPage(const engine::Object& page);

  engine::Ref<engine::Object> first;
  engine::Ref<LevelResurreclCollectTips> losses;
  engine::Ref<DoublingIndividualQuit> multiplier;
};

}  // namespace game
