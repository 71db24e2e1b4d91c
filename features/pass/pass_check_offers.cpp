#include "features/pass/pass_check_offers.h"

#include "engine/core/format.h"
#include "engine/ui/button.h"
#include "engine/ui/text.h"
#include "features/pass/pass_check_pop_ups.h"
#include "features/pass/pass_check_services.h"
#include "frame/constants/topics.h"
#include "kit/people/head_item.h"

namespace game {

using engine::Button;

void PassCheckShopItem::Create() {
  Keep(Bind<Button>("m_Activate").tapped.On([this] { PassCheckPurchaseUIForm::Offer(context); }));
}

void PassCheckShopItem::Init() { Bind<HeadItem>("_HeadPortrait").InitShowVip(); }

void PassCheckLivesItem::Create() {
  Keep(Bind<Button>("m_Activate").tapped.On([this] { PassCheckPurchaseUIForm::Offer(context); }));
  ReceiveMessage(ProConst::MESSAGE_PASSCHECK_UPDATE, [this] { Init(); });
}

void PassCheckLivesItem::Init() { object.SetActive(context.Get<PassCheckServices>().IsVipShow()); }

void PassCheckResurrectionItem::Create() {
  Keep(Bind<Button>("m_Activate").tapped.On([this] { PassCheckPurchaseUIForm::Offer(context, m_action); }));
}

void PassCheckResurrectionItem::Init(int step, std::function<void()> action) {
  m_action = std::move(action);
  Bind<HeadItem>("_HeadPortrait").InitShowVip();
  Bind<engine::Text>("_Step").SetText(engine::Format("+{0}", step));
  object.SetActive(context.Get<PassCheckServices>().IsVipShow());
}

}  // namespace game
