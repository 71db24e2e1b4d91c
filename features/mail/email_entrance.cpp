#include "features/mail/email_entrance.h"

#include "features/mail/email_services.h"
#include "features/mail/email_ui_form.h"
#include "frame/forms/ui_mgr.h"

namespace game {

constexpr int kMailText = 10252;

void EmailEntrance::Init() {
  auto& mails = context.Get<EmailServices>();
  Keep(mails.OnEmailQuerySuccessEvent.On([this](const auto&) { Refresh(); }));
  Keep(mails.OnEmailQueryCompletedEvent.On([this](int, const auto*) { Refresh(); }));
  countdown->ShowLabel(kMailText);
}

void EmailEntrance::Refresh() {
  const auto& mails = context.Get<EmailServices>();
  SetShown(mails.IsOpen() && mails.GetFirstEmail());
  SetRedDot(mails.GetFirstEmail() != nullptr);
}

void EmailEntrance::OnEntrance() {
  const EmailDetails* mail = context.Get<EmailServices>().GetFirstEmail();
  auto* form = mail ? context.ui.ShowUIForms<EmailUIForm>() : nullptr;
  if (form) form->InitEmail(*mail);
}

}  // namespace game
