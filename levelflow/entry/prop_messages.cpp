#include "levelflow/entry/prop_messages.h"

#include "frame/constants/topics.h"

namespace game {

void ListenToProp(Subscriptions& subscriptions, GameDataEnum kind, const std::function<void()>& handler) {
  using namespace ProConst;
  const auto listen = [&](const auto&... topics) { (subscriptions.Add(topics, handler), ...); };
  switch (kind) {
    case GameDataEnum::BOMB:
      return listen(MESSAGE_UPDATE_DATA_LEVEL_FRONT_1, MESSAGE_UPDATE_DATA_LEVEL_FRONT_UNLIMITED_1);
    case GameDataEnum::CUBE:
      return listen(MESSAGE_UPDATE_DATA_LEVEL_FRONT_2, MESSAGE_UPDATE_DATA_LEVEL_FRONT_UNLIMITED_2);
    case GameDataEnum::PLANES:
      return listen(MESSAGE_UPDATE_DATA_LEVEL_FRONT_3, MESSAGE_UPDATE_DATA_LEVEL_FRONT_UNLIMITED_3);
    case GameDataEnum::HAMMER:
      return listen(MESSAGE_UPDATE_DATA_HAMMER);
    case GameDataEnum::HORIZ:
      return listen(MESSAGE_UPDATE_DATA_HORIZ);
    case GameDataEnum::VERT:
      return listen(MESSAGE_UPDATE_DATA_VERT);
    case GameDataEnum::DICE:
      return listen(MESSAGE_UPDATE_DATA_DICE);
    default:
      return;
  }
}

}  // namespace game
