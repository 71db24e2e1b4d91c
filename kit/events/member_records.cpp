#include "kit/events/member_records.h"

#include "engine/core/log.h"
#include "engine/core/record.h"
#include "frame/text/text_units.h"
#include "kit/people/pictures.h"

namespace game {
namespace {

namespace json = engine::json;

// Members end up in the save, so a group's reply must not be able to swell it.
constexpr size_t kMaxMembers = 200, kMaxKeyLength = 64;
constexpr int kMaxNameLength = 160;

std::string& NameOf(GroupData& member) { return member.Name; }
std::string& NameOf(IndividualCompetitionPlayer& member) { return member.name; }
std::string& NameOf(PersonHotAirBalloonData& member) { return member.UserNickName; }

// Readers go by the date's text; its count is always sent as 0.
std::string WithoutTicks(const auto& member) {
  engine::JsonValue text;
  engine::WriteJson(*text, member);
  json::Set(json::AddMember(*text, "PassCheckVipTicks"), int64_t{0});
  return text.Dump();
}

template <class Member>
std::optional<Member> ReadMember(const std::string& text, const engine::Log& log) {
  try {
    const engine::JsonValue parsed = engine::JsonValue::Parse(text);
    if (json::IsNull(*parsed)) return std::nullopt;
    Member member;
    engine::ReadJson(*parsed, member);
    NameOf(member) = CutToUnits(NameOf(member), kMaxNameLength);
    member.HeadName = KnownAvatar(member.HeadName);
    return member;
  } catch (const engine::JsonError&) {
    log.Warning("a member of the group is left out: the text can't be read");
    return std::nullopt;
  }
}

}  // namespace

std::string MemberText(const GroupData& member) { return WithoutTicks(member); }

std::string MemberText(const IndividualCompetitionPlayer& member) { return WithoutTicks(member); }

std::string MemberText(const PersonHotAirBalloonData& member) {
  engine::JsonValue text;
  json::MakeObject(*text);
  engine::WriteJson(json::AddMember(*text, "HotAirBalloonLevel"), member.HotAirBalloonLevel);
  engine::WriteJson(json::AddMember(*text, "HotAirBalloonDateTime"), member.HotAirBalloonDateTime);
  return text.Dump();
}

template <class Member>
GroupMembers<Member> ReadMembers(const GroupMembers<std::string>& texts, const engine::Log& log) {
  GroupMembers<Member> members;
  for (const auto& [key, text] : texts) {
    if (members.size() == kMaxMembers) break;
    if (key.empty() || key.size() > kMaxKeyLength) continue;
    if (std::optional<Member> member = ReadMember<Member>(text, log)) members[key] = std::move(*member);
  }
  return members;
}

template GroupMembers<GroupData> ReadMembers(const GroupMembers<std::string>&, const engine::Log&);
template GroupMembers<IndividualCompetitionPlayer> ReadMembers(const GroupMembers<std::string>&, const engine::Log&);
template GroupMembers<PersonHotAirBalloonData> ReadMembers(const GroupMembers<std::string>&, const engine::Log&);

}  // namespace game
