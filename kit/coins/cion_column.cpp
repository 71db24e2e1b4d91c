#include "kit/coins/cion_column.h"

#include <algorithm>

#include "data/game_data.h"
#include "engine/core/format.h"
#include "engine/ui/text.h"
#include "frame/animation/tools_animation.h"
#include "frame/constants/topics.h"

namespace game {
namespace {

constexpr float kRollSeconds = 0.5f;

}  // namespace

void CionColumn::Create() { text = Bind<engine::Text>("Text"); }

void CionColumn::Init() { ShowAndFollow(context.inventory.GetData(GameDataEnum::CION)); }

void CionColumn::ShowAndFollow(int amount) {
  roll.Stop();
  goal = amount;
  text->SetText(engine::ToText(amount));
  subscriptions.Remove(ProConst::MESSAGE_UPDATE_DATA_GOLD);
  subscriptions.Remove(ProConst::MESSAGE_COINS_ARRIVED);
  ReceiveMessage(ProConst::MESSAGE_UPDATE_DATA_GOLD, this, &CionColumn::UpdateCion);
  ReceiveMessage(ProConst::MESSAGE_COINS_ARRIVED, [this](int arrived) {
    UpdateCion(goal + std::min(arrived, context.inventory.GetData(GameDataEnum::CION) - goal));
  });
}

void CionColumn::UpdateCion(int coins) {
  // Each coin of a shower calls this as it lands.
  if (std::exchange(goal, coins) == coins && roll.Running()) return;
  roll.Stop();
  roll = context.animations.AddAnimation(*ToolsAnimation::DOScrollText(text->object, coins, kRollSeconds));
}

void MainCionColumn::Create() {
  CionColumn::Create();
  RigisterButtonObjectEvent(object, [this] {
    Click();
    SendMessage(ProConst::MESSAGE_MAP_SHOP);
  });
}

void MainCionColumn::Start() {
  if (!std::exchange(first, false)) Init();
}

void MainCionColumn::Init(int amount) {
  first = true;
  ShowAndFollow(amount);
}

}  // namespace game
