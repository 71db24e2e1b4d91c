#include "account/identity/account.h"

#include "frame/store/data_mgr.h"
#include "frame/text/utility.h"
#include "tests/support/test_app.h"

namespace game {
namespace {

TEST(Account, ASecondAccountTakesOverTheLocalSaveAndIsNamedAfterItsId) {
  tests::TestApp game;
  DataMgr& store = game.context.store;
  store.SaveObjectData("DataLevelHammer", 4);
  store.SaveGlobalObjectData("DATA_FIRST_LOGIN_USER_ID", "user-0001");
  store.SaveGlobalObjectData("DATA_LAST_LOGIN_USER", UserInfo{"user-4711"});
  game.StartWithoutForms();
  EXPECT_EQ(game.preferences.Get("user-4711.DataLevelHammer"), "4");
  EXPECT_EQ(game.preferences.Get("_GLOBAL_.DATA_GLOBAL_VERIFIED_USER_DICT"), R"({"user-4711":1})");
  EXPECT_EQ(game.context.Get<Account>().GetUserNickName(true), "Player-4711");
}

TEST(Account, ThePublicIdIsAnMd5) {
  EXPECT_EQ(DidorEzir::Utility::GetMD5Hash("abc"), "900150983cd24fb0d6963f7d28e17f72");
}

}  // namespace
}  // namespace game
