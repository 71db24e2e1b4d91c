#pragma once

#include <functional>
#include <string>
#include <vector>

#include "data/gift_data.h"
#include "engine/motion/curve.h"
#include "frame/forms/base_ui_form.h"
#include "kit/rewards/reward_animation_ui_form2.h"

namespace engine {
class Skeleton;
}

namespace game {

// How an item is thrown out of its box: beyond its place first, and then back.
struct RevealSettings {
  float InitialSize = 0.3f, FallbackDistance = 40, WaitingAppears = 0.12f;
  float FlyTime1 = 0.3f, Size1 = 1.2f, FlyTime2 = 0.15f, Size2 = 1;
  engine::Ease FlyCurve1 = engine::Ease::OutCubic, FlyCurve2 = engine::Ease::InOutSine;

  void Fields(auto& f) {
    f("startSize", InitialSize), f("overshoot", FallbackDistance), f("step", WaitingAppears);
    f("outTime", FlyTime1), f("outSize", Size1), f("outCurve", FlyCurve1);
    f("backTime", FlyTime2), f("backSize", Size2), f("backCurve", FlyCurve2);
  }
};

// A chest or box opens and throws out a gift that has been granted; a tap then sends it to the counters. A form of this
// kind copies the template "rewards/ChestReveal" or "rewards/BoxReveal", and its `Giftbox` is one call:
//
//   Box().SetSkin(skin);
//   Reveal(OpenBox(), items, action);
class RevealForm : public BaseUIForm {
 public:
  using BaseUIForm::BaseUIForm;
  void Fields(auto& f) { BaseUIForm::Fields(f), settings.Fields(f), f("sound", greeting); }
  void Create() override;
  void Display() override;
  void Hiding() override;
  void Redisplay() override;

 protected:
  // The items come out when `opening` has ended. `action`, which may be empty, runs once, after the last of them has
  // reached its counter. A gift that is empty or too large, and one that is still on show, flies off at once.
  void Reveal(engine::Routine opening, GiftContent items, std::function<void()> action);

  engine::Skeleton& Box() const { return *SkeletonGraphicGiftbox; }
  // The two ways to open. A chest takes a second, whatever its clips do; a box takes as long as its clips.
  engine::Routine DropChest(std::string down, std::string open);
  engine::Routine OpenBox();

  // Called when the items begin to come out, when all are out, and when they leave the screen.
  virtual void OnOpened() {}
  virtual void OnLaidOut() {}
  virtual void OnGone() {}

  void ShowDoubled() { ShowTwice(RewardAnimationDataLise); }

 private:
  engine::Routine Present(engine::Routine opening);
  engine::Routine ItemAnimation();
  void Throw(const GiftItemType& item, const engine::Object& slot);
  void Continue();
  void FlyRewards();
  void GiveBackCells();

  RevealSettings settings;
  std::string greeting;  // a sound, when the form is shown
  engine::Ref<engine::Object> BG, RewardList, bg, CloseText, Item, Particle;
  engine::Ref<engine::Skeleton> SkeletonGraphicGiftbox;

  GiftContent gift;  // empty while there is none on show
  std::function<void()> endAction;
  std::vector<RewardAnimationData> RewardAnimationDataLise;
};

}  // namespace game
