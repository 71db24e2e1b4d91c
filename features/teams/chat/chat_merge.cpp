#include "features/teams/chat/chat_merge.h"

#include <algorithm>
#include <ranges>
#include <unordered_map>
#include <unordered_set>

#include "engine/core/record.h"
#include "features/teams/chat/team_messages.h"

namespace game {
namespace {

enum class Urgency { None, Request, Gift };

Urgency UrgencyOf(const TeamMsg& message, const std::string& me) {
  if (me.empty() || message.md5SenderId == me) return Urgency::None;
  if (const auto request = ReadRequest(message); request && !IsAmong(request->curProgress, me)) return Urgency::Request;
  if (const auto gift = ReadGift(message); gift && !IsAmong(gift->curProgress, me)) return Urgency::Gift;
  return Urgency::None;
}

// How many have given to a request or claimed a gift.
std::optional<size_t> AnswersTo(const TeamMsg& message) {
  if (const auto request = ReadRequest(message)) return request->curProgress.size();
  if (const auto gift = ReadGift(message)) return gift->curProgress.size();
  return std::nullopt;
}

bool FillUp(TeamMsg& message) {
  auto request = ReadRequest(message);
  if (!request) return false;
  if (!request->IsFull()) request->curProgress.resize(request->sumProgress, " ");
  message.content = engine::ToJson(*request);
  return true;
}

}  // namespace

std::vector<TeamMsg> ChatEnterSorting(std::vector<TeamMsg> messages, const std::string& me) {
  if (me.empty()) return messages;
  std::vector<std::pair<Urgency, TeamMsg*>> order;
  for (TeamMsg& message : messages) order.emplace_back(UrgencyOf(message, me), &message);
  std::ranges::stable_sort(order, std::greater{},
                           [](const auto& entry) { return std::pair(entry.first, entry.second->createTime); });
  std::vector<TeamMsg> sorted;
  for (const auto& [urgency, message] : order) sorted.push_back(std::move(*message));
  return sorted;
}

TeamChatData MergeChat(std::vector<TeamMsg>& held, std::vector<TeamMsg> list, const std::string& me) {
  std::unordered_set<std::string> listed;
  std::erase_if(list, [&](const TeamMsg& message) { return !listed.insert(message.id).second; });
  list = ChatEnterSorting(std::move(list), me);

  TeamChatData change;
  std::unordered_map<std::string, TeamMsg*> known;
  for (TeamMsg& message : held) known[message.id] = &message;
  for (const TeamMsg& message : list) {
    const auto old = known.find(message.id);
    if (old == known.end()) {
      change.Add.push_back(message);
    } else if (message.content != old->second->content && AnswersTo(message) != AnswersTo(*old->second)) {
      change.Modify.push_back(*old->second = message);
    }
  }

  std::vector<TeamMsg> kept;
  for (TeamMsg& message : held) {
    const bool gone = !listed.contains(message.id);
    const bool filled = gone && FillUp(message);
    if (filled) change.Modify.push_back(message);
    (gone && !filled ? change.Remove : kept).push_back(std::move(message));
  }
  std::ranges::reverse(change.Add);
  kept.insert(kept.end(), change.Add.begin(), change.Add.end());
  held = std::move(kept);
  return change;
}

TeamTips CountTips(const std::vector<TeamMsg>& held, const std::string& me) {
  TeamTips tips;
  for (const TeamMsg& message : held) {
    const Urgency urgency = UrgencyOf(message, me);
    // A request that is full only waits for its row to disappear.
    tips.askLivesNum += urgency == Urgency::Request && !ReadRequest(message)->IsFull();
    tips.welfareNum += urgency == Urgency::Gift;
  }
  return tips;
}

}  // namespace game
