#include "kit/people/head_item.h"

#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "frame/time/time_mgr.h"
#include "kit/people/head_services.h"
#include "kit/people/name_item.h"
#include "kit/people/pictures.h"
#include "kit/vip/vip_services.h"

namespace game {
namespace {

std::string_view FrameName(bool vip) { return vip ? "headRect2" : "headRect1"; }

}  // namespace

void HeadItem::Create() {
  head = Bind<engine::Image>("Picture");
  headRect = Bind<engine::Image>("Frame");
  dot = Bind("RedDot");
  selected = object.Find("_Selected");
  tick = object.Find("_Tick");
}

void HeadItem::Init(bool redDot) {
  Reset();
  invites = redDot;
  HeadUpdate();
  ReceiveMessage(ProConst::MESSAGE_HEAD_UPDATE, this, &HeadItem::HeadUpdate);
  ReceiveMessage(ProConst::MESSAGE_PASSCHECK_UPDATE, this, &HeadItem::HeadUpdate);
}

void HeadItem::Init(std::string_view name, engine::DateTime vip) {
  Init(name, FrameName(VipEndInUtc(vip) > context.time.GetUtcDateTime()));
}

void HeadItem::Init(std::string_view spriteStr, std::string_view headRectSprite) {
  Reset();
  // The save may come from a release with other frames.
  Draw(spriteStr, FrameName(/*vip=*/headRectSprite == FrameName(true)));
}

void HeadItem::InitShowVip() { Init(OwnName(), FrameName(/*vip=*/true)); }

void HeadItem::Init(const std::string& name) {
  Init(name, FrameName(/*vip=*/false));
  choice = name;
  Mark(name == KnownAvatar(OwnName()));
  ReceiveMessage(ProConst::MESSAGE_HEAD_SELECTED, this, &HeadItem::Selected);
  tap = object.Need<engine::Button>().tapped.On([this] {
    Mark(true);
    SendMessage(ProConst::MESSAGE_HEAD_SELECTED, choice);
  });
}

void HeadItem::Reset() {
  subscriptions.Clear();
  tap.End();
  dot->SetActive(false);
  Mark(false);
}

void HeadItem::Draw(std::string_view name, std::string_view frameName) {
  head->SetPicture(AvatarPicture(name));
  headRect->SetPicture("Texture/Setting/Head/" + std::string(frameName));
}

void HeadItem::HeadUpdate() {
  Draw(OwnName(), FrameName(context.Get<VipServices>().GetVip()));
  dot->SetActive(invites && OwnName().empty());
}

void HeadItem::Selected(const std::string& obj) {
  if (obj != choice) Mark(false);
}

void HeadItem::Mark(bool chosen) {
  if (selected) selected->SetActive(chosen);
  if (tick) tick->SetActive(chosen);
}

const std::string& HeadItem::OwnName() const { return context.Get<HeadServices>().GetName(); }

}  // namespace game
