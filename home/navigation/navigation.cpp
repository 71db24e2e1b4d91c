#include "home/navigation/navigation.h"

#include "engine/core/scene.h"
#include "engine/motion/sequence.h"
#include "engine/ui/rect.h"
#include "features/teams/team_services.h"
#include "frame/constants/topics.h"
#include "frame/forms/tavrin_helper.h"
#include "frame/forms/ui_mgr.h"
#include "frame/layout/screen_safe_area_services.h"
#include "frame/layout/ugui_screen.h"
#include "kit/pager/home_pages.h"
#include "kit/pager/scroll_rect_base.h"
#include "kit/pop_ups/pop_up_services.h"

namespace game {
namespace {

using engine::Rect;
using engine::Sequence;

constexpr float kLabelDrop = 40, kUnselectedScale = 0.83f, kQuickPlateSeconds = 0.2f;

}  // namespace

void NavigationBtn::Create() {
  icon = TavrinHelper::NeedNear(object, iconName);
  label = Bind("Text");
}

void NavigationBtn::Selected(float centre, const NavigationMotion& motion) {
  const Rect& canvas = Rect::Of(context.ui.GetTraCanvasTransfrom());
  const float unsafe = std::abs(context.Get<ScreenSafeAreaServices>().GetBottomSafeArea(canvas));
  SlideTo(centre, motion.SelectedStateWide, motion);
  Sequence(object)
      .Scale(*icon, {motion.IconClickZoomScale, motion.IconClickZoomScale}, motion.IconClickZoomTime)
      .Scale(*icon, {motion.IconClickReduceScale, motion.IconClickReduceScale}, motion.IconClickReduceTime)
      .Go();
  MoveIcon(&engine::Vec3::y, unsafe + motion.ClickIconMovePos, motion.ClickIconMoveTime, motion.ClickIconMoveCurve);
  label->SetActive(true);
  label->SetPosition({label->Position().x, unsafe - kLabelDrop});
  Rect::Of(*label).SetWidth(canvas.Width() * motion.SelectedStateWide);
}

void NavigationBtn::Unselected(float centre, const NavigationMotion& motion) {
  SlideTo(centre, motion.NormalStateWide, motion);
  Sequence(object).Scale(*icon, {kUnselectedScale, kUnselectedScale}, motion.OriginalIconReductionTime).Go();
  MoveIcon(&engine::Vec3::y, motion.OriginalIconMovementPos, motion.OriginalIconMovementTime,
           motion.OriginalIconMovementCurve);
  label->SetActive(false);
}

// Also ends whatever the button was doing.
void NavigationBtn::SlideTo(float centre, float wide, const NavigationMotion& motion) {
  scene.tweens.Stop(object);
  Rect& own = Rect::Of(object);
  const engine::Vec2 size{context.screen.UGUIScreenSize.x * wide, own.SizeDelta().y};
  Sequence(object).Resize(own, size, motion.BottomPlateChangeTime).Go();
  MoveIcon(&engine::Vec3::x, centre, motion.IconLateralMovementTime, engine::Ease::OutQuad);
}

void NavigationBtn::MoveIcon(float engine::Vec3::*axis, float to, float seconds, engine::Ease ease) {
  const auto set = [this, axis](float value) {
    engine::Vec3 position = icon->Position();
    position.*axis = value;
    icon->SetPosition(position);
  };
  Sequence(object).Number(icon->Position().*axis, to, seconds, set, ease).Go();
}

void Navigation::Create() {
  scrollRectBase = TavrinHelper::NeedNear(object, "Pager").Need<ScrollRectBase>();
  dragBar = Bind("dragBar");
  btnIconList = object.All<NavigationBtn>();
}

void Navigation::Start() {
  ReceiveMessage(ProConst::MESSAGE_NAVIGATION_SETPAGE, this, &Navigation::VisitPage);
  for (int i = 0; i < std::ssize(btnIconList); ++i) {
    RigisterButtonObjectEvent(btnIconList[i]->object, [this, i] {
      Click();
      scrollRectBase->SetPage(i + 1);
    });
  }
  Rect::Of(*dragBar).SetWidth(context.screen.UGUIScreenSize.x * motion.SelectedStateWide);
}

void Navigation::EndDragItem(int page, bool animation) {
  Select(page, animation ? kQuickPlateSeconds : 0, engine::Ease::OutQuad);
}

void Navigation::Select(int page, float plateSeconds, engine::Ease plateEase) {
  const int selected = page - 1;
  const float barWidth = context.screen.UGUIScreenSize.x;
  float left = -barWidth / 2;
  for (int i = 0; i < std::ssize(btnIconList); ++i) {
    const float width = barWidth * (i == selected ? motion.SelectedStateWide : motion.NormalStateWide);
    const float centre = left + width / 2;
    left += width;
    if (i != selected) {
      btnIconList[i]->Unselected(centre, motion);
      continue;
    }
    scene.tweens.Stop(*dragBar);
    Sequence(object).Move(*dragBar, {centre, dragBar->Position().y}, plateSeconds, plateEase).Go();
    SendMessage(ProConst::MESSAGE_MAIN_END_DRAG_SELECTED, selected);
    btnIconList[i]->Selected(centre, motion);
  }
  SendMessage(ProConst::MESSAGE_MAIN_END_DRAG_ITEM, selected);
}

void Navigation::Drag(const engine::PointerEvent& event) {
  moverdelta = (moverdelta + event.delta.x) * motion.NormalStateWide;
  dragBar->SetPosition(dragBar->Position() - engine::Vec3(moverdelta, 0));
}

// Called when a pop-up sends the player to another page. The rest of the queue waits until the map is back.
void Navigation::VisitPage(int page) {
  context.Get<TeamServices>().is_club_activity_skip = true;
  scrollRectBase->mPageAniFinish = [this](int arrived) {
    if (arrived != HomePages::kMap) return;
    context.Get<PopUpServices>().NextPopUp();
    context.Get<TeamServices>().is_club_activity_skip = false;
    scrollRectBase->mPageAniFinish = nullptr;
  };
  scrollRectBase->SetPage(page);
}

}  // namespace game
