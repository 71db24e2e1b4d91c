#include "kit/people/head_services.h"

#include "account/identity/server_calls.h"
#include "frame/constants/storage_keys.h"
#include "frame/messages/message_center.h"
#include "frame/store/data_mgr.h"

namespace game {

void HeadServices::Init() {
  headDate = context.store.GetObjectData<HeadDate>(ProConst::DATA_HEAD);
  Upload();
}

void HeadServices::SetName(std::string head) {
  headDate.head = std::move(head);
  context.store.SaveObjectData(ProConst::DATA_HEAD, headDate);
  context.messages.SendMessage(ProConst::MESSAGE_HEAD_UPDATE);
  Upload();
}

void HeadServices::Upload() const { UploadUserField(context, "HeadName", headDate.head); }

}  // namespace game
