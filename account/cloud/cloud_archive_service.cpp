#include "account/cloud/cloud_archive_service.h"

#include <algorithm>
#include <filesystem>
#include <fstream>

#include "account/cloud/archive_zip_helper.h"
#include "account/identity/account.h"
#include "account/identity/server_calls.h"
#include "account/identity/server_service.h"
#include "data/all_level_data.h"
#include "data/excel_mgr.h"
#include "data/sheets/common.h"
#include "data/temporary_data.h"
#include "engine/core/scene.h"
#include "engine/core/secret.h"
#include "engine/system/files.h"
#include "engine/system/platform.h"
#include "frame/constants/asset_names.h"
#include "frame/constants/storage_keys.h"
#include "frame/dialogs/global_loading_ui_form.h"
#include "frame/forms/ui_mgr.h"
#include "frame/hooks.h"
#include "frame/native/sdk_utils.h"
#include "frame/store/data_mgr.h"
#include "frame/time/time_mgr.h"

namespace game {
namespace {

using engine::Format;
using VerifyStates = engine::OrderedMap<std::string, int>;
using Orders = std::vector<engine::JsonValue>;

// In the `IgnoreFieldList` of CloudArchiveSettings.json, so it never leaves this phone.
constexpr const char* kBetterSave = "CloudArchiveBetterSave";

// A level of the trophy cup opens none on the map, so there the count of trophies has to tell. Throws `JsonError`.
bool HasWonLevelInPlay(const UserData& archive, const Context& context) {
  if (context.temporary.InLevelType == TemporaryData::kMapLevel) {
    return LevelOf(archive) > context.Get<AllLevelData>().CurrentMaxLevel();
  }
  return CountIn(archive, kTrophiesField) > context.store.GetObjectData<int64_t>(kTrophiesField);
}

// Its other fields may differ between two versions of the game. A test order has no id.
std::string IdOf(const engine::JsonValue& order) {
  const engine::Json* id = engine::json::Member(*order, "orderId");
  const std::string text = id ? engine::json::AsText(*id) : "";
  return text.empty() ? order.Dump() : text;
}

// Delivers again what was bought on this phone since the two saves parted, like late orders. Having paid may also have
// ended the advertisements. No delivery does that, so it is carried over.
void DeliverAgain(DataMgr& store, const Orders& replaced, bool hadNoAds) {
  const Orders present = store.GetObjectData<Orders>(ProConst::DATA_DELIVERED_ORDERS);
  const auto isPresent = [&](const engine::JsonValue& order) {
    return std::ranges::count(present, IdOf(order), IdOf) > 0;
  };
  const auto parted = std::find_if(replaced.rbegin(), replaced.rend(), isPresent).base();
  // A full list has lost its oldest orders. If it shares none with the other, they are from before those.
  const bool areOlder = parted == replaced.begin() && std::ssize(present) >= CloudArchiveService::kRememberedOrders;
  if (parted == replaced.end() || areOlder) return;
  SavedValue<int>(store, ProConst::DATA_PAY_TIMES).Add(static_cast<int>(replaced.end() - parted));
  if (hadNoAds) store.SaveObjectData(ProConst::DATA_REMOVE_ADS, true);
  auto late = store.GetObjectData<Orders>(ProConst::DATA_PURCHASE_DETAIL);
  late.insert(late.end(), parted, replaced.end());
  store.SaveObjectData(ProConst::DATA_PURCHASE_DETAIL, late);
}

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
  // The player may go on with another phone at once.
  leaving = context.scene.paused.On([this] {
    if (!isUploading) UploadArchive();
  });
  // Meanwhile the player may have played on another phone.
  returning = context.scene.resumed.On([this] {
    AllowRepair();
    hasComeBack = true;
    NextUploadTime = 0;
  });
  betterSave = context.store.GetObjectData<std::optional<BetterSave>>(kBetterSave);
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
  // The first upload comes with the login or the connection, so that a phone soon learns whether another has overtaken
  // it.
  const bool isOnline = context.scene.devices.platform.IsOnline();
  if (now < NextUploadTime || isUploading || !isOnline || !context.Get<Account>().IsServerLogin()) return;
  NextUploadTime = now + UploadInterval;
  UploadArchive();
}

// Already while the game loads, or the first gifts on the map would go into the save that is replaced. So would the
// rewards of a page that was left open there, so it closes, or the coins of a video after a win. A player who tries a
// level again and again sees only the form before it. A level is already over when its win is noted, since the note can
// go into the other save. What awaits an answer, such as a purchase, may end first.
bool CloudArchiveService::IsBetweenLevels() const {
  constexpr const char* kForms[] = {ProConst::LEVEL_LOAGING_UI_FROMS, ProConst::MAIN_UI_FROMS,
                                    ProConst::LEVEL_WIN_UI_FROMS, ProConst::LEVEL_COIN_WIN_UI_FROMS,
                                    ProConst::LEVEL_RESTART_UI_FROMS};
  const auto isOpen = [this](const char* form) { return context.ui.GetCurrentShowUIForm(form) != nullptr; };
  const bool isOver = !NotedWin().empty() || std::ranges::any_of(kForms, isOpen);
  return isOver && !context.ui.GetCurrentShowUIForm<GlobalLoadingUIForm>();
}

std::string CloudArchiveService::NotedWin() const {
  return context.store.GetPreferences().GetText(ProConst::DATA_WON_LEVEL).value_or("");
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
  const std::string state = NoteState().Newest();
  const UserData save = store.GetCurrentUserData();
  const Upload upload{userId, store.GetUserId(), server.GetUploadCode(userId),     save,
                      state,  hadFlag,           std::exchange(hasComeBack, false)};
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

// Another set may be open by now.
void CloudArchiveService::OnUploaded(const Upload& upload, int code) {
  Preferences& set = context.store.GetPreferences(upload.set);
  const bool isRepaired = set.GetObject<bool>(ProConst::DATA_FIX_ARCHIVE_UPLOAD_CODE_FLAG);
  if (isRepaired) set.SetObject(ProConst::DATA_FIX_ARCHIVE_UPLOAD_CODE_FLAG, false);
  if (code == kServerOk) {
    auto history = set.GetObject<SaveHistory>(SaveHistory::kKey);
    history.arrived = upload.state;
    set.SetObject(SaveHistory::kKey, history);
    return context.scene.log.Info("云存档上传成功");
  }
  hasComeBack |= upload.isFirst;
  if (code == kStaleUploadCode && !isRepaired) RepairUploadCode(upload);
  context.scene.log.Info("云存档上传失败");
  if (!upload.hadFlag) set.SetObject(ProConst::DATA_CLOUD_ARCHIVE_UPLOADED_FLAG, false);
}

// A download brings a valid upload code, and shows what the next upload would replace. If another phone was faster, so
// that this code is refused, too, the next one has to wait for the next upload. Otherwise two phones that run at once
// would keep each other busy.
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
    if (code != kServerOk) return log.Info(Format("重新下载云存档修复授权码不匹配失败！ -> {0}", code));
    if (context.store.GetUserId() == upload.set) SettleUploadCode(upload, *archive);
  };
  DownloadArchive(upload.userId, downloaded, /*saveUploadCodeOnSucceed=*/false);
}

// What counts is how the saves stood at the upload: a level that was won since then doesn't outweigh the other phone's.
// The valid code is kept only together with the better save, or the next upload would replace that.
void CloudArchiveService::SettleUploadCode(const Upload& upload, const UserData& archive) {
  auto& server = context.Get<ServerService>();
  if (server.GetUploadCode(upload.userId) != upload.code) return;  // Repaired meanwhile: the copy is this phone's own.
  if (!IsBetterSaveValid() && !ShouldTakeOver(upload.save, archive)) {
    AcceptUploadCode(upload.userId, server.NewestUploadCode());
    return server.FirstStartLaunch({});  // The player may have changed the team on the other phone.
  }
  context.scene.log.Info("The cloud has a better save, which waits until no level is played");
  betterSave = {upload.userId, server.GetUploadCode(upload.userId), server.NewestUploadCode(), archive};
  context.store.GetPreferences().SetObject(kBetterSave, betterSave);
}

bool CloudArchiveService::IsBetterSaveValid() const {
  return betterSave && context.store.IsOpenSetOf(betterSave->userId) &&
         context.Get<ServerService>().GetUploadCode(betterSave->userId) == betterSave->staleCode;
}

void CloudArchiveService::TakeOver() {
  const bool isValid = IsBetterSaveValid();
  const BetterSave better = *std::exchange(betterSave, std::nullopt);
  auto transaction = context.store.Transaction();
  context.store.GetPreferences().SetObject(kBetterSave, betterSave);
  if (isValid) {
    // A win that is only noted yet goes along, unless this level has also been won on the other phone.
    const std::string win = HasWonLevelInPlay(better.archive, context) ? "" : NotedWin();
    if (!OverrideLocalArchive(context, better.archive)) return;
    if (!win.empty()) context.store.GetPreferences().SetText(ProConst::DATA_WON_LEVEL, win);
    NoteTakenOver(better.uploadCode);
    AcceptUploadCode(better.userId, better.uploadCode);
  }
  transaction.Commit();
  if (isValid) context.hooks.reload();
}

void CloudArchiveService::AcceptUploadCode(const std::string& userId, const std::string& uploadCode) {
  auto transaction = context.store.Transaction();
  context.Get<ServerService>().SaveUploadCode(userId, uploadCode);
  context.store.GetPreferences().SetObject(ProConst::DATA_FIX_ARCHIVE_UPLOAD_CODE_FLAG, true);
  transaction.Commit();
  context.scene.log.Info("重新下载云存档修复授权码不匹配成功！");
  NextUploadTime = context.scene.clock.Stepped();
}

bool CloudArchiveService::ShouldTakeOver(const UserData& save, const UserData& archive) {
  const bool isComingBack = std::exchange(hasComeBack, false) && IsBetweenLevels();
  if (!NeedOverrideLocalArchive(/*oldUserId=*/"", context.Get<ServerService>().BridgeUserId(), archive)) return false;
  const engine::LocalTime now = context.time.GetDateTime();
  const auto order = Compare(save, archive, now);
  if (order != 0) return order < 0;
  // Who comes back to this phone goes on from the copy even without a gain, but keeps what was gained here since the
  // upload. Later, only a gain is worth a reload.
  return isComingBack && Compare(context.store.GetCurrentUserData(), archive, now) <= 0;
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

bool CloudArchiveService::NeedOverrideLocalArchive(const std::string& oldUserId, const std::string& newUserId,
                                                   const std::optional<UserData>& userData) const {
  if (!userData) return false;
  const auto keep = [this](std::string_view why) {
    context.scene.log.Info(why);
    return false;
  };
  try {
    const std::optional<int64_t> cloudLevel = LevelOf(*userData);
    if (!cloudLevel) return keep("云存档没有关卡数据，不覆盖");
    if (!userData->Contains(ProConst::DATA_CLOUD_ARCHIVE_UPLOADED_FLAG)) return keep("云存档没有上传过数据，不覆盖");
    const int localLevel = context.Get<AllLevelData>().CurrentMaxLevel();
    if (localLevel < *cloudLevel || oldUserId != newUserId) return true;
    return keep(Format("云存档等级[{0}], 本地存档等级[{1}]，不覆盖", *cloudLevel, localLevel));
  } catch (const engine::JsonError&) {
    return keep("云存档校验异常，不覆盖");
  }
}

SaveHistory CloudArchiveService::NoteState() const {
  auto history = context.store.GetObjectData<SaveHistory>(SaveHistory::kKey);
  history.Add(DigestOf(context.store.GetCurrentUserData()));
  context.store.GetPreferences().SetObject(SaveHistory::kKey, history);
  return history;
}

// No other phone has ever got this code.
void CloudArchiveService::NoteTakenOver(const std::string& uploadCode) const {
  auto history = context.store.GetObjectData<SaveHistory>(SaveHistory::kKey);
  history.phone = uploadCode;
  history.arrived = history.Newest();
  context.store.GetPreferences().SetObject(SaveHistory::kKey, history);
}

void CloudArchiveService::WithoutGettingAhead(const std::function<void()>& change) const {
  auto together = context.store.Transaction();
  SaveHistory history = NoteState();
  change();
  history.content = DigestOf(context.store.GetCurrentUserData());
  context.store.GetPreferences().SetObject(SaveHistory::kKey, history);
  together.Commit();
}

bool CloudArchiveService::OverrideLocalArchive(Context& context, const UserData& userData) {
  DataMgr& store = context.store;
  context.scene.log.Info("覆盖本地存档");
  auto transaction = store.Transaction();
  const auto replaced = store.GetObjectData<Orders>(ProConst::DATA_DELIVERED_ORDERS);
  const bool hadNoAds = store.GetObjectData<bool>(ProConst::DATA_REMOVE_ADS);
  if (!store.SetUserData(userData)) return false;
  DeliverAgain(store, replaced, hadNoAds);
  SetUserArchiveVerifyState(context, store.GetUserId(), ArchiveVerifyState_Overrided);
  transaction.Commit();
  return true;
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

std::optional<std::string> CloudArchiveService::local(const std::string& userId) const {
  return engine::ReadFile(LocalZIPPath + '/' + userId);
}

}  // namespace game
