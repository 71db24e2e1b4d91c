#pragma once

#include <string>
#include <string_view>

#include "account/identity/result_codes.h"
#include "engine/core/hold.h"
#include "frame/context.h"
#include "frame/store/user_data.h"

namespace game {

// Throws `JsonError` if the text isn't a JSON object.
UserData ReadUserData(std::string_view text);

// Keeps a copy of the player's whole save on the server. Each upload or download brings a code, which the next upload
// must show. The server refuses it if its copy is newer, mostly because another phone has uploaded since. Then this
// phone downloads the copy and goes on with the better of the two saves. Between equal ones, it takes the copy only if
// the player has just come back to this phone.
class CloudArchiveService {
 public:
  using Downloaded = std::function<void(int code, std::optional<UserData> archive)>;

  // What is noted of a user: nothing; that a copy has replaced the save; that a sign-in has kept the save.
  static constexpr int ArchiveVerifyState_None = 0, ArchiveVerifyState_Overrided = 1, ArchiveVerifyState_Verified = 2;
  // A download also hands on the codes of `ServerService`, so `kUnreadable` must be none of those.
  static constexpr int kNoUserId = -2, kZipFailed = -3, kUnreadable = -5;
  // How many of its last delivered orders a save lists.
  static constexpr std::ptrdiff_t kRememberedOrders = 200;

  explicit CloudArchiveService(Context& context) : context(context) {}

  void Init();
  // Runs every step, and uploads when it is time.
  void OnUpdate();

  int CheckUploadArchive() const;
  void UploadArchive(CodeDone onUploadCompleted = nullptr);
  // Whether it may soon turn out that another phone has a better save.
  bool IsUploading() const { return isUploading; }
  // Works only for the user who is logged in.
  void DownloadArchive(const std::string& userId, Downloaded onDownloadCompleted, bool saveUploadCodeOnSucceed);

  bool NeedOverrideLocalArchive(const std::string& oldUserId, const std::string& newUserId,
                                const std::optional<UserData>& userData) const;
  // Replaces the current user's save. It is static because the save store needs it before there are services.
  static bool OverrideLocalArchive(Context& context, const UserData& userData);
  // Moves all that another user's set holds into this user's, and opens it.
  static void MoveSet(Context& context, const std::string& from, const std::string& userId);
  static void SetUserArchiveVerifyState(Context& context, const std::string& userId, int value);
  int GetUserArchiveVerifyState(const std::string& userId) const;

  // Deletes the copies of saves that uploads and downloads have left on this phone.
  void DeleteCopies() const;

  // For testers: an archive's text that was put into the cache's folder LocalZIP by hand.
  std::optional<std::string> local(const std::string& userId) const;

  // Writes and zips this user's archive.
  bool Pack(const std::string& userId, const UserData& archive) const;

  int OpenLevel = 5;
  double UploadInterval = 60;
  double NextUploadTime = 0;  // in the game's own seconds

 private:
  struct Upload {
    std::string userId, set, code;
    UserData save;
    bool hadFlag;  // the earlier value of `DATA_CLOUD_ARCHIVE_UPLOADED_FLAG`
    bool isFirst;  // since the player came back
  };
  // Another phone's save, which waits until the current level is over, even if the app is killed. It is dropped if the
  // stored upload code is no longer `staleCode`.
  struct BetterSave {
    static constexpr const char* kKey = "CloudArchiveBetterSave";  // in the `IgnoreFieldList`: it stays on this phone

    std::string userId, staleCode, uploadCode;
    UserData archive;

    void Fields(auto& f) {
      f("userId", userId), f("staleCode", staleCode), f("uploadCode", uploadCode), f("archive", archive);
    }
  };

  void AllowRepair();
  void OnUploaded(const Upload& upload, int code);
  void RepairUploadCode(const Upload& upload);
  void AcceptUploadCode(const std::string& userId, const std::string& uploadCode);
  std::pair<int, std::optional<UserData>> Unpack(const std::string& zip, const std::string& userId) const;

  // Replacing this phone's save: taking_over.cpp.
  void SettleUploadCode(const Upload& upload, const UserData& archive);
  bool ShouldTakeOver(const UserData& save, const UserData& archive);
  bool IsBetterSaveValid() const;
  void TakeOver();
  bool IsBetweenLevels() const;
  std::string NotedWin() const;  // The next start records it.

  Context& context;
  std::optional<BetterSave> betterSave;
  bool isUploading = false;  // The reply, or the repair after it, brings the code that the next upload must show.
  bool hasComeBack = true;   // The player has, and this phone doesn't know yet what the cloud holds.
  engine::Hold leaving, returning;
  std::string archiveZipPath, archiveDownloadPath, LocalZIPPath;
};

}  // namespace game
