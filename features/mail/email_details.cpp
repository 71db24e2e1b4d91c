#include "features/mail/email_details.h"

#include "engine/core/format.h"

namespace game {

std::optional<MemberTexts> ReadMembers(std::string_view json) {
  using namespace engine::json;
  try {
    MemberTexts members;
    EachMember(*engine::JsonValue::Parse(json), [&](const std::string& name, const engine::Json& value) {
      if (!IsNull(value)) members[name] = IsText(value) ? AsText(value) : engine::JsonValue(value).Dump();
    });
    return members;
  } catch (const engine::JsonError&) {
    return std::nullopt;
  }
}

EmailDetails ToEmailDetails(const UserEmail& userEmail) {
  MemberTexts content = ReadMembers(userEmail.content).value_or(MemberTexts{});
  const auto text = [&](const char* name) { return std::string(content[name]); };
  return {.EmailId = userEmail.id,
          .Title = text("title"),
          .Content = text("content"),
          .CreateTime = userEmail.createTime,
          .Status = userEmail.status,
          .Category = engine::Parse<int>(text("category")).value_or(userEmail.category),
          .ItemInfoJson = text("itemInfo"),
          .StrategyInfoDict = ReadMembers(text("strategyInfo")).value_or(MemberTexts{}),
          .RawData = userEmail.content};
}

}  // namespace game
