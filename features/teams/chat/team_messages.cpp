#include "features/teams/chat/team_messages.h"

#include <algorithm>

#include "backend/constants.h"
#include "kit/people/foreign_json.h"

namespace game {
namespace {

constexpr int kMaxLivesAsked = 100;

template <class Content>
std::optional<Content> Read(const TeamMsg& message, int category) {
  return message.category == category ? ReadForeign<Content>(message.content) : std::nullopt;
}

}  // namespace

std::optional<TeamMsgCategoryKick> ReadKick(const TeamMsg& message) {
  return Read<TeamMsgCategoryKick>(message, Constants::team_msg_category_kick);
}

std::optional<AskLivesItemData> ReadRequest(const TeamMsg& message) {
  auto request = Read<AskLivesItemData>(message, Constants::team_msg_category_help);
  if (request && (request->sumProgress < 1 || request->sumProgress > kMaxLivesAsked)) request.reset();
  return request;
}

std::optional<ChatBoxItemData> ReadText(const TeamMsg& message) {
  return Read<ChatBoxItemData>(message, Constants::team_msg_category_chat);
}

std::optional<VIPTeamData> ReadGift(const TeamMsg& message) {
  auto gift = Read<VIPTeamData>(message, Constants::team_msg_category_welfare);
  if (gift && !ReadForeign<TeamParamDate>(gift->param.value_or(""))) gift.reset();
  return gift;
}

TeamParamDate ReadParam(const std::optional<std::string>& param) {
  return param && !param->empty() ? ReadForeign<TeamParamDate>(*param).value_or(TeamParamDate{}) : TeamParamDate{};
}

bool IsAmong(const std::vector<std::string>& publicIds, const std::string& publicId) {
  return std::ranges::find(publicIds, publicId) != publicIds.end();
}

}  // namespace game
