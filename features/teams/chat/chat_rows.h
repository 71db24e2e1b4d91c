#pragma once

#include "backend/records/teams.h"
#include "features/teams/chat/team_messages.h"
#include "frame/forms/base_item.h"

namespace game {

// A member's text in its bubble, whose height follows the words.
class ChatBoxItem : public BaseItem {
 public:
  using BaseItem::BaseItem;
  using BaseItem::Init;

  void Init(const TeamMsg& teamMsg, const ChatBoxItemData& text);
  // Shows the text's age as of now.
  void UpDateTiem();

 private:
  int64_t createTime = 0;
};

// A line about who came and who went.
class SystemMessagesItem : public BaseItem {
 public:
  using BaseItem::BaseItem;

  void JoinInit(const TeamMsg& teamMsg);
  void LeaveInit(const TeamMsg& teamMsg);
  void KickInit(const TeamMsg& teamMsg, const TeamMsgCategoryKick& kick);
};

}  // namespace game
