#include "features/win_streak/win_streak_progress_bar.h"

#include "data/temporary_data.h"
#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/core/scene.h"
#include "engine/motion/sequence.h"
#include "engine/ui/text.h"
#include "features/win_streak/win_streak_services.h"

namespace game {

constexpr float kCountDelay = 1, kPopScale = 1.75f, kPopTime = 0.08f;

void WinStreakProgressBar::Start() { scene.log.Info("WinStreakProgressBar OnStart"); }

void WinStreakProgressBar::Init() {
  scene.log.Info("WinStreakProgressBar Init");
  const auto& streak = context.Get<WinStreakServices>();
  auto& text = Bind<engine::Text>("_text");
  engine::Object& effect = Bind("_textChangedEffect");
  counting.Stop();
  effect.SetActive(false);
  text.object.SetScale(1);
  text.SetText(engine::ToText(streak.OldLevel()));
  object.SetActive(streak.IsRunning() && context.temporary.InNewLevel);
  if (!object.Active() || streak.OldLevel() == streak.CurLevel()) return;

  counting = engine::Sequence(object)
                 .Wait(kCountDelay)
                 .Then([&text, &effect, count = streak.CurLevel()] {
                   text.SetText(engine::ToText(count));
                   effect.SetActive(true);
                 })
                 .Scale(text.object, {kPopScale, kPopScale}, kPopTime, engine::Ease::OutCubic)
                 .Scale(text.object, {1, 1}, kPopTime, engine::Ease::OutCubic)
                 .Go();
}

}  // namespace game
