#pragma once

#include <optional>
#include <string>
#include <vector>

#include "backend/records/teams.h"
#include "engine/core/date_time.h"

// What is in the `content` of a team's messages. Members are named by their public ids, nicknames are in Base64.
namespace game {

// What a member attaches to a text, a request or a gift.
struct TeamParamDate {
  static constexpr const char* kGiftType = "vip";

  // The end of the member's pass, whether it has passed or not.
  engine::DateTime VipEnd() const { return engine::DateTime::FromIso(PassCheckVip).value_or(engine::DateTime{}); }

  std::string PassCheckVip;
  int64_t PassCheckVipTicks = 0;  // always 0
  std::optional<std::string> Type;
  void Fields(auto& f) { f("PassCheckVip", PassCheckVip), f("PassCheckVipTicks", PassCheckVipTicks), f("Type", Type); }
};

// The message's sender is the one who removed the member.
struct TeamMsgCategoryKick {
  std::string md5UserId, kickedNickname;
  void Fields(auto& f) { f("md5UserId", md5UserId), f("kickedNickname", kickedNickname); }
};

struct AskLivesItemData {
  int Given() const { return static_cast<int>(curProgress.size()); }
  bool IsFull() const { return Given() >= sumProgress; }

  int sumProgress = 0;
  std::vector<std::string> curProgress;  // who has given
  std::optional<std::string> param;
  void Fields(auto& f) { f("sumProgress", sumProgress), f("curProgress", curProgress), f("param", param); }
};

struct ChatBoxItemData {
  std::optional<std::string> param;
  std::string chatContent;
  void Fields(auto& f) { f("param", param), f("chatContent", chatContent); }
};

struct VIPTeamData {
  std::vector<std::string> curProgress;  // who has claimed
  std::optional<std::string> param;
  void Fields(auto& f) { f("curProgress", curProgress), f("param", param); }
};

// These return none for a message of another kind, or one that makes no sense.
std::optional<TeamMsgCategoryKick> ReadKick(const TeamMsg& message);
std::optional<AskLivesItemData> ReadRequest(const TeamMsg& message);
std::optional<ChatBoxItemData> ReadText(const TeamMsg& message);
std::optional<VIPTeamData> ReadGift(const TeamMsg& message);
// If `param` is missing or unreadable, the member has no pass.
TeamParamDate ReadParam(const std::optional<std::string>& param);

bool IsAmong(const std::vector<std::string>& publicIds, const std::string& publicId);

}  // namespace game
