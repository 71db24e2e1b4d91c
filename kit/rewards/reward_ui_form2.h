#pragma once

#include <functional>
#include <string>
#include <vector>

#include "data/gift_data.h"
#include "frame/forms/base_ui_form.h"
#include "kit/rewards/doubling_video.h"
#include "kit/rewards/reward_animation_ui_form2.h"

namespace game {

// Shows a reward that its caller has granted, and at a tap sends it to the counters. The only thing that the form
// itself grants is a second copy for a watched video.
class RewardUIForm2 : public BaseUIForm {
 public:
  using BaseUIForm::BaseUIForm;
  void Fields(auto& f) {
    BaseUIForm::Fields(f);
    f("step", WaitingTimesAppearInSequence), f("popTime", SequentialOccurrenceTime), f("popScale", Magnification);
    f("fadeTime", MaskFadeIn), f("declineDelay", ADCollectionPrompt);
  }
  void Create() override;
  void Display() override;

  // `action`, which may be empty, runs once, after the last item has reached its counter. `AD` is the placement of the
  // video that doubles the reward, or "". A reward that is still on show flies off at once.
  void Init(int id, std::function<void()> action, std::string AD);
  void Init(const GiftData& giftData, std::function<void()> action, std::string AD);
  void Init(GiftContent giftItemTypes, std::function<void()> action, std::string AD);
  // Says what this reward is for. To be called after `Init`.
  void SetTitle(int text);

 private:
  enum class State { Idle, Showing, Offering, Waiting, Leaving };

  void OnDestroy() override { routines.StopAll(); }
  void Clear();

  engine::Routine Present();
  engine::Routine ShowCell(GiftItemType item, engine::Ref<engine::Object> slot);
  void DisplayCompleted();
  engine::Routine Pop(engine::Ref<engine::Object> thing);
  engine::Routine OfferVideo();
  engine::Routine PromptToContinue();
  engine::Routine FadeMask(float alpha);

  void WatchVideo();
  void OnDoubled();
  void Continue();
  engine::Routine Leave();
  void FlyRewards();

  float WaitingTimesAppearInSequence = 0, SequentialOccurrenceTime = 0, Magnification = 1;
  float MaskFadeIn = 0, ADCollectionPrompt = 0;
  int defaultTitle = 0;
  engine::Ref<engine::Object> Reward, TapToContinue, TapToContinueBtn, Mask, Title, ADBtn, NoThanks;

  State state = State::Idle;
  int ShowNum = 0;  // cells that have not popped yet
  GiftContent items;
  std::function<void()> endAction;
  std::string placement;
  DoublingVideo doublingVideo{context, *this, [this] { OnDoubled(); }};
  std::vector<RewardAnimationData> RewardAnimationDataLise;
  engine::Routines routines{scene, &object};  // They go on while another form hides this one.
};

}  // namespace game
