#include "features/mail/email_ui_form.h"

#include "engine/core/scene.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/text.h"
#include "features/mail/email_services.h"
#include "frame/language/lauguage.h"
#include "frame/text/text_units.h"
#include "kit/people/awaiting.h"
#include "kit/people/fitted_text.h"
#include "kit/pop_ups/event_steps.h"
#include "kit/rewards/preview_ui_form.h"

namespace game {
namespace {

constexpr int kClaimText = 165, kOkText = 3601;
constexpr size_t kMaxCells = 3;
constexpr int kMaxLetterLength = 5000;

}  // namespace

void EmailUIForm::Create() {
  for (const char* button : {"claimButton", "closeButton"}) OnButton(button, [this] { HandleEmailAndCloseUIForm(); });
  OnButton("giftBoxButton", [this] { PreviewUIForm::ShowGrid(Bind("giftDisplayPopupPoint"), giftItemTypeDict); });
  // The backdrop forgets its handler at a tap that closes nothing.
  RigisterButtonObjectEvent(Bind("Outside"), [this] { OnClose(); });
}

void EmailUIForm::InitEmail(const EmailDetails& emailDetails) {
  auto& mails = context.Get<EmailServices>();
  theEmailDetails = emailDetails;
  giftItemTypeDict = mails.ItemsOf(theEmailDetails);
  failed = false;
  ShowOneLine(Bind<engine::Text>("titleText"), theEmailDetails.Title);
  Bind<engine::Text>("contentText").SetText(CutToUnits(theEmailDetails.Content, kMaxLetterLength));
  Bind<engine::ScrollView>("Letter").SetVertical(1);
  ShowItems();

  const bool order = theEmailDetails.Category == EmailCategory::OrderRecover;
  Bind("claimButton").SetActive(order || theEmailDetails.Category == EmailCategory::Archive);
  Bind<Lauguage>("claimButtonText").SetLauguageID(order ? kClaimText : kOkText);
  mails.EmailRead(theEmailDetails.EmailId, [&log = scene.log, id = theEmailDetails.EmailId](int code) {
    log.Info("email" + id + (code == Constants::code_200 ? "已读" : "已读失败"));
  });
}

void EmailUIForm::ShowItems() {
  engine::Object& row = Bind("giftDisplayRoot1");
  for (ItemCell* cell : row.All<ItemCell>()) cell->GiveBack();
  const bool boxed = giftItemTypeDict.size() > kMaxCells;
  Bind("Items").SetActive(!giftItemTypeDict.empty());
  Bind("giftDisplayRoot2").SetActive(boxed);
  row.SetActive(!boxed);
  if (boxed) return;
  for (const auto& [id, item] : giftItemTypeDict) {
    ItemCell& cell = ItemCell::Take(context, kShopPreview.pool, row);
    cell.object.SetScale(kShopPreview.scale);
    cell.ShowReward(item);
  }
}

void EmailUIForm::HandleEmailAndCloseUIForm() {
  auto& mails = context.Get<EmailServices>();
  mails.Handle(theEmailDetails, Awaiting(*this, [this, &mails](bool completed) {
                 if (completed) {
                   CloseUIForm();
                   return mails.Deliver(ThenNextPopUp(context));
                 }
                 scene.log.Info("email处理失败");
                 failed = true;
                 PromptFailure(context);
               }));
}

void EmailUIForm::OnClose() {
  if (failed) CloseUIForm();
}

}  // namespace game
