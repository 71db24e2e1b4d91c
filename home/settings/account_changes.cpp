#include "home/settings/account_changes.h"

#include "account/account.h"
#include "account/server_service.h"
#include "data/all_level_data.h"
#include "data/temporary_data.h"
#include "engine/core/format.h"
#include "engine/core/scene.h"
#include "frame/dialogs/global_loading_ui_form.h"
#include "frame/dialogs/input_field_confirm_ui_form.h"
#include "frame/forms/ui_mgr.h"
#include "frame/hooks.h"
#include "frame/pro_const.h"
#include "monetisation/analytics/tracker.h"

namespace game {
namespace {

using engine::Format;

constexpr int kOk = 223, kWentWrong = 224, kSignInFailed = 225;
constexpr int kPleaseConfirm = 228, kSignOutQuestion = 229, kYes = 230, kCancel = 231;
constexpr int kDeleteAccount = 271, kDeleteQuestion = 277;
constexpr int kWordHint = 273, kTypeTheWord = 274, kDelete = 275, kKeepAccount = 276;

void Reload(Context& context) {
  context.hooks.afresh();
  context.ui.ShowUIForms(ProConst::LEVEL_LOAGING_UI_FROMS);
}

void TellFailure(Context& context, int info) {
  auto* dialog = context.ui.ShowUIForms<ConfirmUIForm>();
  if (dialog == nullptr) return;
  dialog->SetInfo(kWentWrong, info);
  dialog->SetBlueButton(kOk);
}

void Ask(Context& context, int title, int question, std::function<void()> yes) {
  auto* dialog = context.ui.ShowUIForms<ConfirmUIForm>();
  if (dialog == nullptr) return;
  dialog->SetInfo(title, question);
  dialog->SetGreenButton(kYes, std::move(yes));
  dialog->SetRedButton(kCancel);
}

void FinishSignIn(Context& context) {
  context.temporary.IsFBLogin = 1;
  context.Get<Tracker>().TrackEvent(ProConst::FB_LOGIN,
                                    {engine::ToText(context.Get<AllLevelData>().CurrentMaxLevel())});
  context.scene.log.Info("登录成功");
  Reload(context);
}

void DeleteAccount(Context& context) {
  GlobalLoadingUIForm::Show(context);
  context.Get<Account>().DeleteCurrentAccount([&context](int code, const std::string& userId) {
    GlobalLoadingUIForm::Close(context);
    if (code != kServerOk) {
      context.scene.log.Info(Format("删除用户失败 -> {0}", code));
      return TellFailure(context, kWentWrong);
    }
    context.scene.log.Info("删除用户成功 -> " + userId);
    context.scene.log.Info("重新加载");
    Reload(context);
  });
  context.scene.log.Info("重新加载");
}

void OpenInputFieldDeleteConfirmWindow(Context& context) {
  auto* dialog = context.ui.ShowUIForms<InputFieldConfirmUIForm>();
  if (dialog == nullptr) return;
  dialog->SetInfo(kPleaseConfirm, kTypeTheWord);
  dialog->SetInputFieldLanguageID(kWordHint);
  const auto confirmed = [&context](const std::string&) { DeleteAccount(context); };
  dialog->SetGreenButton(kDelete, confirmed, "delete");
  dialog->SetRedButton(kKeepAccount);
}

}  // namespace

void SignInWithChannel(Context& context, const std::string& channel, std::function<void()> failed) {
  const auto finish = [&context, channel, failed = std::move(failed)](bool succeeded, int code) {
    if (succeeded) return FinishSignIn(context);
    context.Get<Account>().LogoutWithChannel(channel);
    TellFailure(context, kSignInFailed);
    context.scene.log.Info(Format("登录失败->{0}", code));
    failed();
  };
  GlobalLoadingUIForm::Show(context);
  const std::optional<UserInfo> previous = context.Get<ServerService>().GetUserInfo();
  context.Get<Account>().LoginWithChannel(channel, [&context, previous, finish](int code, const auto& user) {
    GlobalLoadingUIForm::Close(context);
    if (code != kServerOk || !user) return finish(false, code);
    context.Get<Account>().OverrideCloudArchive(previous, user,
                                                [finish](int result) { finish(result == kServerOk, result); });
  });
}

void OpenSignOutConfirmWindow(Context& context, const std::string& channel) {
  Ask(context, kPleaseConfirm, kSignOutQuestion, [&context, channel] {
    const engine::Hold waiting = GlobalLoadingUIForm::Wait(context);
    context.Get<Account>().LogoutWithChannel(channel);
    context.scene.log.Info("重新加载");
    Reload(context);
  });
}

void OpenDeleteAccountConfirmWindow(Context& context) {
  Ask(context, kDeleteAccount, kDeleteQuestion, [&context] { OpenInputFieldDeleteConfirmWindow(context); });
}

}  // namespace game
