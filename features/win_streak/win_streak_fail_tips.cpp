#include "features/win_streak/win_streak_fail_tips.h"

#include <algorithm>

#include "data/temporary_data.h"
#include "engine/ui/rect.h"
#include "features/win_streak/win_streak_rows.h"
#include "kit/people/head_item.h"

namespace game {

void WinStreakFailTips::Init() {
  const auto& streak = context.Get<WinStreakServices>();
  object.SetActive(streak.IsRunning() && streak.CurLevel() >= 1 && context.temporary.InNewLevel);
  if (!object.Active()) return;
  Bind<HeadItem>("headImage").Init(/*redDot=*/false);

  // The submarine stands at the first site, unless the path's end would then come before the last.
  const WinStreakActivityInfo& activity = *streak.GetCurWinStreakActivityInfo();
  const engine::Object& sitePoints = Bind("sitePoints");
  const int here = std::min(streak.CurLevel(), activity.LevelCount);
  const int ownSite = std::max(0, here + sitePoints.ChildCount() - 1 - activity.LevelCount);

  for (const engine::Object* site : sitePoints.Children()) {
    const int level = here - ownSite + site->Index();
    const WinStreakRewardInfo* reward = activity.RewardAt(level);
    const bool marked = level != here && level >= 0;
    engine::Object &number = site->Need("normalLevelGo"), &box = site->Need("giftBoxGo");
    number.SetActive(marked && !reward);
    box.SetActive(marked && reward);
    ShowStreakNumber(number, level, level < here);
    if (reward) box.Need<WinStreakGiftBox>().SetGiftBoxSkin(reward->BoxSkin, streak.IsReceivedReward(level));
  }

  const float x = sitePoints.Child(ownSite).Position().x;
  engine::Object& submarine = Bind("submarineGo");
  submarine.SetPosition({x, submarine.Position().y});
  Bind<engine::Rect>("sliderFill").SetWidth(engine::Rect::Of(object).Width() / 2 + x);
}

}  // namespace game
