#include "features/win_streak/win_streak_rows.h"

#include <algorithm>

#include "data/gift_configure_data.h"
#include "engine/core/format.h"
#include "engine/ui/button.h"
#include "engine/ui/text.h"
#include "kit/pop_ups/event_steps.h"
#include "kit/rewards/preview_ui_form.h"

namespace game {
namespace {

void Preview(const engine::Object& point, int giftId) {
  const GiftContent items = ContextOf(point).Get<GiftConfigureData>().ContentOf(giftId);
  if (!items.empty()) PreviewUIForm::ShowGrid(point, items);
}

}  // namespace

void ShowStreakNumber(const engine::Object& number, int level, bool reached) {
  number.Need<engine::Text>("Text").SetText(engine::ToText(level));
  number.Need("Blue").SetActive(!reached);
  number.Need("Green").SetActive(reached);
}

void WinStreakGiftBox::SetGiftBoxSkin(int index, bool isReceived) {
  const std::vector<engine::Object*> skins = Bind("giftBoxSkins").Children();
  index = std::min(index, static_cast<int>(skins.size()) - 1);  // another release may have had more
  for (engine::Object* skin : skins) {
    skin->SetActive(skin->Index() == index);
    skin->Need("open").SetActive(isReceived);
    skin->Need("close").SetActive(!isReceived);
  }
  Bind("checkGo").SetActive(isReceived);
}

void WinStreakItem::Create() {
  for (WinStreakGiftBox* box : object.All<WinStreakGiftBox>()) {
    winStreakGiftBox = box;
    Keep(box->object.Need<engine::Button>().tapped.On([this] { OnButtonClick(); }));
  }
}

void WinStreakItem::RefreshData() {
  info = std::any_cast<WinStreakRewardInfo>(obj);
  const auto& streak = context.Get<WinStreakServices>();
  ShowStreakNumber(Bind("Number"), info.Level, streak.CurLevel() >= info.Level);
  Bind("progressBarHere").SetActive(streak.CurLevel() == info.Level);
  Bind("progressBarOver").SetActive(streak.CurLevel() > info.Level);
  if (winStreakGiftBox) winStreakGiftBox->SetGiftBoxSkin(info.BoxSkin, streak.IsReceivedReward(info.Level));
}

void WinStreakItem::OnButtonClick() {
  auto& streak = context.Get<WinStreakServices>();
  if (streak.CurLevel() < info.Level) return Preview(Bind("giftDisplayPopupPoint"), info.Reward);
  const std::optional<GiftContent> items = streak.ReceiveReward(info.Level);
  if (!items) return;
  RefreshData();
  ShowClaimed(context, *items, ThenNextPopUp(context));
}

void WinStreakUpItem::Create() {
  Keep(Bind<engine::Button>("button").tapped.On([this] { Preview(Bind("rewardDisplayPoint"), info.Reward); }));
}

void WinStreakUpItem::RefreshData() {
  info = std::any_cast<WinStreakRewardInfo>(obj);
  const auto& streak = context.Get<WinStreakServices>();
  ShowStreakNumber(Bind("Number"), info.Level, streak.CurLevel() >= info.Level);
  Bind<WinStreakGiftBox>("button").SetGiftBoxSkin(info.BoxSkin, streak.IsReceivedReward(info.Level));
}

}  // namespace game
