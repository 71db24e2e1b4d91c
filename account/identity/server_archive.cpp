// The bridge's part in the cloud archive: the two transfers, and the code that each upload must show.

#include <algorithm>
#include <filesystem>

#include "account/identity/server_service.h"
#include "backend/halcyra_sdk.h"
#include "engine/core/scene.h"
#include "engine/core/secret.h"
#include "frame/store/data_mgr.h"

namespace game {
namespace {

using engine::Format;
using engine::Masked;

constexpr const char* kUploadCodeKey = "HalcyraSDKArchiveUploadCode#";
constexpr int kNoFileToUpload = -2, kNoReplyToUpload = -3, kNoFileDownloaded = -3, kDownloadFailed = -4;
constexpr int kNewerOnServer = 1005;

std::string PathOf(const std::string& folder, const std::string& fileName) {
  std::string path = folder + '/' + fileName;
  std::ranges::replace(path, '\\', '/');
  return path;
}

bool Exists(const std::string& file) {
  std::error_code unreadable;
  return std::filesystem::is_regular_file(file, unreadable);
}

}  // namespace

void ServerService::UploadArchive(const std::string& filePath, const std::string& fileName, CodeDone onCompleted) {
  if (!onCompleted) onCompleted = [](int) {};
  if (!MayUpload("用户未注册，上传存档失败")) return onCompleted(kRefusedHere);
  if (const std::string file = PathOf(filePath, fileName); !Exists(file)) {
    context.scene.log.Error("上传存档失败！无法找到存档文件 -> " + engine::MaskedIn(file, userInfo->Userid));
    return onCompleted(kNoFileToUpload);
  }
  routines.Run(Upload(filePath, '/' + fileName, std::move(onCompleted)));
}

engine::Routine ServerService::Upload(std::string filePath, std::string fileName, CodeDone done) {
  engine::Log& log = context.scene.log;
  const std::string userId = userInfo->Userid, oldCode = GetUploadCode(userId);
  std::optional<Res_UploadArchive> reply;
  try {
    reply = co_await context.Get<HalcyraSdk>().UploadArchive(userId, filePath, fileName, oldCode);
  } catch (const std::exception& error) {
    log.Error(error.what());
  }
  if (!reply) {
    log.Warning("上传存档失败！连接服务器失败");
    co_return done(kNoReplyToUpload);
  }

  const std::string codes = Format("userid -> {0}, old upload code -> {1}, new upload code -> {2}", Masked(userId),
                                   Masked(oldCode), Masked(reply->uploadCode));
  if (reply->code == kServerOk) {
    log.Info("上传存档成功！" + codes);
    SaveUploadCode(userId, reply->uploadCode);
  } else if (reply->code == kNewerOnServer) {
    log.Info("需要重新下载存档，后台修改上传了新存档。！ " + codes);
  } else if (reply->code == kStaleUploadCode) {
    log.Info("需要重新下载存档，当前授权码失效。！ " + codes);
  } else {
    log.Warning(Format("上传存档失败！错误码 -> {0}", reply->code));
  }
  done(reply->code);
}

void ServerService::DownloadArchive(const std::string& downloadPath, const std::string& fileName, TextDone onCompleted,
                                    bool saveUploadCodeOnSucceed) {
  if (!onCompleted) onCompleted = [](int, const std::string&) {};
  if (!userInfo) {
    context.scene.log.Warning("用户未注册，下传存档失败");
    return onCompleted(kRefusedHere, "");
  }
  routines.Run(Download(downloadPath, fileName, std::move(onCompleted), saveUploadCodeOnSucceed));
}

engine::Routine ServerService::Download(std::string folder, std::string fileName, TextDone done, bool saveUploadCode) {
  engine::Log& log = context.scene.log;
  const std::string userId = userInfo->Userid, file = PathOf(folder, fileName), name = '/' + fileName;
  std::optional<Res_DownloadArchive> reply;
  std::optional<std::string> failure;
  try {
    std::filesystem::create_directories(folder);
    std::filesystem::remove(file);  // the client would append to it
    reply = co_await context.Get<HalcyraSdk>().DownloadArchive(userId, folder, name);
  } catch (const std::exception& error) {
    failure = engine::MaskedIn(error.what(), userId);
  }
  if (failure) co_return done(kDownloadFailed, *failure);
  if (!reply) {
    log.Warning("下载存档失败！连接服务器失败");
    co_return done(kNoReply, "");
  }
  newestUploadCode = reply->uploadCode;
  if (reply->code != kServerOk) {
    if (reply->code != kNoArchive) log.Warning(Format("下载存档失败！错误码 -> {0}", reply->code));
    co_return done(reply->code, "");
  }
  log.Info("下载存档成功！upload code -> " + Masked(reply->uploadCode));
  if (saveUploadCode) SaveUploadCode(userId, reply->uploadCode);
  Exists(file) ? done(kServerOk, file) : done(kNoFileDownloaded, "");
}

std::string ServerService::GetUploadCode(const std::string& userId) const {
  return context.store.GetGlobalObjectData<std::string>(kUploadCodeKey + userId);
}

void ServerService::SaveUploadCode(const std::string& userId, const std::string& uploadCode) {
  context.scene.log.Info(
      Format("更新 {0} old -> {1}, new -> {2}", Masked(userId), Masked(GetUploadCode(userId)), Masked(uploadCode)));
  context.store.SaveGlobalObjectData(kUploadCodeKey + userId, uploadCode);
}

}  // namespace game
