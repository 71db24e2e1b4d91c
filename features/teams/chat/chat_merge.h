#pragma once

#include <string>
#include <vector>

#include "backend/records/teams.h"

// How the server's list of messages becomes the chat. `me` is the player's public id, or empty without a user.
namespace game {

enum class RefreshLocationEnum { background = 0, animationCompleted = 1 };

// What has changed in the chat.
struct TeamChatData {
  std::vector<TeamMsg> Add;  // in the order of their rows, from the top
  std::vector<TeamMsg> Remove, Modify;
  RefreshLocationEnum refreshLocationEnum = RefreshLocationEnum::background;
};

// What waits for the player on the team page.
struct TeamTips {
  int askLivesNum = 0;
  int welfareNum = 0;
};

// Sorts the chat: unclaimed gifts, then unanswered requests, then the rest; in each group the newest first.
std::vector<TeamMsg> ChatEnterSorting(std::vector<TeamMsg> messages, const std::string& me);

// Brings `held` up to date. A request that has left the list is not removed but filled up, so that its row can count to
// the end before it goes.
TeamChatData MergeChat(std::vector<TeamMsg>& held, std::vector<TeamMsg> list, const std::string& me);

TeamTips CountTips(const std::vector<TeamMsg>& held, const std::string& me);

}  // namespace game
