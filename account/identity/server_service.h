#pragma once

#include <string>
#include <string_view>

#include "account/identity/result_codes.h"
#include "engine/core/routines.h"
#include "frame/context.h"
#include "frame/store/user_data.h"

namespace game {

template <class Record>
class Pending;
struct Res_Launch;

// The game's bridge to the backend, for all that concerns the player's own user. Each call runs its callback once, even
// if the caller is gone by then. The callback may be empty.
//
// Requests are made for the bridge's own user: the last one who logged in through it. While the save store has another
// user's set open, as in the middle of a switch, nothing of that set is uploaded.
class ServerService {
 public:
  using Saved = std::function<void(bool saved)>;

  static constexpr const char* UseTestServerTKey = "[Server]UseTestServer";

  explicit ServerService(Context& context) : context(context), routines(context.scene) {}

  void Init();

  // This is only stored and shown. Which server is used depends on the test mode alone.
  bool UseTestServer() const;
  void SetUseTestServer(bool use);
  static int GetPlatformId();
  static int GetChannelId();
  static std::string GetMd5FromString(std::string_view str);

  // The user that the features see: the last to sign in, in this run or an earlier one.
  std::optional<UserInfo> GetUserInfo() const;
  // The id of the bridge's own user; empty if there is none.
  std::string BridgeUserId() const { return userInfo ? userInfo->Userid : ""; }

  void LoginWithUserId(const std::string& userId, LoginDone onLoginFinished);
  void LoginWithUid(const std::string& uid, const std::string& uidCategory, LoginDone onLoginFinished);
  void UserUidRegister(LoginDone onRegisterFinished);
  // With code 100 the text is the id of the user who has this uid.
  void UserUidBind(const std::string& userId, const std::string& uidCategory, const std::string& uid,
                   TextDone onCompleted);
  void DeleteUser(const std::string& userId, TextDone onDeleteFinished);
  void Logout();

  void UserSaveCategory(Saved onCompleted);
  // `isUserData` puts the fields below "userData", and only then does `SaveObjectData` also store them on the device.
  void UserSaveData(const UserData& dataDict, bool isUserData, bool SaveObjectData, Saved onCompleted);

  void UploadArchive(const std::string& filePath, const std::string& fileName, CodeDone onCompleted);
  // With code 200 the text is the file's path, with -4 the error.
  void DownloadArchive(const std::string& downloadPath, const std::string& fileName, TextDone onCompleted,
                       bool saveUploadCodeOnSucceed);
  // The code that came with the newest download, whether or not it has been saved. Empty if there was no archive.
  const std::string& NewestUploadCode() const { return newestUploadCode; }
  std::string GetUploadCode(const std::string& userId) const;
  void SaveUploadCode(const std::string& userId, const std::string& uploadCode);

  // Fetches the launch bundle, hands it to the features and then runs `action`. Without a user it does nothing.
  void FirstStartLaunch(std::function<void(bool succeeded)> action);
  // The step in which the newest launch bundle was asked for. The bundle lacks whatever has changed since then.
  int64_t LaunchAskedInStep() const { return launchAskedInStep; }

 private:
  template <class Reply>
  engine::Routine AwaitLogin(Pending<Reply> request, std::string country, LoginDone done);
  engine::Routine Bind(std::string userId, std::string uidCategory, std::string uid, TextDone done);
  engine::Routine Delete(std::string userId, TextDone done);
  // Logs `complaint` if there is no user.
  bool MayUpload(std::string_view complaint) const;
  engine::Routine Save(std::string body, std::string names, Saved done);
  engine::Routine Upload(std::string filePath, std::string fileName, CodeDone done);
  engine::Routine Download(std::string folder, std::string fileName, TextDone done, bool saveUploadCode);
  engine::Routine Launch(std::function<void(bool succeeded)> action);
  void HandOver(const Res_Launch& launch);

  Context& context;
  std::optional<UserInfo> userInfo;
  std::string newestUploadCode;
  // Logins are numbered as they begin. A login that is overtaken by a later one, or by a logout, counts as unanswered.
  int loginsBegun = 0, newestSettled = 0;
  int64_t launchAskedInStep = 0;
  engine::Routines routines;
};

}  // namespace game
