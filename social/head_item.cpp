/*
 * Draws the player's picture, frame and red dot from the head and VIP services. Init subscribes to
 * the two update messages and draws once; later messages run the same Refresh.
 */
#include "social/head_item.h"

#include "engine/core/scene.h"
#include "engine/draw/stage.h"
#include "engine/ui/image.h"
#include "frame/forms/ui_mgr.h"
#include "frame/pro_const.h"
#include "rewards/pass/vip_services.h"
#include "social/head_services.h"

namespace game {

void HeadItem::Init(bool redDot) {
  invites = redDot && context.ui.HasUIForm("HeadUIForm");
  // Cleared first, so that a repeated Init does not leave Refresh subscribed twice.
  subscriptions.Clear();
  ReceiveMessage(ProConst::MESSAGE_HEAD_UPDATE, this, &HeadItem::Refresh);
  ReceiveMessage(ProConst::MESSAGE_PASSCHECK_UPDATE, this, &HeadItem::Refresh);
  Refresh();
}

void HeadItem::Refresh() {
  const std::string chosen = context.Get<HeadServices>().GetHeadName();
  const std::string picture = "Texture/Setting/Head/" + chosen;
  // An empty choice or a picture that the stage lacks falls back to head6.
  const bool known = !chosen.empty() && scene.stage.pictures.Find(picture);
  Bind<engine::Image>("Picture").SetPicture(known ? picture : "Texture/Setting/Head/head6");
  Bind<engine::Image>("Frame").SetPicture(context.Get<VipServices>().GetVip() ? vipFrame : frame);
  Bind("RedDot").SetActive(invites && chosen.empty());
}

}  // namespace game
