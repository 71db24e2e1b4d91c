#include "features/teams/chat/chat_rows.h"

#include <algorithm>
#include <limits>

#include "account/identity/server_calls.h"
#include "engine/ui/text.h"
#include "frame/language/lauguage.h"
#include "frame/text/base64_helper.h"
#include "frame/text/durations.h"
#include "frame/time/time_mgr.h"
#include "kit/people/fitted_text.h"
#include "kit/people/name_item.h"

namespace game {
namespace {

constexpr int kKickedText = 894, kJoinedText = 895, kLeftText = 896;
constexpr size_t kMaxTextLength = 500, kMaxNicknameLength = 24;

std::string NameIn(const std::string& nickname) {
  return PlainWords(Base64Helper::Base64Decode(nickname), kMaxNicknameLength);
}

}  // namespace

void ChatBoxItem::Init(const TeamMsg& teamMsg, const ChatBoxItemData& text) {
  createTime = teamMsg.createTime;
  Bind<NameItem>("_NameText").Init(NameIn(teamMsg.senderNickname), VipEndInUtc(ReadParam(text.param).VipEnd()));
  Bind<engine::Text>("_ContentText").SetText(PlainWords(text.chatContent, kMaxTextLength));
  UpDateTiem();
}

void ChatBoxItem::UpDateTiem() {
  const double age = TimeMgr::GetSubSeconds(ServerNow(context), FromUnixMilliseconds(createTime));
  const auto seconds = static_cast<int>(std::min<double>(age, std::numeric_limits<int>::max()));
  Bind<engine::Text>("_TimeText").SetText(Unit::ShowTimeChat(seconds));
}

void SystemMessagesItem::JoinInit(const TeamMsg& teamMsg) {
  Bind<Lauguage>("_Text").SetLauguageID(kJoinedText, NameIn(teamMsg.senderNickname));
}

void SystemMessagesItem::LeaveInit(const TeamMsg& teamMsg) {
  Bind<Lauguage>("_Text").SetLauguageID(kLeftText, NameIn(teamMsg.senderNickname));
}

void SystemMessagesItem::KickInit(const TeamMsg& teamMsg, const TeamMsgCategoryKick& kick) {
  Bind<Lauguage>("_Text").SetLauguageID(kKickedText, NameIn(teamMsg.senderNickname), NameIn(kick.kickedNickname));
}

}  // namespace game
