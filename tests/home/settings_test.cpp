#include "account/identity/account.h"
#include "engine/ui/image.h"
#include "engine/ui/input_field.h"
#include "tests/home/home_app.h"

namespace game {
namespace {

using testing::ElementsAre;

struct SettingsPage : testing::Test, tests::HomeApp {
  void Open() {
    StartOnTheMap(6, {22});  // the notice about a sign-in
    Press("HeadPortrait");
  }
  void Press(std::string_view control) {
    Tap(control);
    Wait(1);
  }
  void PressHidden(std::string_view control) {
    for (engine::Object* object = &Child(control); object; object = object->Parent()) object->SetActive(true);
    Step();
    Press(control);
    Wait(1);
  }
};

TEST_F(SettingsPage, TheNameOpensAFormThatTakesOnlyLettersDigitsAndSingleBlanks) {
  Open();
  Press("NameLine/Name");
  auto& field = Child("_InputField").Need<engine::InputField>();
  const std::pair<const char*, const char*> kCases[] = {
      {" ", ""}, {"a  ", "a "}, {"1234567890123456", "123456789012345"}, {"abü", "ab"}, {"ab#", "ab"}};
  for (const auto& [typed, left] : kCases) {
    field.SetText("");
    field.Focus();
    scene.input.Type(typed);
    Step(2);
    EXPECT_EQ(field.GetText(), left);
    EXPECT_EQ(Shows("ErrorPromptUIForm"), std::string_view(left) == "ab");
  }
  EXPECT_EQ(engine::VisibleTexts(app.ui.CurrentShowUIFormsTop()->object).at(0)->GetText(),
            app.language.GetLanguageStr(842));
}

TEST_F(SettingsPage, SwitchesAndLanguageAreSavedAndShown) {
  Open();
  Press("Music");
  EXPECT_EQ(Saved("SettingMusic"), "false");
  EXPECT_TRUE(Child("MusicSlant").Active());
  EXPECT_FALSE(Child("SoundSlant").Active());

  Press("Language");
  Press("FR");
  EXPECT_EQ(Saved("LauguageType"), "5");
  EXPECT_EQ(Child("FR/Face").Need<engine::Image>().PictureName(), "kit/button_blue_64");
  EXPECT_EQ(Child("EN/Face").Need<engine::Image>().PictureName(), "kit/button_pink_64");
  Press("close");
  EXPECT_EQ(Top(), "MainUIForm");
  EXPECT_EQ(TextOf("LanguageText"), "Français");
}

TEST_F(SettingsPage, ThePlayersIdShowsOnceThereIsOne) {
  Open();
  EXPECT_TRUE(Child("PlayerID").Active());
  EXPECT_EQ(TextOf("PlayerID"), "Player ID:UserId:");
  LogIn();
  EXPECT_TRUE(Child("PlayerID").Active());
  EXPECT_EQ(TextOf("PlayerID"), "Player ID:" + UserId());
}

TEST_F(SettingsPage, ASignInRestartsTheGameAndIsConfirmedOnTheMap) {
  SetOnline();
  Open();
  PressHidden("TestLogin");
  EXPECT_EQ(Saved("EnterGameNum"), "2");
  EXPECT_EQ(Get<Account>().GetLoginChannelName(), "test");
  EXPECT_EQ(TextOf("_Info"), app.language.GetLanguageStr(221));
  Press("_BlueButton");

  Press("SettingsTab");
  PressHidden("TestLogout");
  Press("_GreenButton");
  EXPECT_FALSE(Get<Account>().IsLogin("test"));
  EXPECT_EQ(Saved("EnterGameNum"), "3");
  EXPECT_THAT(Forms(), ElementsAre("MainUIForm"));
  EXPECT_THAT(errors, testing::IsEmpty());
}

TEST_F(SettingsPage, AFailedSignInSignsTheChannelOutAgain) {
  Open();
  for (const bool loginFails : {true, false}) {
    SetOnline(!loginFails);
    if (!loginFails) Order("reply v1/downloadArchive 500");
    PressHidden("TestLogin");
    EXPECT_THAT(Forms(), ElementsAre("MainUIForm", "ConfirmUIForm"));
    EXPECT_EQ(TextOf("_Info"), app.language.GetLanguageStr(225));
    EXPECT_FALSE(Get<Account>().IsLogin("test"));
    Back();
  }
}

TEST_F(SettingsPage, AnAccountIsDeletedOnlyAfterTheWordWasTyped) {
  Open();
  EXPECT_FALSE(Child("DeleteUser").Active());
  Child("DeleteUser").SetActive(true);
  Press("DeleteUser");
  Press("_GreenButton");
  Press("_GreenButton");
  EXPECT_EQ(Top(), "InputFieldConfirmUIForm");
  Press("InputField");
  scene.input.Type("Delete");
  Step(2);
  Press("_GreenButton");
  EXPECT_EQ(Saved("EnterGameNum"), "1");
  EXPECT_EQ(Get<AllLevelData>().CurrentMaxLevel(), 1);
}

TEST_F(SettingsPage, AnIPhoneOffersNoSignIn) {
  platform.kind = engine::PlatformKind::IOS;
  Open();
  EXPECT_FALSE(Child("FBBG").Active());
}

TEST(SettingsLinks, ShowOnlyWhereTheirAddressesAreSet) {
  const std::string terms = "https://example.org/terms", privacy = "https://example.org/privacy";
  const std::pair<Settings, std::vector<std::string>> cases[] = {
      {{}, {}},
      {{.termsPage = terms}, {terms, terms}},
      {{.privacyPage = privacy, .supportAddress = "help@example.org"},
       {privacy, "mailto:help@example.org?subject=Help%20for%20player%20&body="}},
  };
  for (const auto& [settings, expected] : cases) {
    tests::HomeApp game("", settings);
    std::vector<std::string> opened;
    game.platform.opener = [&](const std::string& address) { opened.push_back(address); };
    game.StartOnTheMap(6);
    game.Tap("SettingsTab");
    game.Wait(1);
    for (const char* link : {"TermsOfService", "PrivacyPolicy", "contactUs"}) {
      if (game.Sees(link)) game.Tap(link);
    }
    EXPECT_EQ(opened, expected);
  }
}

}  // namespace
}  // namespace game
