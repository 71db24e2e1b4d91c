#include "account/cloud/cloud_archive_service.h"

#include <filesystem>
#include <fstream>

#include "account/cloud/archive_zip_helper.h"
#include "account/identity/account.h"
#include "account/identity/server_service.h"
#include "data/all_level_data.h"
#include "data/excel_mgr.h"
#include "data/save_history.h"
#include "data/sheets/common.h"
#include "engine/core/scene.h"
#include "engine/core/secret.h"
#include "engine/system/files.h"
#include "engine/system/platform.h"
#include "frame/constants/storage_keys.h"
#include "frame/native/sdk_utils.h"
#include "frame/store/data_mgr.h"

namespace game {
namespace {

using engine::Format;
using VerifyStates = engine::OrderedMap<std::string, int>;

}  // namespace

UserData ReadUserData(std::string_view text) {
  if (!engine::Trim(text).starts_with('{')) throw engine::JsonError("an object was expected");
  return engine::FromJson<UserData>(text);
}

void CloudArchiveService::Init() {
  const std::string cache = context.scene.devices.platform.CacheFolder();
  archiveZipPath = cache + "/ArchiveZip";
  archiveDownloadPath = cache + "/ArchiveDownload";
  LocalZIPPath = cache + "/LocalZIP";
  AllowRepair();
  // Uploads when the player leaves, perhaps to go on with another phone.
  leaving = context.scene.paused.On([this] {
    if (!isUploading) UploadArchive();
  });
  // Meanwhile the player may have played on another phone.
  returning = context.scene.resumed.On([this] {
    AllowRepair();
    hasComeBack = true;
    NextUploadTime = 0;
  });
  betterSave = context.store.GetObjectData<std::optional<BetterSave>>(BetterSave::kKey);
  if (const auto* row = context.tables.Get<Common::Sheet1>("CloudArchiveOpenLevel")) OpenLevel = row->Consume;
  if (const auto* row = context.tables.Get<Common::Sheet1>("CloudArchiveUploadInterval")) UploadInterval = row->Consume;
}

void CloudArchiveService::AllowRepair() {
  if (context.store.GetObjectData<bool>(ProConst::DATA_FIX_ARCHIVE_UPLOAD_CODE_FLAG)) {
    context.store.SaveObjectData(ProConst::DATA_FIX_ARCHIVE_UPLOAD_CODE_FLAG, false);
  }
}

void CloudArchiveService::OnUpdate() {
  if (betterSave && IsBetweenLevels()) return TakeOver();
  const double now = context.scene.clock.Stepped();
  // The first upload comes as soon as the player is online and logged in: its reply tells whether another phone is
  // further on.
  const bool isOnline = context.scene.devices.platform.IsOnline();
  if (now < NextUploadTime || isUploading || !isOnline || !context.Get<Account>().IsServerLogin()) return;
  NextUploadTime = now + UploadInterval;
  UploadArchive();
}

int CloudArchiveService::CheckUploadArchive() const {
  const char* obstacle = nullptr;
  if (context.Get<AllLevelData>().CurrentMaxLevel() < OpenLevel) {
    obstacle = "用户等级太低，上传用户存档失败。";
  } else if (!context.Get<Account>().IsServerLogin()) {
    obstacle = "服务器未登录，上传用户存档失败。";
  } else if (!context.store.IsOpenSetOf(context.Get<ServerService>().BridgeUserId())) {
    obstacle = "The open save is another user's, so no archive goes up";
  }
  if (obstacle) context.scene.log.Info(obstacle);
  return obstacle ? kRefusedHere : kServerOk;
}

void CloudArchiveService::UploadArchive(CodeDone onUploadCompleted) {
  if (!onUploadCompleted) onUploadCompleted = [](int) {};
  if (CheckUploadArchive() != kServerOk) return onUploadCompleted(kRefusedHere);
  DataMgr& store = context.store;
  auto& server = context.Get<ServerService>();
  const std::string userId = server.GetUserInfo().value_or(UserInfo{}).Userid;
  if (userId.empty()) return onUploadCompleted(kNoUserId);

  // The archive carries both.
  const bool hadFlag = store.GetObjectData<bool>(ProConst::DATA_CLOUD_ARCHIVE_UPLOADED_FLAG);
  store.SaveObjectData(ProConst::DATA_CLOUD_ARCHIVE_UPLOADED_FLAG, true);
  store.SaveObjectData(ProConst::DATA_UPLOAD_DEVICE_ID, context.Get<SdkUtils>().GetDeviceUniqueID());
  NoteState(store);
  const UserData save = store.GetCurrentUserData();
  const Upload upload{.userId = userId,
                      .set = store.GetUserId(),
                      .code = server.GetUploadCode(userId),
                      .save = save,
                      .hadFlag = hadFlag,
                      .isFirst = std::exchange(hasComeBack, false)};
  if (!Pack(userId, save)) {
    context.scene.log.Error("云存档文件压缩失败，上传失败");
    return onUploadCompleted(kZipFailed);
  }
  isUploading = true;
  server.UploadArchive(archiveZipPath, userId + ".zip", [this, upload, onUploadCompleted](int code) {
    isUploading = false;
    onUploadCompleted(code);
    OnUploaded(upload, code);
  });
}

bool CloudArchiveService::Pack(const std::string& userId, const UserData& archive) const {
  const std::string file = archiveZipPath + '/' + userId;
  std::error_code unmade;
  std::filesystem::create_directories(archiveZipPath, unmade);
  // Nothing depends on this file, so the step doesn't wait for the disk.
  std::ofstream text(file, std::ios::binary);
  text << engine::ToJson(archive);
  text.close();
  return text && LZipArchiveZipHelper::Compress(file, file + ".zip");
}

// Notes the result in the set that was uploaded: another may be open by now.
void CloudArchiveService::OnUploaded(const Upload& upload, int code) {
  Preferences& set = context.store.GetPreferences(upload.set);
  const bool isRepaired = set.GetObject<bool>(ProConst::DATA_FIX_ARCHIVE_UPLOAD_CODE_FLAG);
  if (isRepaired) set.SetObject(ProConst::DATA_FIX_ARCHIVE_UPLOAD_CODE_FLAG, false);
  if (code == kServerOk) return context.scene.log.Info("云存档上传成功");
  hasComeBack |= upload.isFirst;
  if (code == kStaleUploadCode && !isRepaired) RepairUploadCode(upload);
  context.scene.log.Info("云存档上传失败");
  if (!upload.hadFlag) set.SetObject(ProConst::DATA_CLOUD_ARCHIVE_UPLOADED_FLAG, false);
}

// Downloads the cloud's copy, which brings a valid upload code and shows what the next upload would replace. An upload
// that follows a repair isn't repaired itself, so that two running phones don't keep each other busy.
void CloudArchiveService::RepairUploadCode(const Upload& upload) {
  const engine::Log& log = context.scene.log;
  log.Info("重新下载云存档修复授权码不匹配问题");
  const std::string current = context.Get<ServerService>().GetUserInfo().value_or(UserInfo{}).Userid;
  if (current != upload.userId) {
    return log.Info(Format("重新下载云存档修复授权码不匹配失败！ 上传前后userid不匹配-> userid1:{0} , userid2:{1}",
                           engine::Masked(upload.userId), engine::Masked(current)));
  }
  isUploading = true;
  const auto downloaded = [this, &log, upload](int code, const std::optional<UserData>& archive) {
    isUploading = false;
    const bool isOpen = context.store.GetUserId() == upload.set;
    if (code == kUnreadable && isOpen) {  // No phone can read this copy, so the next upload may replace it.
      return AcceptUploadCode(upload.userId, context.Get<ServerService>().NewestUploadCode());
    }
    if (code != kServerOk) return log.Info(Format("重新下载云存档修复授权码不匹配失败！ -> {0}", code));
    if (isOpen) SettleUploadCode(upload, *archive);
  };
  DownloadArchive(upload.userId, downloaded, /*saveUploadCodeOnSucceed=*/false);
}

void CloudArchiveService::AcceptUploadCode(const std::string& userId, const std::string& uploadCode) {
  auto transaction = context.store.Transaction();
  context.Get<ServerService>().SaveUploadCode(userId, uploadCode);
  context.store.GetPreferences().SetObject(ProConst::DATA_FIX_ARCHIVE_UPLOAD_CODE_FLAG, true);
  transaction.Commit();
  context.scene.log.Info("重新下载云存档修复授权码不匹配成功！");
  NextUploadTime = context.scene.clock.Stepped();
}

void CloudArchiveService::DownloadArchive(const std::string& userId, Downloaded onDownloadCompleted,
                                          bool saveUploadCodeOnSucceed) {
  auto& server = context.Get<ServerService>();
  if (userId.empty() || userId != server.BridgeUserId()) return onDownloadCompleted(kRefusedHere, std::nullopt);
  const auto arrived = [this, userId, onDownloadCompleted](int code, const std::string& zip) {
    if (code != kServerOk) return onDownloadCompleted(code, std::nullopt);
    auto [result, archive] = Unpack(zip, userId);
    onDownloadCompleted(result, std::move(archive));
  };
  server.DownloadArchive(archiveDownloadPath, userId + ".zip", arrived, saveUploadCodeOnSucceed);
}

std::pair<int, std::optional<UserData>> CloudArchiveService::Unpack(const std::string& zip,
                                                                    const std::string& userId) const {
  if (!LZipArchiveZipHelper::DeCompress(zip, archiveDownloadPath)) return {kZipFailed, std::nullopt};
  try {
    return {kServerOk, ReadUserData(engine::ReadFile(archiveDownloadPath + '/' + userId).value_or(""))};
  } catch (const engine::JsonError& error) {
    context.scene.log.Error(Format("the cloud archive can't be read: {0}", error.what()));
    return {kUnreadable, std::nullopt};
  }
}

void CloudArchiveService::MoveSet(Context& context, const std::string& from, const std::string& userId) {
  Preferences &old = context.store.GetPreferences(from), &own = context.store.GetPreferences(userId);
  for (const std::string& key : old.GetAllKeys()) own.SetText(key, old.GetText(key).value_or(""));
  old.RemoveAll();
  context.store.SetUserId(userId);
}

void CloudArchiveService::SetUserArchiveVerifyState(Context& context, const std::string& userId, int value) {
  auto states = context.store.GetGlobalObjectData<VerifyStates>(ProConst::DATA_GLOBAL_VERIFIED_USER_DICT);
  states[userId] = value;
  context.store.SaveGlobalObjectData(ProConst::DATA_GLOBAL_VERIFIED_USER_DICT, states);
}

int CloudArchiveService::GetUserArchiveVerifyState(const std::string& userId) const {
  auto states = context.store.GetGlobalObjectData<VerifyStates>(ProConst::DATA_GLOBAL_VERIFIED_USER_DICT);
  return userId.empty() ? ArchiveVerifyState_None : states[userId];
}

void CloudArchiveService::DeleteCopies() const {
  std::error_code undeleted;
  for (const std::string& folder : {archiveZipPath, archiveDownloadPath}) {
    std::filesystem::remove_all(folder, undeleted);
  }
}

std::optional<std::string> CloudArchiveService::local(const std::string& userId) const {
  return engine::ReadFile(LocalZIPPath + '/' + userId);
}

}  // namespace game
