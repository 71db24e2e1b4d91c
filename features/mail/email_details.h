#pragma once

#include <string>

#include "backend/records/mail.h"
#include "engine/core/json.h"

namespace game {

// Plain numbers rather than an enumeration, since a mail's content may name any.
namespace EmailCategory {
inline constexpr int Normal = 1, LevelUp = 2, OrderRecover = 3, FeedbackAward = 4, GameNotify = 5, TeamGiveLife = 6,
                     System = 7, Archive = 8;
}
namespace EmailStatus {
inline constexpr int UnCompleted = 0, Completed = 1, Read = 2;
}

// Members by name, as text: a string without its quotes, any other value as JSON.
using MemberTexts = engine::OrderedMap<std::string, std::string>;

// None if the text holds no JSON object.
std::optional<MemberTexts> ReadMembers(std::string_view json);

struct EmailDetails {
  std::string EmailId, Title, Content;
  int64_t CreateTime = 0;
  int Status = 0;
  int Category = 0;  // the content's, if it names one; this decides what the mail does
  std::string ItemInfoJson;
  MemberTexts StrategyInfoDict;
  std::string RawData;
};

// Content that can't be read gives a mail that says and does nothing.
EmailDetails ToEmailDetails(const UserEmail& userEmail);

}  // namespace game
