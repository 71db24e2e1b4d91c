#include "devtools/gm/gm_actions.h"

#include <ranges>

#include "account/cloud/cloud_archive_service.h"
#include "account/identity/account.h"
#include "account/identity/server_calls.h"
#include "account/identity/server_service.h"
#include "data/all_level_data.h"
#include "data/excel_mgr.h"
#include "data/game_data.h"
#include "data/sheets/levels.h"
#include "data/temporary_data.h"
#include "devtools/gm/gm_ui_form.h"
#include "engine/core/format.h"
#include "engine/core/scene.h"
#include "engine/system/files.h"
#include "engine/system/platform.h"
#include "features/teams/team_services.h"
#include "frame/constants/storage_keys.h"
#include "frame/constants/topics.h"
#include "frame/forms/ui_mgr.h"
#include "frame/hooks.h"
#include "frame/language/language_mgr.h"
#include "frame/native/sdk_utils.h"
#include "frame/store/data_mgr.h"
#include "home/loading/loaging_ui_form.h"
#include "levelflow/eliminate_services.h"
#include "levelflow/entry/level_front_ui_form.h"
#include "payment/ads/advertising_services.h"

namespace game::gm {
namespace {

using engine::Format;

constexpr int kBonusCount = 100, kStars = 3;
constexpr int kBoosters = 99;

void RefreshButton(Context& context, int level) {
  context.messages.SendMessage(ProConst::MESSAGE_MAP_REFRESH_BYTTEN.For(level), level);
}

// An id comes from the server, so it is checked before it is used in a path.
bool MayNameAFile(const Context& context, std::string_view userId) {
  const bool plain = userId.find_first_of("/\\") == userId.npos && userId.find("..") == userId.npos;
  if (!plain) context.scene.log.Error("the user's id can't be the name of a file");
  return plain;
}

// Closes the forms over the level, such as the shop over the offer of more moves. Otherwise they would stay open under
// the map.
bool ClearTheWayToTheEnd(Context& context) {
  if (!context.Get<EliminateServices>().IsPlaying()) return false;
  for (BaseUIForm* form : context.ui.VisibleForms() | std::views::reverse) {
    if (!dynamic_cast<GMUIForm*>(form)) form->CloseUIForm();
  }
  return true;
}

void ClearPlayerData(Context& context) {
  context.Get<Account>().Discard("");
  auto transaction = context.store.Transaction();
  context.store.DeleteAll();
  context.scene.devices.preferences.DeleteAll();
  transaction.Commit();
  context.Get<Account>().SetLastLoggedInUserInfo();
  context.Get<AllLevelData>().ClearAll();
  context.scene.log.Info("重新加载");
}

}  // namespace

std::optional<int> NumberIn(std::string_view text) {
  return text.find_first_not_of("0123456789") == text.npos ? engine::Parse<int>(text) : std::nullopt;
}

// The level.

bool Win(Context& context) {
  if (context.temporary.InLevelType == TemporaryData::kMapLevel) return WinAsMapLevel(context);
  if (!ClearTheWayToTheEnd(context)) return false;
  context.Get<EliminateServices>().CompetitionGameWinned(kBonusCount, kStars);
  return true;
}

bool WinAsMapLevel(Context& context) {
  if (!ClearTheWayToTheEnd(context)) return false;
  context.Get<EliminateServices>().GameWinned(kBonusCount, kStars);
  return true;
}

bool Lose(Context& context) {
  if (!ClearTheWayToTheEnd(context)) return false;
  context.Get<EliminateServices>().GameLosed();
  return true;
}

// The player.

void JumpTo(Context& context, int level) {
  if (level != 0 && !context.tables.Get<Level::Sheet1>(level)) {
    return context.scene.log.Warning(Format("there is no level {0} to jump to", level));
  }
  // The win of a level that is no longer on the map would leave a gap below it.
  const TemporaryData& run = context.temporary;
  if (run.IsInLevel && run.InLevelType == TemporaryData::kMapLevel && level < run.InLevel) {
    return context.scene.log.Warning(Format("leave level {0} before jumping below it", run.InLevel));
  }
  auto& progress = context.Get<AllLevelData>();
  auto* invitation = context.ui.GetCurrentShowUIForm<LevelFrontUIForm>();
  if (invitation && level < progress.CurrentMaxLevel()) invitation->OnClose();

  auto transaction = context.store.Transaction();
  LevelDict levels;
  for (int number = 1; number <= level; ++number) {
    const LevelData* stored = progress.GetLevelDic(number);
    LevelData data = stored ? *stored : LevelData{.Star = kStars, .Type = LevelBtnType::Pass};
    if (number == level) {
      data.Score = data.Star = 0;
      data.Type = LevelBtnType::Unlock;
    }
    levels.Set(number, data);
    RefreshButton(context, number);
  }
  progress.SetLevel(levels);
  for (int number = level + 1, newest = progress.CurrentMaxLevel(); number <= newest; ++number) {
    progress.RmoveLevel(number);
    RefreshButton(context, number);
  }
  transaction.Commit();
  context.messages.SendMessage(ProConst::MESSAGE_MAP_SPECIFIED_LEVEL_AVATAR);
  context.messages.SendMessage(ProConst::MESSAGE_MAP_RETURN_CYRRENT_LEVEL, std::optional<int>());

  UploadUserField(context, "PlayerStars", progress.GetTotalStars());
}

void UnlockAllProps(Context& context) {
  using namespace ProConst;
  for (const char* key : {FRONT_PROPS_UNLOCK, HAMMER_UNLOCK, HORIZR_UNLOCK, VERT_UNLOCK, DICER_UNLOCK}) {
    context.store.SaveObjectData(key, true);
  }
}

void AddBoosters(Context& context) {
  using enum GameDataEnum;
  for (const GameDataEnum kind : {HAMMER, HORIZ, VERT, DICE})
    context.inventory.AddData(kind, kBoosters, "GM", /*sendMessage=*/true);
}

void MockCampaign(Context& context, const std::string& campaign) {
  auto& ads = context.Get<AdvertisingServices>();
  context.scene.devices.preferences.Set("campaign_temporary", campaign);
  ads.Campaign = campaign;
  context.scene.log.Info("设置campaign->" + campaign);
  context.scene.log.Info(Format("IsCampaignPayUser - {0}", ads.IsCampaignPayUser() ? "True" : "False"));
}

void SendWelfare(Context& context) {
  context.Get<TeamServices>().TeamSendWelfareMsg([&log = context.scene.log](const auto& reply) {
    if (reply) log.Info(Format("测试数据  团队福利返回值 {0}", reply->code));
  });
}

// The save.

void LogCloudArchive(Context& context) {
  const std::string userId = SignedInUserId(context);
  if (userId.empty()) return;
  const auto arrived = [&log = context.scene.log](int code, const std::optional<UserData>& archive) {
    code == kServerOk ? log.Info("下载存档 -> " + engine::ToJson(archive))
                      : log.Error(Format("下载存档失败 -> {0}", code));
  };
  context.Get<CloudArchiveService>().DownloadArchive(userId, arrived, /*saveUploadCodeOnSucceed=*/true);
}

void ExportArchive(Context& context) {
  const std::string& userId = context.store.GetUserId();
  if (!MayNameAFile(context, userId)) return;
  engine::WriteFile(Format("{0}/{1}.txt", context.scene.devices.platform.DataFolder(), userId),
                    engine::ToJson(context.store.GetCurrentUserData()));
}

void OverlayArchive(Context& context) {
  const std::string userId = SignedInUserId(context);
  if (userId.empty() || !MayNameAFile(context, userId)) return;
  const std::optional<std::string> text = context.Get<CloudArchiveService>().local(userId);
  if (!text) return context.scene.log.Error("the folder LocalZIP has no file for this user");
  if (!CloudArchiveService::OverrideLocalArchive(context, ReadUserData(*text))) return;
  context.scene.log.Info("覆盖存档成功");
  context.hooks.reload();
}

// Restarts.

void RestartIn(Context& context, LanguageType language) {
  context.scene.log.Info("重新加载");
  context.hooks.afresh();
  context.language.UpdateLauguageCache(language);
  context.ui.ShowUIForms<LoagingUIForm>();
}

bool HasMockDeviceId(const Context& context) {
  return !engine::Trim(context.Get<SdkUtils>().MockDeviceUniqueID()).empty();
}

void SwitchMockDeviceId(Context& context, std::string id) {
  const bool wasMocked = HasMockDeviceId(context);
  if (!wasMocked && engine::Trim(id).empty()) return context.scene.log.Error("模拟设备id不能未null");
  ClearPlayerData(context);  // the old id goes with it
  if (!wasMocked) context.Get<SdkUtils>().EnableMockDeviceUniqueID(id);
  context.hooks.reload();
}

}  // namespace game::gm
