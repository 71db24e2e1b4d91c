// The part of `CloudArchiveService` by which the cloud's copy, mostly another phone's, replaces this phone's save.
#include <algorithm>

#include "account/cloud/cloud_archive_service.h"
#include "account/identity/server_calls.h"
#include "account/identity/server_service.h"
#include "data/all_level_data.h"
#include "data/save_history.h"
#include "data/temporary_data.h"
#include "engine/core/scene.h"
#include "frame/constants/asset_names.h"
#include "frame/constants/storage_keys.h"
#include "frame/dialogs/global_loading_ui_form.h"
#include "frame/forms/ui_mgr.h"
#include "frame/hooks.h"
#include "frame/store/data_mgr.h"
#include "frame/time/time_mgr.h"

namespace game {
namespace {

using Orders = std::vector<engine::JsonValue>;

// A level of the trophy cup opens none on the map, so there the count of trophies has to tell. Throws `JsonError`.
bool HasWonLevelInPlay(const UserData& archive, const Context& context) {
  if (context.temporary.InLevelType == TemporaryData::kMapLevel) {
    return LevelOf(archive) > context.Get<AllLevelData>().CurrentMaxLevel();
  }
  return CountIn(archive, kTrophiesField) > context.store.GetObjectData<int64_t>(kTrophiesField);
}

// Its other fields may differ between two versions of the game. A test order has no id.
std::string IdOf(const engine::JsonValue& order) {
  std::string id;
  if (const engine::Json* member = engine::json::Member(*order, "orderId")) engine::ReadJson(*member, id);
  return id.empty() ? order.Dump() : id;
}

// The orders that only the replaced save knows are delivered again, like late ones. An end of the advertisements is
// carried over, since no delivery brings it.
void DeliverAgain(DataMgr& store, const Orders& replaced, bool hadNoAds) {
  const Orders present = store.GetObjectData<Orders>(ProConst::DATA_DELIVERED_ORDERS);
  const auto isPresent = [&](const engine::JsonValue& order) {
    return std::ranges::count(present, IdOf(order), IdOf) > 0;
  };
  const auto parted = std::find_if(replaced.rbegin(), replaced.rend(), isPresent).base();
  // A list keeps only the newest orders. So if it is full and shares none with the replaced save, that one's are older.
  const bool areOlder = parted == replaced.begin() && std::ssize(present) >= CloudArchiveService::kRememberedOrders;
  if (parted == replaced.end() || areOlder) return;
  SavedValue<int>(store, ProConst::DATA_PAY_TIMES).Add(static_cast<int>(replaced.end() - parted));
  if (hadNoAds) store.SaveObjectData(ProConst::DATA_REMOVE_ADS, true);
  auto late = store.GetObjectData<Orders>(ProConst::DATA_PURCHASE_DETAIL);
  late.insert(late.end(), parted, replaced.end());
  store.SaveObjectData(ProConst::DATA_PURCHASE_DETAIL, late);
}

}  // namespace

// Compares the copy with the save as it was uploaded: what has been won since doesn't count. The code of a better copy
// isn't used until that has taken over, since an upload would replace it.
void CloudArchiveService::SettleUploadCode(const Upload& upload, const UserData& archive) {
  auto& server = context.Get<ServerService>();
  if (server.GetUploadCode(upload.userId) != upload.code) return;  // Repaired meanwhile: the copy is this phone's own.
  if (!IsBetterSaveValid() && !ShouldTakeOver(upload.save, archive)) {
    NoteKept(context.store, archive);
    AcceptUploadCode(upload.userId, server.NewestUploadCode());
    return server.FirstStartLaunch({});  // The player may have changed the team on the other phone.
  }
  context.scene.log.Info("The cloud has a better save, which waits until no level is played");
  betterSave = {upload.userId, server.GetUploadCode(upload.userId), server.NewestUploadCode(), archive};
  context.store.GetPreferences().SetObject(BetterSave::kKey, betterSave);
}

bool CloudArchiveService::IsBetterSaveValid() const {
  return betterSave && context.store.IsOpenSetOf(betterSave->userId) &&
         context.Get<ServerService>().GetUploadCode(betterSave->userId) == betterSave->staleCode;
}

void CloudArchiveService::TakeOver() {
  const bool isValid = IsBetterSaveValid();
  const BetterSave better = *std::exchange(betterSave, std::nullopt);
  auto transaction = context.store.Transaction();
  context.store.GetPreferences().SetObject(BetterSave::kKey, betterSave);
  if (isValid) {
    // A win that is only noted yet goes along, unless this level has also been won on the other phone.
    const std::string win = HasWonLevelInPlay(better.archive, context) ? "" : NotedWin();
    if (!OverrideLocalArchive(context, better.archive)) return;
    if (!win.empty()) context.store.GetPreferences().SetText(ProConst::DATA_WON_LEVEL, win);
    NoteTakenOver(context.store, better.uploadCode);
    AcceptUploadCode(better.userId, better.uploadCode);
  }
  transaction.Commit();
  if (isValid) context.hooks.reload();
}

bool CloudArchiveService::ShouldTakeOver(const UserData& save, const UserData& archive) {
  const bool isComingBack = std::exchange(hasComeBack, false) && IsBetweenLevels();
  if (!NeedOverrideLocalArchive(/*oldUserId=*/"", context.Get<ServerService>().BridgeUserId(), archive)) return false;
  const engine::LocalTime now = context.time.GetDateTime();
  const auto order = Compare(save, archive, now);
  if (order != 0) return order < 0;
  // Between equal saves, a player who has just come back gets the copy, unless something was gained here since the
  // upload. Later, an equal copy isn't worth a reload.
  return isComingBack && Compare(context.store.GetCurrentUserData(), archive, now) <= 0;
}

// Whether the archive may replace the save at all. Its level decides only if the user stays the same. Without an
// `oldUserId`, as for a copy that may be another phone's, it never does.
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
    return keep(engine::Format("云存档等级[{0}], 本地存档等级[{1}]，不覆盖", *cloudLevel, localLevel));
  } catch (const engine::JsonError&) {
    return keep("云存档校验异常，不覆盖");
  }
}

// Whether a better save may take over now. This doesn't wait for the map, since all that the player gains until then is
// lost. A level counts as over once its win is noted: the note goes along. Only what awaits an answer, such as a
// purchase, may end first.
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

}  // namespace game
