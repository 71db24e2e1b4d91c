#include "features/collection/main_collect.h"

#include <algorithm>

#include "data/gift_configure_data.h"
#include "engine/core/format.h"
#include "engine/motion/sequence.h"
#include "engine/ui/image.h"
#include "engine/ui/rect.h"
#include "engine/ui/text.h"
#include "features/collection/collect_activity_services.h"
#include "features/collection/collect_bar.h"
#include "features/collection/collect_reward_ui_form.h"
#include "features/collection/collect_ui_form.h"
#include "features/collection/names.h"
#include "frame/animation/play_effect.h"
#include "frame/forms/show_form.h"
#include "frame/forms/ui_mgr.h"
#include "frame/hooks.h"
#include "frame/sound_mgr.h"
#include "frame/time/countdown.h"
#include "kit/rewards/item_cell.h"
#include "kit/rewards/play_particles.h"
#include "kit/rewards/reward_ui_form2.h"

namespace game {
namespace {

using engine::ClipPlayer;
using engine::Ease;
using engine::Handle;
using engine::Object;
using engine::Routine;
using engine::Seconds;
using engine::Sequence;

constexpr float kHover = 0.5f, kPiecesTime = 0.65f, kRewardTime = 0.5f, kCheerDelay = 0.2f;
constexpr float kFillTime = 1, kFillSoundGap = 0.25f;

// A path from where `flyer` is to `target`, bent towards `middle`.
engine::Path CycleLines(const Object& flyer, const Object& middle, const Object& target) {
  const Object& space = *flyer.Parent();
  return engine::Path::Bezier({flyer.Position().XY(), engine::PointIn(space, middle), engine::PointIn(space, target)});
}

}  // namespace

void MainCollect::Create() {
  bar = Bind<CollectBar>("Bar");
  ReceiveMessage(ProConst::MESSAGE_MAIN_COLLECT_INIT, [this] { Init(); });
  ReceiveMessage(ProConst::MESSAGE_COLLECT_CLOSE, [this] { Init(); });
  ReceiveMessage(ProConst::MESSAGE_DAY_CHANGED, [this] {
    if (!playing.Running()) Init();
  });
  ReceiveMessage(ProConst::MESSAGE_MAIN_COLLECT_ANIMATION_START, [this] { answers.Run(Answer()); });
  OnButton("Bar", [this] {
    if (context.Get<CollectActivityServices>().IsRunning()) ShowForm<CollectUIForm>(context);
  });
}

void MainCollect::Init() {
  const auto& collect = context.Get<CollectActivityServices>();
  object.SetActive(collect.IsRunning());
  if (!collect.IsRunning()) return;
  bar->Init();
  Bind<Countdown>("_EndTime").For(collect.GetSurplusTime());
}

Routine MainCollect::Answer() {
  playing.Stop();
  const Handle own = playing = Run(CollectAnimation(context.Get<CollectActivityServices>().TakeCollectionProgress()));
  co_await own;
  if (!playing.Running()) Rest();
  context.hooks.playEntrances();
}

// Shows the widget at rest, however the animation has ended.
void MainCollect::Rest() {
  for (const char* part : {"_CollegeMask", "_CollectItem", "_RewardItem"}) Bind(part).SetActive(false);
  Bind("_rewardParent").SetActive(true);
  const bool over = object.Active() && !context.Get<CollectActivityServices>().IsRunning();
  if (over) return SendMessage(ProConst::MESSAGE_COLLECT_CLOSE);
  Init();
}

Routine MainCollect::CollectAnimation(Steps steps) {
  if (TakenBy(steps) < 1) co_return;
  co_await FlyPiecesIn(TakenBy(steps));
  PlayParticles(Bind("_effect_item_beiji"));
  bar->ShowReward(GiftOf(steps.front()));
  if (std::ranges::count_if(steps, &CollectStep::Fills) == 1) {
    co_await ShowOneStage(steps);
  } else {
    co_await ShowSeveralStages(steps);
  }
}

Routine MainCollect::FlyPiecesIn(int count) {
  Object& pieces = Bind("_CollectItem");
  pieces.SetActive(true);
  pieces.SetPosition({});
  pieces.Need<engine::Image>().SetPicture(context.Get<CollectActivityServices>().GetCollectActivityDate().Picture());
  Bind<engine::Text>("_CollectItemNum").SetText(engine::ToText(count));
  Bind("_CollegeMask").SetActive(true);
  context.sound.PlayAudioEffect("CollectElements");
  pieces.Need<ClipPlayer>().Play("collect_pop_up");
  co_await Seconds(kHover);

  pieces.Need<ClipPlayer>().Play("deriz_collect");
  const Handle flight =
      Sequence(pieces)
          .Follow(pieces, CycleLines(pieces, Bind("_pos2"), Bind("_element")), kPiecesTime, Ease::Linear)
          .Go();
  co_await flight;
  context.sound.PlayAudioEffect("CollectElementsFlyTarget");
  Bind("_CollegeMask").SetActive(false);
  pieces.SetActive(false);
}

// The gift is shown in a reward form of its own. Then the next stage's gift flies into its slot.
Routine MainCollect::ShowOneStage(Steps steps) {
  const bool goesOn = steps.size() > 1;
  co_await ProgressBarMovement(steps.front());
  if (goesOn) bar->Show(0, steps.back().target);
  PlayParticles(Bind("_effect_reward_feichu"));
  Bind("_rewardParent").SetActive(false);
  if (auto* form = context.ui.ShowUIForms<RewardUIForm2>()) {
    engine::Signal landed;
    form->Init(GiftOf(steps.front()), landed.Callback(), "");
    co_await landed.Wait();
  }
  if (!goesOn) co_return;
  co_await FlyNextRewardIn(GiftOf(steps.back()));
  co_await ProgressBarMovement(steps.back());
}

// The slot shows the gifts one after another, and a single form shows them all at the end. There may be none.
Routine MainCollect::ShowSeveralStages(Steps steps) {
  std::vector<int> Reward;
  for (size_t i = 0; i < steps.size(); ++i) {
    const bool goesOn = i + 1 < steps.size();
    if (steps[i].Fills()) Reward.push_back(GiftOf(steps[i]));
    co_await ProgressBarMovement(steps[i]);
    if (!goesOn) break;
    bar->Show(0, steps[i + 1].target);
    PlayParticles(Bind("_effect_reward_feichu"));
    auto& slot = Bind<ClipPlayer>("_rewardParent");
    co_await PlayEffect(slot, "collect_smaller");
    context.sound.PlayAudioEffect("CollectRewardShow");
    slot.Play(bar->ShowReward(GiftOf(steps[i + 1])) ? "collect_large" : "rest");
  }
  context.sound.PlayAudioEffect("progress_bar_fill", 0, 2, kFillSoundGap);
  if (auto* form = Reward.empty() ? nullptr : context.ui.ShowUIForms<CollectRewardUIForm>()) {
    engine::Signal landed;
    form->Init(Reward, landed.Callback());
    co_await landed.Wait();
  }
}

Routine MainCollect::ProgressBarMovement(CollectStep step) {
  context.sound.PlayAudioEffect("progress_bar_fill", 0, 2, kFillSoundGap);
  bar->ShowCount(step.to, step.target);
  const auto show = [this, step](float count) { bar->SetFill(count / static_cast<float>(step.target)); };
  const Handle growth =
      Sequence(object).Number(static_cast<float>(step.from), static_cast<float>(step.to), kFillTime, show).Go();
  co_await growth;
}

Routine MainCollect::FlyNextRewardIn(int giftId) {
  Object& reward = Bind("_RewardItem");
  reward.SetActive(true);
  reward.SetPosition({});
  ShowItemOrChest(context.Get<GiftConfigureData>().ContentOf(giftId), reward.Need<ItemCell>("Item"),
                  reward.Need("Chest"), UnitEnum::Collect);
  PlayParticles(Bind("_effect_item_collect"));
  Bind("_CollegeMask").SetActive(true);
  context.sound.PlayAudioEffect("CollectReward", kCheerDelay);
  reward.Need<ClipPlayer>().Play("collect_new");
  co_await Seconds(kHover);

  reward.Need<ClipPlayer>().Play("reward_new");
  Object& slot = Bind("_rewardParent");
  const Handle flight =
      Sequence(reward).Follow(reward, CycleLines(reward, Bind("_rewardPos"), slot), kRewardTime, Ease::InOutQuad).Go();
  co_await flight;
  bar->ShowReward(giftId);
  slot.SetActive(true);
  PlayParticles(Bind("_effect_item_beiji2"));
  Bind("_CollegeMask").SetActive(false);
  reward.SetActive(false);
}

int MainCollect::GiftOf(const CollectStep& step) const {
  return context.Get<CollectActivityServices>().StageAt(step.index).Gift;
}

}  // namespace game
