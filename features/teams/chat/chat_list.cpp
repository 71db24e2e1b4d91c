#include "features/teams/chat/chat_list.h"

#include <algorithm>

#include "engine/core/scene.h"
#include "engine/ui/rect.h"
#include "engine/ui/scroll_view.h"
#include "features/teams/chat/chat_rows.h"
#include "features/teams/chat/reward_rows.h"
#include "features/teams/names.h"
#include "features/teams/team_services.h"
#include "frame/constants/asset_names.h"
#include "frame/resources/object_pool_mgr.h"
#include "kit/people/fitted_text.h"

namespace game {
namespace {

using namespace Constants;

constexpr size_t kMaxLogLineLength = 500;
constexpr float kNearEnd = 60;  // about half a message

bool IsOwnRequest(const TeamMsg& message, const std::string& me) {
  return message.category == team_msg_category_help && message.md5SenderId == me;
}

// Whether the last of the notices about the player is a removal.
bool EndsInRemoval(const std::vector<TeamMsg>& added, const std::string& me) {
  bool removed = false;
  for (const TeamMsg& message : added) {
    const bool cameOrWent = message.category == team_msg_category_join || message.category == team_msg_category_leave;
    if (cameOrWent && message.md5SenderId == me) removed = false;
    if (const auto kick = ReadKick(message); kick && kick->md5UserId == me) removed = true;
  }
  return removed;
}

}  // namespace

void ChatList::Create() {
  ReceiveMessage(ProConst::MESSAGE_UPDATE_TEAM_CHAT_RCTH, this, &ChatList::ChatRcth);
  ReceiveMessage(ProConst::MESSAGE_CLEAR_TEAM_CHAT_RCTH, this, &ChatList::ClearChatRcth);
}

void ChatList::ClearChatRcth() {
  for (const auto& [id, row] : std::exchange(rows, {})) context.pools.SavePrefab(row->Name(), *row);
  engine::Rect::Of(object).SetAnchored({});  // The next chat begins at its newest message.
}

void ChatList::ChatRcth(const TeamChatData& chat) {
  const std::string me = OwnPublicId(context);
  if (me.empty()) return;
  for (const TeamMsg& message : chat.Remove) Remove(message, chat.refreshLocationEnum, me);
  UpdateAges();
  for (const TeamMsg& message : chat.Modify) Modify(message, me);

  // Whoever has scrolled up to read isn't disturbed by new messages below, except for the player's own.
  engine::Rect& list = engine::Rect::Of(object);
  const float below = -list.Anchored().y, height = list.Height();
  for (const TeamMsg& message : chat.Add) Add(message, me);
  const bool writes = std::ranges::count(chat.Add, me, &TeamMsg::md5SenderId) > 0;
  if (below > 0) writes || below < kNearEnd ? list.SetAnchored({}) : StayInPlace(height);

  if (!EndsInRemoval(chat.Add, me)) return;
  auto& teams = context.Get<TeamServices>();
  teams.SetRedDotNum({});
  teams.SetTeamID("", /*kickOut=*/true);
  SendMessage(ProConst::MESSAGE_UPDATE_TEAM_JOIN);
}

void ChatList::UpdateAges() {
  for (ChatBoxItem* text : object.All<ChatBoxItem>()) text->UpDateTiem();
  nextSecond.After(1, [this] { UpdateAges(); });
}

// Requests are removed when their animation has ended, all other messages at once.
void ChatList::Remove(const TeamMsg& message, RefreshLocationEnum location, const std::string& me) {
  const auto row = rows.find(message.id);
  if (row == rows.end()) return;
  if (IsOwnRequest(message, me)) context.Get<TeamServices>().lives.EmailQuery();
  if (ReadRequest(message).has_value() != (location == RefreshLocationEnum::animationCompleted)) return;
  // Measuring lays out the whole list, so this is only done for a row below what is read. Only requests leave from
  // there.
  const engine::Rect& list = engine::Rect::Of(object);
  const bool isBelow =
      location == RefreshLocationEnum::animationCompleted && row->second->Position().y < -list.Anchored().y;
  const float height = isBelow ? list.Height() : 0;
  context.pools.SavePrefab(row->second->Name(), *row->second);
  rows.erase(row);
  if (isBelow) StayInPlace(height);
}

// What is seen doesn't move though the rows below it have changed the list's height.
void ChatList::StayInPlace(float formerHeight) {
  object.Above<engine::ScrollView>()->Shift({0, formerHeight - engine::Rect::Of(object).Height()});
}

void ChatList::Modify(const TeamMsg& message, const std::string& me) {
  const auto row = rows.find(message.id);
  if (row == rows.end()) return;
  if (IsOwnRequest(message, me)) context.Get<TeamServices>().lives.EmailQuery();
  auto* requestRow = row->second->Get<AskLivesItem>();
  auto* giftRow = row->second->Get<VIPTeam>();
  if (const auto request = ReadRequest(message); request && requestRow) requestRow->UpdateScrollbar(message, *request);
  if (const auto gift = ReadGift(message); gift && giftRow) giftRow->Init(message, *gift);
}

void ChatList::Add(const TeamMsg& message, const std::string& me) {
  if (rows.contains(message.id)) return;
  const bool own = message.md5SenderId == me;
  if (message.category == team_msg_category_join) {
    AddRow<SystemMessagesItem>(ProConst::SystemMessagesItem, message).JoinInit(message);
  } else if (message.category == team_msg_category_leave) {
    AddRow<SystemMessagesItem>(ProConst::SystemMessagesItem, message).LeaveInit(message);
  } else if (const auto kick = ReadKick(message)) {
    AddRow<SystemMessagesItem>(ProConst::SystemMessagesItem, message).KickInit(message, *kick);
  } else if (const auto text = ReadText(message)) {
    AddRow<ChatBoxItem>(own ? ProConst::MyChatBoxItem : ProConst::OtherChatBoxItem, message).Init(message, *text);
  } else if (const auto request = ReadRequest(message); request && own) {
    AddRow<AskLivesItem>(ProConst::MyAskLivesItem, message).MyAskLivesItem(message, *request);
  } else if (request) {
    AddRow<AskLivesItem>(ProConst::OtherAskLivesItem, message).OtherAskLivesItem(message, *request);
  } else if (const auto gift = ReadGift(message); gift && ReadParam(gift->param).Type == TeamParamDate::kGiftType) {
    scene.log.Info(PlainWords(message.content, kMaxLogLineLength));
    AddRow<VIPTeam>(ProConst::VIPTeam, message).Init(message, *gift);
  }
}

template <class Row>
Row& ChatList::AddRow(const char* pool, const TeamMsg& message) {
  // The row joins the list only after the pool has placed it: placing it there would lay out all rows.
  engine::Object& row = context.pools.TakePrefab(pool, *object.Parent());
  row.SetParent(object, engine::Keep::Local);
  rows[message.id] = row;
  return row.Need<Row>();
}

}  // namespace game
