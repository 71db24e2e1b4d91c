#include "features/pass/pass_check_entrance.h"

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/core/scene.h"
#include "engine/motion/sequence.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "features/pass/pass_check_pop_ups.h"
#include "features/pass/pass_check_services.h"
#include "features/pass/pass_check_ui_form.h"
#include "frame/constants/topics.h"
#include "frame/forms/show_form.h"
#include "kit/rewards/pass_check_icon_ani.h"

namespace game {
namespace {

constexpr float kLandingTime = 0.45f;

}  // namespace

void PassCheckEntrance::Init() {
  RefreshOn(ProConst::MESSAGE_PASSCHECK_UPDATE);
  AnswerAfter(ProConst::MESSAGE_PASSCHECK_ITEM_COLLECT, [this] { return CollectBadges(); });
}

void PassCheckEntrance::Update() {
  const int waiting = context.Get<PassCheckServices>().CountWaiting(redDotStages);
  SetRedDot(waiting > 0);
  if (waiting > 0) Bind<engine::Text>("m_numberbgText").SetText(engine::ToText(waiting));
}

void PassCheckEntrance::Refresh() {
  const auto& pass = context.Get<PassCheckServices>();
  SetShown(pass.IsOpen() || pass.IsEnd());
  ShowBadges(pass.GetPassCheckServicesData().obtainBadge);
  countdown->For(pass.IsOpen() ? pass.GetTime() : 0);
}

void PassCheckEntrance::ShowBadges(int count) {
  const PassStages::List stages = context.Get<PassCheckServices>().PassCheckSheet();
  badge = count;
  redDotStages = PassStages::Reached(stages, badge);
  Bind<engine::Image>("m_ProgressBar").fill = PassStages::GetStage(stages, badge).SliderValue();
}

void PassCheckEntrance::OnEntrance() {
  if (context.Get<PassCheckServices>().IsEnd()) {
    ShowForm<PassCheckEndUIForm>(context);
  } else {
    ShowForm<PassCheckUIForm>(context);
  }
}

engine::Routine PassCheckEntrance::CollectBadges() {
  auto& pass = context.Get<PassCheckServices>();
  const PassCheckServices::ItemCollect won = pass.GetItemCollect();
  const std::string request = ProConst::MESSAGE_PASSCHECK_ITEM_COLLECT.Name();
  scene.log.Info("icon动画开始 位置1" + request + " ");
  if (won.num < 1 || !pass.IsOpen()) co_return scene.log.Info("icon动画结束 位置2" + request + " ");
  engine::Signal appeared;
  Bind<PassCheckIconAni>("_PassCheckIconAni").CreatFly(request, won.num, won.doubled, appeared.Callback());
  co_await appeared.Wait();
  co_await engine::Seconds(kLandingTime);

  const int obtainBadge = pass.GetPassCheckServicesData().obtainBadge;
  const std::vector stages(pass.PassCheckSheet().begin(), pass.PassCheckSheet().end());
  const auto segments =
      PassStages::GetStageProgressBar(stages, PassStages::GetStage(stages, badge), obtainBadge - badge);
  auto& bar = Bind<engine::Image>("m_ProgressBar");
  for (const PassCheckProgressBar& segment : segments) {
    const auto full = static_cast<float>(std::max(1, PassStages::FullLength(stages, segment)));
    bar.fill = static_cast<float>(segment.min) / full;
    const engine::Handle growth =
        engine::Sequence(object).Fill(bar, static_cast<float>(segment.max) / full, segment.time).Go();
    co_await growth;
    if (segment.index != PassStages::kBank && PassStages::Completes(stages, segment)) redDotStages = segment.index + 1;
  }
  ShowBadges(obtainBadge);
  scene.log.Info("icon动画结束 位置1" + request + " ");
}

}  // namespace game
