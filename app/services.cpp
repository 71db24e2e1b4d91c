#include "app/services.h"

#include "account/cloud/cloud_archive_service.h"
#include "account/identity/account.h"
#include "account/identity/apple_login.h"
#include "account/identity/group_services.h"
#include "account/identity/server_service.h"
#include "account/identity/strategy_info_services.h"
#include "account/identity/test_channel_login.h"
#include "account/identity/user_data_update_services.h"
#include "account/levelupdate/downloader_updater.h"
#include "account/levelupdate/level_updater.h"
#include "analytics/crash_reports/firebase_crashlytics_init.h"
#include "analytics/game_track_data.h"
#include "analytics/reporters/start_game_track.h"
#include "analytics/tracker.h"
#include "app/pop_ups/pop_up_registrations.h"
#include "backend/halcyra_sdk.h"
#include "data/abcd_tag_services.h"
#include "data/active_users_services.h"
#include "data/all_level_data.h"
#include "data/gift_configure_data.h"
#include "data/unlimited_props.h"
#include "devtools/gm/gm_services.h"
#include "features/balloon/hot_air_balloon_scervices.h"
#include "features/calendar/daily_bonus_services.h"
#include "features/chests/chest_services.h"
#include "features/collection/collect_activity_services.h"
#include "features/crown/doubling_individual_competition_services.h"
#include "features/crown/individual_competition_services.h"
#include "features/free_rewards/free_advertising_services.h"
#include "features/gift_bag/gift_bag_packs.h"
#include "features/gift_bag/gift_bag_services.h"
#include "features/ladder/third_order_activity_services.h"
#include "features/magma/magma_activity_services.h"
#include "features/mail/email_services.h"
#include "features/mystery_box/mystery_box_services.h"
#include "features/pass/pass_check_services.h"
#include "features/race/racing_activity_services.h"
#include "features/race/team_treasure_services.h"
#include "features/ranking/leaderboard_interface_service.h"
#include "features/ranking/leaderboard_services.h"
#include "features/remove_ads/remove_ads_services.h"
#include "features/starter/beginner_pack_services.h"
#include "features/teams/dfa_algorithm.h"
#include "features/teams/team_services.h"
#include "features/treasure/endless_treasure_services.h"
#include "features/trophy/competition_services.h"
#include "features/war/regimental_warfare_activity_services.h"
#include "features/war/team_battle_services.h"
#include "features/wheel/turntable_activity_services.h"
#include "features/win_coins/win_coin_ads_services.h"
#include "features/win_streak/win_streak_services.h"
#include "frame/layout/screen_safe_area_services.h"
#include "frame/native/sdk_utils.h"
#include "frame/test_mode_in_editor.h"
#include "frame/time/time_mgr.h"
#include "home/loading/server_login.h"
#include "kit/guide/guide_mrg.h"
#include "kit/lives/life_services.h"
#include "kit/people/head_services.h"
#include "kit/pop_ups/pop_up_services.h"
#include "kit/vip/vip_services.h"
#include "levelflow/board_lock.h"
#include "levelflow/continues/level_resurrecl_services.h"
#include "levelflow/continues/resurrection_activity_services.h"
#include "levelflow/continues/resurrection_services.h"
#include "levelflow/eliminate_services.h"
#include "levelflow/strategy/level_strategy_services.h"
#include "levelflow/strategy/low_difficulty_level_optimization_services.h"
#include "levelflow/way_back/home_screen_process_services.h"
#include "levelflow/way_back/main_icon_services.h"
#include "payment/ads/advertising_services.h"
#include "payment/ads/bridge/advertising.h"
#include "payment/reports/ad_tracking.h"
#include "payment/reports/purchase_tracking.h"
#include "payment/store/in_app_purchase.h"
#include "payment/store/in_app_purchase_services.h"
#include "payment/store/internal_purchase_layering_services.h"
#include "payment/store/oopa_services.h"

namespace game {
namespace {

using Maker = void (*)(ServiceMgr& registry, Context& context);
using ServiceStep = void (*)(Context& context);

template <class T>
void Make(ServiceMgr& registry, Context& context) {
  if (registry.IsServiceExist<T>()) return;
  if constexpr (std::is_constructible_v<T, Context&>) {
    registry.Register(std::make_shared<T>(context));
  } else if constexpr (std::is_constructible_v<T, engine::Scene&>) {
    registry.Register(std::make_shared<T>(context.scene));
  } else {
    registry.Register(std::make_shared<T>());
  }
}

template <class T, auto method>
void Call(Context& context) {
  (context.Get<T>().*method)();
}

template <class T>
void Init(Context& context) {
  context.Get<T>().Init();
}

// For a player who has never paid, the days without a payment count from now.
void StartPayDate(Context& context) {
  auto& payDate = context.Get<GameTrackData>().PayDateTime;
  if (payDate.Get().ticks == 0) payDate.Set(context.time.GetDateTime());
}

// A restart may have brought another phone's save, and its level.
void OpenPlacementsOfLevel(Context& context) {
  context.Get<AdvertisingServices>().SetLevel(context.Get<AllLevelData>().CurrentMaxLevel());
}

// clang-format off
constexpr Maker kFacilities[] = {
    Make<TestModeInEditor>,
    Make<SdkUtils>,
    Make<FirebaseCrashlyticsInit>,
    Make<Advertising>,
    Make<Tracker>,
    Make<GameTrackData>,
    Make<StartGameTrack>,
    Make<BoardLock>,
    Make<HalcyraSdk>,
    Make<AppleLogin>,
    Make<TestChannelLogin>,
    Make<Account>,
    Make<ServerLogin>,
    Make<DownloaderUpdater>,
    Make<LevelUpdater>,
    Make<InAppPurchase>,
};

constexpr Maker kServices[] = {
    Make<ABCDTagServices>,
    Make<AllLevelData>,
    Make<UnlimitedProps>,
    Make<GiftConfigureData>,
    Make<LifeServices>,
    Make<GuideMrg>,
    Make<InAppPurchaseServices>,
    Make<AdvertisingServices>,
    Make<ThirdOrderActivityServices>,
    Make<TurntableActivityServices>,
    Make<BeginnerPackServices>,
    Make<PopUpServices>,
    Make<EliminateServices>,
    Make<ServerService>,
    Make<LeaderboardInterfaceService>,
    Make<FreeAdvertisingServices>,
    Make<LevelChestServices>,
    Make<StarChestServices>,
    Make<MysteryBoxServices>,
    Make<RemoveAdsServices>,
    Make<WinCoinADSServices>,
    Make<EndlessTreasureServices>,
    Make<DailyBonusServices>,
    Make<LevelStrategyServices>,
    Make<LeaderboardServices>,
    Make<ResurrectionActivityServices>,
    Make<SpecialGiftBagServices>,
    Make<ThreeInOneGiftPack>,
    Make<ChristmasGiftPackage>,
    Make<GiftBagServices>,
    Make<LevelResurreclServices>,
    Make<TeamServices>,
    Make<DFAAlgorithm>,
    Make<OOPAServices>,
    Make<ScreenSafeAreaServices>,
    Make<CloudArchiveService>,
    Make<MainIconServices>,
    Make<StrategyInfoServices>,
    Make<CollectActivityServices>,
    Make<InternalPurchaseLayeringServices>,
    Make<LowDifficultyLevelOptimizationServices>,
    Make<PassCheckServices>,
    Make<VipServices>,
    Make<CompetitionServices>,
    Make<GroupServices>,
    Make<HomeScreenProcessServices>,
    Make<IndividualCompetitionServices>,
    Make<DoublingIndividualCompetitionServices>,
    Make<ResurrectionServices>,
    Make<TeamTreasureServices>,
    Make<RacingActivityServices>,
    Make<TeamBattleServices>,
    Make<RegimentalWarfareActivityServices>,
    Make<HeadServices>,
    Make<HotAirBalloonScervices>,
    Make<MagmaActivityServices>,
    Make<EmailServices>,
    Make<GMServices>,
    Make<UserDataUpdateServices>,
    Make<WinStreakServices>,
    Make<ActiveUsersServices>,
};

constexpr ServiceStep kOncePerProcess[] = {
    Init<ABCDTagServices>,
    Init<ServerService>,
    Init<AdvertisingServices>,
    Call<DFAAlgorithm, &DFAAlgorithm::InitFilter>,
    AfreshService,
    Init<InAppPurchaseServices>,
    RegisterPopUps,
    Init<EliminateServices>,
    Init<EmailServices>,
    Init<OOPAServices>,
    Init<Account>,
};

constexpr ServiceStep kAtEachRestart[] = {
    Call<InAppPurchaseServices, &InAppPurchaseServices::EndPurchase>,
    Call<AdvertisingServices, &AdvertisingServices::FollowDays>,
    Call<StrategyInfoServices, &StrategyInfoServices::Clear>,
    StartPayDate,
    Init<HeadServices>,
    Init<AllLevelData>,
    OpenPlacementsOfLevel,
    Init<LeaderboardInterfaceService>,
    Init<UnlimitedProps>,
    Init<GiftConfigureData>,
    Init<GuideMrg>,
    Init<ThirdOrderActivityServices>,
    Init<TurntableActivityServices>,
    Init<BeginnerPackServices>,
    Init<FreeAdvertisingServices>,
    Init<LevelChestServices>,
    Init<StarChestServices>,
    Init<MysteryBoxServices>,
    Init<RemoveAdsServices>,
    Init<WinCoinADSServices>,
    Init<EndlessTreasureServices>,
    Init<DailyBonusServices>,
    Init<LevelStrategyServices>,
    Init<ResurrectionActivityServices>,
    Init<GiftBagServices>,
    Init<TeamServices>,
    Init<ScreenSafeAreaServices>,
    Init<CloudArchiveService>,
    Init<LevelResurreclServices>,
    Init<MainIconServices>,
    Init<CollectActivityServices>,
    Init<InternalPurchaseLayeringServices>,
    Init<LowDifficultyLevelOptimizationServices>,
    Init<PassCheckServices>,
    Init<VipServices>,
    Init<CompetitionServices>,
    Init<HomeScreenProcessServices>,
    Init<IndividualCompetitionServices>,
    Init<DoublingIndividualCompetitionServices>,
    Init<ResurrectionServices>,
    Init<RacingActivityServices>,
    Init<RegimentalWarfareActivityServices>,
    Init<HotAirBalloonScervices>,
    Init<MagmaActivityServices>,
    Init<ActiveUsersServices>,
    Init<LeaderboardServices>,
    Init<LifeServices>,  // after VipServices, which raises the cap
    Init<UserDataUpdateServices>,
    Init<WinStreakServices>,
};
// clang-format on

}  // namespace

void RegisterFacilities(Context& context) {
  for (const Maker make : kFacilities) make(context.facilities, context);
}

void RegisterServices(Context& context) {
  for (const Maker make : kServices) make(context.services, context);
}

void StartPaymentReports(Context& context) {
  Make<PurchaseTracking>(context.facilities, context);
  Make<AdTracking>(context.facilities, context);
}

void InitServices(Context& context) {
  for (const ServiceStep step : kOncePerProcess) step(context);
}

void AfreshService(Context& context) {
  for (const ServiceStep step : kAtEachRestart) step(context);
}

}  // namespace game
