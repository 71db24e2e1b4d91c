#include "features/mail/email_services.h"

#include <algorithm>

#include "backend/halcyra_sdk.h"
#include "data/all_level_data.h"
#include "data/excel_mgr.h"
#include "data/gift_configure_data.h"
#include "data/sheets/gifts.h"
#include "engine/core/scene.h"
#include "engine/core/secret.h"
#include "engine/system/http.h"
#include "features/mail/archive_mail.h"
#include "frame/hooks.h"
#include "frame/native/sdk_utils.h"
#include "frame/store/data_mgr.h"
#include "kit/people/foreign_json.h"
#include "kit/pop_ups/event_steps.h"

namespace game {
namespace {

constexpr int kNotActive = -1, kNoReply = -2;
constexpr const char* kClaimed = "Data_Claimed_Mails";  // saved

bool IsActive(const UserEmail& mail) {
  const bool ours = mail.category == EmailCategory::OrderRecover || mail.category == EmailCategory::Archive;
  return ours && mail.status != EmailStatus::Completed;
}

// The reply counts even if a query has dropped the mail meanwhile (`kNotActive`): the server completes a mail only
// once.
MailClaims::Answer AnswerOf(int code) {
  if (code == kNoReply) return MailClaims::Answer::None;
  const bool completed = code == Constants::code_200 || code == kNotActive;
  return completed ? MailClaims::Answer::Settled : MailClaims::Answer::Refused;
}

ClaimedMail ToClaim(const EmailDetails& mail) {
  return {.id = mail.EmailId, .category = mail.Category, .content = mail.RawData, .reason = "EmailUIForm"};
}

}  // namespace

EmailServices::EmailServices(Context& context)
    : context(context), calls(context), claims(context, kClaimed, [this](const auto& ids, auto answered) {
        EmailCompleted(ids.front(), [answered](int code) { answered(AnswerOf(code)); });
      }) {}

void EmailServices::Init() {
  activeEmails.clear();
  if (const auto* row = context.tables.Get<Common::Sheet1>("EmailOpenLevel")) openLevel = row->Consume;
  EmailQuery();
}

bool EmailServices::IsOpen() const { return context.Get<AllLevelData>().CurrentMaxLevel() >= openLevel; }

void EmailServices::EmailQuery(std::function<void()> then) {
  const std::string userId = SignedInUserId(context);
  if (!IsOpen() || userId.empty()) return then();
  claims.Query([this, userId, then](const auto& reply, const auto& standing) {
    if (!Succeeded(reply)) return then();
    owner = userId;
    activeEmails.clear();
    for (const UserEmail& mail : reply->userEmailsList.value_or(std::vector<UserEmail>{})) {
      if (!IsActive(mail)) continue;
      const std::string mistake = MistakeIn(mail);
      if (mistake.empty()) {
        activeEmails.push_back(ToEmailDetails(mail));
        if (mail.category == EmailCategory::OrderRecover && activeEmails.back().ItemInfoJson.empty()) {
          context.scene.log.Warning(engine::Format("mail {0} has no itemInfo, so it is only a letter", mail.id));
        }
      } else {
        context.scene.log.Error(engine::Format("mail {0} is not offered: {1}", mail.id, mistake));
      }
    }
    std::ranges::stable_sort(activeEmails, {}, &EmailDetails::CreateTime);
    OnEmailQuerySuccessEvent.Raise(activeEmails);
    for (const ClaimedMail& mail : standing) claims.Claim({mail}, [] {});
    then();
  });
}

std::string EmailServices::MistakeIn(const UserEmail& mail) const {
  const std::optional<MemberTexts> members = ReadMembers(mail.content);
  if (!members) return "its content is not a JSON object";
  const std::string* items = members->Find("itemInfo");
  if (!items || items->empty()) return "";
  const auto amounts = ReadForeign<engine::OrderedMap<int, int>>(*items);
  if (!amounts) return "its itemInfo is not an object of item numbers and amounts";
  for (const auto& [item, amount] : *amounts) {
    if (!context.tables.Get<ItemType::Sheet1>(item)) return engine::Format("there is no item {0}", item);
    if (amount < 0) return engine::Format("it brings {0} of item {1}", amount, item);
  }
  const EmailDetails details = ToEmailDetails(mail);
  const bool isNews = details.Category == EmailCategory::Archive && details.StrategyInfoDict.empty();
  return isNews && !amounts->empty() ? "only a mail of category 3 brings items" : "";
}

const EmailDetails* EmailServices::GetFirstEmail() const {
  return activeEmails.empty() ? nullptr : GetEmailDetails(activeEmails.front().EmailId);
}

const EmailDetails* EmailServices::GetEmailDetails(const std::string& emailId) const {
  const auto found = std::ranges::find(activeEmails, emailId, &EmailDetails::EmailId);
  return found == activeEmails.end() || owner != SignedInUserId(context) ? nullptr : &*found;
}

GiftContent EmailServices::ItemsOf(const EmailDetails& mail) const {
  return mail.ItemInfoJson.empty() ? GiftContent{} : context.Get<GiftConfigureData>().ParseContent(mail.ItemInfoJson);
}

void EmailServices::EmailRead(std::string emailId, OnCode onReadCompleted) {
  const std::string userId = SignedInUserId(context);
  if (userId.empty()) return;
  calls.Send(context.Get<HalcyraSdk>().EmailRead(userId, emailId), [this, emailId, onReadCompleted](const auto& reply) {
    if (!Succeeded(reply)) return onReadCompleted(LogFailure(reply, "阅读邮件失败"));
    LogSuccess(emailId, "已读");
    for (EmailDetails& mail : activeEmails) {
      if (mail.EmailId == emailId) mail.Status = EmailStatus::Read;
    }
    onReadCompleted(reply->code);
  });
}

void EmailServices::EmailCompleted(std::string emailId, OnCode onQueryCompleted) {
  const std::string userId = SignedInUserId(context);
  if (userId.empty()) return onQueryCompleted(kNoReply);
  calls.Send(context.Get<HalcyraSdk>().EmailComplete(userId, emailId, ""),
             [this, emailId, onQueryCompleted](const auto& reply) {
               if (!Succeeded(reply)) return onQueryCompleted(LogFailure(reply, "处理邮件失败"));
               LogSuccess(emailId, "已处理");
               std::optional<EmailDetails> mail;
               if (const EmailDetails* active = GetEmailDetails(emailId))
                 mail.emplace(*active).Status = EmailStatus::Completed;
               RemoveEmail(emailId);
               const int code = mail ? reply->code : kNotActive;
               onQueryCompleted(code);
               OnEmailQueryCompletedEvent.Raise(code, mail ? &*mail : nullptr);
             });
}

void EmailServices::Handle(const EmailDetails& mail, OnDone action) {
  const auto answered = [this, id = mail.EmailId, action] { action(claims.IsSettled(id)); };
  claims.Claim({ToClaim(mail)},
               [this, id = mail.EmailId, answered] { claims.IsSettled(id) ? answered() : EmailQuery(answered); });
}

bool EmailServices::IsDue() const { return !claims.Due().empty(); }

void EmailServices::Deliver(std::function<void()> then) {
  const std::vector<ClaimedMail> due = claims.Due();
  if (due.empty()) return then();
  const EmailDetails mail = ToEmailDetails({.category = due.front().category, .content = due.front().content});
  auto transaction = context.store.Transaction();
  claims.MarkHandedOut({due.front().id});
  // A change of the save is never repeated: months later, it would throw the player back.
  if (mail.Category == EmailCategory::Archive) claims.Forget({due.front().id});
  const GiftContent items = mail.Category == EmailCategory::OrderRecover ? OrderRecover(mail) : GiftContent{};
  const bool changed = mail.Category == EmailCategory::Archive && ApplyArchiveMail(context, mail);
  transaction.Commit();
  if (changed) return context.hooks.reload();
  ShowClaimed(context, items, [this, then] { Deliver(then); });
}

GiftContent EmailServices::OrderRecover(const EmailDetails& mail) {
  const GiftContent items = ItemsOf(mail);
  context.Get<GiftConfigureData>().ReceiveGift(items, "EmailUIForm", /*sendMessage=*/false);
  return items;
}

void EmailServices::RemoveEmail(const std::string& emailId) {
  std::erase_if(activeEmails, [&](const EmailDetails& mail) { return mail.EmailId == emailId; });
}

void EmailServices::SendEmail(std::string_view address, const std::string& subject, const std::string& body) {
  const std::string link =
      engine::Format("mailto:{0}?subject={1}&body={2}", address, engine::UrlEncoded(subject), engine::UrlEncoded(body));
  context.scene.log.Info("发送邮件：" + engine::MaskedIn(link, SignedInUserId(context)));
  context.Get<SdkUtils>().OpenURL(link);
}

void EmailServices::LogSuccess(const std::string& emailId, std::string_view what) const {
  context.scene.log.Info(engine::Format("用户{0}邮件{1}{2}", engine::Masked(SignedInUserId(context)), emailId, what));
}

int EmailServices::LogFailure(const std::optional<Res_OperationStatus>& reply, std::string_view what) const {
  context.scene.log.Info(reply ? engine::Format("{0}，错误码：{1}", what, reply->code)
                               : engine::Format("无法连接服务器，{0}", what));
  return reply ? reply->code : kNoReply;
}

}  // namespace game
