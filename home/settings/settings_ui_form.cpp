#include "home/settings/settings_ui_form.h"

#include <algorithm>

#include "account/identity/account.h"
#include "account/identity/account_changes.h"
#include "account/identity/save_your_progress_ui_form.h"
#include "account/identity/test_channel_login.h"
#include "analytics/tracker.h"
#include "data/all_level_data.h"
#include "engine/core/format.h"
#include "engine/core/scene.h"
#include "engine/system/platform.h"
#include "engine/ui/button.h"
#include "engine/ui/text.h"
#include "features/mail/email_services.h"
#include "features/teams/forms/enter_name_ui_form.h"
#include "frame/constants/analytics_names.h"
#include "frame/constants/topics.h"
#include "frame/forms/show_form.h"
#include "frame/forms/ui_mgr.h"
#include "frame/hooks.h"
#include "frame/language/language_mgr.h"
#include "frame/language/lauguage.h"
#include "frame/native/sdk_utils.h"
#include "frame/settings.h"
#include "frame/sound_mgr.h"
#include "home/settings/language_ui_form.h"
#include "kit/people/head_item.h"
#include "kit/people/head_ui_form.h"

namespace game {
namespace {

constexpr const char* kFacebook = "facebook";
constexpr const char* kTestChannel = "test";
constexpr int kChinese = 212, kOwnLanguage = 214, kSupportSubject = 3701;
constexpr int kPlayerId = 10005, kNewPlayerId = 10006;

}  // namespace

void SettingsUIForm::Start() {
  InitLinks();
  Bind<engine::Text>("Version").SetText(scene.devices.platform.appVersion);
  InitSwitches();
  InitLanguage();
  InitAccount();
  InitNameAndHand();
}

void SettingsUIForm::OnTap(std::string_view control, std::function<void()> action) {
  Keep(Bind<engine::Button>(control).tapped.On(std::move(action)));
}

// Taps on the switches and on the head are part of the secret way into the test mode, which hears of them first.
void SettingsUIForm::InitSwitches() {
  OnTap("Sound", [this] {
    context.hooks.settingsPressed(SettingsPress::Sound);
    Click();
    context.sound.SetSound(!context.sound.GetVoice());
  });
  OnTap("Music", [this] {
    context.hooks.settingsPressed(SettingsPress::Music);
    Click();
    context.sound.SetMusic(!context.sound.GetMusic());
  });
  ReceiveMessage(ProConst::MESSAGE_UPDATE_MUSIC, this, &SettingsUIForm::Music);
  ReceiveMessage(ProConst::MESSAGE_UPDATE_SOUND, this, &SettingsUIForm::Sound);
  Sound();
  Music();
}

void SettingsUIForm::Sound() { Bind("SoundSlant").SetActive(!context.sound.GetVoice()); }

void SettingsUIForm::Music() { Bind("MusicSlant").SetActive(!context.sound.GetMusic()); }

void SettingsUIForm::InitLanguage() {
  OnRowButton("Language", [this] { context.ui.ShowUIForms<LanguageUIForm>(); });
  ReceiveMessage(ProConst::MESSAGE_UPDATE_LAUGUAGE, [this] { SetLauguageType(context.language.GetCrrLanguage()); });
  SetLauguageType(context.language.GetCrrLanguage());
}

// Both texts read as the name of the language that they are shown in, so the label is right with either.
void SettingsUIForm::SetLauguageType(LanguageType type) {
  auto& label = Bind<Lauguage>("LanguageText");
  if (type == LanguageType::EN) label.SetLauguageID(kOwnLanguage);
  if (type == LanguageType::CN) label.SetLauguageID(kChinese);
}

// A link without an address is not offered.
void SettingsUIForm::InitLinks() {
  const std::string& terms = context.settings.termsPage;
  // One page may serve for both.
  const std::string& privacy = context.settings.privacyPage.empty() ? terms : context.settings.privacyPage;
  OnRowButton("TermsOfService", [this, &terms] { context.Get<SdkUtils>().OpenURL(terms); });
  OnRowButton("PrivacyPolicy", [this, &privacy] { context.Get<SdkUtils>().OpenURL(privacy); });
  OnRowButton("contactUs", [this] { ContactUs(); });
  Bind("TermsOfService").SetActive(!terms.empty());
  Bind("Links").SetActive(!privacy.empty());
  Bind("contactUs").SetActive(!context.settings.supportAddress.empty());
}

void SettingsUIForm::ContactUs() {
  const std::string subject = engine::Format(context.language.GetLanguageStr(kSupportSubject), UserId());
  context.Get<EmailServices>().SendEmail(context.settings.supportAddress, subject, "");
}

void SettingsUIForm::InitAccount() {
  OnRowButton("FBLogin", [this] {
    scene.log.Info("_FBLogin");
    SignIn(kFacebook);
  });
  OnRowButton("TestLogin", [this] {
    if (!context.Get<TestChannelLogin>().Channel().empty()) SignIn(kTestChannel);
  });
  OnRowButton("FBLogout", [this] { OpenSignOutConfirmWindow(context, kFacebook); });
  OnRowButton("TestLogout", [this] { OpenSignOutConfirmWindow(context, kTestChannel); });
  OnRowButton("DeleteUser", [this] { OpenDeleteAccountConfirmWindow(context); });
  OnTap("SaveYourProgress", [this] { context.ui.ShowUIForms<SaveYourProgressUIForm>(); });
  for (const char* hidden : {"DeleteUser", "SaveYourProgress", "ResumePurchase"}) Bind(hidden).SetActive(false);
  UpdateTestLoginButtons();
  UpdateFBLoginButtons();
}

void SettingsUIForm::SignIn(const std::string& channel) {
  const auto succeeded = [&context = context] {
    const int level = context.Get<AllLevelData>().CurrentMaxLevel();
    context.Get<Tracker>().TrackEvent(ProConst::FB_LOGIN, {engine::ToText(level)});
    context.scene.log.Info("登录成功");
  };
  const auto failed = [page = engine::Ref(this)] {
    if (page) page->UpdateFBLoginButtons();
  };
  SignInWithChannel(context, {.channel = channel, .succeeded = succeeded, .failed = failed});
}

void SettingsUIForm::UpdateFBLoginButtons() {
  auto& account = context.Get<Account>();
  const bool offered = scene.devices.platform.kind != engine::PlatformKind::IOS && account.IsAvailable(kFacebook);
  Bind("FBLogin").SetActive(offered && !account.IsLogin(kFacebook));
  Bind("FBLogout").SetActive(offered && account.IsLogin(kFacebook));
  Bind("FBBG").SetActive(std::ranges::any_of(Bind("FBBG").Children(), &engine::Object::Active));
}

void SettingsUIForm::UpdateTestLoginButtons() {
  Bind("TestLogin").SetActive(false);
  Bind("TestLogout").SetActive(false);
}

void SettingsUIForm::InitNameAndHand() {
  Bind<HeadItem>("Headitem").Init(/*redDot=*/false);
  OnTap("Headitem", [this] { ChooseHead(); });
  for (const char* control : {"Name", "NameEedit"}) OnTap(control, [this] { Rename(); });
  ShowNickName();

  ShowPlayerID(kPlayerId);
  ReceiveMessage(ProConst::MESSAGE_USER_ID_UPDATE, [this] { ShowPlayerID(kNewPlayerId); });
}

void SettingsUIForm::ShowPlayerID(int text) { Bind<Lauguage>("PlayerID").SetLauguageID(text, UserId()); }

void SettingsUIForm::ChooseHead() {
  context.hooks.settingsPressed(SettingsPress::Head);
  Click();
  const std::function<void()> closed = [&hooks = context.hooks] { hooks.settingsPressed(SettingsPress::HeadClose); };
  if (!ShowForm<HeadUIForm>(context, closed)) closed();
}

void SettingsUIForm::Rename() {
  const std::function<void()> renamed = [page = engine::Ref(this)] {
    if (page) page->ShowNickName();
  };
  ShowForm<EnterNameUIForm>(context, /*isForce=*/false, renamed);
}

void SettingsUIForm::ShowNickName() {
  Bind<engine::Text>("Name/Text").SetText(context.Get<Account>().GetUserNickName(/*base64DeCode=*/true));
}

std::string SettingsUIForm::UserId() const {
  const std::optional<UserInfo> user = context.Get<Account>().LastLoggedInUserInfo();
  return user ? user->Userid : "";
}

}  // namespace game
