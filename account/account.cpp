#include "account/account.h"

#include <algorithm>

#include "data/data_mgr.h"
#include "engine/core/scene.h"
#include "engine/system/platform.h"
#include "frame/constants/storage_keys.h"
#include "frame/messages/message_center.h"
#include "frame/text/base64_helper.h"

namespace game {

void Account::SetLastLoggedInUserInfo() {
  m_user = context.store.GetGlobalObjectData<std::optional<UserInfo>>(ProConst::DATA_LAST_LOGIN_USER);
  context.messages.SendMessage(ProConst::MESSAGE_USER_ID_UPDATE);
}

void Account::Init() {
  if (!GetUserNickName(false).empty()) return;
  const std::string id = m_user && !m_user->Userid.empty() ? m_user->Userid : context.scene.devices.platform.DeviceId();
  const std::string name = "Player-" + id.substr(id.size() - std::min<size_t>(id.size(), 4));
  context.store.SaveObjectData(ProConst::DATA_USER_NICK_NAME, Base64Helper::Base64Encode(name));
}

std::string Account::GetUserNickName(bool base64Decode) const {
  const auto saved = context.store.GetObjectData<std::string>(ProConst::DATA_USER_NICK_NAME);
  return base64Decode ? Base64Helper::Base64Decode(saved) : saved;
}

}  // namespace game
