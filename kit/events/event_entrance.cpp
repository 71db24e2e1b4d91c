#include "kit/events/event_entrance.h"

#include "engine/core/scene.h"
#include "engine/motion/clip_player.h"
#include "frame/constants/topics.h"
#include "kit/rewards/pass_check_icon_ani.h"

namespace game {

void EventEntrance::Create() {
  countdown = Bind<Countdown>("_TimingBG");
  OnButton("_Entrance", [this] { OnEntrance(); });
  if (engine::Object* flight = object.Find("_PassCheckIconAni")) {
    Keep(flight->Need<PassCheckIconAni>().landed.On([this] { Bind<engine::ClipPlayer>("_Entrance").Play("bump"); }));
  }
}

void EventEntrance::Start() {
  Init();
  RefreshOn(ProConst::MESSAGE_DAY_CHANGED);  // also sent when the clock was put right
  Refresh();
}

void EventEntrance::RefreshOn(const Topic<>& topic) {
  ReceiveMessage(topic, [this] { Refresh(); });
}

void EventEntrance::AnswerAfter(const Topic<>& request, std::function<engine::Routine()> animation) {
  ReceiveMessage(request, [this, animation = std::move(animation)] { answers.Run(Answer(animation())); });
}

engine::Routine EventEntrance::Answer(engine::Routine animation) {
  playing.Stop();
  const engine::Handle own = playing = Run(std::move(animation));
  co_await own;
  SendMessage(ProConst::MESSAGE_MAIN_ICON_SERVICES);
}

engine::Routine EventEntrance::FlyIcons(Topic<> request, int count, bool doubled) {
  scene.log.Info("icon动画开始 位置1" + request.Name() + " ");
  if (count < 1) co_return scene.log.Info("icon动画结束 位置1" + request.Name() + " ");
  engine::Signal appeared;
  Bind<PassCheckIconAni>("_PassCheckIconAni")
      .CreatFly(request.Name(), count, doubled, appeared.Callback(), /*playSoundEff=*/true);
  co_await appeared.Wait();
  scene.log.Info("icon动画结束 位置2" + request.Name() + " ");
}

void EventEntrance::SetShown(bool shown) {
  Bind("_Entrance").SetActive(shown);
  object.SetActive(shown);
}

}  // namespace game
