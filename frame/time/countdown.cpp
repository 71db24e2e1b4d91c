#include "frame/time/countdown.h"

#include "engine/ui/text.h"
#include "frame/language/lauguage.h"
#include "frame/time/time_mgr.h"

namespace game {
namespace {

constexpr int kFinishedText = 2752;

}  // namespace

void Countdown::Create() {
  time = Bind<engine::Text>(timeName);
  finished = Bind("_Finished");
}

void Countdown::For(double seconds, std::function<void()> action) {
  if (seconds <= 0) return Finish();
  deadline = engine::AddSeconds(context.time.GetUtcDateTime(), seconds);
  atEnd = std::move(action);
  time->object.SetActive(true);
  finished->SetActive(false);
  Arm();
}

void Countdown::Finish() { ShowLabel(kFinishedText); }

void Countdown::ShowLabel(int textId) {
  timer.End();
  deadline.reset();
  atEnd = nullptr;
  time->object.SetActive(false);
  finished->SetActive(true);
  finished->Need<Lauguage>().SetLauguageID(textId);
}

void Countdown::Arm() {
  if (!deadline || !object.ActiveInTree()) return;
  TimeMgr& clock = context.time;
  timer = clock.HoldTimer(clock.SetCountdown(SecondsUntil(clock, *deadline), time.Get(), CountdownEnum::UpperLimitDay,
                                             [this](int) { RunOut(); }));
}

void Countdown::RunOut() {
  const std::function<void()> action = std::move(atEnd);
  Finish();
  if (action) action();
}

}  // namespace game
