#pragma once

#include <string>
#include <unordered_map>

#include "features/teams/chat/chat_merge.h"
#include "frame/forms/base_item.h"
#include "frame/time/end_timer.h"

namespace game {

// The rows of the chat, as children of its object. It follows the changes that the team service announces.
class ChatList : public BaseItem {
 public:
  using BaseItem::BaseItem;
  void Create() override;

 private:
  void ChatRcth(const TeamChatData& chat);
  void ClearChatRcth();
  void UpdateAges();
  void Remove(const TeamMsg& message, RefreshLocationEnum location, const std::string& me);
  void Modify(const TeamMsg& message, const std::string& me);
  void Add(const TeamMsg& message, const std::string& me);
  void StayInPlace(float formerHeight);
  template <class Row>
  Row& AddRow(const char* pool, const TeamMsg& message);

  std::unordered_map<std::string, engine::Ref<engine::Object>> rows;  // by message id
  EndTimer nextSecond{context.time};
};

}  // namespace game
