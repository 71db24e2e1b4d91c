#include "features/mail/email_services.h"
#include "features/teams/team_services.h"
#include "tests/support/test_app.h"

namespace game {
namespace {

TEST(TeamNames, HoldOnlyLettersDigitsAndBlanks) {
  EXPECT_TRUE(TeamServices::IsEnterRegex("Bakers 24"));
  for (const char* name : {"", "ab#", "ab\n", "Bäcker"}) EXPECT_FALSE(TeamServices::IsEnterRegex(name)) << name;
}

TEST(Mail, SubjectAndBodyCannotAddFieldsToTheAddress) {
  tests::TestApp game;
  game.StartWithoutForms();
  std::string opened;
  game.platform.opener = [&](const std::string& address) { opened = address; };
  game.context.Get<EmailServices>().SendEmail("help@example.org", "a&cc=b", "é 1\n");
  EXPECT_EQ(opened, "mailto:help@example.org?subject=a%26cc%3Db&body=%C3%A9%201%0A");
}

}  // namespace
}  // namespace game
