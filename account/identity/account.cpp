#include "account/identity/account.h"

#include <algorithm>

#include "account/identity/apple_login.h"
#include "account/identity/test_channel_login.h"
#include "engine/core/scene.h"
#include "frame/constants/storage_keys.h"
#include "frame/messages/message_center.h"
#include "frame/native/sdk_utils.h"
#include "frame/store/data_mgr.h"
#include "frame/text/base64_helper.h"

namespace game {

void Account::SetLastLoggedInUserInfo() {
  m_user = LastLoggedInUserInfo();
  if (m_user) context.messages.SendMessage(ProConst::MESSAGE_USER_ID_UPDATE);
}

std::optional<UserInfo> Account::LastLoggedInUserInfo() const {
  return context.store.GetGlobalObjectData<std::optional<UserInfo>>(ProConst::DATA_LAST_LOGIN_USER);
}

void Account::SetLastLoggedInUserInfo(std::optional<UserInfo> user) {
  m_user = std::move(user);
  if (m_user && loggedInUserInfo && m_user->Userid == loggedInUserInfo->Userid) loggedInUserInfo = m_user;
  if (!IsUserRegistered() || context.store.IsOpenSetOf(m_user->Userid)) {
    context.store.SaveGlobalObjectData(ProConst::DATA_LAST_LOGIN_USER, m_user);
  }
  context.messages.SendMessage(ProConst::MESSAGE_USER_ID_UPDATE);
}

std::string Account::FirstLoginUserId() const {
  return context.store.GetGlobalObjectData<std::string>(ProConst::DATA_FIRST_LOGIN_USER_ID);
}

void Account::SetFirstLoginUserId(const std::string& userId) {
  context.store.SaveGlobalObjectData(ProConst::DATA_FIRST_LOGIN_USER_ID,
                                     userId.empty() ? std::nullopt : std::optional(userId));
}

void Account::Init() {
  channelAccounts.clear();
  channelListeners.clear();
  CreateChannelAccount(AppleLogin::kChannel, context.Get<AppleLogin>());
  CreateChannelAccount(TestChannelLogin::kChannel, context.Get<TestChannelLogin>());

  if (!GetUserNickName(/*base64DeCode=*/true).empty()) return;
  std::string seed = m_user ? m_user->Userid : context.Get<SdkUtils>().GetDeviceUniqueID();
  if (seed.empty()) seed = engine::ToText(context.scene.looks.Whole(1000, 9999));
  SetUserNickName("Player-" + seed.substr(seed.size() - std::min<size_t>(seed.size(), 4)));
}

std::string Account::GetUserNickName(bool base64DeCode) const {
  const auto saved = context.store.GetObjectData<std::string>(ProConst::DATA_USER_NICK_NAME);
  return base64DeCode ? Base64Helper::Base64Decode(saved) : saved;
}

void Account::SetUserNickName(const std::string& userNickName) {
  if (userNickName.empty()) return;
  context.store.SaveObjectData(ProConst::DATA_USER_NICK_NAME, Base64Helper::Base64Encode(userNickName));
  context.messages.SendMessage(ProConst::MESSAGE_NAME_UPDATE);
}

void Account::SetNameIfMissing(const std::string& name) {
  if (name.empty()) return;
  const std::string own = GetUserNickName(/*base64DeCode=*/true);
  SetUserNickName(own.empty() ? name : own);
}

IChannelAccount* Account::GetChannelAccount(const std::string& channel) const {
  const auto* found = channelAccounts.Find(channel);
  return found ? *found : nullptr;
}

IChannelAccount* Account::ChannelAccountOf(const std::optional<UserInfo>& user) const {
  return user && user->ChannelUserInfo ? GetChannelAccount(user->ChannelUserInfo->channel) : nullptr;
}

std::string Account::GetLoginChannelName() const {
  for (const auto& [name, account] : channelAccounts) {
    if (account->IsLogin()) return name;
  }
  return "";
}

bool Account::IsLogin(const std::string& channel) const {
  const IChannelAccount* account = GetChannelAccount(channel);
  return account && account->IsLogin();
}

bool Account::IsAvailable(const std::string& channel) const {
  const IChannelAccount* account = GetChannelAccount(channel);
  return account && account->IsAvailable();
}

}  // namespace game
