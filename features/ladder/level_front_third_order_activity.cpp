#include "features/ladder/level_front_third_order_activity.h"

#include "engine/motion/sequence.h"
#include "engine/ui/image.h"
#include "features/ladder/third_order_activity_ui_form.h"
#include "frame/forms/show_form.h"
#include "frame/sound_mgr.h"

namespace game {
namespace {

constexpr float kFills[] = {0, 0.35f, 0.645f, 1};
constexpr float kGrowTime = 0.5f, kSoundGap = 0.3f;
constexpr int kSounds = 3;

float FillOf(ThirdOrderActivityStageEnum stage) { return kFills[static_cast<int>(stage)]; }

}  // namespace

void LevelFrontThirdOrderActivity::Create() {
  OnButton("_ExclamationMark", [this] { ShowForm<ThirdOrderActivityUIForm>(context); });
}

void LevelFrontThirdOrderActivity::Stage(ThirdOrderActivityStageEnum stageEnum, bool Animation) {
  for (engine::Object* jar : Bind("jarList").Children()) jar->SetActive(jar->Index() == static_cast<int>(stageEnum));

  auto& ladder = context.Get<ThirdOrderActivityServices>();
  const ThirdOrderActivityStageEnum before = ladder.GetAnimation();
  const bool grows = Animation && stageEnum > before;
  auto& schedule = Bind<engine::Image>("schedule");
  growth.Stop();
  Bind("effect_Third_Order_Activity").SetActive(grows);
  schedule.fill = FillOf(grows ? before : stageEnum);
  if (!grows) return;
  ladder.NoteAnimation();
  context.sound.PlayAudioEffect("progress_bar_fill", 0, kSounds, kSoundGap);
  growth = engine::Sequence(object).Fill(schedule, FillOf(stageEnum), kGrowTime, engine::Ease::Linear).Go();
}

}  // namespace game
