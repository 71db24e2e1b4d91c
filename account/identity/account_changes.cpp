#include "account/identity/account_changes.h"

#include "account/identity/account.h"
#include "account/identity/server_service.h"
#include "engine/core/format.h"
#include "engine/core/routines.h"
#include "engine/core/scene.h"
#include "engine/core/secret.h"
#include "frame/constants/asset_names.h"
#include "frame/dialogs/global_loading_ui_form.h"
#include "frame/dialogs/input_field_confirm_ui_form.h"
#include "frame/forms/ui_mgr.h"
#include "frame/hooks.h"
#include "frame/run_notes.h"
#include "frame/store/data_mgr.h"

namespace game {
namespace {

using engine::Format;

// The ids of texts.
constexpr int kOk = 223, kWentWrong = 224;
constexpr int kPleaseConfirm = 228, kYes = 230, kCancel = 231;
constexpr int kDeleteAccount = 271, kDeleteQuestion = 277;
constexpr int kWordHint = 273, kTypeTheWord = 274, kDelete = 275, kKeepAccount = 276;

void ShowFailure(Context& context, int info) {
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

void FinishSignIn(Context& context, const ChannelSignIn& signIn) {
  GlobalLoadingUIForm::Close(context);
  context.notes.IsFBLogin = 1;
  if (signIn.succeeded) signIn.succeeded();
  context.scene.log.Info("重新加载");
  context.hooks.reload();
}

engine::Routine ShowFailureAfterLoading(Context& context, int info) {
  while (context.ui.GetCurrentShowUIForm(ProConst::LEVEL_LOAGING_UI_FROMS)) co_await engine::NextStep{};
  ShowFailure(context, info);
}

void OnLoginWithChannelFailure(Context& context, const ChannelSignIn& signIn) {
  context.Get<Account>().CancelSignIn(signIn.channel);
  context.scene.routines.Run(ShowFailureAfterLoading(context, signIn.failureText));
  signIn.failed();
}

void DeleteAccount(Context& context) {
  GlobalLoadingUIForm::Show(context);
  context.Get<Account>().DeleteCurrentAccount([&context](int code, const std::string& userId) {
    GlobalLoadingUIForm::Close(context);
    if (code != kServerOk) {
      context.scene.log.Info(Format("删除用户失败 -> {0}", code));
      return ShowFailure(context, kWentWrong);
    }
    context.scene.log.Info("删除用户成功 -> " + engine::Masked(userId));
    context.scene.log.Info("重新加载");
    context.hooks.reload();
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

void SignInWithChannel(Context& context, ChannelSignIn signIn) {
  const auto fail = [&context, signIn](std::string_view line, int code) {
    GlobalLoadingUIForm::Close(context);
    context.scene.log.Warning(Format(line, code));
    OnLoginWithChannelFailure(context, signIn);
  };
  GlobalLoadingUIForm::Show(context);
  const std::optional<UserInfo> previous = context.Get<ServerService>().GetUserInfo();
  context.Get<Account>().LoginWithChannel(signIn.channel, [=, &context](int code, const auto& user) {
    if (code != kServerOk || !user) return fail("登录失败->{0}", code);
    // The waiting sign stays until the archive has arrived: nobody may play on, or sign in again, between two users.
    context.Get<Account>().OverrideCloudArchive(previous, *user, [=, &context](int result) {
      result == kServerOk ? FinishSignIn(context, signIn) : fail("登录成功，下载存档失败->{0}", result);
    });
  });
}

void OpenSignOutConfirmWindow(Context& context, const std::string& channel, int question) {
  Ask(context, kPleaseConfirm, question, [&context, channel] {
    const engine::Hold waiting = GlobalLoadingUIForm::Wait(context);
    context.Get<Account>().LogoutWithChannel(channel);
    context.scene.log.Info("重新加载");
    context.hooks.reload();
  });
}

void OpenDeleteAccountConfirmWindow(Context& context) {
  Ask(context, kDeleteAccount, kDeleteQuestion, [&context] { OpenInputFieldDeleteConfirmWindow(context); });
}

}  // namespace game
