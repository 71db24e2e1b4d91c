#pragma once

#include "account/cloud/cloud_archive_service.h"
#include "account/identity/server_service.h"
#include "data/all_level_data.h"
#include "tests/home/home_app.h"

namespace tests {

// An iPhone that is online. Games with the same `server` folder meet.
class OnlineGame : public HomeApp {
 public:
  explicit OnlineGame(const std::string& server = "", const std::string& save = "")
      : HomeApp(save, {}, {.serverFolder = server}) {
    platform.kind = engine::PlatformKind::IOS;
    SetOnline();
  }

  // No log may contain a secret that gives access to an account.
  ~OnlineGame() {
    NoteSecrets();
    for (const std::string& secret : secrets) {
      EXPECT_THAT(logged, testing::Not(testing::Contains(testing::HasSubstr(secret))));
    }
  }

  // Sets the level in the field that is uploaded, too.
  void Reach(int level) {
    HomeApp::Reach(level);
    app.store.SaveObjectData("PlayerLevel", level);
  }

  // Starts the game without forms and registers a user, without the launch.
  void Begin(int level = 1) {
    Reach(level);
    StartWithoutForms();
    Step();
    LogIn();
    NoteSecrets();
    TakeRequests();
  }

  // Returns the code that the form would see.
  int SignIn() {
    std::optional<int> result;
    auto& account = Get<game::Account>();
    account.LoginWithChannel("apple", [&, before = account.m_user](int code, const auto& user) {
      if (!user) return void(result = code);
      account.OverrideCloudArchive(before, *user, [&](int last) { result = last; });
    });
    while (!result) Step();
    NoteSecrets();
    return *result;
  }

  int Upload() {
    std::optional<int> result;
    Get<game::CloudArchiveService>().UploadArchive([&](int code) { result = code; });
    while (!result) Step();
    NoteSecrets();
    return *result;
  }

  std::vector<std::string> Requests(std::string_view word) {
    std::vector<std::string> lines = TakeRequests();
    std::erase_if(lines, [&](const std::string& line) { return line.find(word) == line.npos; });
    return lines;
  }
  int Level() const { return Get<game::AllLevelData>().CurrentMaxLevel(); }

 private:
  void NoteSecrets() {
    if (!app.services.IsServiceExist<game::ServerService>() || UserId().empty()) return;
    secrets.push_back(UserId());
    const std::string code = Get<game::ServerService>().GetUploadCode(UserId());
    if (!code.empty()) secrets.push_back(code);
  }

  std::vector<std::string> secrets{"apple-1"};
};

}  // namespace tests
