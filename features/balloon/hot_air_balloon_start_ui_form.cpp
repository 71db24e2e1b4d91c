#include "features/balloon/hot_air_balloon_start_ui_form.h"

#include "engine/ui/image.h"
#include "features/balloon/hot_air_balloon_scervices.h"
#include "features/balloon/hot_air_balloon_ui_form.h"
#include "frame/language/lauguage.h"
#include "kit/pop_ups/event_steps.h"

namespace game {
namespace {

constexpr int kRulesTexts[HotAirBalloonData::kStages] = {3302, 3304, 3305};
constexpr float kStageFills[HotAirBalloonData::kStages] = {0, 0.33f, 0.66f};

}  // namespace

void HotAirBalloonStartUIForm::Init() {
  const HotAirBalloonData& race = context.Get<HotAirBalloonScervices>().GetHotAirBalloonData();
  Bind<Lauguage>("_Text").SetLauguageID(kRulesTexts[race.Stage]);
  countdown->Until(race.endTime, [this] { OnClose(); });
}

void HotAirBalloonStartUIForm::Play() {
  const auto answer = [form = engine::Ref(this)](bool joined) {
    if (form) form->OnAnswer(joined);
  };
  SetWaiting(true);
  context.Get<HotAirBalloonScervices>().Joined(std::bind_front(answer, true), std::bind_front(answer, false));
}

void HotAirBalloonStartUIForm::OnAnswer(bool joined) {
  SetWaiting(false);
  if (!object.Active()) return;
  if (joined) return HotAirBalloonUIForm::ShowAndAnimate(context, HandOver());
  CloseUIForm();
  PromptFailure(context);
}

void HotAirBalloonStartUIForm::SetWaiting(bool waiting) {
  Bind("_play").SetActive(!waiting);
  Bind("_GlobalLoading").SetActive(waiting);
}

void HotAirBalloonTutorialUIForm::Create() {
  RigisterButtonObjectEvent(Bind("_Btn"), [this] { CloseUIForm(); });
}

void HotAirBalloonTutorialUIForm::Init(Action action) {
  continuation = std::move(action);
  Bind<engine::Image>("_Slider").fill = kStageFills[context.Get<HotAirBalloonScervices>().GetHotAirBalloonData().Stage];
}

}  // namespace game
