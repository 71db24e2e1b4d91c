#include "analytics/crash_reports/firebase_crashlytics_tester.h"
#include "features/consent/names.h"
#include "features/consent/privacy_policy.h"
#include "features/consent/privacy_policy_ui_form.h"
#include "frame/native/sdk_utils.h"
#include "frame/store/user_info.h"
#include "tests/payment/monetised_app.h"

namespace game {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;

struct Native : testing::Test, MonetisedApp {};

TEST_F(Native, AMockIdHidesTheDevicesAndLivesOnlyInTestMode) {
  preferences.Set("SDKUtils_MockDeviceUniqueID", "left over");
  StartAt(5);
  SdkUtils& device = Get<SdkUtils>();
  EXPECT_EQ(device.GetDeviceUniqueID(), platform.DeviceId());
  device.EnableMockDeviceUniqueID("tester");
  EXPECT_THROW(device.EnableMockDeviceUniqueID(" "), std::invalid_argument);
  EXPECT_EQ(device.GetDeviceUniqueID(), "tester");
}

TEST_F(Native, OnlyANumberIsAConsentStatus) {
  StartAt(5);
  std::vector<int> heard;
  const auto listening = Get<SdkUtils>().ConsentInfoUpdateSuccessEvent.On([&](int status) { heard.push_back(status); });
  for (const char* text : {"2", "two"}) platform.answered.Raise("SdkUtils", "OnConsentInfoUpdateSuccess", text);
  EXPECT_THAT(heard, ElementsAre(2));
  EXPECT_EQ(errors.size(), 1);
}

TEST(Consent, IsStoredBeforeTheNativePartHearsOfItAndEachLinkHasItsPage) {
  Settings settings;
  settings.termsPage = "https://example.org/terms";
  settings.privacyPage = "https://example.org/privacy";
  MonetisedApp game("", settings);
  Lines told;
  game.platform.opener = [&](const std::string& address) { told.push_back(address); };
  const auto listening = game.platform.called.On([&](auto, std::string_view method, auto arguments) {
    if (method != "setPolicyResult") return;
    told.push_back(engine::Format("{0} {1}", game.Saved("PRIVACY_POLICY_STATE"), std::get<bool>(arguments[0])));
  });
  game.StartAt(5);
  game.app.ui.ShowUIForms<PrivacyPolicyUIForm>();
  game.Wait(0.3);
  game.Back();
  game.Tap({5, 5});
  for (const char* button : {"_TermsOfService", "_PrivacyPolicy", "_Accept"}) game.Tap(button);
  PrivacyPolicy::DisAgree(game.context);
  EXPECT_THAT(told, ElementsAre(settings.termsPage, settings.privacyPage, "1 true", "2 false"));
  EXPECT_THAT(game.Forms(), testing::IsEmpty());
}

TEST(CrashReports, AnExceptionLeavesTheLastLinesAndOnlyTheEndOfTheUsersId) {
  const engine::TemporaryFolder save;
  MonetisedApp game(save.path);
  game.app.store.SaveGlobalObjectData(ProConst::DATA_LAST_LOGIN_USER, UserInfo{.Userid = "secret-1234"});
  game.StartAt(5);
  for (int line = 0; line < 300; ++line) game.scene.log.Info("chatter");
  game.scene.log.Warning("odd");
  game.scene.log.Error("wrong");
  ASSERT_FALSE(engine::ReadFile(save.path + "/crash.txt"));

  game.scene.root.Add("Tester").Add<FirebaseCrashlyticsTester>();
  game.Step();
  const std::string report = engine::ReadFile(save.path + "/crash.txt").value_or("");
  EXPECT_THAT(report, testing::StartsWith("user ...1234\nchatter\n"));
  EXPECT_THAT(report, testing::ContainsRegex("\nWarning: odd\nLog: wrong\nException: .*please ignore\n  in Tester"));
  EXPECT_EQ(std::ranges::count(report, '\n'), 201);
  game.Step(60);
  EXPECT_EQ(game.errors.size(), 2);
  game.Step();
  EXPECT_EQ(game.errors.size(), 3);

  game.app.Afresh();
  game.TakeCalls("");
  game.app.messages.SendMessage(ProConst::MESSAGE_USER_ID_UPDATE);
  EXPECT_THAT(game.TakeCalls("CrashReports"), Contains("setUserId secret-1234"));
}

TEST_F(Native, WithoutItsDependenciesTheCrashReporterStaysOff) {
  platform.SetAgent("CrashReports", [](auto, auto) { return std::string("UnavailableMissing"); });
  StartAt(5);
  EXPECT_THAT(TakeCalls("CrashReports"), ElementsAre("checkDependencies"));
  EXPECT_THAT(errors, ElementsAre(HasSubstr("UnavailableMissing")));
}

}  // namespace
}  // namespace game
