#include "kit/coins/cion_column.h"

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
  text->SetText(engine::ToText(amount));
  subscriptions.Remove(ProConst::MESSAGE_UPDATE_DATA_GOLD);
  ReceiveMessage(ProConst::MESSAGE_UPDATE_DATA_GOLD, this, &CionColumn::UpdateCion);
}

void CionColumn::UpdateCion() {
  const int coins = context.inventory.GetData(GameDataEnum::CION);
  // Each coin of a shower announces the same amount as it lands.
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
