#include "home/comment_ui_form.h"

#include "data/temporary_data.h"
#include "engine/core/scene.h"
#include "frame/constants/storage_keys.h"
#include "frame/native/sdk_utils.h"
#include "frame/store/data_mgr.h"

namespace game {

void CommentUIForm::Create() {
  RigisterButtonObjectEvent(Bind("5star"), {this, &CommentUIForm::RateFiveStars});
  RigisterButtonObjectEvent(Bind("4star"), {this, &CommentUIForm::Decline});
  RigisterButtonObjectEvent(Bind("close"), {this, &CommentUIForm::Decline});
}

void CommentUIForm::RateFiveStars() {
  Click();
  try {
    context.Get<SdkUtils>().OpenInAppReview();
    context.store.SaveObjectData(ProConst::DATA_RECENTLY_RATE_US_LEVEL, context.temporary.InLevel);
  } catch (const std::exception& failure) {
    scene.log.Warning(std::string("the store's review did not open: ") + failure.what());
  }
  OnClose();
}

void CommentUIForm::Decline() {
  Click();
  OnClose();
}

}  // namespace game
