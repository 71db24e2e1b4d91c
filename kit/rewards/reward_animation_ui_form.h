#pragma once

#include <functional>
#include <span>
#include <vector>

#include "data/gift_data.h"
#include "frame/forms/base_ui_form.h"

namespace game {

class ItemCell;

// The flight that came before `RewardAnimationUIForm2`. No feature opens it any more. Each entry closes the form at its
// end and then runs `action`.
class RewardAnimationUIForm : public BaseUIForm {
 public:
  using Action = std::function<void()>;
  using Items = std::vector<GiftItemType>;
  using BaseUIForm::BaseUIForm;

  // Copies of cells that are on show fly off together; each has its kind at the same index.
  void Init(std::span<const ItemCell* const> lisrtItem, std::span<const GameDataEnum> gameDataEnums, Action action);

  // Props fly first, then coins, then lives. Each of these begins with its own kind and goes on with the next.
  void InitPorp(Items items, Action action) { Run(Finish(FlyProps(std::move(items)), std::move(action))); }
  void InitCion(Items items, Action action) { Run(Finish(FlyCoins(std::move(items)), std::move(action))); }
  void InitLife(Items items, Action action) { Run(Finish(FlyLives(std::move(items)), std::move(action))); }

 private:
  struct Timing;

  engine::Routine Finish(engine::Routine flight, Action action);
  engine::Routine FlyProps(Items items);
  engine::Routine FlyCoins(Items items);
  engine::Routine FlyLives(Items items);
  // Returns whether anything flies; items without a counter are only announced.
  bool Launch(const Items& items, engine::Object* counter, const Timing& timing);
};

}  // namespace game
