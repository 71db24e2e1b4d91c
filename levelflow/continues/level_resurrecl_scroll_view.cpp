#include "levelflow/continues/level_resurrecl_scroll_view.h"

#include "engine/ui/image.h"
#include "features/pass/pass_check_offers.h"
#include "features/pass/pass_check_services.h"
#include "frame/constants/topics.h"
#include "frame/sound_mgr.h"
#include "kit/pager/scroll_rect_base.h"
#include "levelflow/continues/continues.h"
#include "levelflow/continues/resurrection_activity_item.h"
#include "levelflow/continues/resurrection_activity_services.h"
#include "levelflow/continues/resurrection_services.h"

namespace game {

void LevelResurreclNavigationBtn::Selected() { object.Need<engine::Image>().SetPicture("Texture/PopUpUI/RoundDot1"); }

void LevelResurreclNavigationBtn::Unselected() { object.Need<engine::Image>().SetPicture("Texture/PopUpUI/RoundDot2"); }

void LevelResurreclNavigation::Follow(ScrollRectBase& scrollRectBase) {
  scrollRectBase.EndDragItem = [this](int page, bool) { EndDragItem(page); };
  for (engine::Object* dot : object.Children()) {
    RigisterButtonObjectEvent(dot, [this, view = engine::Ref(scrollRectBase), page = dot->Index()] {
      context.sound.PlayAudioEffect("UI_Btn");
      view->SetPage(page);
    });
  }
}

void LevelResurreclNavigation::ShowDots(int pages) {
  for (engine::Object* dot : object.Children()) dot->SetActive(pages > 1 && dot->Index() < pages);
  EndDragItem(0);
}

void LevelResurreclNavigation::EndDragItem(int num) {
  for (LevelResurreclNavigationBtn* dot : object.All<LevelResurreclNavigationBtn>()) {
    dot->object.Index() == num ? dot->Selected() : dot->Unselected();
  }
}

void LevelResurreclScrollView::Create() {
  scrollRectBase = Bind<ScrollRectBase>("Pages");
  content = Bind("Content");
  Navigation = Bind<LevelResurreclNavigation>("_Navigation");
  pack = Bind<ResurrectionActivityItem>("_ResurrectionActivityItem");
  pass = Bind<PassCheckResurrectionItem>("_PassCheckResurrectionItem");
  Navigation->Follow(*scrollRectBase);
  ReceiveMessage(ProConst::MESSAGE_PASSCHECK_UPDATE, this, &LevelResurreclScrollView::DropEndedSeason);
}

void LevelResurreclScrollView::DropEndedSeason() {
  if (!pass->object.ActiveInTree() || context.Get<PassCheckServices>().IsVipShow()) return;
  pass->object.SetActive(false);
  ScrollRectInit();
}

void LevelResurreclScrollView::Init(const GiftContent& giftData, std::function<void()> resurrection,
                                    std::function<void()> resurrectionActivity) {
  ResurrectionActivity(std::move(resurrectionActivity));
  PassCheckResurrectionActivity(giftData, std::move(resurrection));
  ScrollRectInit();
}

void LevelResurreclScrollView::ResurrectionActivity(std::function<void()> action) {
  const int id = context.Get<ResurrectionActivityServices>().ResurrectionActivityShow();
  pack->object.SetActive(id != 0);
  if (id != 0) pack->Init(id, std::move(action));
}

void LevelResurreclScrollView::PassCheckResurrectionActivity(const GiftContent& giftData,
                                                             std::function<void()> action) {
  const GiftItemType* moves = MovesOf(giftData);
  pass->Init(moves ? moves->num + context.Get<ResurrectionServices>().GetExtraSteps() : 0, std::move(action));
}

void LevelResurreclScrollView::ScrollRectInit() {
  showPageNum = 0;
  for (const engine::Object* offer : {&pack->object, &pass->object}) {
    engine::Object& page = *offer->Parent();
    page.SetActive(offer->Active());
    page.SetIndex(offer->Active() ? showPageNum++ : -1);
  }
  Navigation->ShowDots(showPageNum);
  object.SetActive(showPageNum > 0);
  if (showPageNum == 0) return;
  scrollRectBase->SetPageGrid(*content, showPageNum, 0, showPageNum - 1, MainPageSlidingTime, MainPageSlidingCurve);
  scrollRectBase->SetHorizontal(0);
  scrollRectBase->SetPage(0);
}

}  // namespace game
