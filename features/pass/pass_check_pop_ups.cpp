#include "features/pass/pass_check_pop_ups.h"

#include "engine/ui/text.h"
#include "features/pass/pass_check_services.h"
#include "features/pass/pass_check_ui_form.h"
#include "frame/constants/topics.h"
#include "frame/forms/ui_mgr.h"
#include "frame/sound_mgr.h"
#include "kit/people/head_item.h"
#include "kit/pop_ups/event_steps.h"
#include "payment/store/offer.h"

namespace game {

void PassCheckStartUIForm::Init() {
  countdown->For(context.Get<PassCheckServices>().GetTime(), [this] { OnClose(); });
}

void PassCheckStartUIForm::Play() {
  auto* form = context.ui.ShowUIForms<PassCheckUIForm>();
  if (form == nullptr) return CloseUIForm();
  form->Init();
  HandOver();
}

void PassCheckEndUIForm::Create() {
  for (const char* name : {"m_Activate", "m_Close"}) OnButton(name, [this] { OnClose(); });
}

void PassCheckEndUIForm::Init() {
  m_giftData = context.Get<PassCheckServices>().EndAllReward();
  Bind("Gifts").SetActive(!m_giftData.empty());
  Bind("Nothing").SetActive(m_giftData.empty());
}

void PassCheckEndUIForm::OnClose() {
  ShowClaimed(context, std::exchange(m_giftData, {}), [&context = context, next = HandOver()] {
    if (next) next();
    context.messages.SendMessage(ProConst::MESSAGE_PASSCHECK_UPDATE);
  });
}

void PassCheckPurchaseUIForm::Create() {
  OnButton("m_Close", [this] { OnClose(); });
  OnButton("m_Activate", [this] { Buy(); });
  WhileShown(ProConst::MESSAGE_PASSCHECK_UPDATE, [this] {
    if (!context.Get<PassCheckServices>().IsOpen()) OnClose();
  });
}

void PassCheckPurchaseUIForm::Offer(Context& context, std::function<void()> afterPurchase) {
  context.sound.PlayAudioEffect("UI_Btn");
  if (!context.Get<PassCheckServices>().IsOnSale()) return;
  if (auto* form = context.ui.ShowUIForms<PassCheckPurchaseUIForm>()) {
    form->Init();
    form->SetAction(std::move(afterPurchase));
  }
}

void PassCheckPurchaseUIForm::Init() {
  m_action = nullptr;
  Bind<HeadItem>("_HeadPortrait").InitShowVip();
  const auto pass = FindOfferOfGift(context, PassCheckServices::kProduct);
  Bind<engine::Text>("Price").SetText(pass ? pass->Price() : "");
  Bind<Countdown>("m_Clock").For(context.Get<PassCheckServices>().GetTime(), [this] { OnClose(); });
}

void PassCheckPurchaseUIForm::Buy() {
  if (!context.Get<PassCheckServices>().IsOnSale()) return OnClose();
  context.Get<PassCheckServices>().BuyVip([form = engine::Ref(*this)] {
    if (!form) return;
    if (const auto action = std::exchange(form->m_action, nullptr)) action();
    form->OnClose();
  });
}

void PassCheckCandyPassUIForm::Create() {
  OnButton("m_btn", [this] { CloseUIForm(); });
  WhileShown(ProConst::MESSAGE_PASSCHECK_UPDATE, [this] {
    if (!context.Get<PassCheckServices>().IsOpen()) CloseUIForm();
  });
}

}  // namespace game
