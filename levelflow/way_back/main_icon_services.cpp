#include "levelflow/way_back/main_icon_services.h"

#include <ranges>
#include <utility>

#include "frame/constants/topics.h"

namespace game {

void MainIconServices::Init() {
  subscriptions.Add(ProConst::MESSAGE_MAIN_ICON_SERVICES, this, &MainIconServices::RemoveIcon);
  InitIndex();
}

void MainIconServices::AddIcon(bool pd, const Topic<>& message) {
  if (!pd || !context.messages.HasListener(message)) return;
  sendMessageList.push_back(message);
  ++index;
}

void MainIconServices::StartIcon() {
  const std::vector<Topic<>> messages = std::exchange(sendMessageList, {});
  if (messages.empty()) context.messages.SendMessage(ProConst::MESSAGE_MAIN_ICON_SERVICES_END);
  for (const Topic<>& message : messages | std::views::reverse) context.messages.SendMessage(message);
}

void MainIconServices::RemoveIcon() {
  if (--index <= 0) context.messages.SendMessage(ProConst::MESSAGE_MAIN_ICON_SERVICES_END);
}

}  // namespace game
